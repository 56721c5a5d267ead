import { GameUtils } from '../../../app/items/GameUtils'
import type { RedPacketModel } from './RedPacketModel'

/** Gives the possible items of the packets, without a number. */
export const previewOf = (event: RedPacketModel) =>
  GameUtils.createProps(
    event.getConfig().show.map((code) => [code, 1] as const),
    0,
    { hideNum: true },
  )
