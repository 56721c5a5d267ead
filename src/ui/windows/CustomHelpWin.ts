import { Handler } from '../../app/Handler'
import type { Node } from '../../engine'
import type { XList } from '../lists/XList'
import { BaseWinComp } from '../views/BaseWinComp'

const TURN_SECONDS = 0.5

/** One page: two pictures. */
export interface HelpPage {
  url: string
  subUrl: string
  index?: number
  handler?: Handler
  /** runs when the window closes */
  disPoseHandler?: Handler
}

/** Explains a feature in pictures, page by page. */
export class CustomHelpWin extends BaseWinComp<readonly HelpPage[]> {
  private pages: readonly HelpPage[] = []

  override onAdded(pages: readonly HelpPage[]): void {
    const list = Array.isArray(pages) ? pages : []
    this.pages =
      list[0]?.index === undefined
        ? list.map((page, index) => ({ ...page, index }))
        : [...list].sort((a, b) => (a.index ?? 0) - (b.index ?? 0))
    this.setViewData(this.pages)
  }

  override initEvents(): void {
    this.setOnClickButton('btnLeft', () => this.turn(-1))
    this.setOnClickButton('btnRight', () => this.turn(1))
  }

  override initView(): void {
    const list = this.updateXList('listView')
    list?.setRenderHandler(Handler.create(this, this.drawPage))
    list?.setScollHandler(Handler.create(this, this.updateArrows))
    list?.setScollEndHandler(Handler.create(this, this.updateArrows))
    this.updateXList('listDot')?.setRenderHandler(Handler.create(this, this.drawDot))
    this.updateXList('listView', this.pages)
    this.updateXList('listDot', this.pages)
    this.updateArrows()
  }

  private get list(): XList | null {
    return this.partAt<XList>('listView', 'XList')
  }

  private get page(): number {
    return this.list?.curPageNum ?? 0
  }

  private drawPage(cell: Node, _id: number, { url, subUrl }: HelpPage): void {
    this.updateImg(cell.find('img1'), url)
    this.updateImg(cell.find('img2'), subUrl)
  }

  private drawDot(cell: Node, id: number): void {
    this.updateImg(cell, `common1#${id === this.page ? 'btn_xz' : 'btn_wxz'}`)
  }

  private turn(step: number): void {
    const page = Math.min(Math.max(this.page + step, 0), this.pages.length - 1)
    this.list?.skipPage(page, TURN_SECONDS)
  }

  private updateArrows(): void {
    const { page } = this
    this.setShown('btnLeft', page > 0)
    this.setShown('btnRight', page < this.pages.length - 1)
    this.partAt<XList>('listDot', 'XList')?.updateAll()
  }

  override onDispose(): void {
    for (const { handler, disPoseHandler } of this.pages) {
      handler?.recover()
      disPoseHandler?.run()
      disPoseHandler?.recover()
    }
  }
}
