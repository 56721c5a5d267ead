/*
 * Draws one statue of the city from the leader record it is given and handles taps on it. Both
 * showing the item and handing it a new record lead to drawLeader, which sets the badge, the
 * placeholder, the name, the server and the figure. The state of worship is read from
 * HeavenCityModel and decides both the badge and what a tap does. The direction must be set before
 * the record, because the figure reads it while it is drawn.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { RoleImage } from '../../../role/widgets/RoleImage'
import { BaseViewComp } from '../../../ui'
import { type CityLeader, HeavenCityModel } from '../HeavenCityModel'
import { leaderFigure } from '../leaders'

const BADGE = [50, 50] as const

/** The statue of a ranking's leader. Each statue can be worshipped once a day. */
export class HeavenModelItem extends BaseViewComp<CityLeader | undefined> {
  isRight = false
  private shownId = ''

  override initEvents(): void {
    this.setOnClickButton(this.node, this.onTap)
  }

  override initShow(): void {
    this.keepDrawn(this.drawLeader)
  }

  override setViewData(leader: CityLeader | undefined): this {
    super.setViewData(leader)
    // A record that comes before the item is shown is just stored; initShow draws it later.
    if (this.isShow) {
      this.keepDrawn(this.drawLeader)
    }
    return this
  }

  /** Takes effect when the figure is drawn next. */
  updateDir(isRight: boolean): void {
    this.isRight = isRight
  }

  private get isWorshipped(): boolean {
    return !!this._vdata && HeavenCityModel.ins.getWorshipCntByType(this._vdata.rank_type) > 0
  }

  private drawLeader(): void {
    const leader = this._vdata
    this.showRed(!!leader && !this.isWorshipped, BADGE, 'btnArea')
    this.setShown('imgEmpty1', !leader)
    this.setShown('nodeInfo', !!leader)
    this.updateLabel('labName', leader?.role_name ?? '')
    this.showServer()
    this.showLook()
  }

  private showServer(): void {
    const { role_id } = this._vdata ?? {}
    // The callback runs the whole method again and reads the record anew, so a late name is
    // matched to the leader of that moment.
    const server = role_id ? this.getServerNameById(role_id, () => this.showServer()) : ''
    this.setShown('labValue1', server !== '')
    // An empty name stays empty here instead of becoming a pair of brackets.
    this.updateLabel('labValue1', server && `[${server}]`)
  }

  private showLook(): void {
    const { role_id = '' } = this._vdata ?? {}
    // The figure is set again only when the leader's id changes, so redraws for the badge or the
    // name leave it alone. A statue that starts without a leader compares '' with '' and skips
    // this block.
    if (role_id !== this.shownId) {
      this.shownId = role_id
      const { HeavenStatue, HeavenSceneWin } = UIID
      const tag = this.isRight ? HeavenStatue : HeavenSceneWin
      this.setShown('RoleImage', !!this._vdata)
      this.get('RoleImage', RoleImage)?.setViewData(
        this._vdata ? leaderFigure(this._vdata, { asked: tag, made: tag }) : {},
      )
    }
  }

  private onTap(): void {
    const { rank_type, role_id } = this._vdata ?? {}
    // An empty statue has no record and so no rank_type, which makes a tap on it do nothing.
    if (!rank_type) {
      return
    }
    // The first tap of the day worships and opens the award window once the request is done; later
    // taps show the leader's player info.
    if (this.isWorshipped) {
      GameUtils.checkPlayerInfo(role_id)
    } else {
      this.whenAnswered(
        () => zq.proxy.heaven.reqTiandiLike(rank_type),
        (state) => state === 'done' && zq.module.open(UIID.HeavenAwardWin, rank_type),
      )
    }
  }
}

register('HeavenModelItem', HeavenModelItem)
