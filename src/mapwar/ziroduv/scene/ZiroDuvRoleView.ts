/*
 * Draws a player's head and the marks of the team's state from the data in `ZiroDuvMeetModel`.
 * `setData` may come before the view has loaded: it stores the values, and `initShow` draws them
 * later. `updateView` looks the player up and keeps the result in `playerInfo`, which both
 * `updateState` and the tap handler read. `clear` brings the fields back to their defaults and
 * removes the tap handler.
 */
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { type BaseButton, BaseViewComp } from '../../../ui'
import { TdhwBuildTeamType, type TdhwPlayerInfo } from '../state'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'
import { drawFace, tdhwStateIcon, warImage } from './look'

/** A player's head with the state of the player's team; a tap opens more data. */
export class ZiroDuvRoleView extends BaseViewComp {
  roleId = ''
  roleType: TdhwBuildTeamType = TdhwBuildTeamType.Unkown
  playerInfo: TdhwPlayerInfo | undefined
  enableState = true

  override initShow(): void {
    this.updateView()
  }

  setData(roleId: string, roleType: TdhwBuildTeamType, enableState = true): void {
    // Stored before the check for loading, so that `initShow` finds the values if the view isn't
    // ready yet.
    Object.assign(this, { roleId, roleType, enableState })
    if (this.hasLoaded) {
      this.updateView()
    }
  }

  private updateView(): void {
    const player = ZiroDuvMeetModel.ins.getPlayerInfoById(this.roleId)
    // For an id the model doesn't know, the pictures and `playerInfo` stay as they were.
    if (!player) {
      return
    }
    this.playerInfo = player
    drawFace(this, 'imgFrame', 'imgHead', player)
    // Needs the `playerInfo` assigned above, since the state icon comes from its `teamState`.
    this.updateState()
    const button = this.getComponent<BaseButton>('BaseButton')
    button?.setClickEnable(this.enableState)
    if (this.enableState) {
      this.setOnClickButton(this.node, this.onClickHead)
    }
  }

  updateState(): void {
    const { roleId, roleType, playerInfo } = this
    const { Unkown, Battle } = TdhwBuildTeamType
    // `Unkown` is the type before `setData` and after `clear`, so marks are drawn only for a head
    // in use.
    if (!this.hasLoaded || roleType === Unkown) {
      return
    }
    const state = playerInfo?.teamState?.state
    const icon = state === undefined ? undefined : tdhwStateIcon[state]
    this.setShown('iconMe', roleId === ZiroDuvMeetModel.ins.ownPlayerId)
    this.setShown('iconJian', roleType !== Battle)
    // A state without an entry in `tdhwStateIcon`, or no state at all, hides the icon instead of
    // leaving the last one.
    if (this.setShown('iconState', icon !== undefined) && icon) {
      this.updateImg('iconState', warImage(icon))
    }
  }

  private onClickHead(): void {
    const { guild_id, role_id } = this.playerInfo ?? {}
    // Both ids are needed to open the window; if either is missing, the tap only brings a toast.
    if (guild_id && role_id) {
      zq.module.open(UIID.ZiroDuvRoleInfoWin, role_id)
    } else {
      zq.module.toast('ziroduvmeet.unknownRole', true)
    }
  }

  clear(): void {
    this.roleId = ''
    this.roleType = TdhwBuildTeamType.Unkown
    this.playerInfo = undefined
    this.enableState = true
    this.removeClickButton(this.node)
  }
}

register('ZiroDuvRoleView', ZiroDuvRoleView)
