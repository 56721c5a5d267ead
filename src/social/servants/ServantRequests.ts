import type { MessageBody } from '../../app/registry'
import { zq } from '../../app/zq'
import { RoleInfoVO } from '../../role/RoleInfoVO'
import type { RoleId } from '../friends/FriendData'
import { FriendRequests } from '../friends/FriendRequests'

/** What players ask of the server about servants, and what it tells them. */
export class ServantRequests extends FriendRequests {
  override initEvents(): void {
    super.initEvents()
    this.onMsg(32001, (_, { role_info }) =>
      this.store.setFriendData(
        'CatchList',
        role_info.map((one) => new RoleInfoVO(one)),
        'UpdateCatchList',
      ),
    )
    this.onMsg(32002, (_, body) => this.store.setSlaveAndBZ(body))
    this.onMsg(32003, (_, body) => this.store.setRecordList(body))
    this.onMsg(32004, (_, body) => this.store.setRevengeList(body))
    this.onMsg(32007, (_, { formation }) => zq.gms.dispatchEvent('SetLeadFrmation', formation))
    this.onMsg(32008, (_, body) => this.store.setTrainLog(body))
    this.onMsg(32009, () => this.store.setSlaveEarn())
  }

  /** Who may be caught; `flag` 1: others than those of now. */
  reqCatchList(flag = 0): void {
    this.ask(12001, { is_refresh: flag }, flag)
  }

  /** Asks for the player's servants and his overlord. */
  reqBZPetList(): void {
    this.sendMsg(12003, { msg: 1 })
  }

  /** Lets a servant go. */
  reqRelease(uid: RoleId): void {
    this.ask(12004, { target_uid: Number(uid) }, uid)
  }

  reqRevengeList(): void {
    this.store.setRevengeList({ list: [] })
    this.sendMsg(12006, { msg: 1 })
  }

  /** Asks for the line-up of somebody's overlord. */
  reqLeaderFormation(uid: RoleId): void {
    this.sendMsg(12007, { target_uid: Number(uid) })
  }

  /** Buys stamina. */
  reqBuy(num: number): void {
    this.sendMsg(12008, { num })
  }

  /** The tribute of all servants, or of one. */
  reqSlaveEarn(body: MessageBody<12009>): void {
    this.sendMsg(12009, body)
  }

  reqSlaveTrain(body: MessageBody<12010>): void {
    this.ask(12010, body, body)
  }

  reqGuildHelp(): void {
    this.sendMsg(12012, { msg: 1 })
  }
}
