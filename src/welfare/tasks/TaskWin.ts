import { Ask } from '../../../proto'
import { GoalState } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { models, shared, UIID } from '../../app/registry'
import { DAY, WEEK_DAYS } from '../../app/spans'
import { Tip } from '../../app/tips'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register, type Vec2 } from '../../engine'
import { layHostButton } from '../../net/host/HostButton'
import * as SdkUtils from '../../net/host/hostFeatures'
import { ZqNative } from '../../net/host/ZqNative'
import '../../social/notices/ClubTaskItem'
import { WxClubModel } from '../../social/notices/WxClubModel'
import { BaseWinComp, CommonTabItem2, XButton, XList } from '../../ui'
import { OnceAward, OnceAwardModel } from '../once/OnceAwardModel'
import type { AchievementRow } from '../tables'
import { flyTo } from './flight'
import { isHiddenHere, isListed, isReached, TaskAchievementModel, TaskAchievementVal } from './TaskAchievementModel'
import { TaskActiveItem } from './TaskActiveItem'
import { TaskDailyModel, TaskDailyVal, TaskEnum, TaskTypeEnum } from './TaskDailyModel'
import './TaskItem'
import type { TaskData } from './TaskItem'

const Tab = { day: 0, week: 1, feats: 2, club: 3 } as const
const CLUB_RED = 700904
const REDS = [TaskDailyVal.Red.daily, TaskDailyVal.Red.week, TaskAchievementVal.Red.achievement, CLUB_RED]
const ICONS = { [TaskEnum.DayActive]: 'task1#ing_qzls_03', [TaskEnum.WeekActive]: 'task1#ing_qzls_01' } as const

const trackOf = (tab: number): number => (tab === Tab.day ? TaskEnum.DayActive : TaskEnum.WeekActive)

/** Shows the tasks of the day and of the week, and the achievements. */
export class TaskWin extends BaseWinComp<undefined> {
  private tab = -1
  private link = ''
  private isFlying = false

  override initEvents(): void {
    this.addEvent('UpdateTaskScore', (_, [from, id, track]) => this.fly(from, id, track))
    // the host may lay its own button over this one; without it, a tap counts as a visit to the club
    this.setOnClickButton('btnClub', () => WxClubModel.ins.update())
    layHostButton('club', this.get('btnClub'))
    this.setOnClickButton('btnDayGift', () => {
      if (OnceAwardModel.ins.isGetAward(OnceAward.club)) {
        zq.module.toast(Tip.alreadyTaken)
      } else {
        this.reqModuleAction(Ask.claimOnceTask, { id: OnceAward.club })
      }
    })
    this.addEvent('TaskLineId', (_, link) => {
      this.link = link
    })
  }

  override initView(): void {
    const hasClub = SdkUtils.gameClubEnable() && !ZqNative.isOversea()
    const tabs = REDS.slice(0, hasClub ? REDS.length : Tab.club).map((redID, tab) => ({
      text: this.localized(`task.tab${tab}`),
      redID,
    }))
    const lit = REDS.findIndex((red) => zq.rd.checkRedTimes(red) > 0)
    this.updateXList('listTab', tabs)
    const list = this.get('listTab', XList)
    list?.setSelectHandler((_: unknown, tab: number) => this.onClickTab(tab))
    if (list) {
      list.selectedId = Math.max(0, lit)
    }
  }

  private onClickTab(tab: number): void {
    if (tab === this.tab || tab === undefined) {
      return
    }
    this.tab = tab
    this.setShown('boxActive', tab < Tab.feats)
    this.setShown('listTask', tab !== Tab.club)
    this.setShown('boxClub', tab === Tab.club)
    for (const draw of [this.drawTasks, this.drawChests, this.drawClub]) {
      this.keepDrawn(draw)
    }
    this.get('listTask', XList)?.scrollTo(0)
    this.dispatchEvent('TaskActiveListIconAmin')
    const left = () => {
      const now = new Date(zq.timer.getServerTime() * 1000)
      const daysAhead = this.tab === Tab.day || this.tab === Tab.club ? 0 : WEEK_DAYS - (now.getDay() || WEEK_DAYS)
      return zq.timer.getTodayLeftTime() + daysAhead * DAY
    }
    this.tellTimeLeft('labTime', left, { words: 'task.refersh', spell: DateUtils.getFormatBySecond22 })
    this.setShown('boxTime', this.tab !== Tab.feats)
  }

  // ---------------------------------------------------------------- the host's club

  private drawClub(): void {
    if (this.tab !== Tab.club) {
      return
    }
    const isTaken = OnceAwardModel.ins.isGetAward(OnceAward.club)
    this.updateXList('listClub', WxClubModel.ins.getTaskDatas())
    this.get('btnDayGift', XButton)?.setGrayScale(isTaken).showRed(!isTaken)
  }

