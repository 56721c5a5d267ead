// Marks of players who serve somebody, and of who doesn't.
import type { Pictures } from '../drawing'
import { flag } from '../signs'

export const pictures: Pictures = [
  [/^friend1_zh#img_xz1/, () => flag('有主', 76, 34)],
  [/^friend1_zh#img_wxz/, () => flag('自由', 76, 34)],
  [/^friend2_zh#img_bz1/, () => flag('尊主', 76, 34)],
]
