import { zq } from '../../app/zq'
import { BaseWinComp, XList } from '../../ui'

/** Base of windows that list the prizes of draws. Each tab has a list, which is filled when the tab is first selected. */
export abstract class PoolWin<Data> extends BaseWinComp<Data> {
  protected abstract readonly lists: readonly string[]
  protected abstract fill(at: number): readonly object[]

  override initEvents(): void {
    this.get('listTab', XList)?.setSelectHandler((_: unknown, at: number) => this.show(at))
  }

  protected showTabs(texts: readonly string[], first = 0): void {
    this.updateXList(
      'listTab',
      texts.map((text) => ({ text })),
    ).selectedId = first
  }

  protected show(at: number): void {
    for (const [place, name] of this.lists.entries()) {
      this.setShown(name, place === at)
    }
    const list = this.lists[at] ?? ''
    if (!this.get(list, XList)?.data.length) {
      this.updateXList(list, this.fill(at))
    }
  }

  override onDispose(): void {
    zq.gms.dispatchEvent('AlertWinClose')
  }
}
