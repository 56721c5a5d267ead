import { GameUtils } from '../../../app/items/GameUtils'
import type { RedPacketModel } from './RedPacketModel'

/** What may lie in the packets, without saying how much. */
export const previewOf = (event: RedPacketModel) =>
  GameUtils.createProps(
    event.getConfig().show.map((code) => [code, 1] as const),
    0,
    { hideNum: true },
  )
