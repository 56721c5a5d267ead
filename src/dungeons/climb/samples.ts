/*
 * Supplies sample data for the windows of the tower and the tree, keyed by the name of the view.
 * The record and award windows need only plain data, while the others first bring the shared climb
 * model to a floor through `at`.
 */
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { fought } from '../../battle_view/samples'
import { storage } from '../../framework'
import type { Samples } from '../../samples'
import { ClimbKeys as Keys } from './ClimbModel'
import { type Climb, tower, tree } from './climbs'
import { cellsOf } from './rows'

/** A player on this floor. */
function at(climb: Climb, level: number, data: object = { currLevel: level }) {
  // The award state is the last multiple of ten below the level: 13 gives 10, but 10 gives 0, so a
  // floor with a box does not count its own box.
  const model = climb.model()
  model.setDatas(
    { [Keys.level]: level, [Keys.awardState]: Math.floor((level - 1) / 10) * 10, 6: 1_750_720_000 },
    true,
    0,
  )
  return data as never
}
/** Marks all layers as introduced, and all offers as seen. */
function page(climb: Climb, level: number) {
  // Runs one layer past `show`, the last layer that is introduced.
  for (let layer = 1; layer <= climb.config().show + 1; layer++) {
    storage.set(`${climb.keys.introduced}_${layer}`, 1)
  }
  for (const floor of models.Privilege2Model.getConfigByKey('recommended_2') ?? []) {
    storage.set(`${StorageKey.Privilege2Push}_${floor}`, 1)
  }
  return at(climb, level, {})
}
const award = (climb: Climb) => [{ award: climb.boxes().getFirst()?.sweep ?? [] }]

/** the result window, within a layer and below a box */
function won(climb: Climb, ...levels: readonly number[]) {
  return levels.map((level) => {
    fought(1, climb.fightType)
    const cfg = climb.floors().get(level)
    return at(climb, level, { fightType: climb.fightType, awards: cfg?.award, viewData: { cfg } })
  })
}

export const samples: Samples = {
  TrialTowerPage: () => [page(tower, 13)],
  TrialTowerLevelInfoWin: () => [at(tower, 12)],
  // Floor 12 lies in the layer from 11 to 20, so index 5 is the cell of floor 16.
  TrialTowerLevelInfoWin1: () => [at(tower, 12, { levelData: cellsOf(tower, 12)[5] })],
  TrialTowerLevelInfoWin2: () => [at(tower, 12)],
  TrialTowerRecordWin: () => [{ level: 1 }, { level: 60 }],
  TrialTowerAwardWin: () => award(tower),
  TrialTowerSuccWin: () => won(tower, 10, 14),
  FusangTreePage: () => [page(tree, 14)],
  FusangTreeLevelInfoWin: () => [at(tree, 9)],
  FusangTreeRecordWin: () => [{ level: 1 }],
  FusangTreeAwardWin: () => award(tree),
  FusangTreeSuccWin: () => won(tree, 4),
}
