import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { BaseItem, BaseWinComp, BtnColorType, XButton, XListItem } from '../../ui'
import { AreanType } from './AreanType'
import { ArenaModel } from './ArenaModel'
import { arenaRequest } from './ArenaProxy'
import type { ArenaTaskRow } from './tables'

interface TaskData {
  readonly row: ArenaTaskRow
  readonly type: AreanType
}

/** What fights of the season bring besides. */
export class ArenaTaskWin extends BaseWinComp<undefined> {
  protected readonly kind: AreanType = AreanType.arena

  override initEvents(): void {
    this.addEvent('ArenaUpdateCommonData', () => this.updateView())
    this.addEvent('GlobalPerSecond', () => this.showTime())
  }

  override initView(): void {
    this.updateView()
    this.showTime()
  }

  /** Claimed ones go to the end. */
  private updateView(): void {
    const { kind: type } = this
    const isClaimed = (row: ArenaTaskRow) => ArenaModel.ins.isClaimed(row, type)
    const rows = ArenaModel.ins.getTasks(type)
    const entries = [...rows.filter((row) => !isClaimed(row)), ...rows.filter(isClaimed)]
    this.updateXList(
      'listView',
      entries.map((row): TaskData => ({ row, type })),
    )
  }

  private showTime(): void {
    const left = Math.max(0, ArenaModel.ins.getLeftTime(this.kind))
    this.updateLabel('labTime', `${this.localized('copy.sjdjs')}${DateUtils.getFormatBySecond3_2(left)}`)
  }
}

/** The same among the servers. */
export class MagicartsTaskWin extends ArenaTaskWin {
  protected override readonly kind = AreanType.arena_cross
}

/** A task of either arena. */
export class ArenaTaskItem extends XListItem<TaskData> {
  private isAsked = false

  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
    for (const kind of [AreanType.arena, AreanType.arena_cross]) {
      this.onResActionFail(arenaRequest('task', kind), () => {
        this.isAsked = false
      })
    }
  }

  private get isReady(): boolean {
    const { row, type } = this.data
    return ArenaModel.ins.progressOf(row, type) >= row.target
  }

  override dataChanged(): void {
    const { row, type } = this.data
    const model = ArenaModel.ins
    this.isAsked = false
    this.get('item', BaseItem, { data: GameUtils.createProps(model.taskAward(row, type))[0] })
    this.updateLabel('labelDec', GameUtils.replaceText(row.dec, [row.target]))
    const done = Math.min(model.progressOf(row, type), row.target)
    this.updateLabel('labelPro', `${done}/${row.target}`)
    this.get('progress', ProgressBar, { progress: done / row.target })
    const isClaimed = model.isClaimed(row, type)
    this.get('btnGet', !isClaimed)
    this.get('imgGet', isClaimed)
    this.get('btnGet', XButton)
      ?.setBtnLabel(this.localized(this.isReady ? 'task.reaward' : 'task.goto'))
      .setDefaultBgByType(this.isReady ? BtnColorType.Small_Yellow : BtnColorType.Small_Green)
      .showRed(this.isReady)
  }

  private onTap(): void {
    const { row, type } = this.data
    const isLocal = type === AreanType.arena
    if (!this.isReady) {
      zq.module.remove(UIID[isLocal ? 'ArenaTaskWin' : 'MagicartsTaskWin'])
    } else if (!this.isAsked) {
      this.isAsked = true
      const { arena } = zq.proxy
      isLocal ? arena.reqArenaTargetAward(row.id) : arena.reqCrossArenaTargetAward(row.id)
    }
  }
}

register('ArenaTaskItem', ArenaTaskItem)
