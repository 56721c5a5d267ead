/*
 * Tells which badges to work out again when an item of the bag changes, as a table from the item's
 * `mark` to a list of checks. Each entry is a function, so models and shared values are looked up
 * when the check runs and not when this module loads. A mark without an entry gives undefined,
 * which the caller has to handle.
 */
import { models, shared } from '../app/registry'
import { zq } from '../app/zq'

/** An item of the bag that has changed. */
export interface ChangedItem {
  readonly code: number
  readonly count: number | string
}
/**
 * Functions without parameters fit this type as well; only the ExploreModel entry makes use of the
 * item.
 */
type Check = (item: ChangedItem) => void

type Growing = 'treasureUpStar' | 'relicUpStar'
const growing = (gear: Growing): Check => {
  // Read anew at each call, because `BagVal` may not be there yet; until then the result is
  // undefined. Once it exists, its `Red` must exist too.
  const badge = () => (shared as { BagVal?: { Red: { readonly [name in Growing]?: number } } }).BagVal?.Red[gear]
  return () => models.BagModel.checkRed(badge())
}
/**
 * The union admits just the models that offer both checks, so a mistyped name fails to compile.
 */
const companion = (model: 'BeautyModel' | 'FairyModel' | 'MatrixModel'): readonly Check[] => [
  () => models[model].checkComposeRed(),
  () => models[model].checkUpStarAllVO(),
]

/** Badges that may change with the bag, by the `mark` of the item: what is looked at again, in this order. */
export const BAG_CHECKS: { readonly [mark: number]: readonly Check[] | undefined } = {
  // items
  1000: [() => models.CardModel.checkLookhandRd(), () => models.CardModel.checkEquipAllRed()],
  // currencies
  1001: [
    () => models.GuildSkillModel.checkRed(),
    () => models.RoleModel.checkRed(shared.RoleVal?.Red.gift),
    () => models.SevenGoalOrderModel.checkRed(),
    () => models.NvWaBuTianOrderModel.checkRed(),
    () => models.PanGuChuangShiOrderModel.checkRed(),
  ],
  // what is used up
  1002: [
    () => models.CardModel.checkUpLvAllCard(),
    () => models.CardModel.checkEquipAllRed(),
    () => models.GuildSkillModel.checkRed(),
    () => models.RoleModel.checkRedUpdate(),
    () => models.RoleRealmModel.checkRed(),
    (item) => models.ExploreModel.onBagMaterialUpdate(item),
    () => models.GuildTransNewModel.checkTreasureRed(),
    () => models.BeautyModel.checkUpLvAllVo(),
    () => models.BeautyModel.checkRuleLvAllVo(),
    () => models.FairyModel.checkUpLvAllVo(),
    () => models.FairyModel.checkUpStarAllVO(),
    () => models.FairyModel.checkTalentAllVO(),
    growing('treasureUpStar'),
    growing('relicUpStar'),
    () => zq.gms.dispatchEvent('updateTabEquip'),
    () => models.RoleModel.checkRed(shared.RoleVal?.Red.jobUpgrade),
    () => models.PreciousModel.checkUpLevelAllVo(),
    () => models.BeautyModel.checkUpStarAllVO(),
  ],
  // looks
  1004: [() => models.RoleModel.checkRed()],
  2001: [
    () => models.CardModel.checkUpStarAllCard(),
    () => models.CardModel.checkHSAllCard(),
    () => models.CardModel.checkChipAllCard(),
  ],
  2002: companion('BeautyModel'),
  2003: companion('FairyModel'),
  2004: companion('MatrixModel'),
  2005: [() => models.PreciousModel.checkRed()],
}
