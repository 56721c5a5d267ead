const NARROW = /^[\u0020-\u00ff]$/
/** an emote counts as one letter, and is deleted as a whole */
const PIECES = /#605000\d{1,2}#|#\d{1,2}#|./gsu

const widthOf = (piece: string): number => (NARROW.test(piece) ? 1 : 2)
const piecesOf = (text: string): string[] => text.match(PIECES) ?? []

/** The width of a text: a wide letter counts 2, any other letter 1. */
export const getLenByContent = (text: string | undefined): number =>
  piecesOf(text ?? '').reduce((sum, piece) => sum + widthOf(piece), 0)

/** Cuts a text with "..." when it is longer than `limit` wide letters, less the `reserved` ones. */
export function getStrThreePoint(text: string, limit: number, reserved = 0): string {
  const room = 2 * Math.max(1, limit - reserved)
  if (getLenByContent(text) <= room) {
    return text
  }
  let used = 0
  const kept = piecesOf(text).filter((piece) => {
    used += widthOf(piece)
    return used <= room
  })
  return `${kept.join('')}...`
}
