/*
 * Works out what a player gets back when an artifact or relic is reset. Costs of stars, of the
 * essence and, for artifacts, of levels and substituted pieces are gathered as pairs of code and
 * count, combined, and turned into item objects.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import type { ItemObject } from '../../app/items/itemKinds'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { priceOfStar, refundOfEssence } from '../../treasures/rules'
import { TreasuredVO } from '../../treasures/TreasuredVO'
import { TreasureVO } from '../../treasures/TreasureVO'

/** The refund for all stars of an artifact or relic, in ascending order of codes. */
export function resetMaterials(treasure: TreasureVO): ItemObject[] | null {
  // Null means that there is nothing to reset, as the star isn't above costStar; an empty list is
  // a different answer.
  if (treasure.star <= TreasureVO.costStar) {
    return null
  }
  const material = models.BagModel.checkCodeTransform(treasure.code)
  const list = GameUtils.combineItems(
    starMaterials(treasure, material),
    essenceMaterials(treasure, material),
    treasure instanceof TreasuredVO ? artifactMaterials(treasure) : [],
  )
  return list
    .filter(([, count]) => count > 0)
    .sort(([a], [b]) => a - b)
    .flatMap((item) => GameUtils.createOneProp(item) ?? [])
}

/** Levels, and pieces that were taken in place of copies. */
const artifactMaterials = (artifact: TreasuredVO): ItemPair[] => [
  ...(artifact.getLvCfg()?.reborn_upgrade_cost ?? []),
  ...artifact.getMeta('instead').map(({ key, value }) => [key, value] as const),
]

function starMaterials(treasure: TreasureVO, material: number): ItemPair[] {
  const equip = zq.cfg.get('Equip')
  const rows = treasure.tag === SystemType.Relic ? equip.get('EquipRelic') : equip.get('EquipTreasure')
  // The quality is that of the material's row, not of the treasure's own; without a row it is 0.
  const quality = rows.get(material)?.quality ?? 0
  return treasure.kind
    .stars()
    .values.filter(({ id }) => id <= treasure.star)
    .flatMap((row) => priceOfStar(row, quality, material))
}

function essenceMaterials(treasure: TreasureVO, material: number): ItemPair[] {
  const essence = treasure.getEssence()
  if (!essence) {
    return []
  }
  return refundOfEssence(zq.cfg.get('Equip').get('Config'), treasure.tag === SystemType.Relic, material, {
    broken: essence.getBreakLevelCfg(),
    grown: essence.getLevelCfg(),
  })
}
