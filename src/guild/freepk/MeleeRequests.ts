/*
 * Carries the traffic of the free fights in both directions. Messages from the server go into
 * GuildFreepkModel, which stores them and tells windows by events or opens them; requests just
 * wrap their arguments in the body of one Ask and return nothing. Results therefore come back
 * later as messages, not to the caller.
 */
import type { Message } from '../../../proto'
import { Ask, Tell } from '../../../proto'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { WarRequests } from '../war/WarRequests'
import { GuildFreepkModel } from './GuildFreepkModel'

/**
 * Shared body of the requests that have nothing to say; it is never changed here.
 */
const msg = { msg: 1 }

/** Requests and messages of the free fights between guilds. Messages for open windows go directly to the windows. */
export class MeleeRequests extends WarRequests {
  override initEvents(): void {
    // Keeps the set-up of WarRequests, which this class extends rather than replaces.
    super.initEvents()
    this.onMsg(Tell.meleeRivals, (_, rivals) => GuildFreepkModel.ins.updateThreeEyInfo(rivals))
    this.onMsg(Tell.meleeMatch, this.resMatch)
    this.onMsg(Tell.meleeEnd, this.resEnd)
    this.onMsg(Tell.meleeScore, (_, score) => GuildFreepkModel.ins.setScore(score))
    this.onMsg(Tell.meleeNews, () => GuildFreepkModel.ins.beAttacked())
  }

  private resMatch(_: string, match: Message<'Melee_Match'>): void {
    // The model comes first: it also drops the rival guild and the end of the previous match, so
    // the window can't open on old data.
    GuildFreepkModel.ins.setMatch(match)
    zq.module.open(UIID.GuildFreePkSearchWin, match)
  }

  private resEnd(_: string, end: Message<'Melee_End'>): void {
    GuildFreepkModel.ins.endMatch(end)
  }

  reqGuildMeleeMatch(): void {
    this.sendMsg(Ask.findMeleeMatch, msg)
  }

  /** `boost`: the boost's share, as the tables write it */
  reqGuildMeleeBoost(boost: string): void {
    this.sendMsg(Ask.chooseMeleeBoost, { boost })
  }

  reqGuildMeleeFightBack(role_id: number): void {
    this.sendMsg(Ask.takeMeleeRevenge, { role_id })
  }

  reqGuildMeleeChallenge(role_id: number): void {
    this.sendMsg(Ask.challengeMeleeGuild, { role_id })
  }

  reqGuildMeleeTaskAward(key: number): void {
    this.sendMsg(Ask.claimMeleeQuest, { key })
  }

  reqGuildMeleeNotice(): void {
    this.sendMsg(Ask.meleeNotices, msg)
  }

  reqGuildMeleeRevengeList(): void {
    this.sendMsg(Ask.meleeRevenges, msg)
  }

  /** Buys a pack that is free, or paid with items; events use this request, too. */
  reqGuildMeleeAdvAward(charge_id: number, num: number): void {
    this.sendMsg(Ask.buyMeleePack, { charge_id, num })
  }

  reqGuildMeleeGuildInfo(guildId: number | string): void {
    this.sendMsg(Ask.meleeMembers, { guild_id: Number(guildId) })
  }

  reqGuildMeleeFight(role_id: number, verify_data: Message<'Verify_Data'>, skip = 0): void {
    // OneKeyRun passes 1 for skip, as its fights aren't shown; callers that leave it out report 0.
    this.sendMsg(Ask.endMeleeFight, { role_id, verify_data, skip })
  }

  reqGuildMeleeRivalTeam(role_id: number): void {
    this.sendMsg(Ask.meleeTeam, { role_id })
  }

  reqGuildMeleeGuildData(guildId: number | string): void {
    this.sendMsg(Ask.meleeGuild, { guild_id: Number(guildId) })
  }
}
