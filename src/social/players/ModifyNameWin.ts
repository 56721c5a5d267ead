/*
 * Lets the player change name or sex on two tabs, each with its own price and confirm button. Both
 * paths check the input and the price here before they send the same request, told apart by its
 * type, and the window closes when that request succeeds. Choosing a sex only marks it; nothing is
 * sent until the button is pressed.
 */
import { Ask } from '../../../proto'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { LONGEST_NAME } from '../../app/items/GlobalConst'
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { EditBox, type Node } from '../../engine'
import { listenToHost } from '../../net/host/hostText'
import { SdkUtils } from '../../net/host/SdkUtils'
import { RoleModel } from '../../role/RoleModel'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseWinComp, ComBuyButton, XList } from '../../ui'
import type { InfoTab } from './cells'
import './cells'

const CHANGE = Ask.changeAppearance
const Change = { name: 1, sex: 3 } as const
const TABS = ['setting.xiugaimingzi', 'setting.xiugaixingbie'] as const
/** sex -> the head of new players of that sex */
const HEADS: { readonly [sex: number]: number } = { 1: 60012011, 2: 60012012 }

/** Lets the player change the name or the sex. */
export class ModifyNameWin extends BaseWinComp {
  /**
   * The choice in the window, which starts as the player's present sex. Confirming it unchanged
   * shows a toast instead of sending a request.
   */
  private sex = RoleModel.ins.sex
  /** price of a change that isn't free */
  private namePrice: ItemPair | null = null
  private sexPrice: ItemPair | null = null

  override initEvents(): void {
    this.setOnClickButton('btnName', this.onSureName)
    this.setOnClickButton('btnSex', this.onSureSex)
    for (const sex of [1, 2]) {
      this.makeButton(`sex${sex}`, () => this.chooseSex(sex))
    }
    listenToHost(this, ['edbName'])
    this.onResActionSuc(CHANGE, this.close)
    this.get('listTab', XList)?.setSelectHandler((_: Node | null, at: number) => this.showPage(at))
  }

  override initView(): void {
    const { buy, gender } = zq.cfg.get('Image').get('Config')
    // Null stands for a free change. The drawing and the payment check both rely on this, so a
    // price must not be null for any other reason.
    this.namePrice = models.SettingModel.hasFreeNameTimes() ? null : buy
    this.sexPrice = models.SettingModel.hasFreeSexTimes() ? null : gender
    this.keepDrawn(this.drawPrices)
    RoleModel.ins.setFreeNameCheck(0)
    this.chooseSex(this.sex)
    this.updateXList(
      'listTab',
      TABS.map((word): InfoTab => ({ text: this.localized(word) })),
    ).selectedId = 0
  }

  private drawPrices(): void {
    this.drawPrice('btnName', this.namePrice)
    this.drawPrice('btnSex', this.sexPrice)
  }

  /**
   * A free change shows the "first free" text in place of a cost and is never grey. A priced one
   * is grey while the player lacks the items.
   */
  private drawPrice(button: string, price: ItemPair | null): void {
    this.get(button, ComBuyButton)
      ?.setCost([price ?? ['', this.localized('common.first_free')]])
      .setActionText(this.localized('common.sure'))
      .setGray(!!price && !GameUtils.isEnoughItem([price], false))
  }

  /**
   * A negative index, as when nothing is selected, leaves the present page in place.
   */
  private showPage(at: number): void {
    if (at >= 0) {
      this.setShown('pageName', at === 0)
      this.setShown('pageSex', at === 1)
      this.updateLabel('labTitle', this.localized(TABS[at] ?? TABS[0]))
    }
  }

  private canPay(price: ItemPair | null): boolean {
    return !price || GameUtils.isEnoughItem([price], true)
  }

  // ---------------------------------------------------------------- the name

  private onSureName(): void {
    // Checks run from cheap to costly, and the first that fails shows its toast. The length is
    // counted in code points, so a character made of two UTF-16 units counts once.
    const content = this.get('edbName', EditBox)?.text ?? ''
    if (!content) {
      zq.module.toast('setting.name_err', true)
    } else if ([...content].length > LONGEST_NAME) {
      zq.module.toast('setting.name_err_long', true, [LONGEST_NAME])
    } else if (!GameUtils.isOnlyUseChineseAndLetter(content)) {
      zq.module.toast('common.onlyuse_chineseandletter', true)
    } else {
      // The answer may come after the window was closed, hence the check of isValid. The name is
      // passed along as it was checked, so edits made in the meantime aren't sent.
      SdkUtils.checkSensitive({ content, callback: ({ risky }) => this.isValid && this.rename(content, risky) })
    }
  }

  /**
   * The price is checked only after the text has passed, so a risky name doesn't lead to a message
   * about missing items.
   */
  private rename(name: string, risky: boolean): void {
    if (risky) {
      zq.module.toast('common.msg_risky', true)
    } else if (this.canPay(this.namePrice)) {
      this.reqModuleAction(CHANGE, { type: Change.name, param: name })
    }
  }

  // ---------------------------------------------------------------- the sex

  private chooseSex(sex: number): void {
    this.sex = sex
    for (const one of [1, 2]) {
      this.get(`icon${one}`, RoleIcon)?.setHead({ head: HEADS[one] })
      this.setShown(`ring${one}`, one === sex)
    }
  }

  private onSureSex(): void {
    if (this.sex === RoleModel.ins.sex) {
      zq.module.toast(Tip.sameSex)
    } else if (this.canPay(this.sexPrice)) {
      // The request has one text field for both kinds of change, so the sex is sent as a string.
      this.reqModuleAction(CHANGE, { type: Change.sex, param: String(this.sex) })
    }
  }
}
