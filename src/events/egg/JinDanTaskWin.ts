/*
 * Lists today's quests and lets the player claim a reward or go to where the quest is done. The
 * window sorts the quests by their state in JinDan1Model, and the row reads the same state for its
 * bar and button. On disposal the window sends an event, which the egg's window needs in order to
 * show the new experience.
 */
import { Claim } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, ClaimButton, showGoal, XListItem } from '../../ui'
import { goTo } from '../../welfare/goals/GoalItem'
import { type EggQuest, JinDan1Model } from './JinDanModel'

const LAST = 99_999_999

/** Shows today's quests for the golden egg, the claimable ones first. */
export class JinDanTaskWin extends BaseWinComp {
  override initView(): void {
    this.registerGuide('JinDanTaskWin.btnBlank', 'btnBlank')
    this.keepDrawn(this.drawQuests)
  }

  private drawQuests(): void {
    const { ins: model } = JinDan1Model
    // Ready quests rank 0, claimed ones LAST and the others by id, so unfinished quests stay in
    // the order of their ids.
    const rank = (quest: EggQuest) =>
      model.getTaskDataById(quest.id).state === 1 ? LAST : model.isReady(quest) ? 0 : quest.id
    this.updateXList(
      'listView',
      [...model.quests].sort((a, b) => rank(a) - rank(b)),
    )
  }

  override onDispose(): void {
    zq.gms.dispatchEvent('JindanTaskClose')
  }
}

export class JinDanTaskItem extends XListItem<EggQuest> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  override dataChanged(): void {
    const { id, target, dec, award } = this.data
    const { state, value = 0 } = JinDan1Model.ins.getTaskDataById(id)
    // Progress stops at the target: 7 of 5 is shown as (5/5), and the bar is full.
    const done = Math.min(Number(value), target)
    this.updateXList('listAward', GameUtils.createProps(award))
    this.updateLabel('labelDec', GameUtils.replaceText(dec, [target]))
    this.updateLabel('lbBar', `(${done}/${target})`)
    showGoal(this, 'bar', done / target)
    this.get('btnGet', ClaimButton, {
      state: state === 1 ? Claim.claimed : done < target ? Claim.pending : Claim.ready,
    })
    // The button is shown in state 0 alone, so a quest without a record has none either.
    this.setShown('btnGet', state === 0)
    if (this.listId === 0) {
      this.registerGuide('JinDanTaskItem.btnGet', 'btnGet')
    }
  }

  private onTap(): void {
    if (!JinDan1Model.ins.isReady(this.data)) {
      goTo(this.data.link)
    } else {
      zq.proxy.activity.reqJindan_Task(this.data.id)
    }
  }
}

register('JinDanTaskItem', JinDanTaskItem)
