/*
 * Draws one fight: the attacker on the left, the defender on the right and the time left. setData
 * stores which fight is meant and redraws, and initShow redraws with the stored values when the
 * view is shown. The fight is looked up in the model at each redraw instead of being kept here.
 */
import { DateUtils } from '../../../app/utils/DateUtils'
import { register } from '../../../engine'
import { BaseViewComp } from '../../../ui'
import { TdhwBuildTeamType, type TdhwTeamBattleInfo } from '../state'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'
import { ZiroDuvRoleView } from './ZiroDuvRoleView'

/** A fight: both players, and the time left. */
export class ZiroDuvBattleRoleView extends BaseViewComp {
  tagKey = ''
  buildId: number | string = 0
  roleType: TdhwBuildTeamType = TdhwBuildTeamType.Unkown

  override initShow(): void {
    this.updateState()
  }

  setData(tagKey: string, buildId: number | string, roleType: TdhwBuildTeamType): void {
    Object.assign(this, { tagKey, buildId, roleType })
    this.updateState()
  }

  /**
   * Undefined until the view has loaded, which turns both update methods into no-ops; data given
   * earlier is drawn by initShow.
   */
  private get fight(): TdhwTeamBattleInfo | undefined {
    return this.hasLoaded ? ZiroDuvMeetModel.ins.getBuildTeamBattleByTagKey(this.buildId, this.tagKey) : undefined
  }

  updateState(): void {
    const { fight, roleType } = this
    if (fight) {
      this.get('tBattleLrole', ZiroDuvRoleView)?.setData(fight.attacker_id, roleType)
      this.get('tBattleRrole', ZiroDuvRoleView)?.setData(fight.defender_id, roleType)
      this.updateBattleTime()
    }
  }

  updateBattleTime(): void {
    const { fight } = this
    if (fight) {
      this.updateLabel('timeBattle', DateUtils.getFormatBySecond3_2(fight.time))
    }
  }

  clear(): void {
    this.tagKey = ''
    this.roleType = TdhwBuildTeamType.Unkown
  }
}

register('ZiroDuvBattleRoleView', ZiroDuvBattleRoleView)
