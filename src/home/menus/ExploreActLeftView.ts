import { ModuleId, models, shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseViewComp } from '../../ui'
import { CELL } from '../entries/grid'
import { hasCome, isOpenRow } from '../entries/rows'
import { columnRows, lowerRows } from './rows'

const WEEKLY_CARD = 102401
/** four rows of icons, and half of the next: further ones are scrolled to */
const MOST = 4.5 * CELL.height

/** The menu that folds out at the left edge of the home page: what is open, and the one thing that comes next. */
export class ExploreActLeftView extends BaseViewComp {
  private isUnfolded = false
  private openCount = 0
  private reds: number[] = []

  override initEvents(): void {
    this.addEvent('ExploreGuankaUpdate', this.doDelay(this.refresh, 0.1))
    this.addEvent('GlobalCrossDay', () => this.refresh())
    this.addEvent('GlobalServerDate', () => this.refresh())
    this.onModelEvent(WEEKLY_CARD, () => this.refresh(true))
    this.onModelEvent(ModuleId.ForetellModel, () => this.refresh(true))
    this.addEvent('OpenLeftList', () => this.fold(true))
    this.addEvent('CloseLeftMenu', () => this.fold(false))
    this.setOnClickButton('btnExpand', () => this.fold(!this.isUnfolded))
  }

  override initShow(): void {
    this.refresh()
  }

  private refresh(isForced = false): void {
    if (shared.SdkUtils?.isOnReviewMode()) {
      this.node.active = false
      return
    }
    const cards = models.YunModel.getActPortIcons({ onlySp: true }).filter(({ item }) => hasCome(item))
    this.updateXList('listSpAct', cards)?.setScrollMaxSize(MOST)
    const [systems, below] = [columnRows(), lowerRows()]
    const open = [...systems, ...below].filter(isOpenRow)
    if (open.length === this.openCount && open.length > 0 && !isForced) {
      return
    }
    this.openCount = open.length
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

  /** A folded menu lights up for everything in it. */
  private showFold(): void {
    const { isUnfolded } = this
    this.setShown('hd_di', isUnfolded)
    this.get('btnExpand.xbg')?.setScale(1, isUnfolded ? 1 : -1)
    this.bindRed(isUnfolded ? [] : this.reds, undefined, 'btnExpand')
    zq.gms.dispatchEvent('ExploreActShowLeft', isUnfolded)
  }
}

register('ExploreActLeftView', ExploreActLeftView)
