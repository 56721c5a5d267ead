/*
 * Answers what the views and the model ask about one building: who holds it, whether the player
 * may enter or fight there, what it yields and how far a takeover has come. The server's record is
 * the state, the row of the tables adds fixed values, and anything about guilds, hours or the
 * player is asked of `RealmsModel`. Players are kept apart from the record: `createStorage` has to
 * come before `setRole`, which otherwise drops what it gets. Times are compared with the server's
 * clock at each call, so results change without a new record.
 */
import type { Message } from '../../../proto'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { insideChanged, Known, KnownMap } from '../../app/reads'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { RoleVO } from '../../role/RoleVO'
import { RecordVO } from '../map/RecordVO'
import { type FightType, type MoveInType, RealmsEnum, RealmsVar } from './RealmsVar'
import { entryBy, headcountOf, incomeOf, incomeRatio, speedOf } from './rules'
import type { BuildingRow } from './tables'

export type MapOne = Message<'Res_Sjzc_Map_One'>
export type Occupant = Message<'Res_Sjzc_Pos_One'>
export type RealmsGuild = Message<'Sjzc_Guild_Base'>

const { FightType: Fight, MoveInType: Move } = RealmsEnum
const { Keys } = RealmsVar

/** A building of the realms, with the players in it. */
export class RealmsVO extends RecordVO<MapOne> {
  /** null for buildings whose players were not requested */
  private readonly people = new Known<KnownMap<string, RoleVO> | null>(null)

  protected get kind(): string {
    return 'RealmsVO'
  }

  /**
   * The values of a building of which no record has come yet; with both `last_time` and
   * `pause_time` at 0, no takeover is shown.
   */
  getMetaTemplet(): MapOne {
    return {
      pos_id: 0,
      guild_id: '',
      guild_num: [],
      guild_time: [],
      is_high: false,
      last_end_time: 0,
      progress_guild_id: '',
      pause_time: 0,
      last_time: 0,
    }
  }

  // ---------------------------------------------------------------- the building

  get code(): number {
    return this.getMeta('pos_id')
  }

  get cfg(): BuildingRow | null {
    // Without a row the getters below fall back to neutral values, such as level 0 and position 0,
    // 0.
    return this.code > 0 ? zq.cfg.get('Battlefield').get('Building').get(this.code) : null
  }

  /** "_l" is the building, "_g" its shine */
  get icon(): string {
    return `picture@battlefield/building_${this.level}`
  }

  get name(): string {
    return this.cfg?.name ?? ''
  }

  get level(): number {
    return this.cfg?.level ?? 0
  }

  get position(): readonly [x: number, y: number] {
    return this.cfg?.position ?? [0, 0]
  }

  get isSource(): boolean {
    return this.level === models.RealmsModel.levels[0]
  }

  get isImperial(): boolean {
    return this.level === models.RealmsModel.levels[1]
  }

  /** 0 for buildings that are always open */
  getOpenTime(fromNow = false): number {
    return this.isImperial ? models.RealmsModel.getImperialOpenTime(fromNow) : 0
  }

  get isOpen(): boolean {
    return zq.timer.getServerTime() >= this.getOpenTime()
  }

  // ---------------------------------------------------------------- the holder

  /** The guild that holds the building. */
  get occupant(): RealmsGuild | null {
    // Also null when the record names a guild whose details the model doesn't know.
    return models.RealmsModel.getGuild(this.getMeta('guild_id'))
  }

  /** @public */
  get isOccupied(): boolean {
    return this.occupant !== null
  }

  get isMine(): boolean {
    return models.RealmsModel.isMyGuild(this.getMeta('guild_id'))
  }

  get isMySource(): boolean {
    return this.isSource && this.isMine
  }

  /**
   * True as well for a home that no guild holds.
   */
  get isOtherSource(): boolean {
    return this.isSource && !this.isMine
  }

  getExemptTime(): number {
    // Without a row this is 0, so the building is not exempt.
    return this.cfg ? this.getMeta('last_end_time') + this.cfg.exempt_time : 0
  }

  get isExempt(): boolean {
    return this.getExemptTime() > zq.timer.getServerTime()
  }

  /** Whether the building is linked to one that the player's guild holds. */
  checkBuildingsByMineLink(): boolean {
    const model = models.RealmsModel
    // One link is enough; links of links don't count.
    return model.getConnections(this.code).some((code) => model.getBuilding(code)?.isMine)
  }

  /** Whether the player can enter; a fallen player has to revive first. */
  get offersEntry(): boolean {
    return !models.RealmsModel.hasFallen && this.checkCanMoveIn() === Move.CanMoveIn
  }

  checkCanMoveIn(): MoveInType {
    const model = models.RealmsModel
    // The questions are handed over as functions, so `entryBy` settles which are asked, and in
    // which order.
    return entryBy({
      isInside: () => model.get(Keys.Position) === this.code,
      isClosed: () => !this.isOpen,
      isOwn: () => this.isMine,
      isSource: () => this.isSource,
      isNight: () => model.checkInRestTime(),
      isExempt: () => this.isExempt,
      isLinked: () => this.checkBuildingsByMineLink(),
    })
  }

  // ---------------------------------------------------------------- the crowd

  get headcount(): number {
    return headcountOf(this.getMeta('guild_num'))
  }

  get isCrowd(): boolean {
    return !!this.cfg && this.headcount > this.cfg.crowd_limit
  }

