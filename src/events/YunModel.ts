import type { Message } from '../../proto'
import { BaseModel } from '../app/BaseModel'
import { integerKeys, type ModuleRecord } from '../app/BaseModuleData'
import { isReleased } from '../app/events/showTime'
import { YunUtils } from '../app/events/YunUtils'
import { YunActId } from '../app/events/YunyingConst'
import { GmsMgr } from '../app/GmsMgr'
import type { HomeEntry } from '../app/homeEntries'
import { hasCome } from '../app/items/openLimit'
import { followFields, KnownMap } from '../app/reads'
import { models, UIID, YunModelMap, YunViewMap } from '../app/registry'
import type { ViewCallbacks, ViewData } from '../app/services'
import { DateUtils } from '../app/utils/DateUtils'
import { zq } from '../app/zq'
import { closeWindowsOf } from './closeWindowsOf'
import { phaseOf } from './phase'
import type { EventConfig } from './tables'
import type { YunActModel } from './YunActModel'

const HUB = 100000
/** events of this hub are shown alone, those of all others together */
const SINGLE_HUB = 1
const RUNS = 1

export type EventRecord = Message<'Res_Event'>
type LogRow = Message<'Res_Event_Record'>

/** A tab of a hub's page. */
export interface EventTab {
  readonly actId: number
  readonly weight: number
  readonly redId: number
}

interface IconChoice {
  /** only the weekly card, or all but it */
  readonly onlySp?: boolean
  readonly iconPos?: number
  readonly iconId?: number
}

const isHub = (id: number): boolean => id % HUB === 0
const ascending = (a: number, b: number): number => a - b

/** All limited-time events: which of them run, their models, their icons, and the way to their views. */
export class YunModel extends BaseModel {
  declare static readonly ins: YunModel

  private readonly _actMap = new KnownMap<number, EventRecord>()
  private readonly _children = new KnownMap<number, YunActModel>()
  private readonly _logs = new KnownMap<number, LogRow[]>()
  private readonly _openedAct = new Set<number>()
  private readonly actTime = new Map<number, Message<'Res_Event_Time'>>()
  private readonly _displayActs: number[] = []
  /** events that ran a second ago */
  private running: readonly number[] = []

  // ---------------------------------------------------------------- what the server tells

  setActTotalData(event: EventRecord): void {
    const { id, status } = event
    const known = this._actMap.get(id)
    if (known && (status === 0 || known.start_time !== event.start_time)) {
      this._children.get(id)?.endRound()
    }
    if (status === 0) {
      this._actMap.delete(id)
      this.putOut(id)
      zq.gms.dispatchEvent('RemoveYYActivity', event)
      closeWindowsOf(id)
    } else {
      this._actMap.set(id, event)
    }
    zq.gms.dispatchEvent('UpdateActivity', id)
  }

  /** Mode 1: the record is all that the event holds. */
  onResYunDatas(id: number, record: ModuleRecord, notify = true, mode = 1): void {
    const event = this.getModel(id)
    event?.setDatas(record, true, mode)
    if (notify) {
      GmsMgr.dispatchEvent(`DidSetModelData_${id}`, { module_id: id, keys: integerKeys(record) })
    }
  }

  getActOpenData(id: number): EventRecord | undefined {
    return this._actMap.get(id)
  }

  /** The day of the server on which it began. */
  getActOpenDayById(id: number): number {
    return this._actMap.get(id)?.start_time_server_days ?? 0
  }

  // ---------------------------------------------------------------- the events' models

  createModel(id: number): YunActModel | undefined {
    const made = YunModelMap[YunUtils.getChildType(id)]?.()
    if (!made) {
      return undefined
    }
    const event = followFields(new made() as YunActModel)
    event.initModuleData(id)
    this._children.set(id, event)
    // for the developer console
    Object.assign(globalThis, { [`Y_${id}`]: event })
    return event
  }

  /** Whoever knows the event's kind names the model that it has. */
  getModel(id: number): YunActModel | undefined
  getModel<Model>(id: number, _cls?: abstract new () => Model): Model
  getModel(id: number): unknown {
    return this._children.get(id) ?? this.createModel(id)
  }

  forEach(visit: (id: number, model: BaseModel) => void): void {
    for (const id of [...this._children.keys()].sort(ascending)) {
      visit(id, this._children.get(id) as YunActModel)
    }
  }

  // ---------------------------------------------------------------- what runs

  /** Events that run, in the order of their ids. */
  private get openIds(): number[] {
    return this.openAmong([...this._actMap.keys()])
  }

  private openAmong(ids: readonly number[]): number[] {
    return ids.filter((id) => this.checkOpen(id)).sort(ascending)
  }

