/*
 * Holds the numbers for matrix positions and skill slots; the main slots come from the Matrix
 * config, or from the fallback shared with fairies.
 */
import { fromTo } from '../app/utils/ranges'
import { zq } from '../app/zq'
import { perConfig } from '../items/perConfig'
import { DEFAULT_SLOTS } from './FairyEnum'

export const MatrixEnum = {
  /** positions in a line-up */
  STANCE: { NONE: -1, MAIN: 1, ASSIT1: 2, ASSIT2: 3 },
  /** of skills */
  SLOT: { NONE: 0, MAIN: 1, ASSIT_FIRST: 2, ASSIT_SECOND: 3 },
  getMainSlots: perConfig(() => fromTo(...(zq.cfg.get('Matrix').get('Config').skill_slots ?? DEFAULT_SLOTS))),
} as const
