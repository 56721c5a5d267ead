/*
 * Draws one hunt in a list of hunts and passes taps back to its owner through the option's
 * callbacks. `dataChanged` reduces the option's type to a plain kind, fills labels and awards,
 * then has the toggle and the button drawn for that kind. The row keeps no state of its own:
 * settings, remaining ads and prices are read anew at each draw.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { AdType } from '../../app/items/AdVal'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { HOUR } from '../../app/spans'
import { register } from '../../engine'
import { priceText } from '../../net/host/prices'
import { XButton, XListItem, XToggle } from '../../ui'
import { ExploreModel } from '../ExploreModel'
import { ALL_HUNTS, HuntKind } from '../ExploreVal'

export interface HuntOption {
  /** `HuntKind`, with ALL_HUNTS or without */
  readonly type: number
  readonly step: number
  /** number of hunts that are sold */
  readonly num: number
  readonly awards: readonly ItemPair[]
  /** no hours are left */
  readonly isOver?: boolean
  onToggle(isOn: boolean): void
  onTake(): void
}

/** One way to hunt through the hours of absence, with its awards. */
export class ExploreHookOption extends XListItem<HuntOption> {
  override dataChanged(): void {
    const { type, step, awards } = this.data
    const { offline_one_time = 0, offline_show_icon = [], offline_show_pay = 0 } = ExploreModel.ins.getCfg('Config')
    // The remainder drops the "all hunts" part: both 2 and ALL_HUNTS + 2 give kind 2, so the two
    // variants share one name and one rate.
    const kind = type % ALL_HUNTS
    // Only the paid hunt has to wait. With `offline_show_pay` 3, day 2 hides child 0 and shows
    // child 1, which holds `labSoon`; day 3 swaps them.
    const isSold = kind !== HuntKind.paid || models.ServerModel.open_days >= offline_show_pay
    this.get(0, { active: isSold })
    this.get(1, { active: !isSold })
    this.updateLabel('labName', this.localized(`explore.hook_prompt${kind}`, [offline_one_time / HOUR]))
    this.updateLabel('labPass', this.localized('explore.hook_pass_prompt', [step]))
    this.updateLabel('labSoon', this.localized('explore.hook_soon', [offline_show_pay]))
    this.updateXList('listAward', GameUtils.createProps(awards))
    // Kinds count from 1 and the list from 0: kind 1 reads entry 0. A missing entry shows "0b".
    this.updateLabel('labRate', `${offline_show_icon[kind - 1] ?? 0}b`)
    this.drawToggle(kind)
    this.drawButton(kind)
  }

  private drawToggle(kind: number): void {
    const toggle = this.get('toggle', XToggle)
    if (toggle) {
      toggle.node.active = kind !== HuntKind.ad
      toggle.isChecked = this.data.type > ALL_HUNTS
      // The handler reads `this.data` at the tap, not at the draw, so it calls the option that the
      // row holds by then.
      toggle.setOnClickToggle(({ isChecked }: { isChecked: boolean }) => this.data.onToggle(isChecked))
    }
  }

  private drawButton(kind: number): void {
    const { leftTimes, totalTimes, redId } = models.AdModel.getAdInfo(AdType.Hook)
    const isAd = kind === HuntKind.ad
    this.setShown('labLimit', isAd)
    this.updateLabel('labLimit', this.localized('act.buys', [leftTimes, totalTimes]))
    const button = this.get('btnTake', XButton)
    button?.setBgImage(isAd ? 'common1#btn_ejgg' : 'common1#btn_erji_1')
    button?.setAutoChkDscView(false).setBtnLabel(kind === HuntKind.paid ? this.price : this.localized('hatch.free'))
    button?.setGrayScale(!!this.data.isOver || (isAd && leftTimes <= 0))
    // Without a mark an empty list is bound instead of skipping the call, because an earlier draw
    // of this row may have bound one.
    this.bindRed(isAd && redId && !this.data.isOver ? redId : [], undefined, 'btnTake')
    this.setOnClickButton('btnTake', () => this.data.onTake())
  }

  private get price(): string {
    const { type, num } = this.data
    // The number of hunts counts only while all are chosen; otherwise the price is that of a
    // single hunt.
    return priceText(ExploreModel.ins.getOfflineGk2Pay(), type > ALL_HUNTS ? num : 1)
  }
}

register('ExploreHookOption', ExploreHookOption)
