import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register, TouchEventName } from '../../../engine'
import { FormModel } from '../../../formations/FormModel'
import { highestFirst } from '../../../items/gear/orders'
import { RoleImage } from '../../widgets/RoleImage'
import { LooksPanel } from '../LooksPanel'
import { isUnseen, type LookRow, leaveShelf, linesOf, type Shelf, WARDROBE } from '../shelves'
import { inPairs, totalWords } from './lines'
import '../cells/RoleImageItem'
import '../cells/RoleImageTabItem'

const ORDER = highestFirst<LookRow>(
  ({ con_num }) => con_num,
  ({ use }) => use,
  ({ unlock }) => unlock,
  ({ quality }) => quality,
)
/** until the cells have found their places */
const SETTLED = 0.1

/** Skins, riders and back decorations, tried on together. */
export class RoleImageSetPanel extends LooksPanel {
  protected override readonly shelves = WARDROBE
  /** what the figure wears for now: one of each kind */
  private tried: number[] = []

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnUpStar', this.onUpStar)
    this.setOnClickButton('btnInfo', this.showTotal)
    this.get('attNode')?.on(TouchEventName.Start, () => this.get('attNode', false), this)
    for (const id of [11717, 11718, 11719]) {
      this.onResActionSuc(id, this.fill)
    }
    this.list?.setScollEndHandler(this.markEdges)
  }

  override initShow(): void {
    this.tried = WARDROBE.map((shelf) => shelf.worn())
    this.drawFigure()
    super.initShow()
  }

  protected override order(a: LookRow, b: LookRow): number {
    return ORDER(a, b)
  }

  protected override wanted(shelf: Shelf): number | undefined {
    const { skinId, riderId, backDecId } = this._vdata ?? {}
    return [skinId, riderId, backDecId][WARDROBE.indexOf(shelf as never)]
  }

  protected override leave(shelf: Shelf): void {
    leaveShelf(shelf, true)
  }

  protected override fill(): void {
    super.fill()
    this.unschedule(this.markEdges)
    this.scheduleOnce(this.markEdges, SETTLED)
  }

  /** New looks beyond the edges of the list. */
  private readonly markEdges = (): void => {
    const { list, shelf } = this
    const seen = list?.displayData.map(({ id }) => id) ?? []
    const [first, last] = [Math.min(...seen), Math.max(...seen)]
    const isNewWhere = (isThere: (place: number) => boolean): boolean =>
      !!shelf && !!list?.data.some(({ id }, place) => isThere(place) && isUnseen(shelf, id))
    this.get(
      'redLeft',
      isNewWhere((place) => place < first),
    )
    this.get(
      'redRight',
      isNewWhere((place) => place > last),
    )
  }

  // ---------------------------------------------------------------- the chosen look

  protected override drawChosen(row: LookRow): void {
    const { shelf, id, system, unlock } = row
    const own = shelf.own?.(id) ?? null
    this.get('btnUpStar', unlock === 1 && !system && own !== null)
    this.showRed(own?.canUpStar() ?? false, undefined, 'btnUpStar')
    this.updateLabel('labName', row.name ?? '')
    this.updateRichText('labAllInfo', totalWords(this, linesOf(row)))
    this.tried[WARDROBE.indexOf(shelf as never)] = id
    this.drawFigure()
  }

  private drawFigure(): void {
    const code_list = this.tried.filter((code) => code > 0)
    this.get('skeNode', RoleImage)?.setViewData({
      formation: FormModel.ins.getMain(),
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

  /** What all looks of this kind give together. */
  private showTotal(): void {
    const lines = this.shelf?.total?.().toDescriptions() ?? []
    if (lines.length === 0) {
      zq.module.toast('role.wsx', true)
      return
    }
    this.updateLabel('labAttInfo0', inPairs(lines))
    this.get('attNode', true)
  }
}

register('RoleImageSetPanel', RoleImageSetPanel)
