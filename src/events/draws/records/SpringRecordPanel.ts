import type { Message } from '../../../../proto'
import { Ask } from '../../../../proto'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { YunUtils } from '../../../app/events/YunUtils'
import { YunType } from '../../../app/events/YunyingConst'
import { QualityType } from '../../../app/items/GameEnum'
import { replaceText } from '../../../app/items/texts'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { type Node, register, stopTweens, tween } from '../../../engine'
import { BaseViewComp, rich } from '../../../ui'
import { ALL_CELLS, templateOf } from './sentences'

type Win = Message<'Res_Event_Record'>

const RECORDS = Ask.eventRecords
const ASK_AFTER = 0.2
const [MOVE, FADE, FAINT] = [1.5, 1.3, 50] as const
const [WHITE, NAME] = ['ffffff', '8aff92'] as const

export interface RecordTicker {
  readonly actId: number
  /** row of `Tips` with the text of the event's records */
  readonly recordId: number
  /** distance between two rows */
  readonly itemH?: number
  /** tells whether the animation of a draw is playing, since the records would reveal its result */
  isHeld?(): boolean
}

/** Shows the last three records of an event on this server. New ones scroll in from below. */
export class SpringRecordPanel extends BaseViewComp<RecordTicker> {
  readonly SHOW_NUM = 3
  jiange = 45
  private logs: Win[] = []
  /** number of records that have been shown */
  private shown = 0
  private tweening = false
  /** the first records have arrived; new ones follow without a request */
  private isTold = false

  setData(data: RecordTicker): this {
    return this.setViewData(data)
  }

  override initShow(): void {
    this.setShown('itemCopy', false)
    this.begin()
  }

  /** Hook: requests the earlier records. */
  protected begin(): void {
    this.onResActionSuc(RECORDS, this.startTicker)
    this.scheduleOnce(() => this.keepAsked(this.ask), ASK_AFTER)
  }

  private ask(): void {
    if (this._vdata?.actId && !this.isTold) {
      zq.proxy.yunProxy.reqRecord(this._vdata.actId)
    }
  }

  protected startTicker(): void {
    if (!this._vdata?.actId || !this.node.activeInHierarchy) {
      return
    }
    this.isTold = true
    this.offResActionSuc(RECORDS)
    this.addEvent('YunyingRecordUpdate', (_, win) => this.take(win))
    this.jiange = this._vdata.itemH ?? this.jiange
    const wins = [...models.YunModel.getLogs(this._vdata.actId)]
    // records of one draw have the same time, so the order of arrival decides
    this.logs = wins.sort((one, other) => Number(one.created_at) - Number(other.created_at)).slice(-this.SHOW_NUM)
    this.shown = this.logs.length
    // hidden until there is a record
    this.node.opacity = this.shown > 0 ? 255 : 0
    for (const [at, win] of [...this.logs].reverse().entries()) {
      const row = this.newRow(win, at * this.jiange)
      if (row) {
        row.siblingIndex = 0
      }
    }
  }

  /** Adds a new record. Older ones are skipped, since they were already in the answer. */
  private take(win: Win): void {
    const last = this.logs.at(-1)
    if (win.id === this._vdata.actId && !(last && Number(win.created_at) < Number(last.created_at))) {
      this.logs.push(win)
      if (!this.tweening) {
        this.tweening = true
        // after a moment, since several records arrive at once, the oldest first
        this.scheduleOnce(() => this.scroll())
      }
    }
  }

  // ---------------------------------------------------------------- rows

  private get rows(): Node[] {
    return (this.get('nodeContent')?.children ?? []).filter(({ name }) => name !== 'itemCopy')
  }

  private newRow(win: Win, height: number): Node | undefined {
    const template = this.get('itemCopy')
    const content = this.get('nodeContent')
    if (!template || !content) {
      return undefined
    }
    const row = content.addChild(template.clone())
    row.name = 'item'
    row.active = true
    row.opacity = 255
    row.setPosition(0, (template.height - content.height) / 2 + height)
    this.updateRichText(row.getChild('labDec'), this.textOf(win))
    this.makeButton(row, this.openRecords)
    return row
  }

  private openRecords(): void {
    const { actId, recordId } = this._vdata
    zq.module.open(UIID.PrayTreeRecordWin, { actId, recordId, shiedReq: true })
  }

  private textOf({ id, server_id, params }: Win) {
    const [name = '', code = '', count = ''] = params
    const server = this.localized('yunying.ofServer', [server_id])
    const who = `${name} `
    if (id === ALL_CELLS) {
      return [
        { text: server + who, textColor: NAME },
        { text: this.localized('yunying.litAll'), textColor: WHITE },
      ]
    }
    if (YunUtils.getChildType(this._vdata.actId) === YunType.Cat) {
      return [{ text: rich(replaceText(templateOf(this._vdata.recordId), params)), textColor: WHITE }]
    }
    const thing = CfgUtils.getCfgByCode(Number(code))
    return [
      { text: server + who, textColor: NAME },
      { text: this.localized('yunying.drew'), textColor: WHITE },
      {
        text: `${thing?.name ?? code}x${count}`,
        textColor: CfgUtils.getQualityColor2ByCode(Number(code), QualityType.Drak),
      },
    ]
  }

  // ---------------------------------------------------------------- scrolling

  private scroll(): void {
    if (this._vdata.isHeld?.()) {
      this.scheduleOnce(() => this.scroll())
      return
    }
    // if many records have arrived at once, only the last ones are shown
    this.shown = Math.max(this.shown, this.logs.length - this.SHOW_NUM)
    const win = this.logs[this.shown]
    this.tweening = win !== undefined
    if (!win) {
      return
    }
    this.shown++
    this.node.opacity = 255
    this.newRow(win, -this.jiange)
    const { rows } = this
    for (const [at, row] of rows.entries()) {
      row.name = `item${at + 1}`
      stopTweens(row)
      tween(row)
        .to(MOVE, { y: row.y + this.jiange })
        .start()
    }
    if (rows.length > this.SHOW_NUM) {
      tween(rows[0] as Node)
        .to(FADE, { opacity: FAINT })
        .start()
    }
    this.scheduleOnce(() => this.endScroll(), MOVE)
  }

  private endScroll(): void {
    const { rows } = this
    if (rows.length > this.SHOW_NUM) {
      rows[0]?.destroy()
    }
    this.scroll()
  }
}

register('SpringRecordPanel', SpringRecordPanel)
