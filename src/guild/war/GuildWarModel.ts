import type { Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import { Known, KnownMap } from '../../app/reads'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { log } from '../../framework/log'
import { getSeason, getTimeDec, isOpenSeason, isWarOpen, transTime, type WarSeason } from './season'
import type { WarConfig } from './tables'

/** `view_idx`: the member's place by power, while the page shows the member */
export type WarMember = Message<'War_Member'> & { view_idx?: number }
export type WarBase = Message<'War_Base'>
export type WarLog = Message<'War_Log'>
type Id = number | string
export interface WarTarget {
  readonly guild_id: number
  readonly role_id: number
}

const FIGHT_BADGE = 70060701
/** the own guild takes no part */
const OUTSIDE: readonly (number | undefined)[] = [2, 3]

/** The war of guilds: the data that the player's windows have requested. */
export class GuildWarModel extends BaseModel {
  declare static readonly ins: GuildWarModel

  /** guild -> role -> defender */
  readonly members = new KnownMap<string, KnownMap<string, WarMember>>()
  readonly baseInfos = new KnownMap<string, WarBase>()
  private readonly own = new Known<Partial<Message<'War_Own'>>>({})
  /** the way in which the player's guild takes part: each answer about the war contains it */
  private readonly part = new Known<number | undefined>(undefined)
  /** the defender whom the player fights: the page shows this defender again afterwards */
  lsDt: WarTarget | null = null

  /** guild -> role -> oldest first */
  private readonly logs = new KnownMap<string, ReadonlyMap<string, readonly WarLog[]>>()
  /** guilds whose logs were requested, and the received part of the first answer */
  private readonly asked: string[] = []
  private answer = new Map<string, WarLog[]>()

  // ---------------------------------------------------------------- defenders

  setMembers(member: WarMember): void {
    const guild = String(member.guild_id)
    const known = this.members.get(guild) ?? new KnownMap<string, WarMember>()
    this.members.set(guild, known.set(String(member.role_id), member))
  }

  getMember({ guild_id, role_id }: { readonly guild_id: Id; readonly role_id: Id }): WarMember | undefined {
    return this.members.get(String(guild_id))?.get(String(role_id))
  }

  /** Finds a member by role id, in any guild. */
  findMember(roleId: Id): WarMember | undefined {
    return [...this.members.values()].flatMap((guild) => guild.get(String(roleId)) ?? [])[0]
  }

  /** @public */
  getMy(): WarMember | undefined {
    return this.getMember({ guild_id: models.GuildModel.guild_id, role_id: models.RoleModel.role_id })
  }

  setBases(base?: WarBase): void {
    if (base) {
      this.baseInfos.set(String(base.guild_id), base)
    }
    zq.gms.dispatchEvent('GuildWarBase')
  }

  get ownBase(): WarBase | undefined {
    return this.baseInfos.get(String(models.GuildModel.guild_id))
  }

  get myInfo(): Partial<Message<'War_Own'>> {
    return this.own.value
  }

  setMy(own: Message<'War_Own'>): void {
    this.own.value = own
    this.part.value = own.type
  }

  /** Forgets the guilds when no view shows them. */
  forget(): void {
    this.members.clear()
    this.baseInfos.clear()
    // the logs name these members; views request the logs again
    this.logs.clear()
  }

  // ---------------------------------------------------------------- logs

  /** The old log stays until the whole answer has arrived. */
  awaitLogs(guildId: Id): void {
    this.asked.push(String(guildId))
  }

  setLog(one: WarLog): void {
    const role = String(one.role_id)
    this.answer.set(role, [...(this.answer.get(role) ?? []), one])
  }

  takeLogs(): void {
    const guild = this.asked.shift()
    if (guild !== undefined) {
      this.logs.set(guild, this.answer)
    }
    this.answer = new Map()
  }

  dropLogs(): void {
    this.asked.shift()
    this.answer = new Map()
  }

  knowsLogs(guildId: Id): boolean {
    return this.logs.has(String(guildId))
  }

  getLog(guildId: Id, roleId: Id): readonly WarLog[] | undefined {
    const ofGuild = this.logs.get(String(guildId))
    if (!ofGuild) {
      log.model.info('没有日志')
    }
    return ofGuild?.get(String(roleId))
  }

  get allLogs(): WarLog[] {
    return [...this.logs.values()].flatMap((ofGuild) => [...ofGuild.values()].flat())
  }

  // ---------------------------------------------------------------- when, and how often

  getConfig(): WarConfig {
    return zq.cfg.get('Faction').get('Config')
  }

  /** challenges left today */
  get left(): number {
    return Math.max(0, this.getConfig().challenge - (this.myInfo.fight_count ?? 0))
  }

  isOpen(showsWhy = false): boolean {
    return isWarOpen(!OUTSIDE.includes(this.part.value), showsWhy)
  }

  isOpenSeason(showsWhy = false): boolean {
    return isOpenSeason(showsWhy)
  }

  getSeason(): WarSeason {
    return getSeason()
  }

  transTime(time: number): number {
    return transTime(time)
  }

  getTimeDec(): string {
    return getTimeDec()
  }

  /** @public */
  openGuildWar(): void {
    zq.module.open(UIID.GuildWarPage)
  }

  protected override checkRed(): void {
    if (zq.cfg?.get('Faction')) {
      const isMember = !!models.GuildModel.guild_id
      zq.rd.setRdTimes(FIGHT_BADGE, Number(isMember && this.isOpen() && this.left > 0))
    }
  }
}
