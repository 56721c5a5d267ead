import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import type { CardVO } from '../../partners/CardVO'
import type { EquipVO } from '../EquipVO'
import type { EquipUpgradeRow } from '../tables'

/** The action of the button of a piece. */
export interface PiecePlan {
  /** null at the highest level, where the button opens tempering */
  readonly next: EquipUpgradeRow | null
  readonly isBreakDue: boolean
  readonly levels: number
  readonly cost: readonly ItemPair[]
  /** the hero's level and the bag allow the action */
  readonly canGrow: boolean
}

export const ownerOf = (piece: EquipVO): CardVO => piece.owner as unknown as CardVO
export const partOf = (piece: EquipVO): number => piece.cfg?.part ?? 0

export function planOf(piece: EquipVO): PiecePlan {
  const next = zq.cfg
    .get('Equip')
    .get('EquipUpgrade')
    .get(piece.levelId + 1)
  const [levels, cost, isReady] = models.CardModel.getEquipCanUpLvByCode(piece.levelId, ownerOf(piece), piece)
  const isBreakDue = !!next && next.break_limit !== piece.break_level
  return { next, isBreakDue, levels, cost, canGrow: (!next || isReady) && GameUtils.isEnoughItem(cost) }
}

/** Gives the label of the button. */
export function actionOf({ next, isBreakDue, levels }: PiecePlan): string {
  if (!next) {
    return GameUtils.localized('equip.cl')
  }
  if (isBreakDue) {
    return GameUtils.localized('equip.jinjie')
  }
  return levels > 0 ? GameUtils.localized('equip.strength', levels) : GameUtils.localized('equip.strengthTxt')
}

/**
 * Runs the action of the button: strengthens the piece, or opens its break, tempering or the ways to missing items. `onSent`
 * runs before a request for levels.
 */
export function pressPiece(piece: EquipVO, onSent: () => void): void {
  const plan = planOf(piece)
  const { next, levels, cost } = plan
  const owner = ownerOf(piece)
  if (!next) {
    zq.module.open(UIID.EquipCuiLianWin, { vo: owner, part: partOf(piece) })
  } else if (plan.isBreakDue) {
    if (GameUtils.isEnoughItem(cost, true, undefined, true)) {
      zq.module.open(UIID.EquipBreakLvWin, piece)
    }
  } else if (next.id > models.RoleModel.vo.level) {
    zq.module.toast(Tip.gearAboveHero, false, [owner.name, next.id])
  } else if (levels > 0 && GameUtils.isEnoughItem(cost)) {
    onSent()
    zq.proxy.partner.reqEquipUpgrade(owner.code, partOf(piece), levels)
  } else {
    tellMissing(next.upgrade_cost ?? [])
  }
}

function tellMissing(cost: readonly ItemPair[]): void {
  const [code] = cost.find(([code, count]) => models.BagModel.getItemCount(code) < count) ?? cost[0] ?? []
  if (code) {
    zq.module.open(UIID.ItemGetWayWin, GameUtils.createOneProp([code, 0]))
  } else {
    zq.module.toast(Tip.gearIsTop)
  }
}
