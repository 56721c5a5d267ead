// Results of the fights over spirit treasures.
import type { Pictures } from '../drawing'
import { flag, greyed } from '../signs'

export const pictures: Pictures = [
  [/^friend4#img_s([lb])$/, ([, end]) => (end === 'l' ? flag('胜', 44, 34) : greyed(flag('败', 44, 34)))],
]
