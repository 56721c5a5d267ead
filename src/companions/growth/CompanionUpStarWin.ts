import { GameUtils } from '../../app/items/GameUtils'
import { BaseItem, BaseWinComp, ComStars } from '../../ui'
import type { CompanionVO } from '../CompanionVO'
import { drawStarButton } from '../page/buttons'
import type { CompanionScreens } from '../screens'
import { starChanges, TALLEST_SKILLS } from './changes'
import './cells'

/** height of the attributes at most */
const TALLEST = 176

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
    this.updateXList('listAttr', rows).setScrollMaxSize(TALLEST)
    this.setShown('skillNode', skills.length > 0)
    this.updateXList('listSkill', skills).setScrollMaxSize(TALLEST_SKILLS)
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
