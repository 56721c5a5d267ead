// What the player may pay for: a faster march, or a team that stands up again at once.
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { warConfig } from './look'

export const TdhwTipZheType = { XingJun: 1, FuHe: 2 } as const
export type TdhwTipZheType = (typeof TdhwTipZheType)[keyof typeof TdhwTipZheType]

/** For which of them the player doesn't want to be asked again, until the game starts anew. */
export const TipZheMap: { [type: number]: boolean | undefined } = {}

/** Sends it when the bag holds the price; otherwise says what is missing. */
export function payHurry(type: TdhwTipZheType): void {
  const { speed_up_cost, revive_item } = warConfig()
  const isMarch = type === TdhwTipZheType.XingJun
  const cost = isMarch ? speed_up_cost : revive_item
  if (cost && !GameUtils.isEnoughItem([cost], true)) {
    return
  }
  if (isMarch) {
    zq.proxy.ziroDuv.reqTdhwSpeedUp()
  } else {
    zq.proxy.ziroDuv.reqRevive()
  }
}

export function offerHurry(type: TdhwTipZheType): void {
  if (TipZheMap[type]) {
    payHurry(type)
  } else {
    zq.module.open(UIID.ZiroDuvJiaSuXingJunFuHeView, { type })
  }
}
