/*
 * Sends the player's guild requests and passes the server's guild messages on to GuildModel, which
 * holds nearly all the state. Requests return nothing: answers come as separate messages to the
 * handlers that `initEvents` sets up. Two requests leave a note in the model before they are sent,
 * the member list and the search, because the handling of their answers depends on it. Losses
 * found by a roll call are replayed as ordinary member messages, so leaving has one path through
 * the model.
 */
import type { Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import { GmsMgr } from '../app/GmsMgr'
import { models, UIID } from '../app/registry'
import { callRoll } from '../app/rollCall'
import { zq } from '../app/zq'
import { MeleeRequests } from './freepk/MeleeRequests'
import { GuildModel, SearchOpt } from './GuildModel'
import { MemberAction } from './GuildVal'

type Plan = Message<'Guild_Plan'>
type GuildId = number | string
/** the module whose values the whole guild shares */
const DAY_ACTIVE = 409

/** the player is left out: the guild's own message decides about the player's membership */
const isOther = (role: string): boolean => role !== String(models.RoleModel.role_id)

/**
 * Dispatches a local copy of the server's message that a member has left, so `setMemberList`
 * cleans up just as for a real one. The guild id is read first, since handling the player's own
 * departure empties it.
 */
function forgetMember(role_id: number | string): void {
  const { guild_id } = GuildModel.ins
  GmsMgr.proxy.dispatchEvent(Tell.guildMember, { guild_id, role_id, action: MemberAction.left })
}

/** Requests about guilds, and the server's messages about them. */
export class GuildProxy extends MeleeRequests {
  override initEvents(): void {
    super.initEvents()
    this.onMsg(Tell.guild, (_, guild) => GuildModel.ins.setMyGuildDt(guild))
    callRoll(Tell.guild, {
      keysOf: ({ guild_id }) => [String(guild_id)],
      // Without a guild the id is an empty string, which the filter drops: nothing is known, so
      // there is nothing to forget.
      known: () => [String(GuildModel.ins.guild_id)].filter(Boolean),
      // Losing the guild means that the player has left it: the model then clears the guild, its
      // members, applicants and log.
      forget: () => forgetMember(models.RoleModel.role_id),
    })
    // Action 0 ends an application; any other value marks it as waiting.
    this.onMsg(Tell.guildApplication, (_, { guild_id, action }) => GuildModel.ins.setApplied(guild_id, action !== 0))
    this.onMsg(Tell.guilds, (_, { list }) => {
      GuildModel.ins.guilds.value = list
    })
    // Passed as a bare method, which works because its body does not use `this`; the same holds
    // for `resModuleData`.
    this.onMsg(Tell.foundGuilds, this.resGuildSearchList)
    this.onMsg(Tell.guildMember, (_, member) => GuildModel.ins.setMemberList(member))
    callRoll(Tell.guildMember, {
      keysOf: ({ role_id }) => [String(role_id)],
      // Role ids may be numbers or strings, so both sides are compared as strings.
      known: () => GuildModel.ins.ownMembers.map(({ role_id }) => String(role_id)).filter(isOther),
      forget: forgetMember,
    })
    this.onMsg(Tell.guildLog, (_, { list }) => {
      GuildModel.ins.log.value = list
    })
    this.onMsg(Tell.guildApplicant, (_, applicant) => GuildModel.ins.setApplicant(applicant))
    // Only adds guilds: one that is absent from the message keeps its mark until a
    // `guildApplication` message with action 0.
    this.onMsg(Tell.guildApplications, (_, { guilds }) => {
      for (const guild of guilds) {
        GuildModel.ins.setApplied(guild, true)
      }
    })
    this.onMsg(Tell.guildModule, this.resModuleData)
    this.onMsg(Tell.guildBoss, (_, boss) => GuildModel.ins.setBossInfo(boss))
    this.onMsg(Tell.guildBossRank, (_, hit) => GuildModel.ins.setBossRank(hit))
    this.onMsg(Tell.guildBossFight, (_, fight) => this.showFight('GuildBossFight', 'fight.isSettled', fight))
    // the page that has sent the request may be closed by now
    zq.gms.on(`ResUserActionSuc_${Ask.foundGuild}`, () => zq.module.toast('guild.success', true), this)
    zq.gms.on(`ResUserActionSuc_${Ask.joinGuild}`, this.welcome, this)
    // Takes back the mark of `reqGuildMembers`. If it stayed, the next message about a single
    // member of that guild would count as the start of a new list and drop the members already
    // known.
    zq.gms.on(`ResUserActionFail_${Ask.guildMembers}`, () => GuildModel.ins.awaitMembers(''), this)
  }

  /**
   * Modules other than the shared one are ignored here.
   */
  private resModuleData(_: string, { type, data, strings }: Message<'Res_Guild_Module'>): void {
    if (type === DAY_ACTIVE) {
      const values = data.map(({ key, value }) => [key, Number(value)] as const)
      const texts = strings.map(({ key, value }) => [key, String(value)] as const)
      // Numbers and texts share one record; if a key occurs in both, the text wins because it is
      // spread last.
      zq.cache.setDatas(type, Object.fromEntries([...values, ...texts]))
    }
  }

  /**
   * The name comes from the guild's data in the model and is empty if that data has not arrived
   * yet.
   */
  private welcome(): void {
    zq.module.toast('guild.welcome', true, [GuildModel.ins.myGuildDt.guild_name ?? ''])
  }

  /** Finder and guild window read the answer themselves. */
  private resGuildSearchList(_: string, { list }: Message<'Res_Guilds'>): void {
    // `searchOpt` was set by `reqGuildSearch`, so only a search from the chat goes on from here.
    if (GuildModel.ins.searchOpt !== SearchOpt.chat) {
      return
    }
    if (list.length > 0) {
      // Opens the guild that the chat asked for, not the first one in the answer.
      zq.module.open(UIID.GuildInfoWin, { id: models.ChatModel.searchGuildId })
    } else {
      zq.module.toast('guild.xianmengNo', true)
    }
  }

  // ---------------------------------------------------------------- joining and founding

  reqGuildCreate(guild_name: string, guild_bulletin: string, ...rules: Rules): void {
    this.sendMsg(Ask.foundGuild, planOf(guild_name, guild_bulletin, rules))
  }

  /** Changes the guild's data; an empty name or bulletin stays as it is. */
  reqGuildReInfo(guild_name: string, guild_bulletin: string, ...rules: Rules): void {
    this.sendMsg(Ask.changeGuild, planOf(guild_name, guild_bulletin, rules))
  }

  /**
   * Ids may be strings, but this request carries a number; an empty id would become 0.
   */
  reqApplyGuild(guildId: GuildId): void {
    this.sendMsg(Ask.applyToGuild, { guild_id: Number(guildId) })
  }

  reqJoinGuild(guildId: GuildId): void {
    this.sendMsg(Ask.joinGuild, { guild_id: Number(guildId) })
  }

  reqGuildList(): void {
    this.sendMsg(Ask.guilds, { msg: 1 })
  }

  /**
   * The option must be stored before sending, because the handler of the answer tells by it alone
   * which screen has asked. A second search before the answer replaces the first one's option.
   */
  reqGuildSearch(guildId: GuildId, guild_name = '', option: number = SearchOpt.chat): void {
    GuildModel.ins.searchOpt = option
    this.sendMsg(Ask.searchGuilds, { guild_id: String(guildId), guild_name })
  }

  // ---------------------------------------------------------------- in the guild

  reqGuildData(guildId: GuildId): void {
    this.sendMsg(Ask.guild, { guild_id: Number(guildId) })
  }

  /**
   * The mark makes the first arriving member of this guild start a fresh list, and later ones are
   * added to it. Without it, members who have left since the last request would stay in the list.
   */
  reqGuildMembers(guildId: GuildId): void {
    GuildModel.ins.awaitMembers(guildId)
    this.sendMsg(Ask.guildMembers, { guild_id: Number(guildId) })
  }

  reqGuildSign(): void {
    this.sendMsg(Ask.signInAtGuild, { msg: 1 })
  }

  reqGuildSetPost(roleId: number, post: number): void {
    this.sendMsg(Ask.givePost, { role_id: roleId, post })
  }

  /** Answers an applicant; role 0 stands for all applicants. */
  reqGuildArgee(roleId: number, agree: number): void {
    this.sendMsg(Ask.answerApplicant, { role_id: roleId, agree })
  }

  reqGuildKickout(roleId: number): void {
    this.sendMsg(Ask.dismissMember, { role_id: roleId })
  }

  reqGuildLeave(): void {
    this.sendMsg(Ask.leaveGuild, { msg: 1 })
  }

  reqGuildLog(first: number): void {
    this.sendMsg(Ask.guildLog, { last_begin_logId: first })
  }

  reqGuildMail(content: string): void {
    this.sendMsg(Ask.mailGuild, { content })
  }

  /** `quick`: 1 for as many levels as the bag pays */
  reqSkillLv(skill: number, quick: number): void {
    this.sendMsg(Ask.raiseGuildSkill, { skill, quick })
  }

  /** Takes back all skills of a class. */
  reqSkillRe(occupation: number): void {
    this.sendMsg(Ask.resetGuildSkills, { occupation })
  }

  reqGuildZhaomu(dec: string): void {
    this.sendMsg(Ask.recruit, { msg: 1, dec })
  }

  /** Requests a boss; 0 stands for the present one. */
  reqBossInfo(bossId: number): void {
    this.sendMsg(Ask.guildBoss, { msg: bossId || GuildModel.ins.nowBossId })
  }

  reqBossFight(): void {
    this.sendMsg(Ask.fightGuildBoss, { begin_seed: 0 })
  }
}

/**
 * Spread into the parameters of `reqGuildCreate` and `reqGuildReInfo` and taken apart by position
 * in `planOf`, so the order must be the same for callers and there.
 */
type Rules = readonly [check: number, power: string, flag: number, sign: number]

const planOf = (guild_name: string, guild_bulletin: string, [check, need_power, flag, flag_sign]: Rules): Plan => ({
  guild_name,
  guild_bulletin,
  check,
  need_power,
  flag,
  flag_sign,
})
