import type { ItemPair } from '../../app/cfg/rows'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { ProgressBar, register, type Vec2 } from '../../engine'
import { BaseItem, BaseViewComp, XList, XListItem } from '../../ui'
import { pulse } from './flight'
import { type Chest, TaskDailyModel, TaskEnum } from './TaskDailyModel'

const SHINE = 50000009

interface ChestData extends Chest {
  readonly award: ItemPair
  readonly track: number
}

/** Shows the points of a track, and the chests for them. */
export class TaskActiveItem extends BaseViewComp {
  override initEvents(): void {
    this.addEvent('TaskActiveListIconAmin', () => this.get('listChest', XList)?.setItemsPlayedShowAnim(false))
  }

  /** the place to which points fly */
  get pointsPlace(): Vec2 | undefined {
    return this.get('labScore')?.worldPosition
  }

  show(track: number): void {
    const isDay = track === TaskEnum.DayActive
    const config = zq.cfg.get('DailyTask').get('Config')
    const awards = isDay ? config.day_active : config.week_active
    const chests = TaskDailyModel.ins.chestsOf(track)
    const points = TaskDailyModel.ins.getPoints(track)
    const most = Number(chests.at(-1)?.active ?? 1)
    this.updateImg('imgTrack', isDay ? 'task1#ing_qzls_03' : 'task1#ing_qzls')
    this.updateLabel('labTrack', this.localized(isDay ? 'task.mrrw' : 'task.bzrw'))
    this.updateLabel('labScore', String(points))
    this.get('barScore', ProgressBar, { progress: Math.min(1, points / most) })
    this.updateXList(
      'listChest',
      chests.map((chest) => ({ ...chest, track, award: awards[chest.active] })),
    )
  }

  /** Lets the number of points grow for a moment. */
  pulse(): void {
    const node = this.get('labScore')
    if (node) {
      pulse(node)
    }
  }
}

export class TaskAwardItem extends XListItem<ChestData> {
  override dataChanged(): void {
    const { award, active, isReward, isCanReaward, track } = this.data
    const [thing] = GameUtils.createProps([award])
    const open = Handler.create(null, () => zq.proxy.task.reqGetAcAward(track))
    thing?.carry({
      getImgVisible: isReward,
      ...(isCanReaward ? { effectId: SHINE, extraHandler: open } : { removeExtraHandler: true }),
    })
    this.get('BaseItem', BaseItem, { data: thing })
    this.updateImg('imgDot', `task1#icon_dian0${isReward || isCanReaward ? 1 : 2}`)
    this.updateLabel('labActive', active)
    this.showRed(isCanReaward)
  }
}

register('TaskActiveItem', TaskActiveItem)
register('TaskAwardItem', TaskAwardItem)
