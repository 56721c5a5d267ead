import { GameUtils } from '../../app/items/GameUtils'
import { BaseItem, BaseWinComp, ComStars } from '../../ui'
import type { CompanionVO } from '../CompanionVO'
import { drawStarButton } from '../page/buttons'
import type { CompanionScreens } from '../screens'
import { starChanges, TALLEST_SKILLS } from './changes'
import './cells'

/** height of the attributes at most */
const TALLEST = 176

/** The next star of a companion: what it brings and costs. It stays open until there is none. */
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

  /** Who has won a star is the model's own object, and has grown with it. */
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
