import { models, shared, UIID } from '../registry'
import { Tip } from '../tips'
import { zq } from '../zq'
import { openAlertWin } from './alerts'
import { localized } from './texts'

/** Ids of players lie from here on, a block of this size a server; smaller ids are robots. */
const PLAYERS_A_SERVER = 8388608
const FIRST_PLAYER = 8388607

type RoleId = number | string

export const isRobot = (roleId: RoleId): boolean => Number(roleId) < FIRST_PLAYER

/** The server number that is shown for a player. */
export const roleID2SID = (roleId: RoleId): number => Math.floor(Number(roleId) / PLAYERS_A_SERVER)

/** Seconds since the player was last online; 0 while he is. */
export function getloginOutTime(player: { online?: number; logout_time?: number; login_time?: number }): number {
  const { online, logout_time = 0, login_time = 0 } = player
  return online || logout_time === 0 || login_time > logout_time ? 0 : zq.timer.getServerTime() - logout_time
}

/** Opens the window that fits the player: a friend, a stranger or the player himself. */
export function checkPlayerInfo(roleId: RoleId | null | undefined, nid?: number): void {
  if (!roleId) {
    return
  }
  const friends = models.FriendModel
  const data = { role_id: roleId, nid }
  const lists = [friends.getData('friendList'), friends.getData('blackList')]
  const isKnown = lists.some((list) => friends.updatePlayerByUid(list, roleId))
  if (isKnown) {
    zq.module.open(UIID.FriendDetailsView, data)
  } else if (isRobot(roleId)) {
    zq.module.toast(Tip.isAway)
  } else if (String(roleId) === String(models.RoleModel.role_id)) {
    zq.module.open(UIID.MyInfoWin)
  } else {
    zq.module.open(UIID.PlayerInfoWin, data)
  }
}

type FightArguments = Parameters<typeof zq.battleMgr.battlePvp>

/** Starts the fight that makes another player a servant, if there is stamina and a free place. */
export function catchPlayer(...fight: FightArguments): boolean {
  const friends = models.FriendModel
  if (!friends.checkPhysicalEnought()) {
    zq.module.open(UIID.SpiritTreasureBuyView)
    return false
  }
  if (!friends.checkEmpty()) {
    zq.module.toast(localized('friend.nupuweiyiman'))
    return false
  }
  const slots: readonly unknown[] = friends.getData('SlaveList')
  if (!slots.some((servant, at) => !servant && friends.checkSlaveOpen(at + 1))) {
    zq.module.toast(Tip.noServantSlot)
    return false
  }
  friends.setEndJump()
  zq.battleMgr.battlePvp(...fight)
  return true
}

/** The fight that frees a servant of another player. */
export function savePlayer(...fight: FightArguments): void {
  if (!models.FriendModel.checkPhysicalEnought()) {
    zq.module.open(UIID.SpiritTreasureBuyView)
    return
  }
  models.FriendModel.setEndJump()
  zq.battleMgr.battlePvp(...fight)
}

/** The answer about a player (30004), as far as lists of players show it. */
interface PlayerInfo {
  role_id: RoleId
  role_name: string
  refining: number
  passage: number
  [more: string]: unknown
}

/** The player as an entry of the friends' lists. */
export function transFormPlayerData({ role_id, role_name, refining, passage, ...info }: PlayerInfo) {
  const { FriendInfoVO } = shared
  return FriendInfoVO
    ? new FriendInfoVO({ ...info, uid: role_id, name: role_name, refining_id: refining, explore: passage })
    : null
}

export interface Servant {
  role_id: RoleId
  name: string
  /** tribute that was not collected yet */
  get_slave_award?: number
}

export function releasePlayer(servant: Servant | null | undefined): void {
  if (!servant) {
    return
  }
  const word = (servant.get_slave_award ?? 0) > 0 ? 'friend.nupushifangtishi' : 'friend.shifangpaotui'
  openAlertWin({
    content: [{ text: localized(word, servant.name), textColor: '4B3734', props: { size: 30 } }],
    sureObj: { func: () => zq.proxy.friendProxy.reqRelease(servant.role_id) },
  })
}
