import { BaseProxy } from '../app/BaseProxy'
import { models } from '../app/registry'

export class FriendProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(32002, (_, body) => models.FriendModel.setSlaveAndBZ(body))
  }

  reqAdd(roleIds: readonly (number | string)[]): void {
    this.sendMsg(10902, { target_uids: roleIds })
  }

  /** `record`: the player as the list shows him. */
  reqAddBlack(roleId: number | string, _record?: unknown): void {
    this.sendMsg(10907, { target_uid: roleId })
  }

  /** Asks for the line-up of somebody's overlord. */
  reqLeaderFormation(roleId: number | string): void {
    this.sendMsg(12007, { target_uid: roleId })
  }

  /** Trades a gift code, as it was typed. */
  exchange(code: string): void {
    this.sendMsg(10010, { code })
  }

  /** Lets a servant go. */
  reqRelease(roleId: number | string): void {
    this.sendMsg(12004, { target_uid: roleId })
  }

  /** Asks for the player's servants and his overlord. */
  reqBZPetList(): void {
    this.sendMsg(12003, { msg: 1 })
  }
}
