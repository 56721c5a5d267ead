import { type Node, ScrollView } from '../../engine'
import { type BaseWinComp, XList } from '../../ui'
import { hasFloor } from './floors'

/** share by which a floor is smaller at half a screen's distance */
const SMALLER = 0.4
const HALF = 360
const SNAP = 1
const NEAR = 0.1
/** number of visible floors ahead */
const AHEAD = 2

/** null: an empty place at an end, so that the first and the last floor can be in the middle, too */
export type CarouselEntry = number | null

/** Floors side by side: the one in the middle is the largest, and the list always stops at a floor. */
export class Carousel {
  constructor(private readonly page: BaseWinComp) {
    const node = page.get('listView')
    node?.on('scrolling', this.scale, this)
    node?.on('scroll-ended', this.snap, this)
  }

  private get list(): XList | null {
    return this.page.get('listView', XList)
  }

  private get scroll(): ScrollView | null {
    return this.page.get('listView', ScrollView)
  }

  show(progress: number): void {
    const floors = Array.from({ length: progress + AHEAD }, (_, at) => at + 1).filter(hasFloor)
    const entries: CarouselEntry[] = [null, ...floors, null]
    this.page.updateXList('listView', entries)
    this.centre(Math.min(progress + 1, floors.length), 0)
    this.page.scheduleOnce(() => this.scale())
  }

  private get pitch(): number {
    return (this.scroll?.content?.width ?? 0) / Math.max(1, this.list?.data.length ?? 1)
  }

  private offsetOf(index: number): number {
    return (index + 0.5) * this.pitch - HALF
  }

  private centre(index: number, seconds: number): void {
    this.scroll?.scrollTo({ x: this.offsetOf(index) }, seconds)
  }

  /** No floor stays half aside. */
  private snap(): void {
    const { scroll, list, pitch } = this
    if (scroll && list && pitch > 0) {
      const { x } = scroll.offset
      const nearest = Math.round((x + HALF) / pitch - 0.5)
      const index = Math.min(list.data.length - 2, Math.max(1, nearest))
      const away = Math.abs(this.offsetOf(index) - x)
      if (away > 1) {
        this.centre(index, away < pitch / 4 ? NEAR : SNAP)
      }
    }
  }

  private scale(): void {
    const list = this.page.get('listView')
    for (const { item } of this.list?.displayData ?? []) {
      const size = 1 - SMALLER * Math.min(Math.abs(this.aside(item, list)) / HALF, 1)
      item.getChild('content')?.setScale(size, size)
    }
  }

  /** from the middle of the list */
  private aside(cell: Node, list: Node | null): number {
    return cell.worldPosition.x - (list?.worldPosition.x ?? 0)
  }
}
