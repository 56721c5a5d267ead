import type { Message } from '../../../proto'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { WarRequests } from '../war/WarRequests'
import { GuildFreepkModel } from './GuildFreepkModel'

const msg = { msg: 1 }

/** The free fights between guilds. What only an open window needs, it hears itself. */
export class MeleeRequests extends WarRequests {
  override initEvents(): void {
    super.initEvents()
    this.onMsg(38806, (_, rivals) => GuildFreepkModel.ins.updateThreeEyInfo(rivals))
    this.onMsg(38807, this.resMatch)
    this.onMsg(38810, this.resEnd)
    this.onMsg(38811, (_, score) => GuildFreepkModel.ins.setScore(score))
    this.onMsg(38812, () => GuildFreepkModel.ins.beAttacked())
  }

  private resMatch(_: string, match: Message<'Melee_Match'>): void {
    GuildFreepkModel.ins.setMatch(match)
    zq.module.open(UIID.GuildFreePkSearchWin, match)
  }

  private resEnd(_: string, end: Message<'Melee_End'>): void {
    GuildFreepkModel.ins.endMatch(end)
  }

  reqGuildMeleeMatch(): void {
    this.sendMsg(18801, msg)
  }

  /** `boost`: its share, as the tables write it */
  reqGuildMeleeBoost(boost: string): void {
    this.sendMsg(18802, { boost })
  }

  reqGuildMeleeFightBack(role_id: number): void {
    this.sendMsg(18803, { role_id })
  }

  reqGuildMeleeChallenge(role_id: number): void {
    this.sendMsg(18804, { role_id })
  }

  reqGuildMeleeTaskAward(key: number): void {
    this.sendMsg(18805, { key })
  }

  reqGuildMeleeNotice(): void {
    this.sendMsg(18806, msg)
  }

  reqGuildMeleeRevengeList(): void {
    this.sendMsg(18807, msg)
  }

  /** A pack that is free, or paid with things; events sell theirs so, too. */
  reqGuildMeleeAdvAward(charge_id: number, num: number): void {
    this.sendMsg(18808, { charge_id, num })
  }

  reqGuildMeleeGuildInfo(guildId: number | string): void {
    this.sendMsg(18809, { guild_id: Number(guildId) })
  }

  reqGuildMeleeFight(role_id: number, verify_data: Message<'Verify_Data'>, skip = 0): void {
    this.sendMsg(18810, { role_id, verify_data, skip })
  }

  reqGuildMeleeRivalTeam(role_id: number): void {
    this.sendMsg(18811, { role_id })
  }

  reqGuildMeleeGuildData(guildId: number | string): void {
    this.sendMsg(18812, { guild_id: Number(guildId) })
  }
}
