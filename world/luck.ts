/** Returns a random-looking number from 0 to 1, which is always the same for the same arguments. */
export function luck(...numbers: readonly number[]): number {
  let mixed = 7
  for (const number of numbers) {
    mixed = Math.imul(mixed ^ number, 0x9e3779b1)
    mixed ^= mixed >>> 15
  }
  return ((mixed >>> 0) % 99_991) / 99_991
}
