import { GameUtils } from '../../app/items/GameUtils'
import { BaseItem, BaseWinComp, ComStars } from '../../ui'
import type { CompanionVO } from '../CompanionVO'
import { drawStarButton } from '../page/buttons'
import type { CompanionScreens } from '../screens'
import { starChanges } from './changes'
import './cells'

/** Shows the next star of a companion, with its gains and its price. The window stays open until the highest star. */
export abstract class CompanionUpStarWin<V extends CompanionVO> extends BaseWinComp<V> {
  protected abstract readonly screens: CompanionScreens<V>

  override initEvents(): void {
    this.setOnClickButton('btnBreak', this.onUpStar)
    this.onResActionSuc(this.screens.starRequest, this.leaveAtTop)
  }

  override initView(): void {
    this.leaveAtTop()
    this.keepDrawn(this.drawStar)
    this.keepDrawn(this.drawPrice)
  }

  private get isTop(): boolean {
    return !this.screens.model().hasNextStar(this._vdata)
  }

  private leaveAtTop(): void {
    if (this.isTop) {
      this.close()
    }
  }

  /** Draws the next star. The window's data is the model's own object, so it has the new star after a success. */
  private drawStar(): void {
    const { _vdata: vo, screens } = this
    if (this.isTop) {
      return
    }
    const { star, next, rows, skills } = starChanges(screens, vo, 1)
    this.get('baseItem', BaseItem, { data: vo })
    this.updateLabel('labName', { text: vo.name, colour: vo.colour() })
    this.get('curStars', ComStars)?.setEmptyShow(true).setStars(star)
    this.get('nextStars', ComStars)?.setStars(next)
    this.updateXList('listAttr', rows)
    this.setShown('skillNode', skills.length > 0)
    this.updateXList('listSkill', skills)
  }

  private drawPrice(): void {
    drawStarButton(this, this._vdata, !this.isTop, 'btnBreak')
  }

  private onUpStar(): void {
    const { _vdata: vo, screens } = this
    if (GameUtils.isEnoughItem(vo.getStarPrice(), false, undefined, true)) {
      screens.askStar(vo)
    }
  }
}
