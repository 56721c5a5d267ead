import type { ItemPair } from '../../../app/cfg/rows'
import { Handler } from '../../../app/Handler'
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseItem, XListItem } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import type { DigConfig } from './TanBaoModel'

const [FLASH, GLOW] = [51060111, 51060112] as const
const [ENOUGH, NONE] = ['7a5334', 'ca2626'] as const

/** A prize on the board; the big one knows the layers that it can be chosen from. */
export interface DigCell {
  readonly thing: ItemPair | undefined
  readonly left: number
  readonly layers?: NonNullable<DigConfig['award_type']>
}

export class XueYuTBItem extends XListItem<DigCell> {
  override initEvents(): void {
    this.setOnClickButton('btnNode', this.onTap)
    if (this.listId === 0 && this.list === null) {
      this.registerGuide(`XueYuTBItem.btnNode${this.listId + 1}`, 'btnNode')
    }
  }

  override dataChanged(): void {
    const { thing, left, layers } = this.data
    const isBig = layers !== undefined
    this.get('BaseItem', BaseItem, { data: thing ? GameUtils.createOneProp(thing) : null, canClick: false })
    this.setShown('imgAdd', !thing)
    if (thing) {
      shine(this.get('nodeGuide'), 0)
    }
    this.updateLabel('labChoose', thing ? '' : this.localized('act.djxzxy'))
    this.updateRichText(
      'labLeft',
      isBig
        ? ''
        : [
            { text: this.localized('explore.shengyu'), textColor: ENOUGH },
            { text: left, textColor: left > 0 ? ENOUGH : NONE },
          ],
    )
    this.setShown('imgSoldOut', !!thing && left <= 0)
    this.setShown('imgChange', isBig && !!thing)
    shine(this.get('nodeGlow'), isBig && thing ? GLOW : 0)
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

  /** A finger shows where to choose. */
  addGuide(): void {
    shine(this.get('nodeGuide'), GameUtils.getGuideEff())
  }

  showMvEff(actName: string, done?: () => void): void {
    zq.display.addSkeleton(FLASH, this.get('nodeFlash'), {
      actName,
      isAutoPlay: true,
      ...(done && { playCompeletCall: Handler.create(this, done, null, true) }),
    })
  }
}

register('XueYuTBItem', XueYuTBItem)
