// Values for drawing a site: its colours from far to near, and its horizon.
import type { Random } from '../svg'

export interface Tones {
  readonly far: string
  readonly mid: string
  readonly near: string
  readonly mist: string
  /** the side towards the light */
  readonly lit: string
  /** the one strong colour of the site */
  readonly accent: string
}

export interface Sight {
  readonly random: Random
  readonly tones: Tones
  readonly width: number
  /** pixels for a length of 1 */
  readonly unit: number
  /** puts a drawing on the horizon at a share of the width; its foot is 0, 0, and 720 is the width of the picture */
  at(share: number, drawn: string, size?: number, up?: number): string
  /** puts a drawing 720 wide on the horizon and stretches it to the edges */
  across(drawn: string, up?: number): string
}

export type Site = (sight: Sight) => string
