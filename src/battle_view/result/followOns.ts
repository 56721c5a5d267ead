import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { BattleType, FormConst } from '../../battle/FightConst'
import { BattleCmdType, type CommandTable } from '../../battle/fightCommands'
import { type Climb, tower, tree } from '../../dungeons/climb/climbs'
import { storage } from '../../framework/storage'
import { uiidOf } from '../../ui/names'
import { autoFight, CAMP_PROGRESS, dungeons, rowsOf, type StageRow } from './dungeons'

/** A fight that is ready to start, or nothing when the mode has none. */
export type FollowOn = (() => void) | null

const { EndReq, BattleAward, SettPage, ExtData, PerSetPage } = BattleCmdType
const NEXT = 2
const CAMP_LINE_UP = 30

const pve =
  (fightId: number, commands: CommandTable, lineUp: number = FormConst.PASS): FollowOn =>
  () =>
    zq.battleMgr.battlePve(fightId, lineUp, false, commands)

const auto = (seconds: number) => ({ autoJumpTime: seconds, autoJumpIsChecked: seconds > 0 })

export function demonFight(row: StageRow | null | undefined): FollowOn {
  if (!row || dungeons.DemonModel.getState(row.type ?? 0, row.id) !== NEXT) {
    return null
  }
  const name = zq.cfg.get('Fight').get('FightConfig').get(row.fight_id)?.name
  const start = pve(row.fight_id, {
    [EndReq]: { pbId: 14901, res: { type: row.type } },
    [BattleAward]: { res: { awards: row.award } },
    [ExtData]: { res: { exName: name } },
  })
  return () => {
    storage.set(`${StorageKey.DemonFightFirst}_${row.type}`, '1')
    start?.()
    dungeons.DemonModel.passId = row.id
  }
}

export const climbOf = (fightType: string): Climb => (fightType === BattleType.PATA ? tower : tree)

export function campFight(fightType: string): FollowOn {
  const camp = Number(fightType) % 10
  const progress = dungeons.TowerCampModel.get(CAMP_PROGRESS + camp) ?? 0
  const rows = rowsOf('TowerCamp', 'Barrier')
  const row = progress > 0 ? rows?.get(progress, 1) : rows?.getByMap({ camp })[0]
  if (!row || row.camp !== camp) {
    return null
  }
  const seconds = autoFight('TowerCamp', storage.getNumber(StorageKey.TowerCampAuto) !== 0)
  const commands: CommandTable = {
    [EndReq]: { pbId: 14402, res: { camp } },
    [BattleAward]: { res: { awards: row.award ?? null } },
    [ExtData]: { res: { id: row.id, ...auto(seconds), exName: row.name } },
    [SettPage]: { res: { winUIID: uiidOf('TowerCampSuccWin') } },
    [PerSetPage]: { res: { backUIID: [[uiidOf('TowerCampPage'), { fromFight: true }]] } },
  }
  return pve(row.fight_id, commands, CAMP_LINE_UP + camp)
}

/** A stronghold of the nine trials. `isFrontier`: it has not been won before, and another one follows. */
export function trialFight(
  { fight_id, first_award }: StageRow,
  chaperId: number,
  cid: number,
  isFrontier: boolean,
  hasAward = true,
): FollowOn {
  const commands: CommandTable = {
    [BattleAward]: { res: { awards: hasAward ? (first_award ?? null) : null } },
    [EndReq]: { pbId: 16601, res: { chapter_id: chaperId, id: cid } },
    [SettPage]: {
      res: { winUIID: uiidOf('NineBattleSunWin'), viewData: { chaperId, cid, layerMide: !isFrontier } },
    },
  }
  return pve(fight_id, commands, FormConst.NineTeam)
}

/** One row of a chapter. */
export function strongholdOf(chapter: number, cid: number): StageRow | null {
  const rows = rowsOf('Nine', 'Close')
  const group = rows?.has(chapter)
    ? (rows.get(chapter) as unknown as { has(key: number): boolean; get(key: number): StageRow } | null)
    : null
  return group?.has(cid) ? group.get(cid) : null
}
