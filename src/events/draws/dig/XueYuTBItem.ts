/*
 * Draws one place on the digging board and answers taps on it. The same class serves the big prize
 * and the ordinary ones; `layers` in its data decides which way is taken, both in drawing and on a
 * tap. A tap on the big prize is passed on as `ChooseClick` for the view to handle, while one on
 * an ordinary prize opens its tips. The view also calls the cell to play a flash or to point a
 * finger at the choice.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { ItemPair } from '../../../app/cfg/rows'
import { Handler } from '../../../app/Handler'
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseItem, XListItem } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import type { DigConfig } from './TanBaoModel'

const [FLASH, GLOW] = [51060111, 51060112] as const
const [ENOUGH, NONE] = ['fff8e4', 'ff9c88'] as const

/** A prize on the board. The big one has the layers from which it can be chosen. */
export interface DigCell {
  readonly thing: ItemPair | undefined
  readonly left: number
  readonly layers?: NonNullable<DigConfig['award_type']>
}

export class XueYuTBItem extends XListItem<DigCell> {
  override initEvents(): void {
    this.setOnClickButton('btnNode', this.onTap)
    // Meant for the big prize, which is set up with `listId` 0 outside a list and so registers as
    // `XueYuTBItem.btnNode1`.
    if (this.listId === 0 && this.list === null) {
      this.registerGuide(`XueYuTBItem.btnNode${this.listId + 1}`, 'btnNode')
    }
  }

  override dataChanged(): void {
    const { thing, left, layers } = this.data
    // An unchosen big prize also has 0 left, so without the check for `thing` it would look sold
    // out.
    this.setShown('imgSoldOut', !!thing && left <= 0)
    if (layers) {
      this.drawBig(thing)
    } else {
      this.drawUsual(thing, left)
    }
  }

  /** Draws the big prize in the ice, without a frame. */
  private drawBig(thing: ItemPair | undefined): void {
    const [code = 0, count = 0] = thing ?? []
    this.updateImg('imgPrize', thing ? `picture@treasure/${code}_b` : '', false)
    this.setShown('imgAdd', !thing)
    this.setShown('imgChange', !!thing)
    const name = CfgUtils.getCfgByCode<{ readonly name?: string }>(code)?.name ?? ''
    // A count of 3 adds ` x3` to the name; a count of 1 gives the bare name.
    this.updateLabel('labChoose', thing ? `${name}${count > 1 ? ` x${count}` : ''}` : this.localized('act.djxzxy'))
    if (thing) {
      shine(this.get('nodeGuide'), 0)
    }
    shine(this.get('nodeGlow'), thing ? GLOW : 0)
  }

  /** Draws an ordinary prize, or a hole if none is left. */
  private drawUsual(thing: ItemPair | undefined, left: number): void {
    this.get('BaseItem', BaseItem, { data: thing ? GameUtils.createOneProp(thing) : null, canClick: false })
    // With 0 left the icon goes while `dataChanged` has shown `imgSoldOut`, which leaves the hole.
    this.setShown('BaseItem', left > 0)
    this.updateRichText('labLeft', [
      { text: this.localized('explore.shengyu'), textColor: ENOUGH },
      { text: left, textColor: left > 0 ? ENOUGH : NONE },
    ])
  }

  private onTap(): void {
    const { thing, layers } = this.data
    const item = thing && GameUtils.createOneProp(thing)
    if (layers) {
      shine(this.get('nodeGuide'), 0)
      this.dispatchEvent('ChooseClick', this.data)
    } else if (item) {
      zq.display.openTips(item)
    }
  }

  /** Shows a finger at the place of the choice. */
  addGuide(): void {
    shine(this.get('nodeGuide'), GameUtils.getGuideEff())
  }

  /**
   * `done` runs when the animation ends. Without it no handler is made, so several cells can flash
   * while one reports the end.
   */
  showMvEff(actName: string, done?: () => void): void {
    zq.display.addSkeleton(FLASH, this.get('nodeFlash'), {
      actName,
      isAutoPlay: true,
      ...(done && { playCompeletCall: Handler.create(this, done, null, true) }),
    })
  }
}

register('XueYuTBItem', XueYuTBItem)
