/*
 * Turns the quiz awards in the City config into list lines: initView builds text and items for
 * each line, and ChatAnswerItem draws one line with its own inner list of props.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, XListItem } from '../../ui'

interface AwardLine {
  readonly text: string
  readonly items: readonly ItemPair[]
}

/** Shows the awards for answers of the quiz. */
export class ChatAnswerWin extends BaseWinComp<undefined> {
  override initView(): void {
    const { answer_reward, answer_reward1 } = zq.cfg.get('City').get('Config')
    // Object.entries yields whole-number keys in ascending order, so keys 10 and 5 give the line
    // for 5 first.
    const totals = Object.entries(answer_reward1).map(([answers, items]) => ({
      text: this.localized('heaven.addAward', answers),
      items,
    }))
    const lines: AwardLine[] = [{ text: this.localized('heaven.eventAward'), items: answer_reward }, ...totals]
    this.updateXList('listView', lines)
  }
}

export class ChatAnswerItem extends XListItem<AwardLine> {
  override dataChanged(): void {
    this.updateLabel('lbTitle', this.data.text)
    this.updateXList('listAward', GameUtils.createProps(this.data.items))
  }
}

register('ChatAnswerItem', ChatAnswerItem)
