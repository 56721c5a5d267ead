// Payments for a faster march, or for a team that revives at once.
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { warConfig } from './look'

export const TdhwTipZheType = { XingJun: 1, FuHe: 2 } as const
export type TdhwTipZheType = (typeof TdhwTipZheType)[keyof typeof TdhwTipZheType]

/** Kinds of payments that need no question until the game starts anew. */
export const TipZheMap: { [type: number]: boolean | undefined } = {}

/** Sends the request when the player can pay; otherwise tells what is missing. */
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
