/*
 * Wraps the server's record of one place and derives the rest from tables. The place id splits
 * into zone and code: the code finds the position row, the zone's level picks a column in it, and
 * that column's level finds the building row with name, size, harvest and protection time.
 * Questions about the player, such as whether a fight is possible, are answered together with
 * `DivinityModel`.
 */
import type { Message } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { RecordVO } from '../map/RecordVO'
import { type CanFightType, DivinityEnum, DivinityVar, type FightType } from './DivinityVar'
import { codeOf, zoneOf } from './rules'
import type { BuildRow, PositionRow } from './tables'

export type RoleInfo = Message<'Role_Info'>
export type PositionInfo = Message<'Res_Shenjie_Pos_Info'>

const { CanFightType: Can, FightType: Fight } = DivinityEnum
/**
 * Against an empty place these kinds of fight end in `No_Player`.
 */
const NEEDS_HOLDER: readonly FightType[] = [Fight.Rob, Fight.Expel, Fight.Dominate]
/** text that looks like a colour tag */
const TAGS = /<[\w#=/]*>/g

/**
 * Makes a new object on each call, so that records never share the lists. The empty `role_id` is
 * what `isThere` takes for nobody.
 */
const nobody = (): RoleInfo => ({
  role_id: '',
  name: '',
  guild_id: 0,
  power: '',
  head: 0,
  head_frame: 0,
  title: 0,
  refining_id: 0,
  sex: 0,
  level: 0,
  dresses: [],
  horses: [],
  wings: [],
})
const newRecord = (): PositionInfo => ({
  pos_id: 0,
  role_info: nobody(),
  master_info: nobody(),
  hp: 0,
  last_time: 0,
  last_get_time: 0,
})

/** Whether the record contains a player. */
export const isThere = (role: RoleInfo | null | undefined): role is RoleInfo => !!role?.role_id

/** A place of the war, with its building and its holder. */
export class DivinityVO extends RecordVO<PositionInfo> {
  /**
   * The row is kept with the code it was read for; a `null` row is kept too, so a failed lookup is
   * not repeated.
   */
  private place: { readonly code: number; readonly row: PositionRow | null } | null = null
  private build: { readonly level: number; readonly row: BuildRow | null } | null = null

  protected get kind(): string {
    return 'DivinityVO'
  }

  getMetaTemplet(): PositionInfo {
    return newRecord()
  }

  // ---------------------------------------------------------------- the place

  get code(): number {
    return codeOf(this.getMeta('pos_id'))
  }

  get war_zone(): number {
    return zoneOf(this.getMeta('pos_id'))
  }

  get war_zone_level(): number {
    return models.DivinityModel.getWarZoneLevel(this.war_zone)
  }

  get cfg(): PositionRow | null {
    const { code } = this
    if (this.place?.code !== code) {
      this.place = { code, row: zq.cfg.get('DivinityBattle').get('Position').get(code) }
    }
    return this.place.row
  }

  get position(): readonly [x: number, y: number] {
    return this.cfg?.pos ?? [0, 0]
  }

  /**
   * The same code can have another level in another zone: zone level 2 reads `war_lv_2`. Without a
   * row or column the level is 0.
   */
  get level(): number {
    return this.cfg?.[`war_lv_${this.war_zone_level}`] ?? 0
  }

  /**
   * Keyed by level rather than code, since the level also depends on the zone.
   */
  get buildCfg(): BuildRow | null {
    const { level } = this
    if (this.build?.level !== level) {
      this.build = { level, row: zq.cfg.get('DivinityBattle').get('Build').get(level) }
    }
    return this.build.row
  }

  get icon(): string {
    return `picture@battlefield/sj_building_${this.level}`
  }

  get name(): string {
    return this.buildCfg?.name ?? ''
  }

  getNameWithoutColor(): string {
    // `<color=#ff0000>Gate</color>` becomes `Gate`; brackets around text with a space are left
    // alone.
    return this.name.replace(TAGS, '')
  }

  get size(): readonly [width: number, height: number] {
    return this.buildCfg?.size ?? [0, 0]
  }

  get harvest(): readonly ItemPair[] {
    return this.buildCfg?.harvest ?? []
  }

  get extra_drop(): ItemPair[] {
    const row = zq.cfg
      .get('Prop')
      .get('Drop')
      .get(this.buildCfg?.extra_drop ?? 0)
    // Codes and numbers are two parallel lists, joined by index; a code without a number gets 0.
    return (row?.drop_list_c ?? []).map((code, at) => [code, row?.drop_num?.[at] ?? 0])
  }

  // ---------------------------------------------------------------- the holder

  get isMine(): boolean {
    // A record with `pos_id` 0 matches as well while the player holds no place.
    return this.getMeta('pos_id') === (models.DivinityModel.get(DivinityVar.Keys.Position) ?? 0)
  }

  /** Players without a guild have no guild mates. */
  get isMineGuild(): boolean {
    const own = Number(models.GuildModel.guild_id)
    return own > 0 && Number(this.getMeta('role_info').guild_id) === own
  }

  /** The player who has to be beaten: a master defends the places of the guard. */
  get defender(): RoleInfo | null {
    // The master comes first, so the holder defends only when there is no master.
    const { role_info, master_info } = this.toJSON()
    return isThere(master_info) ? master_info : isThere(role_info) ? role_info : null
  }

  /** Seconds for which the place is protected; 0 or less when it can be attacked. */
  get exempt_time(): number {
    // With a `safety_time` of 300 and a `last_time` of 1000, the result at 1200 is 100, and at
    // 1300 it reaches 0.
    return (this.buildCfg?.safety_time ?? 0) - (zq.timer.getServerTime() - this.getMeta('last_time'))
  }

  get power(): string {
    // An empty place has the power of its building's configured fight, as text like a player's
    // power.
    return this.defender?.power ?? String(CfgUtils.getFightCfg(this.buildCfg?.fight_id ?? 0)?.power ?? 0)
  }

  checkCanFight(type: FightType): CanFightType {
    const model = models.DivinityModel
    const holder = this.getMeta('role_info')
    // The order decides which reason is given, because the first rule that applies wins and later
    // ones are not run. `Dominate` on an empty place gives `No_Player` even when the player
    // already has a guard, and lack of energy is told before lack of HP. Both ids are compared as
    // strings.
    const rules: readonly (readonly [applies: () => boolean, result: CanFightType])[] = [
      [() => isThere(holder) && holder.role_id === String(models.RoleModel.role_id), Can.Target_Is_Me],
      [() => NEEDS_HOLDER.includes(type) && !isThere(holder), Can.No_Player],
      [() => type === Fight.Dominate && !!model.myGuard, Can.Has_Guard],
      [() => model.checkIsForbiddenInTime(type), Can.No_Expel_Or_Rob],
      [() => model.getCurrentPower() < model.config.wakan_war_cost, Can.No_Energy],
      [() => (model.get(DivinityVar.Keys.Left_HP) ?? 0) <= 0, Can.No_Hp],
      [() => this.exempt_time > 0, Can.Exemt],
    ]
    return rules.find(([applies]) => applies())?.[1] ?? Can.CanFight
  }
}
