import { UIID } from '../../../app/registry'
import { DAY, WEEK_DAYS } from '../../../app/spans'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { type TaskLine, TaskLineItem } from '../../../pvp/TaskLineItem'
import { BaseWinComp, XButton } from '../../../ui'
import { huntConfig, type TaskRecord, TWINS, type TwinType, tasksOf, WEEKLY, XunbaoType } from '../kinds'
import { CLAIMED } from '../rules'
import type { TwinHunt } from '../TwinHunt'
import type { HuntTaskRow } from '../tables'
import { Xunbao2Model } from '../Xunbao2Model'
import { XunxianModel } from '../XunxianModel'

const TITLES = { [XunbaoType.canbao]: 'common.tasjs', [XunbaoType.xunxian]: 'common.xunxinjs' } as const

interface TaskData {
  readonly cfg: HuntTaskRow
  readonly type: TwinType
  readonly info: TaskRecord | undefined
}

/** Gives the seconds until the next Monday. */
export function untilMonday(now = zq.timer.getServerTime()): number {
  const day = new Date(now * 1000).getDay()
  const daysAfter = (WEEK_DAYS - day) % WEEK_DAYS
  return daysAfter * DAY + zq.timer.getTodayLeftTime(now)
}

/** Shows awards for numbers of draws of divine powers or fairies. */
export class CanbaoTaskWin extends BaseWinComp<{ readonly type: TwinType } | undefined> {
  private get kind(): TwinType {
    return this._vdata?.type ?? XunbaoType.canbao
  }

  private get hunt(): TwinHunt {
    return this.kind === XunbaoType.canbao ? Xunbao2Model.ins.powers : XunxianModel.ins.fairies
  }

  override initEvents(): void {
    this.setOnClickButton('btnOneKey', () => zq.proxy.activity.reqCanbaoTask(0, this.kind))
  }

  override initView(): void {
    this.keepDrawn(this.drawTasks)
    const isWeekly = huntConfig()[TWINS[this.kind].taskType] === WEEKLY
    this.updateLabel('labTitle', this.localized(isWeekly ? 'common.meizhou' : TITLES[this.kind]))
    this.updateLabel('labTime', this.localized('common.wanch'))
    if (isWeekly) {
      const look = { words: 'guild.chongzhi', spell: DateUtils.getFormatBySecond3, over: '' } as const
      this.tellTimeLeft('labTime', untilMonday, look)
    }
  }

  /** Draws the tasks, the claimed ones last. */
  private drawTasks(): void {
    const { tasks, kind: type } = this.hunt
    const all = tasksOf(type).map((cfg): TaskData => ({ cfg, type, info: tasks.get(cfg.id) }))
    const isClaimed = ({ info }: TaskData) => info?.done === CLAIMED
    this.updateXList('listTask', [...all.filter((task) => !isClaimed(task)), ...all.filter(isClaimed)])
    this.get('btnOneKey', XButton)?.setClickEnable(this.hunt.hasDueTask, true)
  }
}

export class CanbaoTaskItem extends TaskLineItem<TaskData> {
  protected get task(): TaskLine {
    const { cfg, info } = this.data
    return { ...cfg, done: info?.value ?? 0, isClaimed: info?.done === CLAIMED }
  }

  protected goThere(): void {
    zq.module.remove(UIID.CanbaoTaskWin)
  }

  protected claim(): void {
    zq.proxy.activity.reqCanbaoTask(this.data.cfg.id, this.data.type)
  }
}

register('CanbaoTaskItem', CanbaoTaskItem)
