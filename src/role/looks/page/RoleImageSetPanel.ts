/*
 * Dresses one figure in a skin, a rider and a back decoration at once, while the list shows a
 * single shelf. Choosing a row replaces only the entry of its own shelf in tried, so choices made
 * on the other shelves stay on the figure. The places in tried and in the list of wanted ids both
 * follow the order of WARDROBE.
 */
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { isStarDue } from '../../../items/lookBadges'
import { RoleImage } from '../../widgets/RoleImage'
import { type LookRow, linesOf, type Shelf, WARDROBE } from '../shelves'
import { totalWords } from './lines'
import { WardrobePanel } from './WardrobePanel'
import '../cells/RoleImageItem'
import '../cells/RoleImageTabItem'

/** Skins, riders and back decorations, tried on together. */
export class RoleImageSetPanel extends WardrobePanel {
  protected override readonly shelves = WARDROBE
  /** the looks that the figure is trying on: one of each kind */
  private tried: number[] = []

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnUpStar', this.onUpStar)
  }

  override initShow(): void {
    // Runs before the base shows a shelf, since drawChosen overwrites single entries of this array
    // and needs the worn looks in the others.
    this.tried = WARDROBE.map((shelf) => shelf.worn())
    this.drawFigure()
    super.initShow()
  }

  protected override wanted(shelf: Shelf): number | undefined {
    const { skinId, riderId, backDecId } = this._vdata ?? {}
    return [skinId, riderId, backDecId][WARDROBE.indexOf(shelf)]
  }

  // ---------------------------------------------------------------- the chosen look

  protected override drawChosen(row: LookRow): void {
    const { shelf, id, system, unlock } = row
    const own = shelf.own?.(id) ?? null
    // Stars need an unlocked look that isn't a system one and whose own record names an item in
    // condition.
    this.setShown('btnUpStar', unlock === 1 && !system && !!own?.cfg?.condition)
    this.showGrowth(isStarDue(own), undefined, 'btnUpStar')
    this.updateLabel('labName', row.name ?? '')
    this.updateRichText('labAllInfo', totalWords(this, linesOf(row)))
    this.tried[WARDROBE.indexOf(shelf)] = id
    this.drawFigure()
  }

  private drawFigure(): void {
    // Drops kinds without a look: 60110030, 0, 60710006 leaves two codes.
    const code_list = this.tried.filter((code) => code > 0)
    this.get('skeNode', RoleImage)?.setViewData({
      formation: models.FormModel.getMain(),
      code_list,
      tag: UIID.RoleImagePage,
    })
  }

  private onUpStar(): void {
    const own = this.chosen?.shelf.own?.(this.chosen.id)
    if (own) {
      zq.module.open(UIID.EquipStarUpWin, own)
    }
  }
}

register('RoleImageSetPanel', RoleImageSetPanel)
