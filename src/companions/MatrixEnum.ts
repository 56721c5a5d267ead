import { zq } from '../app/zq'
import { perConfig } from '../items/perConfig'
import { fromTo } from './FairyEnum'

export const MatrixEnum = {
  /** positions in a line-up */
  STANCE: { NONE: -1, MAIN: 1, ASSIT1: 2, ASSIT2: 3 },
  /** of skills */
  SLOT: { NONE: 0, MAIN: 1, ASSIT_FIRST: 2, ASSIT_SECOND: 3 },
  getMainSlots: perConfig(() => fromTo(zq.cfg.get('Matrix').get('Config').skill_slots ?? [1, 4])),
} as const
