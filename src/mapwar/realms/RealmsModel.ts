import type { Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import type { ItemPair } from '../../app/cfg/rows'
import { KnownMap } from '../../app/reads'
import { models } from '../../app/registry'
import { big } from '../../app/utils/big'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { log } from '../../framework/log'
import { RankEnum } from '../../ranks/RankEnum'
import { type FightType, type HardConnectedType, RealmsEnum, RealmsVar } from './RealmsVar'
import { type MapOne, type Occupant, type RealmsGuild, RealmsVO } from './RealmsVO'
import { energyAt, isResting, linksOf, openingAfter, recoveryCost } from './rules'
import type { BandRow, RealmsConfig } from './tables'

type Season = Message<'Res_Sjzc_Info'>
export type RealmsLog = Message<'Res_Sjzc_Log'>

const { Keys, Red, _default } = RealmsVar
const { FightType: Fight, HardConnectedType: Link, LogType } = RealmsEnum
/** seconds of income from which there is a badge */
const WAITS = 3600

const tables = () => zq.cfg.get('Battlefield')

/** A parameter of a log entry by its name. */
export const logParam = ({ params }: Pick<RealmsLog, 'params'>, name: keyof typeof LogType): string =>
  params.find(({ key }) => key === LogType[name])?.value ?? ''

/** Guilds conquer linked buildings, season by season. */
export class RealmsModel extends BaseModel {
  declare static readonly ins: RealmsModel

  season: Season = { season_begin: 0, season_end: 0, next_dlc: 0 }
  private readonly buildings = new Map<number, RealmsVO>()
  /** role -> building in which the role was last seen */
  private readonly roleToBuildings = new Map<string, number>()
  private readonly logs = new KnownMap<string, RealmsLog>()
  private readonly guilds = new KnownMap<string, RealmsGuild>()
  private connections: ReturnType<typeof linksOf> | null = null
  private ends: readonly [lowest: number, highest: number] | null = null

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(_default, notify)
  }

  override setData(key: number, value: number | string, notify = true): void {
    if (this.get(key) === value) {
      return
    }
    super.setData(key, value, notify)
    if (key === Keys.Position && notify) {
      zq.gms.dispatchEvent('RealmsRelocation', Number(value))
    }
  }

  get config(): RealmsConfig {
    return tables().get('Config')
  }

  /** The lowest level belongs to the guilds' homes, the highest to the imperial building. */
  get levels(): readonly [lowest: number, highest: number] {
    if (!this.ends) {
      const levels = tables()
        .get('Building')
        .values.map(({ level }) => level)
      this.ends = [Math.min(...levels), Math.max(...levels)]
    }
    return this.ends
  }

  // ---------------------------------------------------------------- messages of the server

  setSeasonDate(season: Season): void {
    this.season = season
  }

  setMapOne(record: MapOne): void {
    this.getBuilding(record.pos_id)?.update(record)
  }

  setPosOne(record: Occupant): void {
    this.roleToBuildings.set(String(record.role_id), record.pos_id)
    this.getBuilding(record.pos_id)?.setRole(record)
  }

  setRoleOut(record: Message<'Res_Sjzc_Out'>): void {
    this.getBuilding(record.pos_id)?.delRole(record)
  }

  setLogInfo(record: RealmsLog): void {
    this.logs.set(record.uid, record)
  }

  setGuildInfo(record: Message<'Res_Sjzc_Guild'>): void {
    const { guild_base: guild } = record
    if (guild?.id) {
      this.guilds.set(String(guild.id), guild)
    } else {
      log.model.error('RealmsModel-Error => illegal guild info', record)
    }
  }

  /** Forgets the players in buildings: after a lost connection their moves are unknown. */
  forgetPeople(): void {
    this.roleToBuildings.clear()
    for (const building of this.buildings.values()) {
      building.dropStorage()
    }
  }

  /** Forgets the data that the server sends again; the season and the player's own values stay. */
  override clearData(): void {
    for (const one of [this.buildings, this.roleToBuildings, this.logs, this.guilds]) {
      one.clear()
    }
  }

  // ---------------------------------------------------------------- guilds and seasons

  checkSeasonOpen(): boolean {
    const now = zq.timer.getServerTime()
    return now >= this.season.season_begin && now < this.season.season_end
  }

  /** Whether the player's guild takes part in the season. */
  checkCanJoinIn(): boolean {
    return this.getGuild(models.GuildModel.guild_id) !== null
  }

  readonly getGuild = (id: number | string): RealmsGuild | null => this.guilds.get(String(id)) ?? null

  /** Players without a guild have no guild mates. */
  readonly isMyGuild = (id: number | string | undefined): boolean =>
    Number(models.GuildModel.guild_id) > 0 && String(id) === String(models.GuildModel.guild_id)

  // ---------------------------------------------------------------- buildings

  /** A building by its id; without an id, the one in which the player stands, if any. */
  getBuilding(id: number | string | undefined = this.get(Keys.Position) || undefined): RealmsVO | null {
    if (id === undefined) {
      return null
    }
    const code = Number(id)
    const known = this.buildings.get(code)
    if (known) {
      return known
    }
    if (!tables().get('Building').has(code)) {
      log.model.error(`RealmsModel-Error => ${id} is not Exist in cfgs`)
      return null
    }
    const building = new RealmsVO({ pos_id: code })
    this.buildings.set(code, building)
    return building
  }

  getBuildings(): RealmsVO[] {
    return tables()
      .get('Building')
      .values.flatMap(({ id }) => this.getBuilding(id) ?? [])
  }

  getImperialBuilding(): RealmsVO | null {
    return this.getBuilding(tables().get('Building').keys.at(-1))
  }

  getMySource(): RealmsVO | null {
    return [...this.buildings.values()].sort((a, b) => a.code - b.code).find((one) => one.isMySource) ?? null
  }

  private get graph(): ReturnType<typeof linksOf> {
    this.connections ??= linksOf(tables().get('Building').values)
    return this.connections
  }

  getConnections(id: number | string): number[] {
    return [...(this.graph.get(Number(id)) ?? [])]
  }

  checkConnected(one: number | string, other: number | string): boolean {
    return this.graph.get(Number(one))?.has(Number(other)) ?? false
  }

  /**
   * The look of a link: the player's guild holds both ends, it holds one and the other can be entered, or the link is closed.
   */
  checkHardConnected(one: number | string, other: number | string): HardConnectedType {
    const ends = [this.getBuilding(one), this.getBuilding(other)].flatMap((end) => end ?? [])
    if (ends.length < 2 || !this.checkConnected(one, other)) {
      return Link.Unreachable
    }
    if (ends.every((end) => end.isMine)) {
      return Link.Reachable
    }
    const isShut = (end: RealmsVO) => end.isOtherSource || !end.isOpen || (!end.isMine && end.isExempt)
    const isClosed = this.checkInRestTime() || ends.some(isShut)
    return !isClosed && ends.some((end) => end.isMine) ? Link.OnlyReachable : Link.Unreachable
  }

  // ---------------------------------------------------------------- hours

  checkInRestTime(): boolean {
    return isResting(this.config, zq.timer.getServerTime())
  }

  /**
   * The time at which the imperial building opens, counted from today's midnight, so that it stays open for the rest of the
   * day, or from now.
   */
  getImperialOpenTime(fromNow = false): number {
    const now = zq.timer.getServerTime()
    return openingAfter(this.config, this.season.season_end, fromNow ? now : DateUtils.getDayZeroTime(now))
  }

  /** @public */
  checkImperialOpenToday(): boolean {
    return DateUtils.getDayZeroTime(this.getImperialOpenTime()) === DateUtils.getDayZeroTime()
  }

  // ---------------------------------------------------------------- energy

  /** Seconds for which energy has grown. */
  getRecoveryTime(): number {
    const since = this.get(Keys.Energy_Recover_Time) ?? 0
    return since ? zq.timer.getServerTime() - since : 0
  }

  getCurrentPower(): number {
    const fuel = { energy: this.get(Keys.Energy) ?? 0, since: this.get(Keys.Energy_Recover_Time) ?? 0 }
    return energyAt(this.config, fuel, zq.timer.getServerTime())
  }

  /** Seconds until the next point of energy; 0 when the energy is full. */
  getCoolDownTime(): number {
    const { wakan_limit, recover_time } = this.config
    return this.getCurrentPower() >= wakan_limit ? 0 : recover_time - (this.getRecoveryTime() % recover_time)
  }

  getRecoverCost(): ItemPair {
    return recoveryCost(this.config, this.get(Keys.Energy_Times) ?? 0)
  }

  // ---------------------------------------------------------------- fights

  checkCanFight(roleId: number | string): FightType {
    const building = this.getBuilding(this.roleToBuildings.get(String(roleId)))
    return building?.checkCanFight(roleId) ?? Fight.TargetInvalid
  }

  /** Newest first. */
  getLogs(ownOnly = false): RealmsLog[] {
    const me = String(models.RoleModel.role_id)
    const isMine = (one: RealmsLog) => logParam(one, 'Defender_ID') === me || logParam(one, 'Striker_ID') === me
    return [...this.logs.values()]
      .filter((one) => !ownOnly || isMine(one))
      .sort((a, b) => big(b.time).minus(a.time).toNumber())
  }

  // ---------------------------------------------------------------- the ranking

  getRankConfig(sub: number): readonly BandRow[] {
    return tables().get('RankAward').get(sub)?.values ?? []
  }

  getRankAwards(type: number, place: number): readonly ItemPair[] {
    const rows = this.getRankConfig(type === RankEnum.Type.RealmsMine ? 1 : 2)
    return rows.find(({ rank }) => rank >= place)?.rank_award ?? []
  }

  // ---------------------------------------------------------------- badges

  private readonly lights: { readonly [badge: number]: () => boolean } = {
    [Red.move]: () => this.getBuilding()?.isMySource === true && this.getBuildings().some((one) => one.offersEntry),
    [Red.awards]: () => zq.timer.getServerTime() - (this.get(Keys.Last_Awards_Time) ?? 0) >= WAITS,
  }

  /** The player has fallen, and waits for the free revival. After that time the player stands up when the page opens. */
  get hasFallen(): boolean {
    const fell = this.get(Keys.Death_Time) ?? 0
    const isWaiting = zq.timer.getServerTime() < fell + this.config.resurgence_limit
    return fell > 0 && isWaiting && (this.get(Keys.Left_HP) ?? 0) <= 0
  }

  /** A player who stands in no building has no badges. */
  protected override checkRed(): void {
    const takesPart = this.checkSeasonOpen() && (this.get(Keys.Position) ?? 0) > 0
    for (const id of Object.values(Red)) {
      zq.rd.setRdTimes(id, Number(takesPart && this.lights[id]?.()))
    }
  }
}
