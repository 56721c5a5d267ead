import { BaseProxy } from '../../app/BaseProxy'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { AreanType } from './AreanType'
import { ArenaModel } from './ArenaModel'

export { AreanType }

/** The ids of the local arena's requests; those among the servers have the same places in their own row. */
const IDS = {
  data: [11901, 12801],
  refresh: [11902, 12802],
  team: [11903, 12803],
  buy: [11904, 12804],
  fight: [11905, 12805],
  records: [11906, 12806],
  skip: [11907, 12807],
  task: [11908, 12808],
  award: [11909, 12811],
} as const
const msg = { msg: 1 }

export const arenaRequest = <Name extends keyof typeof IDS>(name: Name, kind: AreanType): (typeof IDS)[Name][number] =>
  IDS[name][kind === AreanType.arena ? 0 : 1]

export class ArenaProxy extends BaseProxy {
  /** a challenge waits for its answer: a second tap must not cost a second one */
  private isFighting = false

  override initEvents(): void {
    const model = ArenaModel.ins
    this.onMsg(31901, (_, body) => model.onResArenaData(body))
    this.onMsg(32801, (_, body) => model.onResArenaCrossData(body))
    this.onMsg(31902, (_, body) => model.onResArenaListData(body))
    this.onMsg(32802, (_, body) => model.onResArenaCrossListData(body))
    this.onMsg(31906, (_, body) => model.setRecordList(body))
    this.onMsg(32806, (_, body) => model.setRecordListCross(body))
    this.onMsg(32807, (_, body) => model.setRecordCrossData(body))
    for (const [id, type] of [
      [31903, AreanType.arena],
      [32803, AreanType.arena_cross],
    ] as const) {
      this.onMsg(id, (_, { team }) => zq.gms.dispatchEvent('ArenaGetTeamData', { team, type }))
    }
    for (const [id, type] of [
      [31905, AreanType.arena],
      [32805, AreanType.arena_cross],
    ] as const) {
      this.onMsg(id, (_, data) => {
        this.isFighting = false
        zq.gms.dispatchEvent('ArenaGetFightData', { type, data })
      })
    }
    for (const id of IDS.fight) {
      zq.gms.on(`ResUserActionFail_${id}`, () => {
        this.isFighting = false
      })
    }
  }

  reqArenaData(kind: AreanType = AreanType.arena): void {
    this.sendMsg(arenaRequest('data', kind), msg)
  }

  reqArenaRefresh(kind: AreanType = AreanType.arena): void {
    this.sendMsg(arenaRequest('refresh', kind), msg)
  }

  reqArenaTeam(player: number | string, kind: AreanType = AreanType.arena): void {
    this.sendMsg(arenaRequest('team', kind), { player_id: String(player) })
  }

  /** Tells whether the player could pay, and it was sent. */
  reqArenaBuy(num: number, kind: AreanType = AreanType.arena): boolean {
    const config = zq.cfg.get('Arena').get('Config')
    const [code, price] = kind === AreanType.arena ? config.local_buy : config.cross_buy
    const canPay = GameUtils.isEnoughItem([[code, price * num]], true)
    if (canPay) {
      this.sendMsg(arenaRequest('buy', kind), { num })
    }
    return canPay
  }

  /** Among the servers `player` is the rank of who is meant. */
  reqArenaFight(player: number | string, kind: AreanType = AreanType.arena): void {
    if (!this.isFighting) {
      this.isFighting = true
      this.sendMsg(arenaRequest('fight', kind), { player_id: String(player) })
    }
  }

  reqArenaReport(kind: AreanType = AreanType.arena): void {
    this.sendMsg(arenaRequest('records', kind), msg)
  }

  /** Each request turns the server's mark over. */
  reqArenaIgnoreFight(kind: AreanType = AreanType.arena): void {
    this.sendMsg(arenaRequest('skip', kind), msg)
  }

  reqArenaTargetAward(id: number): void {
    this.sendMsg(11908, { id })
  }

  reqCrossArenaTargetAward(id: number): void {
    this.sendMsg(12808, { id })
  }

  reqRankAward(kind: AreanType = AreanType.arena): void {
    this.sendMsg(arenaRequest('award', kind), msg)
  }

  /** 1: the player looks at the ladder, 2: no longer. */
  Req_Cross_Arena_Action(action: number): void {
    this.sendMsg(12809, { action })
  }

  Req_Cross_Arena_Quick_Fight(count: number): void {
    this.sendMsg(12810, { count })
  }
}
