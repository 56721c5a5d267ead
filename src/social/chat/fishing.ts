// The channel of the fishing contest.

import { YunType } from '../../app/events/YunyingConst'
import { models } from '../../app/registry'
import type { ChatInfo } from './lines'

/** The id of the running contest; 0 when there is none. */
export const openContest = (): number => Number(models.YunModel.checkOpenByType(YunType.Fishing, true))

/** The data of a shared catch. */
export function sharedFish({ params = [] }: ChatInfo) {
  const [nid = 0, server = 0, fish = 0, perfect = 0, place = 0] = params.map(Number)
  return { nid, server, fish, perfect, place }
}
