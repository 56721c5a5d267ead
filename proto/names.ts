/** the room for a name: so many narrow letters, or half as many Chinese ones; players' own names are shorter */
const ROOM = 28
const NARROW = /[\u0020-\u00ff]/

/** Joins the lines of a text, and replaces invisible characters by spaces. */
export const inOneLine = (text: string): string => text.replace(/[\s\p{Cc}]+/gu, ' ')

/** Cuts a name to the room that screens have, because other servers may allow any length. */
export function nameOnScreen(name: string): string {
  let left = ROOM
  const letters = [...inOneLine(name.slice(0, 2 * ROOM))]
  const end = letters.findIndex((letter) => {
    left -= NARROW.test(letter) ? 1 : 2
    return left < 0
  })
  return end < 0 ? letters.join('') : `${letters.slice(0, end).join('')}…`
}
