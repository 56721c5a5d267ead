import type { Message } from '../../proto'
import { BaseModel } from '../app/BaseModel'
import { integerKeys, type ModuleRecord } from '../app/BaseModuleData'
import { HUB, SINGLE_HUB } from '../app/events/rules'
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
  /** `true` for the icon of the weekly card only, `false` for all others */
  readonly onlySp?: boolean
  readonly iconPos?: number
  readonly iconId?: number
}

const isHub = (id: number): boolean => id % HUB === 0
const ascending = (a: number, b: number): number => a - b

/** Holds all limited-time events: which of them run, their models, their icons, and their views. */
export class YunModel extends BaseModel {
  declare static readonly ins: YunModel

  private readonly _actMap = new KnownMap<number, EventRecord>()
  private readonly _children = new KnownMap<number, YunActModel>()
  private readonly _logs = new KnownMap<number, LogRow[]>()
  private readonly _openedAct = new Set<number>()
  private readonly actTime = new Map<number, Message<'Res_Event_Time'>>()
  private readonly _displayActs: number[] = []
  /** events that were running a second ago */
  private running: readonly number[] = []

  // ---------------------------------------------------------------- messages of the server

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

  /** Updates the data of an event. In mode 1 the record replaces all data. */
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

  /** Gives the server's day on which the event began. */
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

  /** Gives the model of an event. The second argument only sets the type of the result. */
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

  // ---------------------------------------------------------------- running events

  /** Ids of the running events, in ascending order. */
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

  /** Gives the remaining seconds of an event, or those of a hub's event that ends first. */
  getActLeftTime(id: number): number {
    if (!isHub(id)) {
      return Number(this._actMap.get(id)?.end_time ?? 0) - zq.timer.getServerTime()
    }
    const own = this.shownOf(YunUtils.getType(id))
    return own.length > 0 ? Math.min(...own.map((one) => this.getActLeftTime(one))) : 0
  }

  /** Tells whether the event runs and the player has unlocked its icon. Both are needed before he is notified. */
  hasCome(id: number): boolean {
    const icon = YunUtils.getType(id) > SINGLE_HUB ? YunUtils.getId(id) : id
    return this.checkOpen(id) && hasCome(zq.cfg.get('Systemopen').get('Icon').get(icon) ?? {})
  }

  /** Tells whether an activity runs, or any activity of a kind. With `wantsId` the id is returned. */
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

  /** Switches off all badges of an event that is over. */
  private putOut(id: number): void {
    // `getNode` creates the event's own badge when its first child is requested
    zq.rd.getNode(YunUtils.getChildRedId(id, 1))
    for (const badge of zq.rd.getNode(YunUtils.getRedId(id))?.children ?? []) {
      zq.rd.setRdTimes(badge.id, 0)
    }
  }

  // ---------------------------------------------------------------- tabs and icons

  /** Ids of running events that have a view. */
  private get shownIds(): number[] {
    return this.openIds.filter((id) => YunUtils.getChildType(id) in YunViewMap)
  }

  /** Gives the running events of one hub. Icons call this every second, so only that hub is searched. */
  private shownOf(hub: number): number[] {
    const own = [...this._actMap.keys()].filter((id) => YunUtils.getType(id) === hub)
    return this.openAmong(own.filter((id) => YunUtils.getChildType(id) in YunViewMap))
  }

  /**
   * Gives the tabs of a hub, which is given by its number or by one of its activities: sorted by weight, or only the first one
   * of a kind.
   */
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

  /** Gives the ids for icons: events of the first hub have icons of their own, those of another hub share one. */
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

  /** Opens a hub, or runs the action that one of its events has in place of that. */
  private openHub({ id, open }: HomeEntry['item']): void {
    const asking = this.getVdata(YunUtils.getType(id)).map(({ actId }) => this.getModel(actId)?.onHub)
    const ask = asking.find((one) => one)
    if (ask) {
      ask()
    } else {
      zq.module.openModule(open)
    }
  }

  /** Called every second: switches off the badges of events that have just ended. */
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

  /** Gives the number of the valid contents, which is part of the names of their fields and tables. */
  getKeyByFly({ actId, day }: { actId: number; day?: number }): number | undefined {
    const config = this.getModel(actId)?.getCfg()?.get('Config') as EventConfig | undefined
    return config && phaseOf(config, day ?? this.getActOpenDayById(actId))
  }

  /** Tells whether a list of a kind (`showActEnum`) already shows an item. */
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

  /** Opens an event without the other events of its hub. */
  openSingleOperate(actId: number): void {
    zq.module.open(actId, { singleActId: actId })
  }

  // ---------------------------------------------------------------- open views

  /** Stores that the event's view is open; in mode 1 that it was closed. */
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
      // gifts keep their records by round in their own model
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

  /** Tells whether the event has ever run on this server. */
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
