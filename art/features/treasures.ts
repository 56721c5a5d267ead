// Pictures of artifacts and relics.
import type { Pictures } from '../drawing'
import { flag } from '../signs'

export const pictures: Pictures = [
  [/^equip1#img_(yi|wei)jihuo$/, ([, state]) => flag(state === 'yi' ? '激活' : '沉睡', 60, 28)],
]
