/*
 * Builds the window of a guild's daily tasks. The task rows and the activity bar are drawn from
 * `GuildTaskModel` and the `GuildTask` tables, each by its own draw method. A claim sends the
 * `GuildTaskUpdateScore` event, which starts a flight of points from the claimed row. While
 * `isFlying` is set, the activity part is not drawn; the landing clears the flag and then draws
 * it.
 */
import { FinishedTask } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { shared } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { type Node, ProgressBar, stopTweens, type Vec2 } from '../../engine'
import { lowestFirst } from '../../items/gear/orders'
import { BaseWinComp } from '../../ui'
import { flyTo, pulse } from '../../welfare/tasks/flight'
import { GuildTaskDayActiveItem } from './GuildTaskDayActiveItem'
import './GuildTaskItem'
import { AD_TASK, GuildTaskModel } from './GuildTaskModel'
import type { MilestoneRow } from './tables'

/** claimable tasks come first, claimed ones last */
const groupOf = (id: number): number => {
  const state = GuildTaskModel.ins.getTaskState(id)
  return state === FinishedTask.ready ? 0 : state === FinishedTask.claimed ? 2 : 1
}
const inOrder = lowestFirst<number>(groupOf, (id) => id)

/** A finished task is listed even if its feature is closed, so that its award can be claimed. */
function isListed(id: number): boolean {
  const { link } = zq.cfg.get('GuildTask').get('GuildTask').get(id) ?? {}
  return GuildTaskModel.ins.getTaskState(id) < 0 || GameUtils.isOpenLink(link)
}

/** Every milestone has an equal share of the bar, and the bar fills evenly between two milestones. */
export function fillOf(points: number, milestones: readonly Pick<MilestoneRow, 'point_sum'>[]): number {
  // The milestones must be in ascending order, because the count of reached ones serves as the
  // index of the next. With milestones 20, 50, 100 and 35 points, `reached` is 1, `part` is (35 -
  // 20) / (50 - 20) = 0.5, and the fill is 1.5 / 3 = 0.5. Past the last milestone `part` is 0, so
  // the bar stops at 1.
  const reached = milestones.filter(({ point_sum }) => point_sum <= points).length
  const before = milestones[reached - 1]?.point_sum ?? 0
  const next = milestones[reached]?.point_sum
  const part = next === undefined ? 0 : (points - before) / (next - before)
  return milestones.length > 0 ? (reached + part) / milestones.length : 0
}

/** Lists the tasks for the guild today, and the milestones of the guild's activity. */
export class GuildTaskWin extends BaseWinComp<undefined> {
  private end = 0
  private isFlying = false
  private tasks: number[] = []

  override initEvents(): void {
    this.addEvent('GuildTaskUpdateScore', (_, from) => this.fly(from))
  }

  override initView(): void {
    const hasAds = shared.SdkUtils?.adEnable() ?? false
    // The table's keys are turned into numbers to compare with `AD_TASK`, which is left out where
    // no adverts can be shown.
    this.tasks = zq.cfg
      .get('GuildTask')
      .get('GuildTask')
      .keys.map(Number)
      .filter((id) => hasAds || id !== AD_TASK)
    this.setEnd()
    this.tellTimeLeft('lbRefersh', () => this.end - zq.timer.getServerTime(), {
      words: 'task.refersh',
      spell: DateUtils.getFormatBySecond22,
      ended: this.setEnd,
    })
    this.keepDrawn(this.drawTasks)
    this.keepDrawn(this.drawActive)
  }

  private setEnd(): void {
    // An absolute end on the server's clock; when it is reached, the countdown calls this again
    // for the following day.
    this.end = zq.timer.getServerTime() + zq.timer.getTodayLeftTime()
  }

  private drawTasks(): void {
    // `filter` makes a new array, so sorting does not reorder `tasks`.
    this.updateXList('taskList', this.tasks.filter(isListed).sort(inOrder))
  }

  // ---------------------------------------------------------------- the guild's activity

  /** New points are counted only after the flying ones have landed. */
  private drawActive(): void {
    if (this.isFlying) {
      return
    }
    const points = GuildTaskModel.ins.dayActiveProgress
    const milestones = [...zq.cfg.get('GuildTask').get('AchiveReward').values].sort((a, b) => a.id - b.id)
    this.updateLabel('dayActiveNumTxt', points)
    this.get('bar', ProgressBar, { progress: fillOf(points, milestones) })
    this.updateSimpleList('dayActiveSpr', milestones, ({ node, data }: { node: Node; data: MilestoneRow }) =>
      node.getComponent(GuildTaskDayActiveItem)?.setData(data),
    )
  }

  private fly(from: Vec2): void {
    const badge = this.get('skeBox')
    const goal = this.get('dayActiveNumTxt')
    if (badge && goal) {
      // The flag is set only if both nodes exist; otherwise no landing would clear it and the
      // activity would stay undrawn.
      this.isFlying = true
      this.updateImg('imgQz', 'guild_task#ing_qzls_01', false)
      flyTo(badge, from, goal.worldPosition, () => {
        this.isFlying = false
        this.keepDrawn(this.drawActive)
        pulse(goal)
      })
    }
  }

  override onDestroy(): void {
    // Stops the badge's movement before the base class takes the window down.
    const badge = this.get('skeBox')
    if (badge) {
      stopTweens(badge)
    }
    super.onDestroy()
  }
}
