/*
 * Draws one slot of the list of servants. The slot's number decides whether it is open, the row's
 * data whether it is taken; null means an empty slot. A new record redraws the whole slot, while
 * the badge is checked again each second, because it can change without new data.
 */
import { Tip } from '../../app/tips'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { Label, register } from '../../engine'
import type { RoleInfoVO } from '../../role/RoleInfoVO'
import { XListItem } from '../../ui'
import { FriendModel } from '../FriendModel'
import { drawServant, drawTribute, servantRules } from './drawing'

const LONGEST_NAME = 8
const [WAITS, NOTHING] = ['#2c8a3c', '#8a7f70']

/** A slot for a servant: locked, empty or taken. */
export class FriendErrandsItem extends XListItem<RoleInfoVO | null> {
  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.showBadge)
  }

  /**
   * Rows count from 0 and slots from 1: the third row has listId 2 and is slot 3, which is also
   * its key in staff_open.
   */
  private get slot(): number {
    return (this.listId ?? 0) + 1
  }

  private get isOpen(): boolean {
    return FriendModel.ins.checkSlaveOpen(this.slot)
  }

  override dataChanged(): void {
    const servant = this.data?.getMeta()
    const { isOpen } = this
    this.setShown('boxLock', !isOpen)
    this.updateLabel(
      'labLock',
      isOpen ? '' : this.localized('friend.jiesuoguanqia', servantRules().staff_open[this.slot]),
    )
    this.setShown('imgAdd', isOpen && !servant)
    drawServant(this, 'RoleIcon', servant)
    this.updateLabel('labName', StringUtils.sub(servant?.name, LONGEST_NAME, true))
    this.drawTribute(servant)
    this.showBadge()
  }

  private drawTribute(servant: { get_slave_award?: number | string } | undefined): void {
    const waiting = Number(servant?.get_slave_award ?? 0)
    this.setShown('boxTribute', !!servant)
    drawTribute(this, 'imgTribute', 'labTribute', waiting)
    this.get('labTribute', Label, { colour: waiting > 0 ? WAITS : NOTHING })
    // Has to follow drawTribute, which is given the same label: with nothing waiting, these words
    // replace the amount.
    if (waiting === 0) {
      this.updateLabel('labTribute', this.localized('common.zanwu'))
    }
  }

  /**
   * An open slot without a servant gets the badge too, as a call to fill it.
   */
  private showBadge(): void {
    const isFree = this.isOpen && !this.data
    this.showRed(isFree || FriendModel.ins.checkSlaveInteract(this.data))
  }

  override onSelected(selected: boolean, byTouch?: boolean): void {
    super.onSelected(selected, byTouch)
    this.setShown('imgSelect', selected)
  }

  /**
   * A locked slot names the stage that opens it, and the result is false. An open, empty slot
   * gives its hint only when it is already selected, so that the first touch stays silent. The
   * result depends on the lock alone.
   */
  override clickOpen(): boolean {
    if (!this.isOpen) {
      zq.module.toast(this.localized('bag.guanqia', servantRules().staff_open[this.slot]))
    } else if (this.selected && !this.data) {
      zq.module.toast(Tip.slotIsEmpty)
    }
    return this.isOpen
  }
}

register('FriendErrandsItem', FriendErrandsItem)