  checkOpen(id: number): boolean {
    if (models.CommonModel.isBeingBan(id)) {
      return false
    }
    const left = this.getActLeftTime(id)
    zq.timer.awaitMoment(left)
    return (isHub(id) || this._actMap.get(id)?.status === RUNS) && left > 0
  }

  /** Seconds; of a hub, until the first of its running events ends. */
  getActLeftTime(id: number): number {
    if (!isHub(id)) {
      return Number(this._actMap.get(id)?.end_time ?? 0) - zq.timer.getServerTime()
    }
    const own = this.shownOf(YunUtils.getType(id))
    return own.length > 0 ? Math.min(...own.map((one) => this.getActLeftTime(one))) : 0
  }

  /** It runs, and the player has come far enough for its icon: whoever calls him asks for both. */
  hasCome(id: number): boolean {
    const icon = YunUtils.getType(id) > SINGLE_HUB ? YunUtils.getId(id) : id
    return this.checkOpen(id) && hasCome(zq.cfg.get('Systemopen').get('Icon').get(icon) ?? {})
  }

  /** Of an activity, or of any of a kind; with `wantsId` the activity itself. */
  checkOpenByType(typeOrId: number, wantsId?: unknown): boolean | number {
    if (typeOrId >= HUB) {
      return this.checkOpen(typeOrId)
    }
    const found = this.openIds.find((id) => YunUtils.getChildType(id) === typeOrId)
    return found === undefined ? false : wantsId ? found : true
  }

  private onMap(map: number): number[] {
    const rows = zq.cfg.get('ActivityTotal').get('MapSkin').get(map)?.values ?? []
    return rows.map(({ cid }) => cid).filter((id) => this.checkOpen(id))
  }

  checkActsOpenById(map: number): boolean {
    return this.onMap(map).length > 0
  }

  checkActsLeftTime(map: number): number {
    return Math.max(0, ...this.onMap(map).map((id) => this.getActLeftTime(id)))
  }

  /** Nothing lights up for an event that is over. */
  private putOut(id: number): void {
    // whoever asks for the first one makes the event's own
    zq.rd.getNode(YunUtils.getChildRedId(id, 1))
    for (const badge of zq.rd.getNode(YunUtils.getRedId(id))?.children ?? []) {
      zq.rd.setRdTimes(badge.id, 0)
    }
  }

  // ---------------------------------------------------------------- tabs and icons

  /** Those that run and can be seen: some kinds have no view yet. */
  private get shownIds(): number[] {
    return this.openIds.filter((id) => YunUtils.getChildType(id) in YunViewMap)
  }

  /** Those of one hub: icons ask for them each second. */
  private shownOf(hub: number): number[] {
    const own = [...this._actMap.keys()].filter((id) => YunUtils.getType(id) === hub)
    return this.openAmong(own.filter((id) => YunUtils.getChildType(id) in YunViewMap))
  }

  /** Tabs of a hub, given by its number or by one of its activities: the weightiest first, or the first of a kind. */
  getVdata(hubOrId: number): EventTab[]
  getVdata(hubOrId: number, kind: number): EventTab | undefined
  getVdata(hubOrId: number, kind?: number): EventTab[] | EventTab | undefined {
    const hub = hubOrId > HUB ? YunUtils.getType(hubOrId) : hubOrId
    const own = this.shownOf(hub)
    const tabOf = (actId: number): EventTab => {
      const { weight = 0 } = this._actMap.get(actId) ?? {}
      return { actId, weight, redId: YunUtils.getRedId(actId) }
    }
    if (kind !== undefined) {
      return own.filter((id) => YunUtils.getChildType(id) === kind).map(tabOf)[0]
    }
    return own.map(tabOf).sort((a, b) => b.weight - a.weight)
  }

  /** Events of the first hub have icons of their own, those of another one share its icon. */
  getActPortIds(onlySp = false): number[] {
    const wanted = this.shownIds.filter((id) => (id === YunActId.WeeklyCard) === onlySp)
    return [...new Set(wanted.map((id) => (YunUtils.getType(id) > SINGLE_HUB ? YunUtils.getId(id) : id)))]
  }

  getActPortIcons(choice: IconChoice & { readonly iconId: number }): HomeEntry | undefined
  getActPortIcons(choice?: IconChoice): HomeEntry[]
  getActPortIcons({ onlySp, iconPos, iconId }: IconChoice = {}): HomeEntry[] | HomeEntry | undefined {
    const icons = this.getActPortIds(onlySp).flatMap((id) => this.iconOf(id, iconPos) ?? [])
    return iconId === undefined ? icons : icons.find(({ item }) => item.id === iconId)
  }

