/** How full a bar of milestones is, of which this share is reached: it begins half a place before the first mark, and ends at the last one. */
export function alongMarks(rate: number, marks: number): number {
  const place = rate * marks
  return (place < 1 ? place / 2 : place - 0.5) / (marks - 0.5)
}
