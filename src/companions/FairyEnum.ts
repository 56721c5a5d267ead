/*
 * Holds the numbers for fairy positions and skill slots, and works out the main slots from the
 * Fairy config, with a fallback range that MatrixEnum shares.
 */
import { fromTo } from '../app/utils/ranges'
import { zq } from '../app/zq'
import { perConfig } from '../items/perConfig'

export const DEFAULT_SLOTS = [1, 4] as const

export const FairyEnum = {
  /** positions in a line-up */
  STANCE: { NONE: -1, MAIN: 1, ASSIT1: 2, ASSIT2: 3 },
  /** of skills */
  SLOT: {
    NONE: 0,
    MAIN_FIRST: 1,
    MAIN_SECONED: 2,
    MAIN_THIRD: 3,
    MAIN_FORTH: 4,
    ASSIT_FIRST: 5,
    ASSIT_SECOND: 6,
  },
  getMainSlots: perConfig(() => fromTo(...(zq.cfg.get('Fairy').get('Config').skill_slots ?? DEFAULT_SLOTS))),
} as const
