/*
 * Gives windows of the war sample data to open with, and first brings the model into a battle
 * where a sample needs one. Windows that take no data share inBattle; the report detail also needs
 * building records, and the settlement does without the battle.
 */
import { Ask } from '../../../../proto'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import type { Samples } from '../../../samples'
import { type MemberRow, TdhwMathStage } from '../state'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'

const DEVELOPER = Ask.gmCommand
const BUILDINGS = 40
const KINDS = 6

/** A running battle in which the player already was, so that no window calls the player to it. */
function battle(): ZiroDuvMeetModel {
  const war = ZiroDuvMeetModel.ins
  war.paiFace = TdhwMathStage.SafeBattle
  if (war.matchState.stage !== TdhwMathStage.SafeBattle) {
    // Sent only while the stage is another one, so a running battle is not requested again.
    zq.net.sendMsg(DEVELOPER, { command: 'ziroduv 4' })
  }
  return war
}

function inBattle(): [undefined] {
  battle()
  return [undefined]
}

/** Adds buildings, because reports take their names from the scene's records. */
function reported(): [MemberRow] {
  const war = battle()
  for (let id = 1; id <= BUILDINGS; id++) {
    // Records that exist are kept. The remainder holds typeId between 1 and 6: id 6 gives 1, id 40
    // gives 5.
    war.buildsMap[id] ??= { id, cellStr: '', typeId: 1 + (id % KINDS) }
  }
  const { role_id, head, head_frame, role_name } = models.RoleModel
  return [{ role_id: String(role_id), head, head_frame, role_name, kill_count: 12, attack_count: 48 }]
}

export const samples: Samples = {
  ZiroDuvSearonWin: inBattle,
  ZiroDuvTipBattleView: inBattle,
  ZiroDuvRankWin: inBattle,
  ZiroDuvRankAwardWin: inBattle,
  ZiroDuvReportWin: inBattle,
  ZiroDuvReportDetailWin: reported,
  ZiroDuvSettlementWin: () => [
    {
      guild_id: models.GuildModel.guild_id,
      guild_name: models.GuildModel.myGuildDt.guild_name ?? '',
      msg: { rank_guild: 2, rank_role: 15 },
    },
  ],
}
