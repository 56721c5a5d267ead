// The channel of those who fish.

import { YunType } from '../../app/events/YunyingConst'
import { models } from '../../app/registry'
import type { ChatInfo } from './lines'

/** The contest that runs; 0 when there is none. */
export const openContest = (): number => Number(models.YunModel.checkOpenByType(YunType.Fishing, true))

/** What a line tells of a catch. */
export function sharedFish({ params = [] }: ChatInfo) {
  const [nid = 0, server = 0, fish = 0, perfect = 0, place = 0] = params.map(Number)
  return { nid, server, fish, perfect, place }
}
