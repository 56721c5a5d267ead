/*
 * Sends the player's war requests and hands the server's messages to GuildWarModel, except for
 * fights, which go to showFight. The log takes more than one step: entries come in through setLog,
 * and the success or failure of the request tells the model to take or drop them.
 */
import { Ask, Tell } from '../../../proto'
import { zq } from '../../app/zq'
import { EscortProxy } from '../escort/EscortProxy'
import { GuildWarModel } from './GuildWarModel'

const LOGS = Ask.warLog

/** The war of guilds among servers. */
export class WarRequests extends EscortProxy {
  override initEvents(): void {
    super.initEvents()
    this.onMsg(Tell.warMember, (_, member) => GuildWarModel.ins.setMembers(member))
    this.onMsg(Tell.warGuild, (_, base) => GuildWarModel.ins.setBases(base))
    this.onMsg(Tell.warLog, (_, log) => GuildWarModel.ins.setLog(log))
    this.onMsg(Tell.ownWar, (_, own) => GuildWarModel.ins.setMy(own))
    // the model's handlers must run before those of windows
    zq.gms.on(`ResUserActionSuc_${LOGS}`, () => GuildWarModel.ins.takeLogs(), this)
    zq.gms.on(`ResUserActionFail_${LOGS}`, () => GuildWarModel.ins.dropLogs(), this)
    this.onMsg(Tell.warFight, (_, fight) => this.showFight('GuildWarFight', 'fight.isInLog', fight))
  }

  reqWarGuild(guildId: number | string): void {
    this.sendMsg(Ask.warGuild, { guild_id: Number(guildId) })
  }

  reqWarFight(player_id: number, difficulty: number): void {
    this.sendMsg(Ask.fightInWar, { player_id, difficulty })
  }

  /** @public */
  reqWarOpenInfo(role_id: number): void {
    this.sendMsg(Ask.warRole, { role_id })
  }

  reqWarSweep(role_id: number): void {
    this.sendMsg(Ask.sweepInWar, { role_id })
  }

  /** Requests the log of a guild; the answer replaces the old log. */
  reqWarLog(guildId: number | string): void {
    // Goes before the send, so the model knows which guild's log it waits for when the answer
    // comes; the handlers of success and failure pass it no guild id.
    GuildWarModel.ins.awaitLogs(guildId)
    this.sendMsg(LOGS, { guild_id: Number(guildId) })
  }
}