  /** Players of several guilds are in the building. */
  get isChaos(): boolean {
    return this.getMeta('guild_num').length > 1
  }

  /** @public */
  get isHasMyGuild(): boolean {
    // A guild can be listed with a count of 0, which doesn't make it present.
    return this.getMeta('guild_num').some(({ key, value }) => value > 0 && models.RealmsModel.isMyGuild(key))
  }

  getAwardsRatio(): number {
    const crowd = { counts: this.getMeta('guild_num'), isHigh: this.getMeta('is_high') }
    return incomeRatio(models.RealmsModel.config, this.cfg, crowd, zq.timer.getServerTime())
  }

  getAwards(): ItemPair[] {
    return incomeOf(this.cfg, this.getAwardsRatio())
  }

  // ---------------------------------------------------------------- being taken over

  /** The seconds until the takeover ends, and its progress out of `need`. */
  private takeover(need: number, speed: number): readonly [left: number, amount: number] {
    // The sign of `last_time` gives the direction: positive, the progress grows up to `need`;
    // negative, it falls to 0. Its absolute value is the end. With `need` 600, speed 2 and 100
    // seconds left, the amount is 600 - 200 = 400 when growing and 200 when falling. With 0
    // nothing runs, and `pause_time` holds the amount reached.
    const { last_time: last, pause_time: paused } = this.toJSON()
    const left = Math.abs(last) - zq.timer.getServerTime()
    if (last === 0) {
      return [0, Math.max(0, paused)]
    }
    return last < 0 ? [left, left * speed] : [left, need - left * speed]
  }

  getOccupation() {
    // Both functions are arrow functions in fields of the model, so they still work when taken out
    // of it; ordinary methods would lose their `this`.
    const { config, isMyGuild, getGuild } = models.RealmsModel
    const { progress_guild_id: guild_id, guild_num: counts, last_time, pause_time } = this.toJSON()
    const need = this.cfg?.occupy_time ?? 0
    // The 0 keeps an empty list from giving -Infinity.
    const top = Math.max(0, ...counts.map(({ value }) => value))
    const efficient = speedOf(config, top)
    const [left, amount] = this.takeover(need, efficient)
    // Time and progress are clamped, because the clock can pass the end before a new record comes.
    // An amount of 400 out of 600 gives a progress of about 0.67; without a row, `need` is 0 and
    // the division uses 1.
    return {
      guild_id,
      guild_num_max: top,
      occupy_time: need,
      efficient,
      guild_num: counts.find(({ key }) => String(key) === guild_id)?.value ?? 0,
      guild_name: getGuild(guild_id)?.name ?? '',
      is_mine: isMyGuild(guild_id),
      left_time: Math.max(0, Math.min(need, left)),
      progress: Math.max(0, Math.min(1, amount / (need || 1))),
      show: last_time !== 0 || pause_time !== 0,
    }
  }

  // ---------------------------------------------------------------- players in the building

  get hasStorage(): boolean {
    return this.people.value !== null
  }

  /**
   * Starts with an empty map, so players stored before are gone. From here on `hasStorage` is
   * true, even while nobody is in the building.
   */
  createStorage(): void {
    this.people.value = new KnownMap()
  }

  /** Forgets the players in the building: views have to request them again. */
  dropStorage(): void {
    this.people.value = null
  }

  getRole(roleId: number | string): RoleVO | null {
    return this.people.value?.get(String(roleId)) ?? null
  }

  getRoles(): RoleVO[] {
    return [...(this.people.value?.values() ?? [])]
  }

  /** Stores a player's record. False when the building's players were not requested, or the player is elsewhere. */
  setRole(record: Occupant): boolean {
    const people = this.people.value
    if (!people || record.pos_id !== this.code) {
      return false
    }
    const { lead } = GameUtils.transferBattleLead(record.lead_info)
    // A player already known keeps the same `RoleVO`, updated with the new data.
    const role = this.getRole(record.role_id)?.update(lead) ?? new RoleVO(lead)
    people.set(String(record.role_id), role.carry(record))
    // the map may have the same players as before, with less HP
    insideChanged(people)
    return true
  }

  delRole({ pos_id, role_id }: Pick<Occupant, 'pos_id' | 'role_id'>): boolean {
    // A message about another building removes nobody here.
    return pos_id === this.code && (this.people.value?.delete(String(role_id)) ?? false)
  }

  checkCanFight(roleId: number | string): FightType {
    const model = models.RealmsModel
    const target = this.getRole(roleId)
    // The order matters, as the first rule that applies gives the result: a player who is outside
    // and also lacks energy is told `IsOutside`. The missing target comes first, which also covers
    // a building whose players were not requested.
    const rules: readonly (readonly [applies: () => boolean, result: FightType])[] = [
      [() => !target, Fight.TargetInvalid],
      [() => model.get(Keys.Position) !== this.code, Fight.IsOutside],
      [() => String(roleId) === String(models.RoleModel.role_id), Fight.NoMySelf],
      [() => model.isMyGuild(target?.options.guild_id), Fight.NoSameGuild],
      [() => model.getCurrentPower() < model.config.wakan_war_cost, Fight.NoEnergy],
      [() => (model.get(Keys.Left_HP) ?? 0) <= 0, Fight.NoHp],
    ]
    return rules.find(([applies]) => applies())?.[1] ?? Fight.CanFight
  }
}
