/*
 * Shows the tabs of the daily packs and, below them, the chosen pack with its price and its gifts.
 * A selection goes through choose, which stores the index and has drawPack read everything else
 * from the model. That index is used for both the rows and the tabs, which the model builds in the
 * same order. Opening and closing the window also set the model's looked state, on which the badge
 * for new packs depends.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { StringUtils } from '../../../app/utils/StringUtils'
import { zq } from '../../../app/zq'
import { ProgressBar, register } from '../../../engine'
import { XButton, XList, XListItem } from '../../../ui'
import { YunBasePanel } from '../../YunBasePanel'
import { GroupGifts } from './GroupGifts'
import { type GroupTab, Looked, type SuperValGroupBuyingModel, thresholdsOf } from './SuperValGroupBuyingModel'

/** Gives the filled share of the bar. All gifts have equal distances, also when their thresholds have not. */
export function shareOf(thresholds: readonly number[], count: number): number {
  // Each section between two thresholds adds at most an equal part. For thresholds 10, 50 and 100
  // and a count of 30 the sections are filled by 1, 0.5 and 0, which gives 1.5 / 3 = 0.5. The
  // thresholds must ascend; an empty list gives 0.
  return thresholds.reduce((share, threshold, at) => {
    const before = thresholds[at - 1] ?? 0
    return share + Math.min(1, Math.max(0, (count - before) / (threshold - before))) / thresholds.length
  }, 0)
}

/** Sells a pack for each day, and shows the gifts for the purchases of the whole server. */
export class SuperValGroupBuyingWin extends YunBasePanel<SuperValGroupBuyingModel> {
  private current = 0
  private gifts!: GroupGifts

  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onBuy)
    this.get('iconList', XList, { repeatEventSingle: true })?.setSelectHandler((_: unknown, at: number) =>
      this.choose(at),
    )
  }

  override initShow(): void {
    // drawPack uses the gifts, so they must exist before drawTabs selects a tab.
    this.gifts = new GroupGifts(this, this.get('caulNode'))
    this.current = this.actModel.defaultIdx
    // While this state lasts, a change of day does not reset it, so the badge for new packs stays
    // away from a player who has the window open.
    this.actModel.openedWinState = Looked.now
    this.keepDrawn(this.drawTabs)
    this.showTimeLeft('labelTime', { spell: DateUtils.getFormatBySecond3_3 })
  }

  /**
   * From now on a new day can reset the state and bring the badge back.
   */
  override onDispose(): void {
    this.actModel.openedWinState = Looked.before
  }

  private drawTabs(): void {
    this.updateXList('iconList', this.actModel.tabData)
    this.get('iconList', XList, { selectedId: this.current })
  }

  private choose(at: number): void {
    this.current = at
    this.get('iconList', XList)?.updateAll()
    this.keepDrawn(this.drawPack)
  }

  /**
   * Runs for locked packs as well, so their contents can be seen in advance; onBuy is what refuses
   * the purchase.
   */
  private drawPack(): void {
    const model = this.actModel
    const row = model.rows[this.current]
    if (!row) {
      return
    }
    const { props = [], money = 0 } = models.ChargeModel.getChargeCfg(row.recharge) ?? {}
    const count = model.getGlobalBuyTimes(row.id)
    this.updateXList('listAward', GameUtils.createProps(props))
    const isBought = model.hasBuy(row.id)
    this.get('btnBuy', XButton)
      ?.setBtnLabel(isBought ? this.localized('welfare.yigoumai') : this.localized('common.yuan1', money))
      .setGrayScale(isBought)
    this.updateLabel('numText', count)
    this.get('bar', ProgressBar, { progress: shareOf(thresholdsOf(row), count) })
    this.gifts.show(this.actId, row)
  }

  private onBuy(): void {
    const model = this.actModel
    const row = model.rows[this.current]
    if (!row) {
      return
    }
    // A pack is for sale from the day equal to its id: on day 2 the pack with id 3 only gives a
    // message with that number. A missing tab counts as locked too.
    if (!model.tabData[this.current]?.openState) {
      zq.module.toast(this.localized('yunying.djtkgm', row.id))
    } else if (model.hasBuy(row.id)) {
      zq.module.toast('welfare.yigoumai', true)
    } else {
      // Reached only for an open pack that the player has not bought; the charge id comes from the
      // row.
      models.ChargeModel.getGiftByChargeId(row.recharge, 0)
    }
  }
}

/** Shows the tab of a day, with the state of its pack. */
export class GroupBuyingTab extends XListItem<GroupTab> {
  override dataChanged(): void {
    const { id, redState, openState, bGetAll } = this.data
    this.updateLabel('labDay', this.localized('act.day_num', StringUtils.translateNumber(id)))
    this.setShown('redImg', redState)
    this.setShown('lockImg', !openState)
    this.setShown('getAllImg', bGetAll)
    // The background depends on the selection and not on the data, so it has to be set here as
    // well.
    this.selectChange()
  }

  override selectChange(): void {
    this.updateImg('bg', `yunying51_1#img_yeq0${this.selected ? 2 : 1}`, false)
  }
}

// The name must match the one that the tab's layout gives in its "is" attribute.
register('GroupBuyingTab', GroupBuyingTab)
