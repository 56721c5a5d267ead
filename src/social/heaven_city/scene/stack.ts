// Places the bubbles above a player's head: the newest line is the lowest.
export interface StackedBubble {
  /** the line is one big emote */
  readonly isGuKG: boolean
  readonly boxHeight: number
}

const [FEET_TO_HEAD, EMOTE, BETWEEN_EMOTES, OVERLAP] = [100, 100, 50, 40]

/** The upper edge of each bubble; the newest comes first. */
export function heights(newestFirst: readonly StackedBubble[]): number[] {
  let base = FEET_TO_HEAD
  let wasBig = false
  return newestFirst.map(({ isGuKG, boxHeight }) => {
    base += isGuKG ? EMOTE + (wasBig ? BETWEEN_EMOTES : 0) : (boxHeight || EMOTE) - (wasBig ? 0 : OVERLAP)
    wasBig = isGuKG
    return base
  })
}
