import type { Message } from '../../proto'
import { BaseModel } from '../app/BaseModel'
import type { BaseModuleData } from '../app/BaseModuleData'
import { zq } from '../app/zq'
import { RoleInfoVO } from '../role/RoleInfoVO'
import { placeServants, type Slots } from './servants'

type PlayerList = readonly { readonly role_id: number | string }[]

interface FriendData {
  friendList: PlayerList
  blackList: PlayerList
  /** who serves the player, by slot */
  SlaveList: Slots
  /** whom the player serves */
  Bazhu: RoleInfoVO | null
}

export class FriendModel extends BaseModel {
  declare static readonly ins: FriendModel

  private readonly friends: FriendData = { friendList: [], blackList: [], SlaveList: [], Bazhu: null }

  viewedBeforeBattle: number | string = 0

  override getData(): BaseModuleData
  override getData<Field extends keyof FriendData>(field: Field): FriendData[Field]
  override getData(field?: keyof FriendData): unknown {
    return field === undefined ? super.getData() : this.friends[field]
  }

  /** The player's entry in one of the lists. */
  updatePlayerByUid(list: PlayerList, roleId: number | string) {
    return list.find((player) => String(player.role_id) === String(roleId))
  }

  setSlaveAndBZ({ role_info, ba_info }: Message<'Res_Servants'>): void {
    const places = zq.cfg.get('Friend')?.get('Friend').staff_quantity ?? 0
    this.friends.SlaveList = placeServants(this.friends.SlaveList, role_info, places)
    this.friends.Bazhu = ba_info ? new RoleInfoVO(ba_info) : null
    zq.gms.dispatchEvent('UpdateSlaveList')
  }

  getSlaveById(roleId: number | string): RoleInfoVO | null {
    return this.friends.SlaveList.find((one) => String(one?.getMeta('role_id')) === String(roleId)) ?? null
  }

  /** Whether a player who has come so far can be caught. */
  checkSlaveOpenByExplore(_stage: number): boolean {
    return true
  }

  /** Whose window was open before a fight: it comes back afterwards. */
  recordRoleIdBeforeBattle(roleId: number | string): void {
    this.viewedBeforeBattle = roleId
  }

  /** Whether the stamina suffices to catch a servant. */
  checkPhysicalEnought(): boolean {
    return true
  }

  /** Whether there is a place for another servant. */
  checkEmpty(): boolean {
    return true
  }

  /** Slots count from 1; without one the game of servants itself is meant. */
  checkSlaveOpen(_slot?: number): boolean {
    return false
  }

  /** The fight that follows returns to the servants. */
  setEndJump(): void {}
}
