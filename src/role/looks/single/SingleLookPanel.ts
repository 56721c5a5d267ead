/*
 * Shows one shelf of looks, skins or riders, with a standing figure that wears the chosen one. The
 * abstract class replaces the opening and the first choice of its base, and each subclass names
 * its shelf, the id it was asked to show and how a look's code becomes a spine id. Opening puts
 * the worn look on the figure and then turns to shelf 0; from there each drawn choice changes the
 * figure.
 */
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { ComBuyButton } from '../../../ui'
import { RoleModel } from '../../RoleModel'
import { totalWords } from '../page/lines'
import { WardrobePanel } from '../page/WardrobePanel'
import { type LookRow, linesOf, RIDERS, type Shelf, SKINS } from '../shelves'
import './cells'

/** One kind of looks on the hero alone, without stars. */
abstract class SingleLookPanel extends WardrobePanel {
  protected abstract figureOf(code: number): number

  /** There is one shelf, and no tabs. */
  protected override listenToShelves(): void {
    // The base method isn't called, so none of its listeners are bound here. The button tells the
    // dec text of the chosen look, or an empty one while there is no choice.
    this.setOnClickButton('btnOpt', () => zq.module.toast(this.chosen?.dec ?? ''))
  }

  override initShow(): void {
    this.showFigure(this.shelves[0]?.worn() ?? 0)
    this.turnTo(0)
  }

  protected override placeToChoose(shelf: Shelf, rows: readonly LookRow[]): number {
    // An id asked for comes first, then the current choice, then the worn look; a wanted id of 0
    // counts as none. A code missing from rows gives -1, which becomes place 0.
    const code = this.wanted(shelf) || (this.chosen?.id ?? shelf.worn())
    return Math.max(
      rows.findIndex(({ id }) => id === code),
      0,
    )
  }

  protected override drawSource({ unlock }: LookRow): void {
    this.setShown('btnOpt', unlock === 0)
    this.get('btnOpt', ComBuyButton)
      ?.setCost([])
      .setBgImg(ComBuyButton.BgTypes.Big_Green)
      .setActionText(this.localized('bag.huoqutujing'))
  }

  protected override drawChosen(row: LookRow): void {
    // False leaves out the stars of the hero's own look: the lines come from the table row even
    // when he has it.
    this.updateRichText('labAllInfo', totalWords(this, linesOf(row, false)))
    this.showFigure(row.id)
  }

  private showFigure(code: number): void {
    const options = { actName: 'stand', y: 0, isAutoPlay: true, loop: true, tag: UIID.RoleInfoPage }
    zq.display.addSkeleton(this.figureOf(code), this.get('skeNode'), options)
  }
}

export class RoleSkinPanel extends SingleLookPanel {
  protected override readonly shelves = [SKINS]

  protected override wanted(): number | undefined {
    return this._vdata?.skinId
  }

  protected override figureOf(code: number): number {
    return RoleModel.ins.vo.getSkinSpineId(code)
  }
}

export class RoleRiderPanel extends SingleLookPanel {
  protected override readonly shelves = [RIDERS]

  protected override wanted(): number | undefined {
    return this._vdata?.riderId
  }

  protected override drawChosen(row: LookRow): void {
    super.drawChosen(row)
    this.updateLabel('lbName', row.name ?? '')
  }

  protected override figureOf(code: number): number {
    return RoleModel.ins.vo.getRiderSpineId(code)
  }
}

register('RoleSkinPanel', RoleSkinPanel)
register('RoleRiderPanel', RoleRiderPanel)
