/*
 * Draws one card and runs its button for subclasses that supply the id, the tab and the config
 * row. Each draw reads the player's card data, the charge row and the config row afresh, so the
 * panel keeps no state that could go stale. Whether card data exists decides the rest: without it
 * the button starts a payment, with it the button goes to claimCard.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models, shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { BaseItem, BasePanelComp, XButton } from '../../ui'
import type { CardRow } from '../../welfare/tables'
import { CARD_DAYS, CardState } from '../../welfare/WelfareVal'
import { claimCard } from './PrivilegeCardItem'
import { privilegeTab } from './StageTrackModel'

const SHOWN_GOODS = 3

/** A card that brings goods at once, and something every day. */
export abstract class GoodsCardPanel extends BasePanelComp<undefined> {
  /**
   * Keys the player's card data, the charge row, CARD_DAYS and the payment alike, so a new card
   * needs the same id in each of them.
   */
  protected abstract readonly id: number
  /** of the privilege page */
  protected abstract readonly tab: number
  /**
   * A missing row is allowed and leaves the daily list empty.
   */
  protected abstract get row(): CardRow | null | undefined
  /** privilege of the holder, in words */
  protected get privilege(): string {
    // An empty text hides the label, so a subclass overrides this only if it has something to say.
    return ''
  }

  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onClickBuy)
  }

  override initShow(): void {
    this.keepDrawn(this.drawCard)
  }

  private get card() {
    return models.WelfareModel.getPrivilegeData(this.id)
  }

  private get charge() {
    return zq.cfg.get('Charge').get('ChargeConfig').get(this.id)
  }

  private drawCard(): void {
    const { card } = this
    const isWaiting = card?.state === CardState.waits
    this.setShown('img_vip4mai', !card)
    const words = card
      ? this.localized(isWaiting ? 'task.reaward' : 'common.yilingqu')
      : this.localized('welfare.yuan', [this.charge?.money ?? 0])
    this.get('btnBuy', XButton)
      ?.setBtnLabel(words)
      .setGrayScale(!!card && !isWaiting)
      .showRed(isWaiting)
    const offer = `${this.localized('welfare.weijihuo')} · ${this.localized('privilege.lasts', [CARD_DAYS[this.id]])}`
    this.updateLabel('labTime', card ? this.localized('welfare.day', [card.days]) : offer)
    this.setShown('labPrivilege', this.privilege !== '')
    this.updateLabel('labPrivilege', this.privilege)
    const daily = this.row?.rewards_daily ?? []
    this.updateXList('listAward', GameUtils.createProps(daily))?.setOnItemAfterRender((cell: BaseItem['node']) =>
      cell.getComponent(BaseItem)?.get('imgGot', !!card && !isWaiting),
    )
    this.showGoods((this.charge?.props ?? []) as readonly ItemPair[])
  }

  /** Shows the items that are given with the card. */
  private showGoods(goods: readonly ItemPair[]): void {
    // Walks through every place even when there are fewer goods, so that unused ones are hidden:
    // two goods fill places 0 and 1 and hide imgItem2. Goods after the third are not shown.
    for (let at = 0; at < SHOWN_GOODS; at++) {
      const [code, count] = goods[at] ?? []
      this.setShown(`imgItem${at}`, code !== undefined)
      if (code !== undefined) {
        this.updateImg(`btnItem${at}.xbg`, CfgUtils.getIconByCode(code))
        this.updateLabel(`labItem${at}`, `x${count}`)
        this.updateLabel(`labName${at}`, CfgUtils.getCfgByCode(code)?.name ?? '')
        this.setOnClickButton(`btnItem${at}`, () => zq.display.openTips(GameUtils.createOneProp([code, count ?? 1])))
      }
    }
  }

  private onClickBuy(): void {
    const { card } = this
    // Comes before both branches, so a closed tab stops claiming as well as buying.
    if (!GameUtils.checkOpenLimit(privilegeTab(this.tab))) {
      return
    }
    if (!card) {
      shared.SdkUtils?.pay(this.id)
    } else {
      claimCard(this.id)
    }
  }
}
