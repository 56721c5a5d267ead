/*
 * Fills the window that follows a worship: the award's icon and count, the statue's text and, if
 * the model knows the ranking's leader, that leader's figure, name, job, title and server. The
 * view data is the number of the ranking, and finds both the leader and the statue. Closing leads
 * on to CommonGainWin, with the award that the model keeps in worshipAward.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { RoleEnum } from '../../role/RoleEnum'
import { RoleImage } from '../../role/widgets/RoleImage'
import { BaseWinComp, openView } from '../../ui'
import { shine } from '../../ui/display/shine'
import { type CityLeader, HeavenCityModel } from './HeavenCityModel'
import { leaderFigure, statueOf } from './leaders'

const RAYS = 51050302

/** Shows the award for worshipping the leader of a ranking. */
export class HeavenAwardWin extends BaseWinComp<number> {
  override initView(): void {
    const [code, count] = zq.cfg.get('City').get('Config').worship_award[1]
    const leader = HeavenCityModel.ins.getRankDataByType(this._vdata)
    shine(this.get('bgSke'), RAYS)
    this.updateLabel('lbDec', statueOf(this._vdata)?.desc ?? '')
    this.updateImg('imgIcon', CfgUtils.getIconByCode(code), false)
    this.updateLabel('lbCnt', `+${MathUtls.toOneSimple(count)}`)
    if (leader) {
      this.showLeader(leader)
    }
  }

  private showLeader(leader: CityLeader): void {
    const tags = { asked: this._uiid, made: UIID.HeavenSceneWin }
    this.get('RoleImage', RoleImage)?.setViewData(leaderFigure(leader, tags))
    this.updateLabel('lbName', leader.role_name)
    this.showJob(leader.job ?? 0)
    this.showTitle(leader.title)
    this.showServer(leader.role_id)
  }

  private showJob(job: number): void {
    const row = zq.cfg.get('Role').get('Job').get(job)
    // A job that the table doesn't know hides the whole box, and nothing inside it is updated.
    this.setShown('boxJob', !!row)
    if (row) {
      const { quality, name, effect } = row
      this.updateImg('imgJob', `picture@role/job/job_${quality}_t`, false)
      this.updateLabel('labelJob', { text: name, outline: `#${RoleEnum.JobQualityOutLine[quality ?? 0]}` })
      shine(this.get('imgJob'), effect ?? 0)
    }
  }

  private showTitle(title: number): void {
    if (title > 0) {
      this.updateImg('imgTitle', CfgUtils.getIconByCode(title), false)
    } else {
      this.get('imgTitle')?.destroy()
    }
  }

  private showServer(roleId: string): void {
    // The callback runs this method again, so a name that arrives later still reaches the label.
    // While the name is empty, `server &&` passes the empty value on and no bare brackets appear.
    const server = this.getServerNameById(roleId, () => this.showServer(roleId))
    this.updateLabel('lbArea', server && `[${server}]`)
  }

  override close(): void {
    const { worshipAward } = HeavenCityModel.ins
    // The check of isClosing keeps another call during the closing from opening a second gain
    // window.
    if (worshipAward && !this.isClosing) {
      openView('CommonGainWin', worshipAward)
    }
    super.close()
  }
}
