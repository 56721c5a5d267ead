/*
 * Shows a bar of VIP levels, and the privileges and gift of the chosen one. The field tabIdx holds
 * the id of that level, not its place in the bar, and the drawing methods and the purchase all
 * read it. onActive sets it to the player's level, draws the bar and calls begin; a click on
 * another tab sets it and calls begin again. The cells for tabs and privileges draw themselves
 * from the data they are given.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { ModuleId, models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { rechargeText } from '../../net/host/prices'
import type { VipRow } from '../../role/tables'
import { BasePanelComp, ComBuyButton, stampGone, uiidOf, XList, XListItem } from '../../ui'

const BUY = Ask.buyVipPack
/**
 * Name under which the effect on the buy button is added, and found again for removal.
 */
const HERE = '51000202'
const Effect = { level: 51000363, line: 50000015 } as const
const BADGE = [26, 12] as const

/** The tab of a VIP level. */
interface Level {
  /** item that represents the level */
  readonly cid: number
  readonly idx: number
}

const levels = () => zq.cfg.get('Vip').get('Vip')

/** Shows the privileges of each VIP level, and its gift. */
export class BuyVipView extends BasePanelComp {
  private tabIdx = 0

  override initEvents(): void {
    this.onModelEvent(ModuleId.RoleModel, this.welcomeNewLevel)
    this.onResActionSuc(BUY, this.welcomeNewLevel)
    this.setOnClickButton('btnBuy', this.onBuy)
    this.get('vipBar', XList, { repeatEventSingle: true })?.setSelectHandler((_: unknown, at: number) =>
      this.onClickTab(at),
    )
  }

  override initShow(): void {
    this.onActive()
  }

  override onActive(): void {
    // Comes first because drawTabs looks for this level to select its tab, and the bar is then
    // scrolled to that selection. A tab chosen earlier is given up here.
    this.tabIdx = models.RoleModel.vip
    this.keepDrawn(this.drawTabs)
    const bar = this.get('vipBar', XList)
    bar?.scrollTo(bar.selectedId)
    this.begin()
  }

  /** A higher level has more in sight. */
  private drawTabs(): void {
    const { vip } = models.RoleModel
    // At VIP 4 a level with show 4 is listed and one with show 5 is not; a level without show is
    // always listed.
    const shown = levels().values.filter(({ show = 0 }) => show <= vip)
    const chosen = shown.findIndex(({ id }) => id === this.tabIdx)
    this.updateXList(
      'vipBar',
      shown.map(({ id, tag = 0 }): Level => ({ cid: tag, idx: id })),
    )
    this.get('vipBar', XList, { selectedId: Math.max(0, chosen) })
  }

  private onClickTab(at: number): void {
    const level = (this.get('vipBar', XList)?.data[at] as Level | undefined)?.idx ?? 0
    // Selecting the open level again changes nothing, so a redrawn bar doesn't scroll the
    // privileges back to the top.
    if (level !== this.tabIdx) {
      this.tabIdx = level
      this.begin()
      this.get('decList', XList)?.scrollTo(0)
    }
  }

  private get row(): VipRow {
    // A level without a row gets one with just its id, so the privileges come out empty and the
    // gift is hidden.
    return levels().get(this.tabIdx) ?? { id: this.tabIdx }
  }

  private get isBought(): boolean {
    // RoleModel keeps the purchase under the id of the level; a missing value counts as not
    // bought.
    return models.RoleModel.get(this.tabIdx) === 1
  }

  private begin(): void {
    this.keepDrawn(this.drawLevel)
    this.keepDrawn(this.drawButton)
    this.welcomeNewLevel()
  }

  private drawLevel(): void {
    const { dec = [], privilege_award, privilege_price } = this.row
    this.updateLabel('labTitle', `${this.localized(nameOf(this.tabIdx), this.tabIdx)}${this.localized('shop.tq')}`)
    this.updateXList('decList', dec)
    this.updateXList('awardList', GameUtils.createProps(privilege_award))
    this.setShown('giftNode', (privilege_award?.length ?? 0) > 0)
    stampGone(this, 'iconGet', this.isBought, { currency: privilege_price })
  }

