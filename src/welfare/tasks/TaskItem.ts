import { GoalState } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { LayerType, models, shared, UIConfigData, UIID } from '../../app/registry'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { hasView } from '../../items/otherViews'
import { BaseItem, ClaimButton, claimOf, showGoal, uiidOf, XListItem } from '../../ui'
import type { AchievementRow, TaskRow } from '../tables'
import { isReached } from './TaskAchievementModel'
import { TaskTypeEnum } from './TaskDailyModel'

export interface TaskData {
  readonly cfg: TaskRow | AchievementRow
  /** 1: task of the day, 2: task of the week, 3: achievement */
  readonly type: number
  readonly key: number
  readonly reawaedState: GoalState
  readonly barVal: number
}

const SHARE_TASK = 801109

/** A task or achievement. */
export class TaskItem extends XListItem<TaskData> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  override dataChanged(): void {
    const { cfg, type, reawaedState } = this.data
    const isFeat = type === TaskTypeEnum.TaskAchievement
    this.updateLabel('labDec', StringUtils.substitute(cfg.dec, [cfg.target]))
    this.setShown('boxPoints', !isFeat)
    this.setShown('BaseItem', isFeat)
    if (isFeat) {
      this.get('BaseItem', BaseItem, { data: GameUtils.createProps([(cfg as AchievementRow).award])[0] })
    } else {
      this.updateImg('imgPoints', `task1#ing_qzls_0${type === TaskTypeEnum.TaskDaily ? 4 : 1}`)
      this.updateLabel('labPoints', String((cfg as TaskRow).award))
    }
    this.drawProgress()
    this.get('btnGet', ClaimButton, {
      state: claimOf(reawaedState === GoalState.ready, reawaedState === GoalState.claimed),
    })
  }

  private drawProgress(): void {
    const { cfg, barVal } = this.data
    const isReverse = 'reverse' in cfg && Boolean(cfg.reverse)
    const done = Number(isReverse && isReached(cfg as AchievementRow, barVal))
    const progress = isReverse ? done : Math.min(1, barVal / cfg.target)
    showGoal(this, 'barTask', progress)
    this.updateLabel('labBar', isReverse ? `${done}/1` : `${barVal}/${cfg.target}`)
  }

  private onTap(): void {
    const { cfg, type, key, reawaedState } = this.data
    if (reawaedState === GoalState.running) {
      this.goThere()
    } else if (type === TaskTypeEnum.TaskAchievement) {
      zq.proxy.task.reqSubmitAchievement(key, (cfg as AchievementRow).cid)
    } else {
      const from = this.get('imgPoints')?.worldPosition ?? { x: 0, y: 0 }
      this.dispatchEvent('UpdateTaskScore', [from, key, type])
    }
  }

  // ---------------------------------------------------------------- the way to where it is done

  private goThere(): void {
    const { cfg, key } = this.data
    if (key === SHARE_TASK) {
      shared.SdkUtils?.wxShare(1, 1)
      return
    }
    const link = placeOf(cfg.link ?? '')
    this.dispatchEvent('TaskLineId', cfg.link ?? '')
    const id = Number(link.split('#')[0])
    if (GameUtils.checkOpenLimit(link, false) && UIConfigData[id]?.layer === LayerType.UI) {
      this.dispatchEvent('GoCloseLeftMenu')
    }
    if (hasView(link || UIID.ExplorePage)) {
      GameUtils.jump(link || UIID.ExplorePage)
    } else {
      zq.module.toast('bag.weikaifang', true)
    }
  }
}

/**
 * Replaces the view of a task about guilds where the player can't use it: a member comes to the guild's page instead of
 * the list of guilds, and a player without a guild to the list instead of the guild's hall.
 */
function placeOf(link: string): string {
  const [hall, entrance, home] = (['GuildHallWin', 'GuildEnterPage', 'GuildMainPage'] as const).map((view) =>
    String(uiidOf(view)),
  )
  const [from, to] = models.GuildModel.guild_id ? [entrance, home] : [hall, entrance]
  return link === from ? String(to) : link
}

register('TaskItem', TaskItem)
