import { GameUtils } from '../../app/items/GameUtils'
import type { RichSegment } from '../../ui/display/richText'
import { COLOUR } from '../../ui/theme'

/** Gives the number of taken positions as text, red if none is free. */
export function occupancy(name: string, taken: number, all: number): RichSegment[] {
  const isFull = taken >= all
  const textColor = isFull ? COLOUR.bad : COLOUR.good
  return [
    { text: name, textColor: COLOUR.ink },
    { text: `（${taken}/${all}）`, textColor },
    ...(isFull ? [{ text: GameUtils.localized('explore.full'), textColor }] : []),
  ]
}
