import type { Message } from '../../../../proto'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { YunUtils } from '../../../app/events/YunUtils'
import { YunType } from '../../../app/events/YunyingConst'
import { replaceText } from '../../../app/items/texts'
import { models } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseWinComp, coloured, rich, XListItem } from '../../../ui'
import { ALL_CELLS, templateOf } from './sentences'

type Win = Message<'Res_Event_Record'>

const DAY = 3
const WORDS = '7e5845'

export interface RecordData {
  readonly actId: number
  /** row of `Tips` with the text of the event's records */
  readonly recordId: number
  /** shows the known records without a request */
  readonly shiedReq?: boolean
}

/** The heading of a day, or a record. */
type Row = { readonly time_key: string; readonly win?: undefined } | { readonly win: Win; readonly recordId: number }

/** Gives the date without the century. */
const dayOf = ({ created_at }: Win): string => DateUtils.getFormatBySecond8(Number(created_at), DAY).slice(2)

/** Sorts the records, the newest first, with a heading for each day. */
export function rowsOf(wins: readonly Win[], recordId: number): Row[] {
  const sorted = [...wins].reverse().sort((one, other) => Number(other.created_at) - Number(one.created_at))
  const days = [...new Set(sorted.map(dayOf))]
  return days.flatMap((time_key): Row[] => [
    { time_key },
    ...sorted.filter((win) => dayOf(win) === time_key).map((win) => ({ win, recordId })),
  ])
}

/** Shows the prizes that players of this server have won in an event. */
export class PrayTreeRecordWin extends BaseWinComp<RecordData> {
  override initView(): void {
    if (this._vdata.shiedReq) {
      this.keepDrawn(this.drawRows)
    } else {
      this.keepAsked(this.ask)
    }
  }

  /** Requests the records. They arrive one by one, and the list is drawn after the last one. */
  private ask(): void {
    this.whenAnswered(
      () => zq.proxy.yunProxy.reqRecord(this._vdata.actId),
      () => this.keepDrawn(this.drawRows),
    )
  }

  private drawRows(): void {
    const { actId, recordId } = this._vdata
    const wins = models.YunModel.getLogs(actId)
    this.setShown('imgNull', wins.length === 0)
    this.updateXList('listView', rowsOf(wins, recordId))
  }
}

export class PrayTreeRecordItem extends XListItem<Row> {
  override dataChanged(): void {
    const { data } = this
    const isDay = data.win === undefined
    this.setShown('imgTime', isDay)
    this.setShown('labContent', !isDay)
    if (isDay) {
      this.updateLabel('labTime', data.time_key)
    } else {
      this.updateRichText('labContent', [{ text: rich(lineOf(data.win, data.recordId)), textColor: WORDS }])
    }
  }
}

function lineOf({ id, params, created_at, server_id }: Win, recordId: number): string {
  const time = DateUtils.formatTime(Number(created_at) * 1000, 'hh:mm:ss')
  return `${time}    ${replaceText(templateOf(recordId), valuesOf({ id, params, server_id }))}`
}

function valuesOf({ id, params, server_id }: Pick<Win, 'id' | 'params' | 'server_id'>): readonly unknown[] {
  const [name = '', code = '', count = ''] = params
  if (id === ALL_CELLS) {
    return [name, server_id]
  }
  if (YunUtils.getChildType(id) === YunType.Cat) {
    return params
  }
  const thing = CfgUtils.getCfgByCode(Number(code))
  const colour = CfgUtils.getQualityColor2ByCode(Number(code))
  return [name, coloured(`${thing?.name ?? code}x${count}`, colour), server_id]
}

register('PrayTreeRecordItem', PrayTreeRecordItem)
