import type { BaseViewComp } from '../ui'
import type { Word } from '../ui/blocks/texts'

/** Two tabs of a window. A tap on the chosen tab also calls the handler. */
export class TwoTabs {
  selected = 0

  constructor(
    private readonly view: BaseViewComp,
    private readonly texts: readonly [Word, Word],
    private readonly onSelect: (tab: number) => void,
  ) {}

  listen(): void {
    for (const [at, text] of this.texts.entries()) {
      this.view.setOnClickButton(`nodeItem${at}`, () => this.select(at))?.setQuick()
      this.view.updateLabel(`nodeItem${at}.lbTxt`, this.view.localized(text))
    }
  }

  select(tab: number): void {
    this.selected = tab
    for (const at of this.texts.keys()) {
      this.view.setShown(`nodeItem${at}.imgSelect`, at === tab)
    }
    this.onSelect(tab)
  }
}
