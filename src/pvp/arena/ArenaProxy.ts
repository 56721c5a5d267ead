/*
 * Carries the traffic of both arenas between the client and the server. Requests pick their
 * message id from IDS by name and kind, so most methods serve either arena, and leaving out the
 * kind means the local one. Answers with arena data, rivals or records go straight into
 * ArenaModel, from which the windows draw. Teams and fights are passed on as events instead,
 * tagged with the type of their arena, because one event name serves both.
 */
import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { GameUtils } from '../../app/items/GameUtils'
import { requests } from '../../app/requests'
import { zq } from '../../app/zq'
import { AreanType } from './AreanType'
import { ArenaModel } from './ArenaModel'

export { AreanType }

/** Ids of both arenas' requests: first the local arena's, then that of the arena of several servers. */
const IDS = {
  data: [Ask.enterArena, Ask.enterCrossArena],
  refresh: [Ask.refreshArena, Ask.refreshCrossArena],
  team: [Ask.arenaTeam, Ask.crossArenaTeam],
  buy: [Ask.buyArenaFights, Ask.buyCrossArenaFights],
  fight: [Ask.fightInArena, Ask.fightInCrossArena],
  records: [Ask.arenaRecords, Ask.crossArenaRecords],
  skip: [Ask.toggleArenaSkip, Ask.toggleCrossArenaSkip],
  task: [Ask.claimArenaTask, Ask.claimCrossArenaTask],
  award: [Ask.claimArenaDay, Ask.claimCrossArenaDay],
} as const
/**
 * The body of requests that have nothing to say but their id. They share this one object, so
 * changing it would change the later ones as well.
 */
const msg = { msg: 1 }

/**
 * The result type is the pair of ids under that name, which "as const" on IDS keeps exact. A kind
 * other than the local arena takes the second id: 'buy' with arena_cross gives
 * Ask.buyCrossArenaFights.
 */
export const arenaRequest = <Name extends keyof typeof IDS>(name: Name, kind: AreanType): (typeof IDS)[Name][number] =>
  IDS[name][kind === AreanType.arena ? 0 : 1]

export class ArenaProxy extends BaseProxy {
  override initEvents(): void {
    const model = ArenaModel.ins
    this.onMsg(Tell.arena, (_, body) => model.onResArenaData(body))
    this.onMsg(Tell.crossArena, (_, body) => model.onResArenaCrossData(body))
    this.onMsg(Tell.arenaRivals, (_, body) => model.onResArenaListData(body))
    this.onMsg(Tell.crossArenaRivals, (_, body) => model.onResArenaCrossListData(body))
    this.onMsg(Tell.arenaRecord, (_, body) => model.setRecordList(body))
    this.onMsg(Tell.crossArenaRecord, (_, body) => model.setRecordListCross(body))
    this.onMsg(Tell.crossArenaRival, (_, body) => model.setRecordCrossData(body))
    // "as const" keeps each pair a tuple; without it id and type would lose their separate types
    // in the loop.
    for (const [id, type] of [
      [Tell.arenaTeam, AreanType.arena],
      [Tell.crossArenaTeam, AreanType.arena_cross],
    ] as const) {
      this.onMsg(id, (_, { team }) => zq.gms.dispatchEvent('ArenaGetTeamData', { team, type }))
    }
    for (const [id, type] of [
      [Tell.arenaFight, AreanType.arena],
      [Tell.crossArenaFight, AreanType.arena_cross],
    ] as const) {
      this.onMsg(id, (_, data) => this.showFight('ArenaGetFightData', 'fight.isInLog', { type, data }))
    }
  }

  reqArenaData(kind: AreanType = AreanType.arena): void {
    this.sendMsg(arenaRequest('data', kind), msg)
  }

  reqArenaRefresh(kind: AreanType = AreanType.arena): void {
    this.sendMsg(arenaRequest('refresh', kind), msg)
  }

  reqArenaTeam(player: number | string, kind: AreanType = AreanType.arena): void {
    // Ids may arrive as numbers or strings, but the message carries a string.
    this.sendMsg(arenaRequest('team', kind), { player_id: String(player) })
  }

  /** Buys challenges; false when the player can't pay. */
  reqArenaBuy(num: number, kind: AreanType = AreanType.arena): boolean {
    const config = zq.cfg.get('Arena').get('Config')
    const [code, price] = kind === AreanType.arena ? config.local_buy : config.cross_buy
    // The whole sum is checked before sending: 3 challenges at a price of 50 need 150 of the item.
    // num isn't checked here, so the caller must rule out 0 and less.
    const canPay = GameUtils.isEnoughItem([[code, price * num]], true)
    if (canPay) {
      this.sendMsg(arenaRequest('buy', kind), { num })
    }
    return canPay
  }

  /** In the arena of several servers `player` is the opponent's rank. */
  reqArenaFight(player: number | string, kind: AreanType = AreanType.arena): void {
    // a second tap must not cost a second challenge
    if (!requests.isOwed(IDS.fight)) {
      // The check above takes the ids of both arenas, so a fight still owed in one also holds back
      // a fight in the other.
      this.sendMsg(arenaRequest('fight', kind), { player_id: String(player) })
    }
  }

  reqArenaReport(kind: AreanType = AreanType.arena): void {
    this.sendMsg(arenaRequest('records', kind), msg)
  }

  /** Switches the server's setting to its other value. */
  reqArenaIgnoreFight(kind: AreanType = AreanType.arena): void {
    this.sendMsg(arenaRequest('skip', kind), msg)
  }

  reqArenaTargetAward(id: number): void {
    this.sendMsg(Ask.claimArenaTask, { id })
  }

  reqCrossArenaTargetAward(id: number): void {
    this.sendMsg(Ask.claimCrossArenaTask, { id })
  }

  reqRankAward(kind: AreanType = AreanType.arena): void {
    this.sendMsg(arenaRequest('award', kind), msg)
  }

  /** 1: the player looks at the ladder, 2: no longer. */
  Req_Cross_Arena_Action(action: number): void {
    // Exists for the arena of several servers alone, so there is no kind to choose by.
    this.sendMsg(Ask.watchCrossArena, { action })
  }

  Req_Cross_Arena_Quick_Fight(count: number): void {
    this.sendMsg(Ask.fightCrossArenaQuickly, { count })
  }
}
