import type { ItemPair } from '../../app/cfg/rows'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import type { ItemObject } from '../../app/items/itemKinds'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { TreasuredVO } from '../../treasures/TreasuredVO'
import { TreasureVO } from '../../treasures/TreasureVO'

/** The refund for all stars of an artifact or relic, in ascending order of codes. */
export function resetMaterials(treasure: TreasureVO): ItemObject[] | null {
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
  const column = `star_cost_${TreasureVO.getCostByQuality(rows.get(material)?.quality ?? 0)}` as const
  return treasure.kind
    .stars()
    .values.filter(({ id }) => id <= treasure.star)
    .flatMap((row) => [[material, row[column] ?? 0] as const, ...(row.extra_cost ?? [])])
}

function essenceMaterials(treasure: TreasureVO, material: number): ItemPair[] {
  const essence = treasure.getEssence()
  if (!essence) {
    return []
  }
  const config = zq.cfg.get('Equip').get('Config')
  const [, unlock] = treasure.tag === SystemType.Relic ? config.relic_essence_unlock_cost : config.essence_unlock_cost
  const { reborn_cost_1 = 0, reborn_cost_2 = [] } = essence.getBreakLevelCfg() ?? {}
  return [[material, reborn_cost_1 + unlock], ...reborn_cost_2, ...(essence.getLevelCfg()?.reborn_upgrade_cost ?? [])]
}
