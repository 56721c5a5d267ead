/*
 * Supplies example data for the windows of the free fights. Some entries pass it as window data,
 * others first put it into the models.
 */
import { fought } from '../../battle_view/samples'
import type { Samples } from '../../samples'
import { GuildModel } from '../GuildModel'
import { GuildFreepkModel } from './GuildFreepkModel'

const rival = { guild_id: 79_691_777, name: '碧海楼', flag: 101, flag_sign: 204 }

/**
 * A victory brings 26 points and a defeat 0, set in the model beforehand.
 */
function result(won: 1 | 2) {
  fought(won, '122')
  GuildFreepkModel.ins.setScore({ score: won === 1 ? 26 : 0 })
  return [{ fightType: '122', awards: [], extData: null }]
}

/**
 * Ten victories give an award of 10 and a score of 340 against 90. The data stays in the model, so
 * the window itself receives undefined.
 */
function ended(win: boolean, win_times: number) {
  const award = [{ key: 20110007, value: win_times }]
  const { guild_id, name } = rival
  GuildFreepkModel.ins.endBackInfo = { award, guild_id, name, win_times, score: 34 * win_times, rival_score: 90, win }
  return undefined
}

export const samples: Samples = {
  GuildFreePkSearchWin: () => [rival],
  GuildFreePkAlertWin: () => [{ isJump: true }],
  GuildFreePkSucWin: () => result(1),
  GuildFreePkLoseWin: () => result(2),
  GuildFreePkEndWin: () => [ended(true, 10)],
  GuildFreePkInfoWin: () => [0, 1].map((tag) => ({ tag, guildId: GuildModel.ins.guild_id })),
}
