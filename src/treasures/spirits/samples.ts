/*
 * Supplies example data for the spirit windows, taken from the player's own bag when a sample is
 * asked for. Small helpers search for a treasure or spirit in the wanted state, and the table at
 * the end combines them per window.
 */
import { SystemType } from '../../app/items/GameEnum'
import { models } from '../../app/registry'
import type { Samples } from '../../samples'
import type { SpiritVO } from '../SpiritVO'
import type { TreasureVO } from '../TreasureVO'
import { takesMany } from './openForge'

const artifacts = (): TreasureVO[] => models.BagModel.getAllTreasure()
const relics = (): TreasureVO[] => models.BagModel.getAllRelics()
/**
 * The cast takes for granted that at least one treasure has a spirit inside.
 */
const filled = (all: readonly TreasureVO[]): TreasureVO =>
  all.find((one) => one.getSpirits(false, false).length > 0) as TreasureVO
const free = (): SpiritVO[] => models.BagModel.getAllSpiritsInBag()
const inside = (): SpiritVO => filled(artifacts()).getSpirits(false, false)[0] as SpiritVO
/** at that level, with others of its like beside it */
const ripe = (many: boolean): SpiritVO =>
  free().find((one) => takesMany(one) === many && models.BagModel.checkSpiritCanUp(one)) as SpiritVO
/**
 * The level is set on a copy, so the player's spirit stays as it is.
 */
const full = (): SpiritVO => inside().clone().update({ level: 8 }, true)
/**
 * Any artifact but the present owner will do, which gives the move question two different sides.
 */
const other = (spirit: SpiritVO): TreasureVO => artifacts().find((one) => one !== spirit.owner) as TreasureVO

export const samples: Samples = {
  EquipArtifactSpiritFitWin: () => [
    { vo: filled(artifacts()), other: { type: 1 } },
    // a player at the end of every ladder has no treasure with a closed hole
    ...artifacts()
      .filter(({ star }) => star < 4)
      .slice(0, 1)
      .map((vo) => ({ vo, other: { type: 2 } })),
  ],
  EquipRelicSpiritFitWin: () => [{ vo: relics()[0] as TreasureVO, other: { type: 1 } }],
  SpiritReplaceWin: () => [{ vo: other(inside()), other: { itemSpirit: inside() } }],
  // One spirit set in a treasure, one free with enough material, and a copy whose id is 0.
  EquipSpiritTipsWin: () => [
    { vo: inside() },
    { vo: ripe(false) },
    { vo: models.BagModel.getPropsInBag(SystemType.Spirit)[0]?.clone().update({ spirit_id: 0 }, true) as SpiritVO },
  ],
  SpiritForgeWin: () => [ripe(false), inside(), full()],
  SpiritSelectedWin: () => [
    { cur: ripe(false), selected: null },
    { cur: full(), selected: null },
  ],
  EquipArtifactSpiritUpWin: () => [ripe(true), full()],
}
