import type { ItemObject } from '../../app/items/itemKinds'
import type { EditBox } from '../../engine'
import type { XListItem } from '../lists/XListItem'
import { BaseWinComp } from '../views/BaseWinComp'
import type { ComBuyButton } from '../widgets/cost/ComBuyButton'

/** the buttons */
export type ComposeButton = 'sub' | 'add' | 'min' | 'max' | 'buy'

const BUTTONS: readonly (readonly [name: string, key: ComposeButton])[] = [
  ['btnSub', 'sub'],
  ['btnAdd', 'add'],
  ['btnMin', 'min'],
  ['btnMax', 'max'],
  ['btnBuy', 'buy'],
]

/** Base of the windows in which the player chooses an amount. */
// biome-ignore lint/suspicious/noExplicitAny: view data belong to the window
export abstract class BaseComposePanel<Data = any> extends BaseWinComp<Data> {
  /** @public */
  get _edbCount(): EditBox | null {
    return this.partAt<EditBox>('edbCount', 'EditBox')
  }

  /** @public */
  get _btnBuy(): ComBuyButton | null {
    return this.partAt<ComBuyButton>('btnBuy', 'ComBuyButton')
  }

  /** Hook: a button was tapped. */
  abstract onClickBtn(key: ComposeButton): void

  override initEvents(): void {
    for (const [name, key] of BUTTONS) {
      this.setOnClickButton(name, this.onClickBtn, key)
    }
  }

  /** @public */
  updateSubTitle(text: string): void {
    this.updateLabel('labDh', text)
  }

  updateItem(item: ItemObject | null): void {
    const cell = this.partAt<XListItem>('BaseItem', 'BaseItem')
    if (cell) {
      cell.data = item
    }
  }
}
