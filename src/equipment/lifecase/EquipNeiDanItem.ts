/*
 * Draws a partner's core in one of three states: the feature is closed, it is open but the core
 * isn't unlocked, or the core is there. `dataChanged` sets the lock, words, attributes and buttons
 * for that state. Taps read the same getters again, so they act on the state at that moment.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import type { CardVO } from '../../partners/CardVO'
import { BaseItem, XListItem } from '../../ui'
import type { LifeCaseVO } from '../LifeCaseVO'
import '../rows/EquipAttrItem'
import { lockedAt } from '../rows/lockedAt'
import { coreGains, isReminded } from './coreGains'

/** Shows a partner's inner core as a row of the equipment page. */
export class EquipNeiDanItem extends XListItem<CardVO> {
  override initEvents(): void {
    this.get('BaseItem', BaseItem)?.setClick(this.onTapIcon, this)
    this.setOnClickButton('btnUnlock', this.unlock)
    this.setOnClickButton('btnUp', () => this.core && zq.module.open(UIID.LifeCaseWin, this.core))
  }

  private get core(): LifeCaseVO | null {
    return this.data?.getLifeCase() ?? null
  }

  private get isOpen(): boolean {
    return GameUtils.checkOpenLimit(UIID.LifeCaseWin, false)
  }

  private get closedWords(): string {
    return this.localized('explore.pass_neidan', lockedAt('LifeCaseWin'))
  }

  private unlock(): void {
    zq.proxy.partner.reqLifeCaseUnlock(this.data.code)
  }

  /**
   * Follows the three states: a closed feature gives the reason, a core opens its tips, and a
   * missing core is unlocked just as by `btnUnlock`.
   */
  private onTapIcon(): void {
    if (!this.isOpen) {
      zq.module.toast(this.closedWords)
    } else if (this.core) {
      zq.display.openTips(this.core)
    } else {
      this.unlock()
    }
  }

  override dataChanged(): void {
    // Without a partner the row keeps its last look, since the steps below read `card.code`.
    if (!this.data) {
      return
    }
    const { core, isOpen, data: card } = this
    // A core counts as shown only while the feature is open. A partner who has one still gets the
    // lock and the closed words before that.
    const shown = isOpen ? core : null
    this.get('BaseItem', BaseItem, { data: core })
    this.setShown('imgLock', shown === null)
    this.updateLabel('labName', shown?.name ?? this.localized('equip.mingge'))
    this.setShown('labCond', shown === null)
    this.updateLabel('labCond', isOpen ? this.localized('equip.coreHint') : this.closedWords)
    this.updateXList('listAttr', shown ? coreGains(shown) : [])
    this.setShown('btnUnlock', isOpen && core === null)
    this.showGrowth(isOpen && core === null, undefined, 'btnUnlock')
    this.setShown('btnUp', shown !== null)
    // The reminder is the toggle of `LifeCaseWin`: switched off, it silences the mark even when
    // the core could rise.
    const canRise = shown !== null && isReminded(card.code) && models.CardModel.checkLifeCaseLv(card)
    this.showGrowth(canRise, undefined, 'btnUp')
  }
}

register('EquipNeiDanItem', EquipNeiDanItem)
