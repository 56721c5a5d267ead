/*
 * Works out how far the player has come with an item's chips: how many the bag holds and how many
 * the next gain takes. The type of the item's code picks a function from a table, and that
 * function finds target and star from the thing the player owns, or from config and sample props
 * while he owns none. The held count is added last from the bag, whichever function answered.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { CompanionVO } from '../../companions/CompanionVO'
import { BagModel } from '../BagModel'
import type { ItemVO } from '../ItemVO'
import { isLook } from '../lookBadges'

/** The player's chips, and the number that is needed. */
export interface ChipProgress {
  readonly held: number
  /** for the next star, or for the thing itself; null when there is nothing left to gain */
  readonly target: number | null
  /** stars of the thing that the player has already; null while he has none */
  readonly star: number | null
}
type Goal = Omit<ChipProgress, 'held'>

interface Look {
  readonly star: number
  getUpgradeCost(offset: number): readonly (readonly [code: number, count: number])[]
}

function companion(item: ItemVO): Goal {
  const owned = item.getMappingVO() as unknown as CompanionVO | null
  if (owned) {
    const next = owned.getNextStarChips()
    // A negative cost from getNextStarChips turns into null, whereas 0 stays a target.
    return { target: next < 0 ? null : next, star: owned.star }
  }
  // With nothing owned there is no object to ask, so one is made at star 0 just to read its
  // unlocking cost.
  const entry = { ...GameUtils.transferPropIdToStruct(item.cfg?.image ?? 0, 'star'), star: 0 }
  const locked = GameUtils.createOneProp(entry, 2) as unknown as CompanionVO | null
  return { target: locked?.getUnLockChips() ?? 0, star: null }
}

function partner({ cfg }: ItemVO): Goal {
  const card = models.CardModel.getCard(cfg?.image ?? 0)
  if (card) {
    return { target: card.getStarCfg(1)?.fragment_cost ?? null, star: card.star }
  }
  const tables = zq.cfg.get('Partner')
  const quality = tables.get('Partner').get(cfg?.image ?? 0)?.quality ?? 0
  // The list starts at quality 3: quality 5 reads entry 2, and an index outside the list ends as
  // 0.
  return { target: tables.get('Config').combine_debris[quality - 3] ?? 0, star: null }
}

function look(item: ItemVO): Goal | null {
  if (!isLook(item.cfg?.image)) {
    return null
  }
  const owned = item.getMappingVO() as unknown as Look | null
  if (!owned) {
    return { target: 1, star: null }
  }
  // A missing cost counts as infinite and so becomes null below.
  const next = owned.getUpgradeCost(1)[0]?.[1] ?? Number.POSITIVE_INFINITY
  return { target: Number.isFinite(next) ? next : null, star: owned.star }
}

const GOALS: { readonly [kind: number]: ((item: ItemVO) => Goal | null) | undefined } = {
  [SystemType.BeautyChip]: companion,
  [SystemType.FairyChip]: companion,
  [SystemType.MatrixChip]: companion,
  [SystemType.PartnerChip]: partner,
  [SystemType.PartnerSkin]: look,
  [SystemType.Appearance]: look,
}

/** Null for items that are no chips. */
export function chipProgress(item: ItemVO): ChipProgress | null {
  // A type without an entry and a function that declines both end in null.
  const goal = GOALS[CfgUtils.getCodeType(item.code, false)]?.(item)
  return goal ? { ...goal, held: BagModel.ins.getItemCount(item.code) } : null
}
