import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { AwardMark, markedAward } from '../../items/marked'
import { XButton, XListItem } from '../../ui'
import { YunBasePanel } from '../YunBasePanel'
import { type LoginDay2Model, LoginDay2Val, type RegisterRow, TrackState } from './LoginDayModel'

const CLAIM = 1
const MARKS: { readonly [state: number]: AwardMark | undefined } = {
  [TrackState.locked]: AwardMark.locked,
  [TrackState.ready]: AwardMark.ready,
}

interface Day {
  readonly row: RegisterRow
  readonly model: LoginDay2Model
  readonly isLast: boolean
  readonly claim: () => void
}

/** Days on which the player came pay twice, once for those who have bought the second track. */
export class LoginDay2View extends YunBasePanel<LoginDay2Model> {
  override initEvents(): void {
    this.onModelEvent(this.actId, this.updateView)
    this.addEvent('BagMaterialUpdate', () => this.updateView())
    this.setOnClickButton('btnBuy', () => models.ChargeModel.getGiftByChargeId(this.actModel.chargeId, 0))
    this.setOnClickButton('btnGet', this.claim)
  }

  override initShow(): void {
    this.bindRed(this.setRedId(LoginDay2Val.Red.gain), undefined, 'btnGet')
    this.updateView()
  }

  private updateView(): void {
    const { actModel: model } = this
    const { rows, isBuy, chargeId } = model
    const { money = 0 } = models.ChargeModel.getChargeCfg(chargeId) ?? {}
    this.get('btnBuy', !isBuy)
    this.get('btnBuy', XButton)?.setBtnLabel(this.localized('welfare.yuan', [money]))
    this.get('btnGet', isBuy)
    const paid = GameUtils.combineItems(...rows.map(({ award_g }) => award_g))
    this.updateXList('listAward', GameUtils.createProps(GameUtils.sortItemsByQuality(paid)))
    const claim = () => this.claim()
    const days = rows.map((row, at): Day => ({ row, model, isLast: at === rows.length - 1, claim }))
    const list = this.updateXList('listView', days)
    const isReady = ({ id }: RegisterRow) =>
      [false, true].some((isPaid) => model.getState(id, isPaid) === TrackState.ready)
    const first = rows.findIndex(isReady)
    this.scheduleOnce(() => list?.scrollTo(first < 0 ? rows.length - 1 : first))
    this.onSecond()
  }

  private claim(): void {
    if (this.actModel.canGetAward) {
      zq.proxy.yunProxy.reqAction({ id: this.actId, action: CLAIM })
    }
  }

  override onSecond(): void {
    this.showTimeLeft('labTime')
  }
}

export class LoginDay2Item extends XListItem<Day> {
  override dataChanged(): void {
    const { row, model, isLast, claim } = this.data
    const { id, award, award_g = [] } = row
    this.get('imgUnlock', id > model.day)
    this.updateLabel('labelNum', `${id}天`)
    const marked = (things: readonly ItemPair[], isPaid: boolean) =>
      markedAward(things, MARKS[model.getState(id, isPaid)] ?? AwardMark.claimed, claim)
    this.updateXList('listReward1', marked(award, false))
    this.updateXList('listReward2', marked(award_g, true))
    this.get('imgLineBg', !isLast)
    this.get('imgLine', !isLast && id <= model.day)
  }
}

register('LoginDay2Item', LoginDay2Item)
