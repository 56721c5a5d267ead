import type { Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import type { CfgTable } from '../../app/cfg/CfgTable'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { Known, KnownMap } from '../../app/reads'
import { models, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { WEEK } from '../../app/spans'
import { big } from '../../app/utils/big'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { log } from '../../framework/log'
import { DivinityEnum, DivinityVar, type FightType, type HardConnectedType, type ResistType } from './DivinityVar'
import { DivinityVO, isThere, type PositionInfo, type RoleInfo } from './DivinityVO'
import { connectedTo, graphOf, type LinkGraph } from './links'
import { codeOf, placeId, recoveryCost, zoneOf } from './rules'
import { fightingTime } from './season'
import type { DivinityConfig, RankAwardRow, WarZoneRow } from './tables'

type Season = Message<'Res_Shenjie_Season'>
export type DivinityLog = Message<'Shenjie_Log'>
export type Champion = Message<'Shenjie_Top'>

const { Keys, Red, _default } = DivinityVar
const Tag = { none: 0, contest: 7, energy: 8, income: 9 } as const
const { HardConnectedType: Link, LogType, ResistType: Resist } = DivinityEnum
/** the first group of the table has the zones in use */
const ZONES = 1
/** code of the highest place of every zone */
const IMPERIAL = 1
/** seconds of harvest from which there is a badge */
const WAITS = 3600

const tables = () => zq.cfg.get('DivinityBattle')

/** A parameter of a log entry by its name. */
export const logParam = ({ params }: DivinityLog, name: keyof typeof LogType): string =>
  params.find(({ key }) => key === LogType[name])?.value ?? ''

/** The seasonal war for the places of the gods. */
export class DivinityModel extends BaseModel {
  declare static readonly ins: DivinityModel

  private seasonDate: Season = { season: 0, season_begin: 0, season_end: 0, end_log_id: '', next_begin: 0 }
  private readonly own = new Known<Message<'Res_Shenjie_Own'> | null>(null)
  private readonly history = new KnownMap<number, readonly Champion[]>()
  private readonly nowhere = new DivinityVO({ pos_id: 0 })
  /** zone -> code -> place */
  private readonly buildings = new Map<number, Map<number, DivinityVO>>()
  /** role -> the place that the role holds */
  private readonly holders = new KnownMap<string, number>()
  private readonly logs = new KnownMap<string, DivinityLog>()
  private graph: LinkGraph | null = null

  /** place of the last fight: the map shows it again */
  lastPosition = 0
  /** above 0: another player has taken the player's place */
  readonly lossPosition = new Known(0)
  /** view that opens when the result of a fight closes */
  backUIID = 0

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(_default, notify)
  }

  get config(): DivinityConfig {
    return tables().get('Config')
  }

  // ---------------------------------------------------------------- messages of the server

  setSeasonDate(season: Season): void {
    this.seasonDate = { ...season }
  }

  setPosInfo(info: PositionInfo): void {
    const place = this.getBuilding(info.pos_id)
    const before = place?.getMeta('role_info').role_id ?? ''
    const now = info.role_info.role_id
    // a player who has moved to another place is already stored there
    if (this.holders.get(before) === info.pos_id) {
      this.holders.delete(before)
    }
    if (now) {
      this.holders.set(now, info.pos_id)
    }
    place?.update(info)
  }

  setOwnInfo(info: Message<'Res_Shenjie_Own'>): void {
    this.own.value = info
  }

  setLogInfo({ logs }: Message<'Res_Shenjie_Log'>): void {
    for (const one of logs) {
      this.logs.set(logParam(one, 'Uid'), one)
    }
  }

  setHistoryInfo({ season, list }: Message<'Res_Shenjie_History'>): void {
    this.history.set(season, list)
  }

  /** Forgets the places, because the server sends them again; with `isNewSeason` also all other data of the war. */
  override clearData(isNewSeason = false): void {
    this.buildings.clear()
    this.holders.clear()
    if (isNewSeason) {
      this.logs.clear()
      this.lastPosition = 0
    }
  }

  setLossPosition(position: number): void {
    this.lossPosition.value = position
  }

  setLastPosition(position: number): void {
    this.lastPosition = position
  }

  setBackUIID(uiid: number): void {
    this.backUIID = uiid
  }

  // ---------------------------------------------------------------- places

  /** A place by its id; without an id, the player's own place. */
  getBuilding(position?: number | string, quiet = false): DivinityVO | null {
    const id = Number(position ?? this.get(Keys.Position) ?? 0)
    if (id === 0) {
      return this.nowhere
    }
    const [zone, code] = [zoneOf(id), codeOf(id)]
    if (!this.getWarZoneCfgs().has(zone)) {
      return missing(id, 'war zone', quiet)
    }
    const places = this.buildings.get(zone) ?? new Map<number, DivinityVO>()
    this.buildings.set(zone, places)
    const known = places.get(code)
    if (known) {
      return known
    }
    if (!tables().get('Position').has(code)) {
      return missing(id, 'position', quiet)
    }
    const place = new DivinityVO({ pos_id: id })
    places.set(code, place)
    return place
  }

  getBuildings(zone = this.getWarZone()): DivinityVO[] {
    return tables()
      .get('Position')
      .values.flatMap(({ id }) => this.getBuilding(placeId(zone, id)) ?? [])
  }

  getBuildingByRoleId(roleId: number | string): DivinityVO | null {
    const position = this.holders.get(String(roleId))
    return position === undefined ? null : this.getBuilding(position)
  }

  /** The player's zone; the first zone for a player without a place. */
  getWarZone(): number {
    return zoneOf(this.get(Keys.Position) ?? 0) || Number(this.getWarZoneCfgs().keys[0] ?? 1)
  }

  getWarZoneCfgs(): CfgTable<WarZoneRow> {
    return tables().get('WarZone').get(ZONES) as CfgTable<WarZoneRow>
  }

  getWarZoneLevel(zone: number): number {
    return this.getWarZoneCfgs().get(zone)?.war_zone_lv ?? 0
  }

  getImperialBuilding(zone: number): number {
    return placeId(zone, IMPERIAL)
  }

  // ---------------------------------------------------------------- links

  generateConnections(): LinkGraph {
    if (!this.graph?.size) {
      this.graph = graphOf(tables().get('Position').values)
    }
    return this.graph
  }

  /** A link is open when the player, or the player's guild, holds both ends. */
  checkHardConnected(one: number | string, other: number | string): HardConnectedType {
    const isOurs = (id: number | string) => {
      const place = this.getBuilding(id, true)
      return !!place && (place.isMine || place.isMineGuild)
    }
    return isOurs(one) && isOurs(other) ? Link.Reachable : Link.Unreachable
  }

  /** The share that linked places of the player and the guild add to the harvest. */
  getConnectedBuffer(
    position: number = this.get(Keys.Position) ?? 0,
    roleId: number | string = models.RoleModel.role_id,
    guildId: number | string = models.GuildModel.guild_id,
  ): number {
    const zone = zoneOf(position)
    const isHeld = (code: number): boolean => {
      const { role_id = '', guild_id = 0 } = this.getBuilding(placeId(zone, code), true)?.getMeta('role_info') ?? {}
      return role_id !== '' && (role_id === String(roleId) || (Number(guildId) > 0 && guild_id === Number(guildId)))
    }
    const codes = position > 0 ? connectedTo(this.generateConnections(), codeOf(position), isHeld) : new Set<number>()
    const { resonance_ratio, resonance_limit } = this.config
    log.custom.info('DivinityModel-Connected-Buffer', `${position}: ${roleId}#${guildId} => ${[...codes].join(',')}`)
    return Math.min(big(resonance_ratio).times(codes.size).toNumber(), resonance_limit)
  }

  // ---------------------------------------------------------------- seasons

  get season(): number {
    return this.seasonDate.season
  }

  /** The newest season that is over. */
  get lastSeason(): number {
    return Math.max(0, ...this.history.keys())
  }

  getHistoryInfos(season: number): readonly Champion[] {
    return this.history.get(season) ?? []
  }

  /** When the fights of a season begin and end. */
  getSeasonRange(season = this.season): [start: number, end: number] {
    const { season_begin, season_end } = this.seasonDate
    const [first] = this.getHistoryInfos(season)
    if (season === this.season && season_end > 0) {
      return fightingTime([season_begin, season_end], this.config)
    }
    return first ? fightingTime([first.begin_time, first.end_time], this.config) : [0, 0]
  }

  checkSeasonOpen(): boolean {
    const now = zq.timer.getServerTime()
    const [start, end] = this.getSeasonRange()
    return now >= start && now < end
  }

  getSeasonNext(): number {
    const [start] = this.getSeasonRange()
    const { next_begin } = this.seasonDate
    const [next] = fightingTime([next_begin, next_begin + WEEK], this.config)
    return zq.timer.getServerTime() < start ? start : next
  }

  /** Outside the season's hours there are no fights. */
  checkIsForbiddenInTime(_type: FightType): boolean {
    return !this.checkSeasonOpen()
  }

  getRankAwardsCfgs(): CfgTable<RankAwardRow> {
    return tables().get('RankAward')
  }

  getRankAwards(place: number): readonly ItemPair[] {
    const band = place > 0 ? this.getRankAwardsCfgs().values.find(({ rank }) => place <= rank) : undefined
    return band?.rank_award ?? []
  }

  // ---------------------------------------------------------------- energy and HP

  getCurrentPower(): number {
    return Math.max(0, Math.min(this.config.wakan_limit, this.get(Keys.Energy) ?? 0))
  }

  /** Seconds until the next point of energy; 0 when the energy is full. */
  getCoolDownTime(): number {
    const isFull = this.getCurrentPower() >= this.config.wakan_limit
    return isFull ? 0 : Math.max(0, (this.get(Keys.Next_Energy) ?? 0) - zq.timer.getServerTime())
  }

  /** The tag for the main tab: the most important thing to do here. */
  get tabTag(): number {
    if (!GameUtils.checkOpenLimit(UIID.DivinityPage, false) || !this.checkSeasonOpen()) {
      return Tag.none
    }
    if ((zq.rd.checkRedTimes(Red.free) ?? 0) > 0) {
      return Tag.contest
    }
    if ((this.get(Keys.Energy) ?? 0) >= this.config.wakan_limit) {
      return Tag.energy
    }
    const waited = zq.timer.getServerTime() - (this.get(Keys.Last_Awards_Time) ?? 0)
    return waited >= this.config.on_hook_limit ? Tag.income : Tag.none
  }

  getHpRecoverCost(): ItemPair {
    return recoveryCost(this.config.hp_recover_cost, this.get(Keys.Revivie_Times) ?? 0) ?? [0, 0]
  }

  getEnergyRecoverCost(): ItemPair {
    return recoveryCost(this.config.wakan_recover_cost, this.get(Keys.Energy_Times) ?? 0) ?? [0, 0]
  }

  // ---------------------------------------------------------------- the harvest

  /** Seconds for which the player's place has gathered awards; 0 without a place. */
  getHookPassTime(now: number): number {
    return this.get(Keys.Position) ? Math.max(0, now - (this.get(Keys.Last_Awards_Time) ?? 0)) : 0
  }

  /** Seconds until the place's store is full. */
  getHookLeftTime(now: number): number {
    return Math.max(0, this.config.on_hook_limit - this.getHookPassTime(now))
  }

  checkCanGetHookAwards(): boolean {
    const passed = this.getHookPassTime(zq.timer.getServerTime())
    return passed >= this.config.earnings_time || this.myPayAwards.length > 0
  }

  // ---------------------------------------------------------------- masters and guards

  get myMaster(): RoleInfo | null {
    const role = this.own.value?.master_info
    return isThere(role) ? role : null
  }

  get myGuard(): RoleInfo | null {
    const role = this.own.value?.slave_info
    return isThere(role) ? role : null
  }

  get myPayAwards(): Message<'Res_Shenjie_Own'>['pay_awards'] {
    return this.own.value?.pay_awards ?? []
  }

  getBegCountDown(): number {
    return Math.max(0, (this.own.value?.beg_time ?? 0) - zq.timer.getServerTime())
  }

  checkCanResist(): ResistType {
    if (!this.myMaster) {
      return Resist.No_Player
    }
    return this.getCurrentPower() < this.config.wakan_war_cost ? Resist.No_Energy : Resist.CanFight
  }

  // ---------------------------------------------------------------- logs

  get lastLogId(): string {
    return this.seasonDate.end_log_id
  }

  /** Newest first. */
  getLogs(ownOnly = false): DivinityLog[] {
    const all = [...this.logs.values()].sort((a, b) => big(b.time).minus(a.time).toNumber())
    const me = String(models.RoleModel.role_id)
    const isOwn = (one: DivinityLog) => logParam(one, 'Defender_ID') === me || logParam(one, 'Striker_ID') === me
    return ownOnly ? all.filter(isOwn) : all
  }

  /** Remembers the newest log entry about the player as read. */
  noteSeenLogs(): void {
    const [newest] = this.getLogs(true)
    if (newest) {
      const uid = logParam(newest, 'Uid')
      this.seasonDate.end_log_id = uid
      storage.set(StorageKey.DivinityLastLog, uid)
    }
  }

  // ---------------------------------------------------------------- badges

  private readonly lights: { readonly [badge: number]: () => boolean } = {
    [Red.free]: () => this.checkSeasonOpen() && !this.get(Keys.Position),
    [Red.awards]: () => this.checkSeasonOpen() && this.getHookPassTime(zq.timer.getServerTime()) >= WAITS,
    [Red.logs]: () => this.lastLogId !== '' && this.lastLogId !== storage.get(StorageKey.DivinityLastLog),
  }

  protected override checkRed(): void {
    for (const [id, isLit] of Object.entries(this.lights)) {
      zq.rd.setRdTimes(Number(id), Number(isLit()))
    }
  }
}

function missing(id: number, what: string, quiet: boolean): null {
  if (!quiet) {
    log.model.error(`DivinityModel-Error => canot match ${id} in cfgs, ${what} is not exist`)
  }
  return null
}
