/*
 * Fills the page with a tab for each day and a list of tasks for the chosen one. The tab list
 * leads: its select handler stores the day in `choose`, and only there is `drawTasks` registered,
 * so tasks appear once a tab has been selected. Each cell gets the model along with its day or
 * task and works out its own state from it. Claims go out as requests; no state is changed here.
 */
import { RecordedClaim } from '../../../app/claims'
import { YunUtils } from '../../../app/events/YunUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { StringUtils } from '../../../app/utils/StringUtils'
import { zq } from '../../../app/zq'
import { register, Sprite } from '../../../engine'
import { ClaimButton, claimOf, XList, XListItem } from '../../../ui'
import { CHAINS, type RafterModel, type RafterTask, RafterVal } from './RafterModel'
import { RafterPanel } from './RafterPanel'
import { CLAIM_TASK } from './rules'

/** number of the view with the levels */
const PASS = 1
/**
 * Effect used when the config of the event names no `entrance`.
 */
const ENTRANCE = 51000354
/**
 * Order of the tasks in the list: what can be claimed comes first, what is done comes last.
 */
const ORDER: readonly RecordedClaim[] = [RecordedClaim.ready, RecordedClaim.pending, RecordedClaim.claimed]

interface Day {
  readonly day: number
  readonly model: RafterModel
}
interface Task {
  readonly task: RafterTask
  readonly model: RafterModel
}

/** Shows the tasks of each day, with a button that opens the pass. */
export class RafterView extends RafterPanel {
  private day: number | undefined
  /**
   * Animation last started on the pass button, kept so that `drawEntrance` can tell whether it has
   * to change.
   */
  private action = ''

  override initEvents(): void {
    super.initEvents()
    this.makeButton('orderNode', () => models.YunModel.openOperateExtra(this.actId, PASS))
    this.get('listTab', XList, { repeatEventSingle: true })?.setSelectHandler((_: unknown, __: number, tab?: Day) =>
      this.choose(tab),
    )
  }

  override initShow(): void {
    super.initShow()
    this.keepDrawn(this.drawEntrance)
    const model = this.actModel
    if (!model.isOrderBuy && !GameUtils.checkOpenOrderDaily(this.actId)) {
      model.openOrderBuy({ isDailyTag: true })
    }
  }

  protected drawList(): void {
    const model = this.actModel
    const days = [...model.taskDayCfg.keys()]
    this.updateXList(
      'listTab',
      days.map((day): Day => ({ day, model })),
    )
    // The list wants a position, not a day. A day already chosen survives a redraw; `firstDay`
    // decides only before the first choice.
    this.get('listTab', XList, { selectedId: days.indexOf(this.day ?? this.firstDay(days)) })
  }

  /** Gives the first day with a claimable task. Without one the last day with an open task is given. */
  private firstDay(days: readonly number[]): number {
    const model = this.actModel
    const open = days.filter((day) => day <= model.day)
    // Copied first, because `reverse` works in place and the search for a claimable day needs the
    // original order. With days 1 to 3 open, pending tasks on 1 and 3 give 3, but a claimable task
    // on 2 gives 2.
    const last = [...open].reverse()
    return (
      open.find((day) => model.getDayTaskSchedule(day) === RecordedClaim.ready) ??
      last.find((day) => model.getDayTaskSchedule(day) === RecordedClaim.pending) ??
      days[0] ??
      CHAINS
    )
  }

  private choose(tab: Day | undefined): void {
    if (tab) {
      // Must be read before `day` is overwritten. The list jumps to its top only for another day,
      // so selecting the same one again keeps the scroll position.
      const isOther = tab.day !== this.day
      this.day = tab.day
      this.keepDrawn(this.drawTasks)
      if (isOther) {
        this.get('listView', XList)?.scrollTo(0)
      }
    }
  }

  private drawTasks(): void {
    const model = this.actModel
    // Tasks are grouped by state and keep their order within a group: A claimed, B ready, C
    // pending and D ready become B, D, C, A.
    const tasks = model.getTask(this.day ?? CHAINS)
    this.updateXList(
      'listView',
      ORDER.flatMap((state) => tasks.filter(({ id }) => model.getTaskState(id) === state)).map(
        (task): Task => ({ task, model }),
      ),
    )
  }

  /** Draws the button of the pass, which has another effect while a level can be claimed. */
  private drawEntrance(): void {
    const model = this.actModel
    const action = zq.rd.checkRedTimes(model.getRedID(RafterVal.Red.order)) > 0 ? 'award' : 'effect'
    // The skeleton is added again only when the animation changes; otherwise each redraw would
    // start it anew.
    if (action !== this.action) {
      this.action = action
      const options = { isAutoPlay: true, loop: true, actName: action }
      zq.display.addSkeletonNode(model.config.entrance ?? ENTRANCE, this.get('orderEffect'), options)
    }
    this.bindRed(model.getRedID(RafterVal.Red.order), undefined, 'orderNode')
  }
}

export class RafterTabItem extends XListItem<Day> {
  override initEvents(): void {
    this.setChanging(({ day, model }) => {
      if (day > model.day) {
        zq.module.toast(this.localized('yunying.huodongkaiqi', day))
      }
      // False for a day that has not come yet, after a toast that names the day.
      return day <= model.day
    })
  }

  override dataChanged(): void {
    const { day, model } = this.data
    const isLocked = day > model.day
    const { name1 = '' } = YunUtils.getActCfg(model.type) ?? {}
    this.updateLabel(
      'labDay',
      day === CHAINS ? name1 : this.localized('welfare.daydd', StringUtils.translateNumber(day)),
    )
    this.setShown('icon_unlock', isLocked)
    this.get('btn_weilu_02', Sprite, { grey: isLocked })
    this.setShown('check_big_2', model.getDayTaskDone(day))
    this.showRed(model.checkGainByDay(day))
    // The background is set only in `selectChange`, so new data has to call it as well.
    this.selectChange()
  }

  override selectChange(): void {
    this.updateImg('btn_weilu_02', `yunying3_1#btn_weilu_0${this.selected ? 1 : 2}`, false)
  }
}

export class RafterTaskItem extends XListItem<Task> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  override dataChanged(): void {
    const { task, model } = this.data
    const state = model.getTaskState(task.id)
    this.updateLabel('labelDesc', `${task.dec}（${model.getTaskSchedule(task.id)}/${task.target}）`)
    this.updateXList('listReward', GameUtils.createProps(task.award, 0, { canClick: false }))
    // A task that is neither ready nor claimed passes false twice, which leaves the button in its
    // third state.
    this.get('btnGet', ClaimButton, { state: claimOf(state === RecordedClaim.ready, state === RecordedClaim.claimed) })
  }

  private onTap(): void {
    const { task, model } = this.data
    // Claiming goes before the link, so a finished task with a link is claimed and does not lead
    // the player away.
    if (model.checkGainById(task.id)) {
      const { type: id } = model
      zq.proxy.yunProxy.reqAction({ id, action: CLAIM_TASK, key: task.id })
    } else if (task.link) {
      GameUtils.jumpByModules(task.link)
    }
  }
}

register('RafterTabItem', RafterTabItem)
register('RafterTaskItem', RafterTaskItem)
