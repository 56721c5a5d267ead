import { hasCome } from '../../app/items/openLimit'
import { models, shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseViewComp } from '../../ui'
import { CELL } from '../entries/grid'
import { isOpenRow, lookOf } from '../entries/rows'
import { columnRows, lowerRows } from './rows'

/** height of four and a half icons: the list scrolls to the others */
const MOST = 4.5 * CELL.height

/** The menu that folds out at the left edge of the home page: the open features, and the one that opens next. */
export class ExploreActLeftView extends BaseViewComp {
  private isUnfolded = false
  /** the icons that were last drawn */
  private known = ''
  private cards = ''
  private reds: number[] = []

  override initEvents(): void {
    this.addEvent('OpenLeftList', () => this.fold(true))
    this.addEvent('CloseLeftMenu', () => this.fold(false))
    this.setOnClickButton('btnExpand', () => this.fold(!this.isUnfolded))
  }

  override initShow(): void {
    if (shared.SdkUtils?.isOnReviewMode()) {
      this.node.active = false
      return
    }
    this.keepDrawn(this.drawCards)
    this.keepDrawn(this.drawMenu)
  }

  private drawCards(): void {
    const cards = models.YunModel.getActPortIcons({ onlySp: true }).filter(({ item }) => hasCome(item))
    if (lookOf(cards) !== this.cards) {
      this.cards = lookOf(cards)
      this.updateXList('listSpAct', cards)?.setScrollMaxSize(MOST)
    }
  }

  private drawMenu(): void {
    const [systems, below] = [columnRows(), lowerRows()]
    const open = [...systems, ...below].filter(isOpenRow)
    const icons = [...open, ...systems].map(({ id }) => id).join()
    if (icons === this.known) {
      // many stages open nothing
      return
    }
    this.known = icons
    this.reds = open.flatMap(({ red_dot }) => red_dot ?? [])
    this.setShown('btnExpand', systems.length > 1)
    this.updateXList('listSys', systems)?.setScrollMaxSize(MOST)
    this.updateXList('LeftDownBtnList', below)?.setScrollMaxSize(MOST)
    this.setShown('line', below.length > 0)
    this.showFold()
  }

  private fold(isUnfolded: boolean): void {
    if (isUnfolded !== this.isUnfolded) {
      this.isUnfolded = isUnfolded
      this.showFold()
    }
  }

  /** The folded menu has a badge when any of its icons has one. */
  private showFold(): void {
    const { isUnfolded } = this
    this.setShown('hd_di', isUnfolded)
    this.get('btnExpand.xbg')?.setScale(1, isUnfolded ? 1 : -1)
    this.bindRed(isUnfolded ? [] : this.reds, undefined, 'btnExpand')
    zq.gms.dispatchEvent('ExploreActShowLeft', isUnfolded)
  }
}

register('ExploreActLeftView', ExploreActLeftView)
