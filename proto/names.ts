/** as wide as so many narrow letters, or half as many Chinese ones; players' own names are shorter */
const ROOM = 28
const NARROW = /[\u0020-\u00ff]/

/** Lines become one, and signs that nobody sees a gap. */
export const inOneLine = (text: string): string => text.replace(/[\s\p{Cc}]+/gu, ' ')

/** What others are called, whatever their server lets through: one name never takes more than its own place. */
export function nameOnScreen(name: string): string {
  let left = ROOM
  const letters = [...inOneLine(name.slice(0, 2 * ROOM))]
  const end = letters.findIndex((letter) => {
    left -= NARROW.test(letter) ? 1 : 2
    return left < 0
  })
  return end < 0 ? letters.join('') : `${letters.slice(0, end).join('')}…`
}
