import type { Message } from '../../proto'
import type { ItemPair } from '../app/cfg/rows'
import { localized } from '../app/items/texts'
import { Known, KnownMap, KnownSet } from '../app/reads'
import { models, UIConfigData, UIID } from '../app/registry'
import { StorageKey } from '../app/StorageKey'
import { HOUR } from '../app/spans'
import { DateUtils } from '../app/utils/DateUtils'
import { zq } from '../app/zq'
import { storage } from '../framework'
import { uiidOf } from '../ui/names'
import { GuildBosses } from './boss/GuildBosses'
import { escortAwards } from './escort/awards'
import { GuildPostEnum, GuildVal, MemberAction } from './GuildVal'
import { type GuildMember, inOrder } from './members'
import './tables'

export type GuildSummary = Message<'Guild_Summary'>
export type GuildApplicant = Message<'Guild_Applicant'>
type GuildId = number | string
type RoleId = number | string
type OwnGuild = Readonly<Partial<Message<'Guild_Data'> & { post: number }>>

const { Keys, Red } = GuildVal
const { member: MEMBER, sur_leader: VICE, leader: LEADER } = GuildPostEnum

/** The screen that has requested a search. */
export const SearchOpt = { finder: 1, info: 2, chat: 3 } as const

/** The player's guild, its members, and the guilds that the player may join. */
export class GuildModel extends GuildBosses {
  declare static readonly ins: GuildModel

  readonly RES = 'gui/guild/img/guild1#'

  private readonly ownId = new Known<GuildId>('')
  private readonly own = new Known<OwnGuild>({})
  /** guild -> role id -> member */
  readonly memberList = new KnownMap<string, KnownMap<string, GuildMember>>()
  /** guilds that can be joined; null before the server has sent them */
  readonly guilds = new Known<readonly GuildSummary[] | null>(null)
  searchOpt = 0
  /** role id -> player who wants to join the player's guild */
  readonly applyList = new KnownMap<string, GuildApplicant>()
  /** guilds to which the player has applied */
  readonly userApplyList = new KnownSet<string>()
  readonly log = new Known<readonly Message<'Guild_Event'>[]>([])
  /** guild whose members were requested: the first member of the answer replaces the old list */
  private awaited: GuildId = ''

  /** empty without a guild */
  get guild_id(): GuildId {
    return this.ownId.value
  }

  set guild_id(id: GuildId) {
    this.ownId.value = id
  }

  /** the player's guild; an empty record without one */
  get myGuildDt(): OwnGuild {
    return this.own.value
  }

  /** A getter, because the model is created before the texts are loaded. */
  get POST_NAMES(): { readonly [post: number]: string | undefined } {
    return {
      [MEMBER]: localized('guild.post1'),
      [VICE]: localized('guild.post2'),
      [LEADER]: localized('guild.post3'),
    }
  }

