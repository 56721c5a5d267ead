import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { heed } from '../../app/reads'
import { models, shared } from '../../app/registry'
import type { RequestState } from '../../app/requests'
import { Tip } from '../../app/tips'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, ComBuyButton, XButton } from '../../ui'
import { ExploreModel } from '../ExploreModel'
import { TimeTracModel, TimeTracVal } from '../TimeTracModel'

const TRADE = Ask.traceTime
const ASK = Ask.timeTrace

type Offer = ReturnType<TimeTracModel['getAwardsInfoByHour']>

/** Sells hours of the idle battle for items. */
export class TimeTracWin extends BaseWinComp {
  private hours = 1

  override initEvents(): void {
    this.setOnClickButton('btnSub', () => this.count(this.hours - 1))
    this.setOnClickButton('btnAdd', () => this.count(this.hours + 1))
    this.setOnClickButton('btnBuy', this.trade)
    this.setOnClickButton('btnGift', () =>
      zq.display.openTips(GameUtils.createOneProp(this.pack?.props?.[0] ?? [0, 0])),
    )
    this.setOnClickButton('btnPay', () => this.pack && shared.SdkUtils?.pay(this.pack.id))
  }

  override initView(): void {
    zq.rd.setRdTimes(TimeTracVal.Red.news, 0)
    this.keepAsked(this.askOffers)
    this.keepDrawn(this.drawPack)
    this.tellTimeLeft('labTime', () => TimeTracModel.ins.getLeftTime(), {
      words: 'timetrac.djs',
      spell: DateUtils.getFormatBySecond1,
    })
    this.keepDrawn(this.drawOffer)
  }

  /** The offers depend on the stage, the income and the VIP level. */
  private askOffers(): void {
    heed(() => [ExploreModel.ins.guanka, ExploreModel.ins.exploreAwardMap, models.RoleModel.vip])
    this.reqModuleAction(ASK, { msg: 1 })
  }

  private get config() {
    return zq.cfg.get('TimeBack').get('Common')
  }

  private get pack() {
    const [id = 0] = this.config.giftid_charge ?? []
    return id ? zq.cfg.get('Charge').get('ChargeConfig').get(id) : null
  }

  private drawPack(): void {
    const { pack } = this
    this.setShown('pack', pack !== null)
    if (pack) {
      this.updateLabel('labPack', pack.name)
      this.updateImg('btnGift.xbg', `picture@functionicon/${this.config.giftbtn_pic}`)
      const { id, money, buy_time = 0, recharge_limit_type } = pack
      const left = Math.max(0, buy_time - (models.ChargeModel.getChargeData(id) ?? 0))
      this.updateLabel('labLimit', this.localized(`welfare.xiangou_${recharge_limit_type}`, [left, buy_time]))
      this.get('btnPay', XButton)
        ?.setBtnLabel(left > 0 ? this.localized('common.yuan1', [money]) : this.localized('welfare.yigoumai'))
        .setGrayScale(left === 0)
        .setClickEnable(left > 0)
    }
  }

  private count(hours: number): void {
    this.hours = hours
    this.keepDrawn(this.drawOffer)
  }

  private drawOffer(): void {
    const { leftHours } = TimeTracModel.ins
    const hours = Math.max(1, Math.min(this.hours, leftHours))
    this.hours = hours
    this.updateLabel('labHours', this.localized('timetrac.zhaohui', [leftHours]))
    const offer = TimeTracModel.ins.getAwardsInfoByHour(hours)
    const stage = ExploreModel.ins.guanka
    this.updateLabel('labCount', hours)
    this.updateLabel('labNow', `${stage}g`)
    this.updateLabel('labThen', `${stage + (offer?.passage ?? 0)}g`)
    this.updateLabel('labTips', this.tellOffer(offer))
    this.updateXList('listAward', GameUtils.createProps(offer?.award, 1))
    const [code, price] = this.config.cost_change
    this.get('btnBuy', ComBuyButton)
      ?.setCost([[code, price * hours]])
      .setGray(leftHours === 0)
  }

  private tellOffer(offer: Offer): string {
    if (!offer) {
      return this.localized('timetrac.tips2')
    }
    return offer.passage > 0 ? this.localized('timetrac.tips', [offer.passage]) : this.localized('timetrac.income')
  }

  private trade(): void {
    const { hours } = this
    const [code, price] = this.config.cost_change
    const offer = TimeTracModel.ins.getAwardsInfoByHour(hours)
    if (TimeTracModel.ins.leftHours === 0) {
      zq.module.toast('timetrac.err1', true)
    } else if (!GameUtils.isEnoughItem([[code, price * hours]])) {
      zq.module.toast(Tip.lacksMaterials)
    } else if (!offer || (offer.passage <= 0 && offer.award.length === 0)) {
      zq.module.toast('timetrac.err2', true)
    } else {
      this.whenAnswered(() => this.reqModuleAction(TRADE, { hour: hours }), this.onTraded)
    }
  }

  /** After a trade the count goes back to one hour. */
  private onTraded(state: RequestState): void {
    if (state === 'done') {
      this.count(1)
    }
  }
}

register('TimeTracWin', TimeTracWin)
