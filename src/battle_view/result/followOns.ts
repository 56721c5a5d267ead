import { zq } from '../../app/zq'
import { BattleType, FormConst } from '../../battle/FightConst'
import { BattleCmdType, type CommandTable } from '../../battle/fightCommands'
import { type Climb, tower, tree } from '../../dungeons/climb/climbs'
import { uiidOf } from '../../ui/names'
import { rowsOf, type StageRow } from './dungeons'

/** A fight that is ready to start, or nothing when the mode has none. */
export type FollowOn = (() => void) | null

const { EndReq, BattleAward, SettPage } = BattleCmdType

const pve =
  (fightId: number, commands: CommandTable, lineUp: number = FormConst.PASS): FollowOn =>
  () =>
    zq.battleMgr.battlePve(fightId, lineUp, false, commands)

export const climbOf = (fightType: string): Climb => (fightType === BattleType.PATA ? tower : tree)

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
