/*
 * Draws one player of a building: figure, title, guild, name and HP. New data is drawn at once if
 * the cell is on show and otherwise when `initShow` runs. `redraw` can run at any time, and it
 * loads the skeleton only when the figure has changed.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { zq } from '../../../app/zq'
import { ProgressBar, register } from '../../../engine'
import type { RoleVO } from '../../../role/RoleVO'
import { BaseViewComp } from '../../../ui'
import { RealmsModel } from '../RealmsModel'
import { withServer } from '../texts'

const ARRIVES = 51001023

/** A player in a building. */
export class RealmsRoleCell extends BaseViewComp<RoleVO> {
  /**
   * Skeleton and skin that are loaded now; empty before the first draw.
   */
  private figure = ''

  override setViewData(role: RoleVO): this {
    super.setViewData(role)
    if (this.isShow) {
      this.redraw()
    }
    return this
  }

  override initShow(): void {
    this.redraw()
  }

  private redraw(): void {
    const role = this._vdata
    if (!role) {
      return
    }
    const { hp, guild_id } = role.options
    const title = role.getTitleSpineId()
    const guild = RealmsModel.ins.getGuild(guild_id)
    const figure = `${role.skeletonId}${role.getSkinSuffix()}`
    // New HP or a server's name that arrives late also lead here, and reloading an unchanged
    // figure would restart its animation.
    if (figure !== this.figure) {
      this.figure = figure
      zq.display.addSkeleton(role.skeletonId, this.get('spine'), {
        actName: 'stand2',
        isAutoPlay: true,
        loop: true,
        suffix: role.getSkinSuffix(),
      })
    }
    this.updateImg('imgTitle', title > 0 ? CfgUtils.getIconByCode(title) : '', false)
    this.updateLabel('labGuild', guild ? withServer(this, role.options.role_id, guild.name, () => this.redraw()) : '')
    this.updateLabel('labName', role.name)
    // The bar takes a fraction: 80 HP with a limit of 100 give 0.8.
    this.get('progress', ProgressBar, { progress: hp / RealmsModel.ins.config.hp_limit })
  }

  /**
   * Played once over the figure and then removed; RealmsBuildingPage calls it after the player has
   * moved in.
   */
  arrive(): void {
    zq.display.addSkeleton(ARRIVES, this.get('effect'), { isAutoPlay: true, isAutoRemove: true })
  }
}

register('RealmsRoleCell', RealmsRoleCell)
