import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { Handler } from '../../app/Handler'
import type { TextPiece } from '../../app/items/alerts'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { type BaseViewComp, CurrencyPanel, SkeletonComponet } from '../../ui'
import type { EquipVO } from '../EquipVO'
import { linesOf, type TemperLine } from '../gear/lines'
import { ownerOf, partOf } from '../gear/plan'
import { shareOf, temperPrice } from './rules'

const BEST = 5
const MIDDLE = 1

export const temperConfig = () => zq.cfg.get('Equip').get('Config')

export const countOf = (piece: EquipVO): number => piece.getMeta('quench_count')
export const lockedCount = (piece: EquipVO): number => linesOf(piece).filter(({ is_lock }) => is_lock).length
/** Tells whether no line can be rolled. That is also true without any lines. */
export const isAllLocked = (piece: EquipVO): boolean => linesOf(piece).every(({ is_lock }) => is_lock)
/** Tells whether a good line would be lost by the next temper. */
export const isAtRisk = ({ quality, is_lock }: TemperLine): boolean => quality >= BEST && !is_lock

/** Tempers at once, or after a question if good lines would be lost and the player hasn't switched the warning off. */
export function temperOnceAgreed(piece: EquipVO, temper: () => void): void {
  if (models.CardModel.cuiLianCheck && linesOf(piece).some(isAtRisk)) {
    ask(GameUtils.localized('equip.clLock'), temper)
  } else {
    temper()
  }
}

/** Gives the price of the next temper. The first one unlocks tempering, and locked lines add to the price of all later ones. */
export function temperCost(piece: EquipVO): ItemPair[] {
  return countOf(piece) === 0
    ? [...(temperConfig().quench_unlock_cost ?? [])]
    : temperPrice(temperConfig(), lockedCount(piece))
}

/** Gives the highest value of an attribute at a quality. */
export function mostOf(attribute: number, quality: number): number {
  const row = zq.cfg.get('Equip').get('EquipQuench').get(attribute)
  return shareOf(row?.[`attribute_${quality}`]?.[1] ?? 0)
}

/** Gives the value of a line in percent of the highest possible one. */
export function rateOf({ key, value }: TemperLine): string {
  const most = mostOf(key, BEST)
  return (most > 0 ? (Number(value) / most) * 100 : 0).toFixed(1)
}

/** Locks or unlocks a line. The view changes with the server's record. */
export function switchLock(piece: EquipVO, place: number): void {
  const isLocked = !!linesOf(piece)[place]?.is_lock
  const [code = 0, count = 0] = temperConfig().quench_lock_cost?.[0] ?? []
  const price = `${count * (lockedCount(piece) + 1)}个${CfgUtils.getCfgByCode(code)?.name ?? ''}`
  zq.module.toast(isLocked ? Tip.lineIsUnlocked : Tip.lineIsLocked, false, [price])
  zq.proxy.partner.Req_Sub_Equipment_Quench_Lock(ownerOf(piece).code, partOf(piece), place + 1, isLocked ? 0 : 1)
}

/** Tells whether the bag covers the price. If not, the player is told so, and the shop or the ways to the item open. */
export function canPayOrLead(cost: readonly ItemPair[]): boolean {
  if (GameUtils.isEnoughItem(cost, true)) {
    return true
  }
  const [code = 0] = cost.find(([one, count]) => models.BagModel.getItemCount(one) < count) ?? []
  leadTo(code)
  return false
}

function leadTo(code: number): void {
  const { shop_id, get_way } = zq.cfg.get('Prop').get('Prop').get(code) ?? {}
  if (shop_id || get_way) {
    zq.display.openWayOrShop(code)
  }
}

/** Shows the materials on the panels "costNode1", "costNode2" and so on. A tap opens the ways to more. */
export function drawHoldings(view: BaseViewComp): void {
  for (const [at, code] of (temperConfig().quench_show ?? []).entries()) {
    view
      .get(`costNode${at + 1}`, CurrencyPanel)
      ?.setView([code, null])
      .setClickHandler(Handler.create(null, () => leadTo(code)))
  }
}

export function ask(content: string | readonly TextPiece[], func: () => void, cancel?: () => void): void {
  GameUtils.openAlertWin({
    content,
    horizontalAlign: MIDDLE,
    sureObj: { func },
    ...(cancel && { cancelObj: { func: cancel } }),
  })
}

/** Shows or hides the finger of the tutorial on a control. */
export function pointAt(view: BaseViewComp, place: string, isShown: boolean): void {
  const node = view.get(place)
  if (isShown) {
    zq.display.addSkeleton(GameUtils.getGuideEff(), node, { isAutoPlay: true, loop: true })
  } else {
    node?.getComponent(SkeletonComponet)?.dispose()
  }
}
