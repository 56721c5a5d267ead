// What a place is drawn with: its tones from far to near, and where its horizon lies.
import type { Random } from '../svg'

export interface Tones {
  readonly far: string
  readonly mid: string
  readonly near: string
  readonly mist: string
  /** what faces the light */
  readonly lit: string
  /** the one strong colour of the place */
  readonly accent: string
}

export interface Sight {
  readonly random: Random
  readonly tones: Tones
  readonly width: number
  /** how large a length of 1 is drawn */
  readonly unit: number
  /** puts something on the horizon at a share of the width; its foot is 0, 0 and 720 as wide as the picture */
  at(share: number, drawn: string, size?: number, up?: number): string
  /** puts something that is 720 wide on the horizon, drawn out to the edges */
  across(drawn: string, up?: number): string
}

export type Site = (sight: Sight) => string
