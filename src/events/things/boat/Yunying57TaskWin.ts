/*
 * Draws each server task twice, in one list with its item and number of owners and in another with
 * the award to claim. Both lists get the same entries in the same order, so cells at the same
 * place belong to the same task. The cells read their numbers from the model when they are drawn,
 * and a claim goes out with the task's number as its key.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { SystemType } from '../../../app/items/GameEnum'
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseItem, XButton, XListItem } from '../../../ui'
import { YunBasePanel } from '../../YunBasePanel'
import { BoatAction } from './actions'
import { ownersKey, type Yunying57Model } from './Yunying57Model'

/** place of the effect below a card, since the picture is at the place in the tables */
const UNDER_CARD = [0, -100] as const

interface Task {
  readonly task: number
  readonly model: Yunying57Model
}

/** Shows tasks of the whole server. The more players own an item, the more all players get. */
export class Yunying57TaskWin extends YunBasePanel<Yunying57Model> {
  /** Does nothing, since the window has no banner. */
  override updateBg(): void {}

  override initShow(): void {
    this.keepDrawn(this.drawTasks)
  }

  private drawTasks(): void {
    const { actModel: model } = this
    const tasks = model.tasks.map((task): Task => ({ task, model }))
    this.updateXList('labelNode', tasks)
    this.updateXList('itemNode', tasks)
  }
}

/** Shows the present award of a task. */
export class BoatTaskItem extends XListItem<Task> {
  /**
   * Award of the last draw. `claim` checks this value, so a tap is judged by what the button
   * shows.
   */
  private amount = 0

  override initEvents(): void {
    this.setOnClickButton('btnGain', this.claim)
  }

  override dataChanged(): void {
    const { task, model } = this.data
    const [, [code]] = model.config.quest[task] ?? [0, [0]]
    // Complete steps that aren't paid yet, times the award for a step. With 250 owners, 100 of
    // them paid, a step of 100 and an award of 5, it is floor(150 / 100) * 5 = 5.
    this.amount = model.getServerTaskState(task)
    this.updateLabel('labelDesc', model.config.dec[task] ?? '')
    this.get('BaseItem', BaseItem, { data: GameUtils.createOneProp([code, this.amount]) })
    this.get('btnGain', XButton)
      ?.setBtnLabel(this.localized('explore.lingqu'))
      .setGrayScale(this.amount <= 0)
      .showRed(this.amount > 0)
  }

  private claim(): void {
    const { task, model } = this.data
    if (this.amount <= 0) {
      zq.module.toast('yunying.kelinqui', true)
      return
    }
    zq.proxy.yunProxy.reqAction({ id: model.type, action: BoatAction.claimTask, key: task })
  }
}

/** Shows the item of a task, with its number of owners. */
export class BoatOwnersItem extends XListItem<Task> {
  /**
   * Code of the item that is drawn now, with 0 for none. A new number of owners then changes just
   * the text, and the animation isn't built again.
   */
  private shown = 0

  override dataChanged(): void {
    const { task, model } = this.data
    const owners = model.get(ownersKey(task)) ?? 0
    this.updateRichText('labelCount', this.localized('yunying.yijihuorenshu', [owners]))
    const [[code]] = model.config.quest[task] ?? [[0]]
    if (code !== this.shown) {
      this.shown = code
      this.showThing(code)
    }
  }

  private showThing(code: number): void {
    const { task, model } = this.data
    const [x, y, scale] = model.config.position_show[task] ?? [0, 0, 1]
    const isCard = CfgUtils.getCodeType(code) === SystemType.CallingCard
    const place = this.get('nodeThing')
    // The loop runs over a copy, so it skips no child if `destroy` changes the list of children.
    for (const child of [...(place?.children ?? [])]) {
      child.destroy()
    }
    // The place in the tables belongs to the card's picture if there is one, and otherwise to the
    // effect itself. The scale applies to both.
    const [left, top] = isCard ? UNDER_CARD : [x, y]
    zq.display.addSkeletonNode(code, place, { isAutoPlay: true, loop: true, x: left, y: top, scale })
    // Set in both cases, since the cell may have shown a card before.
    this.setShown('imgCard', isCard)
    if (isCard) {
      this.updateImg('imgCard', `${CfgUtils.getClothByCode(code, 0)}_s`)
      this.get('imgCard')?.setPosition(x, y).setScale(scale, scale)
    }
  }
}

register('BoatTaskItem', BoatTaskItem)
register('BoatOwnersItem', BoatOwnersItem)