  // ---------------------------------------------------------------- tasks

  private drawTasks(): void {
    if (this.tab !== Tab.club) {
      this.updateXList('listTask', this.tab === Tab.feats ? feats() : tasks(trackOf(this.tab)))
    }
  }

  /** Shows new points only after the flying icon has arrived. */
  private drawChests(): void {
    if (!this.isFlying && this.tab < Tab.feats) {
      this.get('boxActive', TaskActiveItem)?.show(trackOf(this.tab))
    }
  }

  /** Claims the points of a task, and lets their icon fly to the chests. */
  private fly(from: Vec2, id: number, track: number): void {
    zq.proxy.task.reqSubmitDaily(id, track)
    const icon = this.get('imgFly')
    const goal = this.get('boxActive', TaskActiveItem)?.pointsPlace
    if (!icon || !goal) {
      return
    }
    this.isFlying = true
    this.updateImg('imgFly', ICONS[track as keyof typeof ICONS])
    flyTo(icon, from, goal, () => {
      this.isFlying = false
      this.keepDrawn(this.drawChests)
      this.get('boxActive', TaskActiveItem)?.pulse()
    })
  }

  override onDestroy(): void {
    super.onDestroy()
    if (this.link !== String(UIID.ExplorePage)) {
      zq.gms.dispatchEvent('GoOpenLeftMenu')
    }
  }
}

const byState = (a: TaskData, b: TaskData): number => a.reawaedState - b.reawaedState

/** Whether the player has reached the level of the tower at which the task is no longer given. */
function isClosedByTower(id: number): boolean {
  const [task, level] = zq.cfg.get('Tower')?.get('Config')?.task_close ?? []
  return id === task && models.TrialTowerModel.getLevel() === level
}

/** Whether the hero has reached the level at which the task is no longer given. */
function isClosedByLevel(id: number): boolean {
  const [task, level] = zq.cfg.get('DailyTask').get('Config').task_close ?? []
  return id === task && models.RoleModel.vo.level === level
}

/** Whether the task is to watch an ad, and the host has no ads. */
const lacksAds = (id: number): boolean =>
  id === zq.cfg.get('DailyTask').get('Config').ad_task && !shared.SdkUtils?.adEnable()

const isAskedFor = (id: number, isDay: boolean, link: string | undefined): boolean =>
  GameUtils.isOpenLink(link) && !(isDay && (isClosedByTower(id) || isClosedByLevel(id) || lacksAds(id)))

function tasks(track: number): TaskData[] {
  const isDay = track === TaskEnum.DayActive
  const rows = zq.cfg.get('DailyTask').get(isDay ? 'Daily' : 'Week').values
  const all = rows
    .filter((cfg) => !isHiddenHere(cfg))
    .map((cfg): TaskData => {
      const { value = 0, done = 0 } = TaskDailyModel.ins.getDataByTypeAndKey(track, cfg.id) ?? {}
      const isDone = Number(value) >= cfg.target
      const reawaedState = done ? GoalState.claimed : isDone ? GoalState.ready : GoalState.running
      return { cfg, type: isDay ? TaskTypeEnum.TaskDaily : track, key: cfg.id, reawaedState, barVal: Number(value) }
    })
    .filter(({ reawaedState, key, cfg }) => reawaedState !== GoalState.running || isAskedFor(key, isDay, cfg.link))
  const orderOf = ({ cfg }: TaskData) => (isDay && 'order' in cfg ? (cfg.order ?? 0) : 0)
  return all.sort((a, b) => byState(a, b) || orderOf(a) - orderOf(b))
}

function feats(): TaskData[] {
  const model = TaskAchievementModel.ins
  const table = zq.cfg.get('DailyTask').get('Achievement')
  return table.keys
    .map(Number)
    .flatMap((key): TaskData | [] => {
      const barVal = Number(model.get(key) ?? 0)
      const stage = model.currentStage(key)
      const cfg = stage ?? (table.get(key)?.values.at(-1) as AchievementRow | undefined)
      if (!cfg || (stage && !isListed(stage))) {
        return []
      }
      const open = stage && (isReached(stage, barVal) ? GoalState.ready : GoalState.running)
      return { cfg, type: TaskTypeEnum.TaskAchievement, key, reawaedState: open ?? GoalState.claimed, barVal }
    })
    .sort(byState)
}

/** A tab of the tasks' window. Layouts find this class by its name. */
export class TaskTabItem extends CommonTabItem2 {}

register('TaskTabItem', TaskTabItem)
