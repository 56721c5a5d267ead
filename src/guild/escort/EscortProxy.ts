/*
 * Connects the escort model with the server. Incoming messages are handed to `GuildTransNewModel`
 * or passed on as game events, while the request methods only send and return nothing: their
 * results arrive through those handlers. Rival guilds, box logs and members come entry by entry,
 * so these lists are completed by the event that reports the request's success.
 */
import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { zq } from '../../app/zq'
import { GuildTransNewModel } from './GuildTransNewModel'
import { GuildTransVal } from './rules'

type GuildId = number | string

/** The part of the guild's proxy for escorts and the treasure house. */
export abstract class EscortProxy extends BaseProxy {
  override initEvents(): void {
    const { ins } = GuildTransNewModel
    this.onMsg(Tell.escortTerritory, (_, { guild_info, box_info }) => {
      ins.setTransGuild(guild_info)
      ins.setBoxList(box_info)
    })
    this.onMsg(Tell.escortRival, (_, { guild_info, box_info, flag }) => {
      ins.setTransGuild(guild_info)
      // The territory's boxes are kept only together with their guild; a message without one adds
      // no entry.
      if (guild_info) {
        ins.setRobList(box_info, flag, guild_info)
      }
    })
    this.onMsg(Tell.ownEscort, (_, { move_info }) => ins.setMyBox(move_info))
    this.onMsg(Tell.escortFight, (_, fight) => this.showFight('GuildTransFight', 'fight.isSettled', fight))
    this.onMsg(Tell.escortRecords, (_, { list }) => zq.gms.dispatchEvent('GuildTransRecord', list))
    this.onMsg(Tell.treasuryLog, (_, log) => zq.gms.dispatchEvent('GuildTreasureLog', log))
    this.onMsg(Tell.escortBoxLog, (_, entry) => ins.boxLogs.add(entry))
    this.onMsg(Tell.escortMember, (_, member) => ins.setMemberTrans(member))
    this.onMsg(Tell.escortNews, (_, { type }) => ins.setAlert(type))
    this.onMsg(Tell.escortOpen, (_, { open, kuafu }) => ins.setOpen(!!open, !!kuafu))
    // Only the field is set and no event is sent, so a view sees the new time when it next reads
    // it.
    this.onMsg(Tell.escortRefresh, (_, { next_refresh_time }) => {
      ins.next_refresh_time = next_refresh_time
    })
    // Marks the end of an answer that came in several messages, so it has to follow the last
    // entry.
    zq.gms.on(`ResUserActionSuc_${Ask.escortRivals}`, () => ins.robList.end(), this)
    zq.gms.on(`ResUserActionSuc_${Ask.escortBoxLog}`, () => ins.boxLogs.end(), this)
    zq.gms.on(`ResUserActionSuc_${Ask.escortMembers}`, () => ins.transMember.end(), this)
  }

  /**
   * Ids may be held as text on the client, but the message takes a number.
   */
  reqTransBox(guildId: GuildId, act: number): void {
    this.sendMsg(Ask.escortTerritory, { guild_id: Number(guildId), act })
  }

  /** Requests guilds to rob; `act` 1 asks for other ones. */
  reqTransRobList(act: number): void {
    this.sendMsg(Ask.escortRivals, { act })
  }

  reqTransRobBox(guild_id: number, idx: number): void {
    this.sendMsg(Ask.takeEscortBox, { guild_id, idx })
  }

  reqTransGiveUp(): void {
    this.sendMsg(Ask.dropEscortBox, { msg: 1 })
  }

  reqTransComplete(): void {
    this.sendMsg(Ask.arriveWithBox, { msg: 1 })
  }

  reqTransRecord(last_begin_log_id: number): void {
    this.sendMsg(Ask.escortRecords, { last_begin_log_id })
  }

  /**
   * Sends nothing while the model's `have_award` is 0, so a caller need not check it first.
   */
  reqTransAward(): void {
    if (GuildTransNewModel.ins.value(GuildTransVal.Keys.have_award)) {
      this.sendMsg(Ask.claimEscortAward, { msg: 1 })
    }
  }

  reqTreasureInfo(): void {
    this.sendMsg(Ask.treasury, { msg: 1 })
  }

  reqTreasureOpen(idx: number, quick: number): void {
    this.sendMsg(Ask.openTreasure, { idx, quick })
  }

  reqTransBoxLog(guild_id: number, idx: number): void {
    this.sendMsg(Ask.escortBoxLog, { guild_id, idx })
  }

  reqTransMember(): void {
    this.sendMsg(Ask.escortMembers, { msg: 1 })
  }

  /** `seconds`: time left of the player's way */
  reqTransQuickBox(seconds: number): void {
    this.sendMsg(Ask.hurryEscort, { msg: seconds })
  }

  reqTransTarget(id: number): void {
    this.sendMsg(Ask.claimEscortTask, { id })
  }
}