  private iconOf(id: number, place: number | undefined): HomeEntry | null {
    const item = zq.cfg.get('Systemopen').get('Icon').get(id)
    const event = isHub(id) ? undefined : this.getModel(id)
    const own = event ? event.portIcon : {}
    if (!item || (place !== undefined && item.icon_pos !== place) || event?.isSkip || !own) {
      return null
    }
    const common = { id, show: true, eff: null, tipImg: null, red: YunUtils.getRedId(id), extraIcon: null }
    const hub = isHub(id) && { onTap: () => this.openHub(item) }
    return { item, data: { ...common, timeHandler: () => this.getActLeftTime(id), ...hub, ...own } }
  }

  /** One of its events may have something to ask first. */
  private openHub({ id, open }: HomeEntry['item']): void {
    const asking = this.getVdata(YunUtils.getType(id)).map(({ actId }) => this.getModel(actId)?.onHub)
    const ask = asking.find((one) => one)
    if (ask) {
      ask()
    } else {
      zq.module.openModule(open)
    }
  }

  /** Every second: what is over calls nobody any more. */
  onSec(): void {
    const { openIds } = this
    for (const id of this.running) {
      if (!openIds.includes(id)) {
        this.putOut(id)
      }
    }
    this.running = openIds
  }

  // ---------------------------------------------------------------- contents by day

  /** Number of the contents that hold: configs append it to the names of their fields and tables. */
  getKeyByFly({ actId, day }: { actId: number; day?: number }): number | undefined {
    const config = this.getModel(actId)?.getCfg()?.get('Config') as EventConfig | undefined
    return config && phaseOf(config, day ?? this.getActOpenDayById(actId))
  }

  /** Whether a list of the kind (`showActEnum`) shows that thing already. */
  isShowByTypeAndId(kind: number, thing: number): boolean {
    return isReleased(kind, thing, (activity) => this.getOpenedAct(activity))
  }

  // ---------------------------------------------------------------- opening

  openOperate(actId: number, args?: ViewData, callbacks?: ViewCallbacks): void {
    if (!this.checkOpen(actId)) {
      zq.module.toast('act.timetip3', true)
      return
    }
    const bigId = YunUtils.getType(actId)
    const data = { bigId, actId, singleActId: args?.singleActId, args }
    if (bigId === SINGLE_HUB) {
      zq.module.open(UIID.YunyingWin, data, callbacks)
    } else if (zq.layerMgr.getTopUI() === UIID.YunyingPage) {
      zq.gms.dispatchEvent('SelectedView', actId)
    } else {
      zq.module.open(UIID.YunyingPage, data, callbacks)
    }
  }

  openOperateExtra(actId: number, extraId: number, args?: ViewData, callbacks?: ViewCallbacks): void {
    zq.module.open(UIID.YunyingExtraWin, { actId, extraId, args }, callbacks)
  }

  /** Alone, without the others of its hub. */
  openSingleOperate(actId: number): void {
    zq.module.open(actId, { singleActId: actId })
  }

  // ---------------------------------------------------------------- views on the screen

  /** Mode 1: it is there no more. */
  insertDisplayAct(id: number, mode = 0): void {
    const at = this._displayActs.indexOf(id)
    if (mode === 1 && at >= 0) {
      this._displayActs.splice(at, 1)
    } else if (mode !== 1 && at < 0) {
      this._displayActs.push(id)
    }
  }

  /** @public */
  checkDisplayAct(id: number): boolean {
    return this._displayActs.includes(id)
  }

  /** @public */
  get displayActs(): readonly number[] {
    return this._displayActs
  }

  // ---------------------------------------------------------------- records and times

  setLogs(row: LogRow): void {
    if (row.id === YunActId.OneYUanGift) {
      // its model keeps them by round
      const gift = this.getModel(row.id) as { setCord?(row: LogRow): void } | undefined
      gift?.setCord?.(row)
      return
    }
    this._logs.set(row.id, [...this.getLogs(row.id), row])
  }

  getLogs(id: number): readonly LogRow[] {
    return this._logs.get(id) ?? []
  }

  clearLogs(id: number): void {
    this._logs.delete(id)
  }

  setOpenedAct(id: number): void {
    this._openedAct.add(id)
  }

  /** Whether it has ever run on this server. */
  getOpenedAct(id: number): boolean {
    return this._openedAct.has(id)
  }

  setActTime(time: Message<'Res_Event_Time'>): void {
    this.actTime.set(time.id, time)
  }

  /** @public */
  getActTime(id: number): Message<'Res_Event_Time'> | undefined {
    return this.actTime.get(id)
  }

  getStartEndTime(id: number): [start: string, end: string] | [] {
    const start = this.actTime.get(id)?.start_time
    const end = this._actMap.get(id)?.end_time ?? start
    return start === undefined
      ? []
      : [DateUtils.getFormatBySecond8(Number(start)), DateUtils.getFormatBySecond8(Number(end))]
  }
}

// for the developer console
Object.assign(globalThis, { YunModel, YunUtils })
