/** Returns how full a bar is if all of its marks have the same distance. */
export function barRate(marks: readonly number[], value: number, base = 0): number {
  let previous = base
  let rate = 0
  for (const mark of marks) {
    if (mark > value) {
      return rate + Math.max(0, value - previous) / (mark - previous) / marks.length
    }
    rate += 1 / marks.length
    previous = mark
  }
  return rate
}

/** Adapts the rate to a bar that begins half a step before the first mark, and ends at the last mark. */
export function alongMarks(rate: number, marks: number): number {
  const place = rate * marks
  return (place < 1 ? place / 2 : place - 0.5) / (marks - 0.5)
}
