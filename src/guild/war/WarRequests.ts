import { zq } from '../../app/zq'
import { EscortProxy } from '../escort/EscortProxy'
import { GuildWarModel } from './GuildWarModel'

const LOGS = 16005

/** The war of guilds among servers. */
export class WarRequests extends EscortProxy {
  override initEvents(): void {
    super.initEvents()
    this.onMsg(36001, (_, member) => GuildWarModel.ins.setMembers(member))
    this.onMsg(36002, (_, base) => GuildWarModel.ins.setBases(base))
    this.onMsg(36003, (_, log) => GuildWarModel.ins.setLog(log))
    this.onMsg(36004, (_, own) => GuildWarModel.ins.setMy(own))
    // before any window reads them
    zq.gms.on(`ResUserActionSuc_${LOGS}`, () => GuildWarModel.ins.takeLogs(), this)
    zq.gms.on(`ResUserActionFail_${LOGS}`, () => GuildWarModel.ins.dropLogs(), this)
    this.onMsg(36005, (_, fight) => zq.gms.dispatchEvent('GuildWarFight', fight))
  }

  reqWarGuild(guildId: number | string): void {
    this.sendMsg(16001, { guild_id: Number(guildId) })
  }

  reqWarFight(player_id: number, difficulty: number): void {
    this.sendMsg(16002, { player_id, difficulty })
  }

  reqWarOpenInfo(role_id: number): void {
    this.sendMsg(16003, { role_id })
  }

  reqWarSweep(role_id: number): void {
    this.sendMsg(16004, { role_id })
  }

  /** The answer takes the place of what was known. */
  reqWarLog(guildId: number | string): void {
    GuildWarModel.ins.awaitLogs(guildId)
    this.sendMsg(LOGS, { guild_id: Number(guildId) })
  }
}
