import { Ask, Tell } from '../../../proto'
import type { MessageBody } from '../../app/registry'
import { zq } from '../../app/zq'
import { RoleInfoVO } from '../../role/RoleInfoVO'
import type { RoleId } from '../friends/FriendData'
import { FriendRequests } from '../friends/FriendRequests'

/** Requests about servants, and the server's messages about them. */
export class ServantRequests extends FriendRequests {
  override initEvents(): void {
    super.initEvents()
    this.onMsg(Tell.servantCandidates, (_, { role_info }) =>
      this.store.setFriendData(
        'CatchList',
        role_info.map((one) => new RoleInfoVO(one)),
        'UpdateCatchList',
      ),
    )
    this.onMsg(Tell.servants, (_, body) => this.store.setSlaveAndBZ(body))
    this.onMsg(Tell.servantLogs, (_, body) => this.store.setRecordList(body))
    this.onMsg(Tell.lostServants, (_, body) => this.store.setRevengeList(body))
    this.onMsg(Tell.servantsTeam, (_, { formation }) => zq.gms.dispatchEvent('SetLeadFrmation', formation))
    this.onMsg(Tell.servantTrainings, (_, body) => this.store.setTrainLog(body))
    this.onMsg(Tell.tributeCollected, () => this.store.setSlaveEarn())
  }

  /** Requests players who can be caught; `flag` 1: other players than the present ones. */
  reqCatchList(flag = 0): void {
    this.ask(Ask.servantCandidates, { is_refresh: flag }, flag)
  }

  /** Requests the player's servants and overlord. */
  reqBZPetList(): void {
    this.sendMsg(Ask.servants, { msg: 1 })
  }

  /** Lets a servant go. */
  reqRelease(uid: RoleId): void {
    this.ask(Ask.freeServant, { target_uid: Number(uid) }, uid)
  }

  reqRevengeList(): void {
    this.sendMsg(Ask.lostServants, { msg: 1 })
  }

  /** Requests the line-up of a player's overlord. */
  reqLeaderFormation(uid: RoleId): void {
    this.sendMsg(Ask.servantsTeam, { target_uid: Number(uid) })
  }

  /** Buys stamina. */
  reqBuy(num: number): void {
    this.sendMsg(Ask.buyServantFights, { num })
  }

  /** Collects the tribute of all servants, or of one. */
  reqSlaveEarn(body: MessageBody<typeof Ask.collectTribute>): void {
    this.sendMsg(Ask.collectTribute, body)
  }

  reqSlaveTrain(body: MessageBody<typeof Ask.trainServant>): void {
    this.ask(Ask.trainServant, body, body)
  }

  reqGuildHelp(): void {
    this.sendMsg(Ask.callGuildForHelp, { msg: 1 })
  }
}
