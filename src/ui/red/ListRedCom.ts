import { GmsMgr } from '../../app/GmsMgr'
import { zq } from '../../app/zq'
import { type Node, register, ScrollView } from '../../engine'
import type { UiScrollList } from '../lists/UiScrollList'
import type { XList } from '../lists/XList'
import { BaseViewComp } from '../views/BaseViewComp'

const HORIZONTAL = 1

/** Shows at the end of a list that a badge waits further on. */
export class ListRedCom extends BaseViewComp {
  static override readonly saved: readonly string[] = ['layoutType', 'imgRed', 'skew']
  /** 1 for a horizontal list, anything else for a vertical one */
  layoutType = HORIZONTAL
  /** the arrow with the badge */
  imgRed: Node | null = null
  /** added to the limit from which on a horizontal list counts as scrolled far enough */
  skew = 0
  private ids: readonly (number | null | undefined)[] = []
  private readonly heard = new Set<number>()
  private isFirstLeftOut = false

  /** The first entry and the first cell don't count. */
  set excFirst(leaveOut: boolean) {
    this.isFirstLeftOut = leaveOut
  }

  override initEvents(): void {
    this.node.on('scrolling', this.onChangeRed, this)
    this.hear()
  }

  override initShow(): void {
    this.onChangeRed()
  }

  /** One red-dot id for each cell, in their order. */
  setRedList(ids?: readonly (number | null | undefined)[] | null): this {
    this.ids = ids ?? []
    if (this.isShow) {
      this.hear()
      this.onChangeRed()
    }
    return this
  }

  private hear(): void {
    for (const id of this.ids) {
      if (id && !this.heard.has(id)) {
        this.heard.add(id)
        GmsMgr.rd.on(id, this.onChangeRed, this)
      }
    }
  }

  override onDispose(): void {
    for (const id of this.heard) {
      GmsMgr.rd.off(id, this.onChangeRed, this)
    }
  }

  onChangeRed(): void {
    const cell = this.isShow ? this.content?.children[0] : undefined
    if (!this.imgRed || !this.isShow) {
      return
    }
    const last = this.lastLit()
    this.imgRed.active = cell !== undefined && last >= 0 && !this.isReached(this.middleOf(last, cell))
  }

  private get content(): Node | null {
    return this.get('content')
  }

  private lastLit(): number {
    for (let at = this.ids.length - 1; at >= (this.isFirstLeftOut ? 1 : 0); at--) {
      const id = this.ids[at]
      if (id && zq.rd.checkRedTimes(id)) {
        return at
      }
    }
    return -1
  }

  /** from the beginning of the content to the middle of a cell */
  private middleOf(index: number, cell: Node): number {
    const isHorizontal = this.layoutType === HORIZONTAL
    const size = isHorizontal ? cell.width : cell.height
    const [gap, padding] = this.spaces(isHorizontal)
    return gap * index + padding + size * (index + 1) - Math.floor(Math.floor(size) / 2)
  }

  private spaces(isHorizontal: boolean): [gap: number, padding: number] {
    const scrollList = this.getComponent<UiScrollList>('UiScrollList')
    if (scrollList) {
      const { spacingX, spacingY, paddingLeft, paddingTop } = scrollList
      return isHorizontal ? [spacingX, paddingLeft] : [spacingY, paddingTop]
    }
    const list = this.getComponent<XList>('XList')
    if (list) {
      const { _columnGap, _leftGap, _lineGap, _topGap } = list
      return isHorizontal ? [_columnGap, _leftGap] : [_lineGap, _topGap]
    }
    return [0, 0]
  }

  private isReached(middle: number): boolean {
    if (this.layoutType === HORIZONTAL) {
      const offset = this.get(ScrollView)?.offset.x ?? 0
      return offset + this.node.width >= middle + this.skew
    }
    const cells = (this.content?.children ?? []).filter((child) => child.active && !child.culled)
    return cells.slice(this.isFirstLeftOut ? 1 : 0).some((cell) => Math.abs(cell.y) >= middle)
  }
}

register('ListRedCom', ListRedCom)
