import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { NextFight } from '../../app/fightModes'
import { FormConst } from '../../app/items/teams/FormConst'
import { localized } from '../../app/items/texts'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleCmdType } from '../../battle/fightCommands'
import type { LineUpOptions } from '../../formations/pages/options'
import type { DoomOptions } from '../../formations/pages/PartnerFormatDoomPage'
import { uiidOf } from '../../ui/names'
import { NineTrialsModel, type Place } from './NineTrialsModel'
import { STARS, STRONGHOLDS } from './stars'
import type { StarTask, StrongholdRow } from './tables'

const { EndReq, BattleAward, SettPage } = BattleCmdType
const END = Ask.endTrialFight

/** The data of a stronghold's victory window. */
export interface TrialData extends Place {
  /** no new stronghold follows */
  readonly layerMide: boolean
}

export const strongholdOf = (chapter: number, cid: number): StrongholdRow | null =>
  zq.cfg.get('Nine').get('Close').get(chapter)?.get(cid) ?? null

export const tasksOf = (row: StrongholdRow | null): StarTask[] =>
  STARS.flatMap((star) => {
    const task = row?.[`stars_task_${star}`]
    return task ? [task] : []
  })

/**
 * Starts the fight for a stronghold. `isFrontier`: the player hasn't won it before, and another one follows. Only the first
 * victory gives awards.
 */
export function fightStronghold(
  { id: chaperId, cid, fight_id, first_award }: StrongholdRow,
  isFrontier: boolean,
): void {
  const viewData: TrialData = { chaperId, cid, layerMide: !isFrontier }
  const model = NineTrialsModel.ins
  const isNew = model.getGkaStarNum(model.chaperList[chaperId - 1]?.item, cid) === 0
  zq.battleMgr.battlePve(fight_id, FormConst.NineTeam, false, {
    [BattleAward]: { res: { awards: isNew ? (first_award ?? []) : [] } },
    [EndReq]: { pbId: END, res: { chapter_id: chaperId, id: cid } },
    [SettPage]: { res: { winUIID: uiidOf('NineBattleSunWin'), viewData } },
  })
}

/** Fights for a lost stronghold again with the same line-up. */
export function tryAgain({ chaperId, cid }: Place): NextFight {
  const model = NineTrialsModel.ins
  const row = strongholdOf(chaperId, cid)
  const isFrontier = chaperId === model.maxChaper && cid === model.maxGuanKa + 1
  return (
    row &&
    (() => {
      model.battleBackMap = isFrontier ? null : { chaperId, cid }
      fightStronghold(row, isFrontier && cid !== STRONGHOLDS)
    })
  )
}

/** Gives the conditions of a stronghold as options for the line-up page. */
export const conditionsOf = (row: StrongholdRow | null): DoomOptions => ({
  doom_condition: Object.fromEntries(tasksOf(row).map(([task, value = 0]) => [task, value])),
})

/** Opens the line-up page for a stronghold, with its conditions; `options` has the next step. */
export function lineUpFor(row: StrongholdRow, options: LineUpOptions): void {
  models.FormModel.startFormat(FormConst.NineTeam, {
    ...conditionsOf(row),
    enemies: CfgUtils.getTeamInFightCfg(row.fight_id),
    sureText: localized('copy.tz'),
    ...options,
  })
}
