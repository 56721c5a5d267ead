/*
 * Shows the pack of the day and sends its purchase and its claims. Window and rows share no state
 * of their own: both read SixGiftModel, which derives bought, claimed and progress from stored
 * keys. The purchase goes through ChargeModel, while claims go out as Req_Day_Act_Push, with a
 * row's id or with 0 from the window's own button.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { ZqNative } from '../../net/host/ZqNative'
import { BaseWinComp, ClaimButton, claimOf, showGoal, XButton, XListItem } from '../../ui'
import { SixGiftModel } from './SixGiftModel'
import type { DayPushRow } from './tables'

/**
 * Has to stay above any cid or id in the table, or claimed rows would mix with open ones.
 */
const CLAIMED_LAST = 999999
const ALL = 0
const ABROAD = 6
const Colour = { reached: '#1d7a52', short: '#c1281f' } as const

/** Gives the order of an item in the list: claimable ones first, claimed ones last. */
function placeOf(row: DayPushRow): number {
  // The id must be read before cid, which falls back to it. An open row with target 3 and progress
  // 3 gets 0, one with cid 5 below its target gets 5, and a row without a target stays at its cid.
  const { id, cid = id, task, target } = row
  const progress = task ? SixGiftModel.ins.getTask(task[0]) : 0
  return SixGiftModel.ins.isClaimed(row) ? CLAIMED_LAST : target !== undefined && progress >= target ? 0 : cid
}

/** Shows the pack of the day. Once it is bought, each of its items can be claimed for a task. */
export class SixGiftWin extends BaseWinComp {
  private readonly model = SixGiftModel.ins

  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onBuy)
  }

  override initView(): void {
    this.keepDrawn(this.drawAll)
    this.tellTimeLeft('labTime', () => zq.timer.getTodayLeftTime(), { words: 'act.doneToday' })
    // Stores the mark that makes isShowNew give 0; opening the window is enough, without a
    // purchase.
    this.model.see()
  }

  private get chargeId(): number {
    return zq.cfg.get('DayPush').get('Config').recharge_id
  }

  private drawAll(): void {
    const money = models.ChargeModel.getChargeCfg(this.chargeId)?.money ?? 0
    const { isBought } = this.model
    // Abroad the price is divided and rounded up: 30 picks title_5jq and 32 picks title_6jq.
    this.updateImg('imgTitle', `sixGift#title_${ZqNative.isOversea() ? Math.ceil(money / ABROAD) : money}jq`)
    // Sorts a copy, since sort works in place and the rows belong to the config.
    this.updateXList(
      'listView',
      [...this.model.rows].sort((a, b) => placeOf(a) - placeOf(b)),
    )
    this.get('btnBuy', XButton)
      ?.setBtnLabel(isBought ? this.localized('mail.get_all') : this.localized('act.ygm', [money]))
      .showRed(this.model.isDue)
  }

  /**
   * The order of the checks matters: isGotAll is true while a row is unclaimed, so its negation
   * means that nothing remains, and only then is isDue asked.
   */
  private onBuy(): void {
    if (!this.model.isBought) {
      models.ChargeModel.getGiftByChargeId(this.chargeId, 0)
    } else if (!this.model.isGotAll()) {
      zq.module.toast(Tip.nothingDue)
    } else if (this.model.isDue) {
      zq.proxy.activity.Req_Day_Act_Push(ALL)
    } else {
      zq.module.toast(Tip.giftNotReached)
    }
  }
}

/** Shows an item of the pack, with its task. */
export class SixGiftItem extends XListItem<DayPushRow> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  override dataChanged(): void {
    const { data } = this
    const model = SixGiftModel.ins
    // A row without a task reads 0/1 before the purchase and 1/1 after it.
    const [progress, needed] = [model.getProgress(data), model.getNeeded(data)]
    const isReached = progress >= needed
    const isClaimed = model.isClaimed(data)
    this.updateLabel('labDec', data.dec)
    showGoal(this, 'barTask', progress / needed)
    this.updateLabel('labTask', `（${progress}/${needed}）`)
    this.updateLabel('labTask', { colour: isReached ? Colour.reached : Colour.short })
    this.updateXList('listAward', GameUtils.createProps(data.award))
    this.get('btnGet', ClaimButton, { state: claimOf(isReached, isClaimed) })
    // Grey follows the task alone, while the badge also needs the purchase.
    this.get('btnGet', XButton)
      ?.setGrayScale(!isReached)
      .showRed(isReached && !isClaimed && model.isBought)
  }

  private onTap(): void {
    const model = SixGiftModel.ins
    if (!model.isReached(this.data)) {
      zq.module.toast(Tip.giftNotReached)
    } else if (!model.isBought) {
      zq.module.toast(Tip.giftNotBought)
    } else {
      zq.proxy.activity.Req_Day_Act_Push(this.data.id)
    }
  }
}

register('SixGiftItem', SixGiftItem)
