import { shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { register, stopTweens, tween } from '../../engine'
import { BaseViewComp } from '../../ui'
import { isOpenRow } from '../entries/rows'
import { drawerRows } from './rows'

const RED = 7000
const SECONDS = 0.2
const WIDTH = 133
const PLACE = { open: -4, shut: -WIDTH }
const DIM = 133

/** The drawer with all systems, from the left edge of the screen. */
export class MainMenu extends BaseViewComp {
  private isOpen = false
  private hasSystems = false
  /** the button is hidden while other pages cover the home page, or the left menu covers the button */
  readonly hidden = { isCovered: false, isUnfolded: false }

  override initEvents(): void {
    this.setOnClickButton('btnExtend', () => (this.isOpen ? this.shut() : this.open()))
    this.setOnClickButton('dim', () => this.shut())
    this.addEvent('GoCloseLeftMenu', () => this.shut())
    // a timer of this menu would stop while a page hides it
    this.addEvent('GoOpenLeftMenu', () => zq.timer.scheduleOnce(() => this.openAgain(), 0.1))
    this.addEvent('ExploreCoverChange', (_, { is_cover }) => this.hide({ isCovered: is_cover }))
    this.addEvent('ExploreActShowLeft', (_, isShown) => this.hide({ isUnfolded: isShown }))
  }

  override initShow(): void {
    this.bindRed(RED, [-4, 0], 'btnExtend')
    this.registerGuide('MainMenu.btnExtend', 'btnExtend')
    this.keepDrawn(this.drawButton)
    if (shared.SdkUtils?.isOnReviewMode()) {
      this.node.active = false
    }
  }

  private hide(change: Partial<MainMenu['hidden']>): void {
    Object.assign(this.hidden, change)
    this.keepDrawn(this.drawButton)
  }

  /** The button stays visible once one feature is open. */
  private drawButton(): void {
    this.hasSystems ||= drawerRows().some(isOpenRow)
    this.setShown('btnExtend', this.hasSystems && !this.hidden.isCovered && !this.hidden.isUnfolded)
  }

  private open(seconds = SECONDS): void {
    if (this.isOpen) {
      return
    }
    this.isOpen = true
    this.setShown('panel', true)
    this.get('dim', { active: true, opacity: 0 })
    this.updateXList('list', drawerRows())?.scrollTo(0)
    this.slide(PLACE.open, DIM, seconds)
  }

  private shut(): void {
    if (!this.isOpen) {
      return
    }
    this.isOpen = false
    this.slide(PLACE.shut, 0, SECONDS)
  }

  /** Opens the menu again when a page that was opened from it has closed, unless the other menu or another page is open. */
  private openAgain(): void {
    if (this.isValid && !this.hidden.isUnfolded && zq.module.getOpenCount() <= 1) {
      this.open(0)
    }
  }

  /** `left`: of the drawer, from the edge of the screen */
  private slide(left: number, opacity: number, seconds: number): void {
    const [panel, dim] = [this.get('panel'), this.get('dim')]
    if (!panel || !dim) {
      return
    }
    stopTweens(panel)
    stopTweens(dim)
    const x = (WIDTH - this.node.width) / 2 + left
    tween(panel)
      .to(seconds, { x }, { easing: 'quintOut' })
      .call(() => this.rest())
      .start()
    tween(dim).to(seconds, { opacity }, { easing: 'quintOut' }).start()
  }

  private rest(): void {
    this.setShown('panel', this.isOpen)
    this.setShown('dim', this.isOpen)
  }
}

register('MainMenu', MainMenu)
