/*
 * Extends the pass window with pictures chosen by the kind of pass, and with extra behaviour for
 * offers that the game itself opened. The offer in _vdata steers both ends: initView takes
 * pictures, words and the daily mark from it, and onBuy uses it to decide where the player goes
 * after the payment has begun.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { StorageKey } from '../../app/StorageKey'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { PrivilegeIndex } from './ladders'
import { PrivilegeBuyWin } from './PrivilegeBuyWin'
import { privilegeTab } from './StageTrackModel'

const WORDS_COLOUR = '#412c29'
/** kind -> picture of the card, and title */
const PICTURES: { readonly [index: number]: readonly [card: number, title: string] | undefined } = {
  [PrivilegeIndex.xuedan]: [4, 'tg'],
  [PrivilegeIndex.fengyao]: [1, 'fy'],
  [PrivilegeIndex.doufa]: [2, 'df'],
  [PrivilegeIndex.jintie]: [2, 'jt'],
  [PrivilegeIndex.jindi]: [2, 'jd'],
  [PrivilegeIndex.zhanmo]: [2, 'zm'],
  [PrivilegeIndex.tianmo]: [3, 'jc'],
}
/** tab that opens after an offer of the game */
const TABS: { readonly [index: number]: number | undefined } = {
  [PrivilegeIndex.xuedan]: 1,
  [PrivilegeIndex.fengyao]: 5,
}

/** Sells the pass of a track or of an event, with pictures of its own. */
export class PrivilegeBuy2Win extends PrivilegeBuyWin {
  override initView(): void {
    super.initView()
    const { index, bg, icon, title, isPush = false, isDailyTag } = this._vdata
    // A kind without an entry falls back to card 1. Pictures given in the offer take precedence
    // over those from the table.
    const [card, name] = PICTURES[index] ?? [1, '']
    this.updateImg('imgBg', bg ?? `privilege5#bg_card_${card}`)
    this.updateImg('imgIcon', icon ?? `privilege5#icon_tubiao${card}`)
    this.updateImg('imgTitle', title ?? `privilege5_zh#icon_zl_${name}`)
    this.setShown('boxWords', isPush)
    if (isPush) {
      const words = zq.cfg.get('Privilege').get('Config').push_3 ?? ''
      this.updateRichText('labWords', `<color=${WORDS_COLOUR}>${words}</color>`)
    }
    if (isDailyTag) {
      // The day comes from server time, so the device clock has no say, and the index in the key
      // keeps a separate mark for each kind.
      const today = DateUtils.getFormatBySecond8(zq.timer.getServerTime(), 3)
      storage.set(`${StorageKey.OrderDailyPrompt}_${index}`, today ?? '')
    }
  }

  protected override ordered(things: readonly ItemPair[]): readonly ItemPair[] {
    // Sorts a copy, so the caller's read-only list keeps its order.
    return GameUtils.sortItemsByQuality([...things])
  }

  protected override onBuy(): void {
    const { index, isPush, close } = this._vdata
    super.onBuy()
    const tab = TABS[index]
    // A pushed offer for a kind outside TABS opens no tab and just closes the window.
    if (isPush && tab) {
      zq.module.openModule(privilegeTab(tab))
    }
    if (isPush || close) {
      this.close()
    }
  }
}
