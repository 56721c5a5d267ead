import { Layout } from '../../engine'
import { BaseViewComp } from '../../ui'
import type { FriendInfoVO } from './FriendInfoVO'

const OPEN_ARROW = 0
const CLOSED_ARROW = 90

/** A list under a header that folds it; only one of the lists in a tab is open. */
export abstract class FriendListCom extends BaseViewComp {
  isShowList = false

  override initEvents(): void {
    this.setOnClickButton('btnHeader', () => this.toggle())
    this.addEvent('FriendViewSwitch', (_, opened) => opened !== this && this.fold(false))
  }

  override initShow(): void {
    this.fold(this.isShowList)
    this.keepDrawn(this.drawRows)
  }

  /** Hook: the players of the list. */
  protected abstract get rows(): FriendInfoVO[]
  /** Hook: the text with the number of players. */
  protected abstract countText(count: number): string

  private toggle(): void {
    this.fold(!this.isShowList)
    if (this.isShowList) {
      this.dispatchEvent('FriendViewSwitch', this)
    }
  }

  private fold(isOpen: boolean): void {
    this.isShowList = isOpen
    this.setShown('body', isOpen)
    this.get('imgArrow', { angle: isOpen ? OPEN_ARROW : CLOSED_ARROW })
    // the open list takes all free room
    this.get(Layout, { grow: Number(isOpen) })
  }

  private drawRows(): void {
    const { rows } = this
    this.updateXList('listView', rows)
    this.updateLabel('labCount', this.countText(rows.length))
  }
}
