/*
 * Holds the claim and button logic that the card panels share, and the list item for the weekly
 * and monthly cards. A card is in one of three conditions, read from WelfareModel: no data means
 * that it can be bought, the state waits means that an award is due, and another state means that
 * it was taken. Button, marks and tap all follow this same reading, so they have to change
 * together.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { localized } from '../../app/items/texts'
import { models, shared, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { AwardMark, markedAward } from '../../items/marked'
import { XButton, XListItem } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { CardState, WelfareVal } from '../../welfare/WelfareVal'

const { zhoucard, yuecard } = WelfareVal.ActId
const LOOKS: { readonly [card: number]: readonly [picture: string, button: string] | undefined } = {
  [zhoucard]: ['bg_card_1', 'privilege#btn_2'],
  [yuecard]: ['bg_card_2', 'privilege#btn_1'],
}

/**
 * Asks the server only while an award is waiting. In other cases, a card without data included,
 * the player gets the toast for a claimed award and no request is sent.
 */
export const claimCard = (id: number): void => {
  if (models.WelfareModel.getPrivilegeData(id)?.state === CardState.waits) {
    zq.proxy.activity.reqWelfarePrivilegeAward(id)
  } else {
    zq.module.toast('common.yilingqu', true)
  }
}

/** Cards that are sold to the player. */
export function offeredCards(): { readonly code: number }[] {
  // A card without a config row, or without an unlock level, counts as level 0 and is not held
  // back.
  const isOffered = (id: number) => models.RoleModel.vip >= (models.WelfareModel.getPrivilegeCfg(id)?.unlock ?? 0)
  return [zhoucard, yuecard].filter(isOffered).map((code) => ({ code }))
}

/** Draws the button of a card, which buys the card, and later claims its daily award. */
export function showCardButton(button: XButton | null, id: number, price: (money: number) => string): void {
  // Without a card, the label comes from the price callback and the button is neither grey nor
  // red. Grey is only a look here: a tap still arrives, and claimCard answers it.
  const card = models.WelfareModel.getPrivilegeData(id)
  const isWaiting = card?.state === CardState.waits
  const { money = 0 } = CfgUtils.getRechageCfg(id) ?? {}
  const words = card ? localized(isWaiting ? 'task.reaward' : 'common.yilingqu') : price(money)
  button
    ?.setBtnLabel(words)
    .setGrayScale(!!card && !isWaiting)
    .showRed(isWaiting)
}

/** The card of the week or of the month. */
export class PrivilegeCardItem extends XListItem<{ readonly code: number }> {
  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onBuy)
    this.setOnClickButton('btnTip', () => zq.module.open(UIID.AdTequanWin))
  }

  override dataChanged(): void {
    const { code } = this.data
    const card = models.WelfareModel.getPrivilegeData(code)
    // A code outside LOOKS leaves both pictures as they are.
    const [picture, button] = LOOKS[code] ?? []
    if (picture && button) {
      this.updateImg('imgBg', `resources@gui/privilege/img/${picture}`)
      this.updateImg('btnBuy.xbg', button)
    }
    showCardButton(this.get('btnBuy', XButton), code, (money) => this.localized('welfare.yuan', [money]))
    this.updateLabel('labTime', {
      text: card ? this.localized('welfare.day', [card.days]) : this.localized('welfare.weijihuo'),
      colour: card ? COLOUR.good : COLOUR.inkQuiet,
    })
    // The two lists are marked by different rules. Goods of the purchase count as received as soon
    // as the card exists, daily awards only once the state has left waits. After buying, with an
    // award due, listBuy is marked and listDay is not.
    const isTaken = !!card && card.state !== CardState.waits
    const things = (award: Parameters<typeof markedAward>[0], isDone: boolean) =>
      isDone ? markedAward(award, AwardMark.claimed, () => {}) : GameUtils.createProps(award)
    this.updateXList('listBuy', things(CfgUtils.getRechageCfg(code)?.props ?? [], !!card))
    this.updateXList('listDay', things(models.WelfareModel.getPrivilegeCfg(code)?.rewards_daily ?? [], isTaken))
  }

  private onBuy(): void {
    const { code } = this.data
    // Card data of any state leads to claimCard, so a held card is not paid for again.
    if (models.WelfareModel.getPrivilegeData(code)) {
      claimCard(code)
    } else {
      shared.SdkUtils?.pay(code)
    }
  }
}

register('PrivilegeCardItem', PrivilegeCardItem)
