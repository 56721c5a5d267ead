// Starts a challenge: checks its conditions, and plays the battle that the server has calculated.
import type { Message } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { Duel } from '../../battle/duels'
import { BattleCmdType } from '../../battle/fightCommands'
import { openOther } from '../../items/otherViews'
import { AreanType } from './AreanType'
import { ArenaModel } from './ArenaModel'

export interface ArenaFight {
  readonly type: AreanType
  readonly data: Message<'Res_Arena_Fight'>
}

const FIGHTS = { [AreanType.arena]: Duel.arena, [AreanType.arena_cross]: Duel.crossArena } as const

/** The shop item that sells challenges; 0 for none. */
export const shopOf = (kind: AreanType): number =>
  zq.cfg.get('Prop').get('Prop').get(ArenaModel.ins.getCost(kind)[0])?.shop_id ?? 0

export function openShop(kind: AreanType): void {
  openOther('ShopBuyWin', { shopItem: shopOf(kind) })
}

/** Leads to the shop when the player has no challenges left. */
export function checkChallenge(kind: AreanType): boolean {
  const canFight = ArenaModel.ins.canChallenge(kind)
  if (!canFight && shopOf(kind)) {
    openShop(kind)
  } else if (!canFight) {
    zq.module.toast('copy.tzqbz', true)
  }
  return canFight
}

let started: ArenaFight['data'] | null = null

/** Several windows get the message about a fight: only the first call starts it. */
export function startArenaFight({ type, data }: ArenaFight): void {
  if (data === started) {
    return
  }
  started = data
  const { team, begin_seed, awards, extend: score } = data
  const isSkipped = type === AreanType.arena && ArenaModel.ins.ignore_fight === 1
  zq.battleMgr.battlePvp(
    FIGHTS[type],
    FormConst.PASS,
    isSkipped,
    { ...GameUtils.copyData(team), begin_seed },
    {
      [BattleCmdType.BattleAward]: { res: { awards } },
      [BattleCmdType.SettPage]: { res: { winUIID: UIID.ArenaSucWin, loseUIID: UIID.ArenaLoseWin } },
      [BattleCmdType.ExtData]: { res: { score } },
    },
  )
}

/** A higher number, or no rank any more. */
export const isFall = (before: number, now: number): boolean => before > 0 && (now === 0 || now > before)