  /** views that only members of a guild can open */
  get guildView(): readonly number[] {
    return viewsWith('needsGuild')
  }

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(Object.fromEntries(Object.values(Keys).map((key) => [key, 0])), notify)
  }

  // ---------------------------------------------------------------- messages of the server

  setMyGuildDt(guild: Message<'Guild_Data'>): void {
    if (!isSame(guild.guild_id, this.guild_id)) {
      // a list from before the player joined may contain members who have left since
      this.memberList.delete(String(guild.guild_id))
    }
    this.guild_id = guild.guild_id
    this.own.value = { ...this.myGuildDt, ...guild }
  }

  awaitMembers(guildId: GuildId): void {
    this.awaited = guildId
  }

  setMemberList(member: GuildMember): void {
    if (member.action === MemberAction.left) {
      this.forget(member)
    } else if (member.action <= MemberAction.changed) {
      this.put(member)
    }
    zq.gms.dispatchEvent('GuildMemberUpdate')
  }

  private put(member: GuildMember): void {
    const guild = String(member.guild_id)
    const isFirst = guild === String(this.awaited)
    const known = (!isFirst && this.memberList.get(guild)) || new KnownMap<string, GuildMember>()
    this.awaited = isFirst ? '' : this.awaited
    this.memberList.set(guild, known.set(String(member.role_id), member))
    if (isOwn(member)) {
      this.own.value = { ...this.myGuildDt, post: member.post }
      this.leaveOffice(member)
      goIn()
    }
  }

  /**
   * Takes the rights of an officer from a plain member: the server no longer sends applicants, and refuses an officer's
   * requests.
   */
  private leaveOffice({ post }: GuildMember): void {
    if (post === MEMBER) {
      this.applyList.clear()
      removeViews([UIID.GuildApplyWin, UIID.GuildMailWin, UIID.GuildZhaomuWin])
    }
  }

  private forget(member: GuildMember): void {
    if (!isOwn(member)) {
      this.memberList.get(String(member.guild_id))?.delete(String(member.role_id))
      return
    }
    this.memberList.delete(String(member.guild_id))
    if (!isSame(member.guild_id, this.guild_id)) {
      // after each reconnection the server tells again which guilds the player has left before
      return
    }
    this.applyList.clear()
    this.log.value = []
    this.guild_id = ''
    this.own.value = {}
    models.GuildTransNewModel.transGuildId = ''
    models.ChatModel.forgetGuild()
    this.forgetBosses()
    goOut()
  }

  setApplicant(applicant: GuildApplicant): void {
    if (applicant.action) {
      this.applyList.set(String(applicant.role_id), applicant)
    } else {
      this.applyList.delete(String(applicant.role_id))
    }
  }

  setApplied(guildId: GuildId, isWaiting: boolean): void {
    if (isWaiting) {
      this.userApplyList.add(String(guildId))
    } else {
      this.userApplyList.delete(String(guildId))
    }
  }

  // ---------------------------------------------------------------- guilds and members

  getMemberList(guildId: GuildId): GuildMember[] {
    return inOrder([...(this.memberList.get(String(guildId))?.values() ?? [])])
  }

  get ownMembers(): GuildMember[] {
    return this.getMemberList(this.myGuildDt.guild_id ?? '')
  }

  isUserApplyedById(guildId: GuildId): boolean {
    return this.userApplyList.has(String(guildId))
  }

  getLeaderSurNum(guildId: GuildId): number {
    return this.getMemberList(guildId).filter(({ post }) => post === VICE).length
  }

  isFullLeaderSur(guildId: GuildId): boolean {
    return this.getLeaderSurNum(guildId) >= zq.cfg.get('Guild').get('Config').vice_num
  }

  /** Whether the member has a post. Mode 0: leader, 1: vice leader, 2: either of them. */
  ifGuildMainLeader(mode: number, guildId: GuildId, roleId: RoleId): boolean {
    const post = this.memberList.get(String(guildId))?.get(String(roleId))?.post
    return (post === LEADER && mode !== 1) || (post === VICE && mode !== 0)
  }

  /** The leader (mode 0), or the first vice leader (mode 1). */
  getGuildZhuInfo(mode: number, guildId: GuildId): GuildMember | undefined {
    return this.getMemberList(guildId).find(({ post }) => post === (mode === 0 ? LEADER : VICE))
  }

  get isLeader(): boolean {
    return this.myGuildDt.post === LEADER
  }

  /** leader or vice leader */
  get isOfficer(): boolean {
    return (this.myGuildDt.post ?? 0) > MEMBER
  }

  /** The most members at this level. */
  getRoom(level: number): number | undefined {
    return zq.cfg.get('Guild').get('Level').get(level)?.num
  }

  getFlagRes(flag = 0, flagSign = 0): { flag_res: string; flag_sign_res: string } {
    return {
      flag_res: flag > 0 ? `${this.RES}flag_${flag % 100}` : '',
      flag_sign_res: flagSign > 0 ? `${this.RES}icon_${flagSign % 100}` : '',
    }
  }

  // ---------------------------------------------------------------- the player's own times

  isSign(): boolean {
    const signed = this.get(Keys.signTime) ?? 0
    return DateUtils.getDayZeroTime(signed) === DateUtils.getDayZeroTime(zq.timer.getServerTime())
  }

  /** Seconds until the player may join a guild again; 0 or less: at once. */
  isInCoolOut(): number {
    const left = this.get(Keys.lastOutTime) ?? 0
    return left && HOUR * zq.cfg.get('Guild').get('Config').out_time - (zq.timer.getServerTime() - left)
  }

  /** True when the view needs a guild and the player has none: then the list of guilds opens. */
  checkJoinGuild(uiid: number): boolean {
    if (this.guild_id || !this.guildView.includes(uiid)) {
      return false
    }
    zq.module.open(UIID.GuildEnterPage)
    zq.module.toast('guild.qjrzm', true)
    return true
  }

  /** The awards for a place in a ranking of escorts. */
  getAwards(ranking: number, place: number): readonly ItemPair[] {
    return escortAwards(ranking, place)
  }

  // ---------------------------------------------------------------- badges

  protected override checkRed(): void {
    this.checkSignRed()
    this.checkApllyRed()
    this.checkFreeFightBoss()
    this.checkZhaomuRed()
  }

  private light(red: number, isLit: boolean): void {
    zq.rd.setRdTimes(red, Number(!!this.guild_id && isLit))
  }

  checkSignRed(): void {
    this.light(Red.sign, !this.isSign())
  }

  checkFreeFightBoss(): void {
    this.light(Red.freeBoss, this.usedCount < this.freeNum)
  }

  checkApllyRed(): void {
    this.light(Red.applicants, this.applyList.size > 0)
  }

  checkZhaomuRed(): void {
    this.light(Red.recruit, this.isOfficer && !storage.get(StorageKey.GuildZhaomuRed))
  }
}

const viewsWith = (mark: 'needsGuild' | 'endsWithGuild'): number[] =>
  Object.values(UIConfigData).flatMap((row) => (row[mark] ? row.uiid : []))

const isSame = (one: GuildId, other: GuildId): boolean => String(one) === String(other)
const isOwn = ({ role_id }: GuildMember): boolean => String(role_id) === String(models.RoleModel.role_id)

/** Opens the guild's page after the player has joined or founded a guild. */
function goIn(): void {
  if (zq.module.has(UIID.GuildEnterPage)) {
    zq.module.open(UIID.GuildMainPage)
    zq.module.remove(UIID.GuildCreateWin)
    zq.module.remove(UIID.GuildEnterPage)
  }
}

function removeViews(views: readonly number[]): void {
  for (const uiid of views.filter((one) => zq.module.has(one))) {
    zq.module.remove(uiid)
  }
}

function goOut(): void {
  const wasInside = zq.module.has(UIID.GuildMainPage)
  removeViews(viewsWith('endsWithGuild'))
  if (wasInside) {
    showGuilds()
  }
}

/** Opens the list of guilds, after the result window if a fight is running. */
function showGuilds(): void {
  if (zq.layerMgr.topPage === uiidOf('FightSence')) {
    zq.gms.once('BattleResultWinClose', showGuilds)
  } else if (!models.GuildModel.guild_id) {
    zq.module.open(UIID.GuildEnterPage)
  }
}