  private drawButton(): void {
    const { privilege_price: price } = this.row
    const isReached = this.tabIdx <= models.RoleModel.vip
    // A gift with a price needs both the level and the items. At VIP 3 the priced gift of level 5
    // has a grey button and no badge, even if the bag holds enough.
    const isInvited = !price || (isReached && GameUtils.isEnoughItem([price]))
    this.setShown('btnBuy', !this.isBought)
    this.get('btnBuy', ComBuyButton, { autoHideCosts: true })
      ?.setCost(price ? [price] : null)
      .setActionText(this.localized(price ? 'common.buy' : 'welfare.free'))
      .setGray(!!price && !isReached)
      .showRed(isInvited && !this.isBought)
  }

  /** The window that has celebrated the level leads here. */
  private welcomeNewLevel(): void {
    const button = this.get('btnBuy')
    // The old effect goes first, so repeated calls don't pile up copies. Removing the window below
    // also means that one celebration starts the effect once: the next event or change of level
    // clears it.
    button?.getChild(HERE)?.destroy()
    if (zq.module.has(UIID.RoleVipUpSuccWin)) {
      zq.module.remove(UIID.RoleVipUpSuccWin, true)
      zq.display.addSkeletonNode(HERE, button, { isAutoPlay: true, loop: true })
    }
  }

  private onBuy(): void {
    const { privilege_price: price } = this.row
    // The level is checked before the items, so a player below it gets the toast about the level
    // and not one about missing items. Unlike drawButton, the check of the items passes true here,
    // since a click should tell what is lacking.
    if (price && this.tabIdx > models.RoleModel.vip) {
      zq.module.toast(Tip.vipIsLowToBuy)
    } else if (!this.isBought && (!price || GameUtils.isEnoughItem([price], true))) {
      this.reqModuleAction(BUY, { id: this.tabIdx })
    }
  }
}

const nameOf = (level: number): string => (models.RoleModel.isSVIP(level) ? 'role.SVIP' : 'role.VIP')

/** Draws the tab of a VIP level, with the item that represents it. */
export class RechargeVipTabItem extends XListItem<Level> {
  override dataChanged(): void {
    const { cid, idx } = this.data
    const { effect, property_effect } = levels().get(idx) ?? {}
    // A single item is created just to read its name; the tab shows no amount.
    const [thing] = GameUtils.createProps([[cid, 1]])
    this.updateLabel('labName', thing?.name ?? '')
    this.updateLabel('labVip', this.localized(nameOf(idx), idx))
    this.updateImg('imgIcon', cid ? CfgUtils.getIconByCode(cid) : '')
    // The icon makes way for the effect of the item where the level has one.
    this.setShown('imgIcon', !property_effect)
    this.shine('effLevel', effect ? Effect.level : 0)
    this.shine('effThing', property_effect ?? 0)
    this.showRed(models.ChargeModel.getVipGiftItemRed(idx), BADGE)
    this.selectChange()
  }

  private shine(place: string, effect: number): void {
    // An effect of 0 stands for none, so nothing is added to the place then.
    const node = this.get(place, effect > 0)
    if (effect > 0 && node) {
      zq.display.addSkeleton(effect, node, { isAutoPlay: true, loop: true })
    }
  }

  override selectChange(): void {
    // The chosen state is number 1 in these images, while BuyShopTab uses 2 for it.
    this.updateImg('imgTab', `recharge1#label_${this.selected ? 1 : 2}`)
    this.updateImg('imgName', `recharge1#img_${this.selected ? 'zxl' : 'zxa'}`)
    this.updateImg('imgVip', `recharge1#icon_xuanz_0${this.selected ? 1 : 2}`)
  }
}

/** Shows one privilege of a VIP level. The first one shines while the player gathers spirit in `JulingWin`. */
export class RechargeVipDecItem extends XListItem<readonly [text: string, mark?: number]> {
  override dataChanged(): void {
    this.updateRichText('labDec', rechargeText(this.data[0]))
    // The place in the list is tested on each change of data, so a cell that gets another
    // privilege doesn't keep the light.
    const isWanted = this.listId === 0 && zq.module.has(uiidOf('JulingWin'))
    zq.display.playOnly(isWanted ? Effect.line : undefined, [Effect.line], this.get('nodeLight'))
  }
}

register('BuyVipView', BuyVipView)
register('RechargeVipTabItem', RechargeVipTabItem)
register('RechargeVipDecItem', RechargeVipDecItem)
