// The trial tower and the tree have the same rules: ten floors and a box at a time. Their differences are listed here.

import { Ask, Tell } from '../../../proto'
import type { CfgTable } from '../../app/cfg/CfgTable'
import { models, type Words } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import { storage } from '../../framework'
import { RankEnum } from '../../ranks/RankEnum'
import type { ClimbModel } from './ClimbModel'
import type { ClimbProxy } from './ClimbProxy'
import { hasBox, STAMINA } from './rules'
import type { BoxRow, ClimbConfig, FloorRow } from './tables'

export interface Climb {
  /** the names of the climb's views and events begin with this */
  readonly name: 'TrialTower' | 'FusangTree'
  readonly fightType: string
  readonly ranking: number
  readonly requests: {
    readonly fight: typeof Ask.endTowerFight | typeof Ask.endTreeFight
    readonly box: typeof Ask.openTowerBox | typeof Ask.openTreeBox
    readonly buy: typeof Ask.buyTowerStamina | typeof Ask.buyTreeStamina
    readonly records: typeof Ask.towerRecords | typeof Ask.treeRecords
  }
  /** answers the request for records */
  readonly records: typeof Tell.towerRecords | typeof Tell.treeRecords
  /** the item that stands for a point of stamina */
  readonly stamina: number
  readonly staminaWord: keyof Words
  /** the message for a player without stamina */
  readonly tired: readonly [text: string | number, isWord: boolean]
  /** enough stamina has gathered */
  readonly badge: number
  /**
   * storage keys: the first is 1 once a fight was started while the daily badge was shown, the second once a layer was
   * introduced
   */
  readonly keys: { readonly seen: string; readonly introduced: string }
  /** where the hero stands on a floor, from the middle */
  readonly sideOf: (floor: number) => number
  /** seconds after which a fight is skipped; 0 when the player has switched that off */
  readonly skipAfter?: () => number
  readonly model: () => ClimbModel
  readonly proxy: () => ClimbProxy
  readonly floors: () => CfgTable<FloorRow>
  readonly boxes: () => CfgTable<BoxRow>
  readonly config: () => ClimbConfig
}

/** Whether fights of the tower follow each other by themselves. */
export const isAuto = (): boolean => storage.getNumber(StorageKey.TrialTowerAuto) === 1

export const tower: Climb = {
  name: 'TrialTower',
  fightType: BattleType.PATA,
  ranking: RankEnum.Type.TrialTower,
  requests: { fight: Ask.endTowerFight, box: Ask.openTowerBox, buy: Ask.buyTowerStamina, records: Ask.towerRecords },
  records: Tell.towerRecords,
  stamina: STAMINA.tower,
  staminaWord: 'copy.tiaozhancishu',
  tired: ['copy.tilibuzu', true],
  badge: 70051301,
  keys: { seen: StorageKey.TrailTowerFirstRed, introduced: StorageKey.TrialtowerShowFirst },
  sideOf: () => -158,
  skipAfter: () => (isAuto() ? zq.cfg.get('Tower').get('Config').auto_fight[2] : 0),
  model: () => models.TrialTowerModel,
  proxy: () => zq.proxy.trialTower,
  floors: () => zq.cfg.get('Tower').get('TowerLayer'),
  boxes: () => zq.cfg.get('Tower').get('TowerReward'),
  config: () => zq.cfg.get('Tower').get('Config'),
}

export const tree: Climb = {
  name: 'FusangTree',
  fightType: BattleType.FUSANGTREE,
  ranking: RankEnum.Type.FusangTree,
  requests: { fight: Ask.endTreeFight, box: Ask.openTreeBox, buy: Ask.buyTreeStamina, records: Ask.treeRecords },
  records: Tell.treeRecords,
  stamina: STAMINA.tree,
  staminaWord: 'copy.tiaozhancishu1',
  tired: [Tip.tired, false],
  badge: 70051102,
  keys: { seen: StorageKey.FusangTreeFirstRed, introduced: StorageKey.FusangTreeShowFirst },
  sideOf: (floor) => (floor % 2 === 0 ? -140 : 140),
  model: () => models.FusangTreeModel,
  proxy: () => zq.proxy.fusangTree,
  floors: () => zq.cfg.get('Tree').get('TreeLayer'),
  boxes: () => zq.cfg.get('Tree').get('TreeReward'),
  config: () => zq.cfg.get('Tree').get('Config'),
}

/** The floor after this one; for 0, the first floor. */
export const floorAfter = (climb: Climb, level: number): FloorRow | null =>
  level > 0 ? climb.floors().get(level, 1) : climb.floors().getFirst()

/** All awards for the first victory on a floor. */
export const awardsOf = ({ stamina }: Climb, { award, award_1 }: FloorRow) =>
  award_1 ? [...award, [stamina, award_1] as const] : award

/** The box of this floor has to be claimed before the climb continues. */
export const isBoxWaiting = (climb: Climb): boolean => {
  const level = climb.model().getLevel()
  return hasBox(level) && !climb.model().getBoxIsAward(level)
}
