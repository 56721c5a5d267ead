import { BaseProxy } from '../../app/BaseProxy'
import { zq } from '../../app/zq'
import { GuildTransNewModel } from './GuildTransNewModel'
import { GuildTransVal } from './rules'

type GuildId = number | string

/** The part of the guild's proxy that speaks of escorts and the treasure house. */
export abstract class EscortProxy extends BaseProxy {
  override initEvents(): void {
    const { ins } = GuildTransNewModel
    this.onMsg(32901, (_, { guild_info, box_info }) => {
      ins.setTransGuild(guild_info)
      ins.setBoxList(box_info)
    })
    this.onMsg(32902, (_, { guild_info, box_info, flag }) => {
      ins.setTransGuild(guild_info)
      if (guild_info) {
        ins.setRobList(box_info, flag, guild_info)
      }
    })
    this.onMsg(32903, (_, { move_info }) => ins.setMyBox(move_info))
    this.onMsg(32905, (_, fight) => zq.gms.dispatchEvent('GuildTransFight', fight))
    this.onMsg(32906, (_, { list }) => zq.gms.dispatchEvent('GuildTransRecord', list))
    this.onMsg(32909, (_, log) => zq.gms.dispatchEvent('GuildTreasureLog', log))
    this.onMsg(32910, (_, entry) => ins.boxLogs.add(entry))
    this.onMsg(32911, (_, member) => ins.setMemberTrans(member))
    this.onMsg(32997, (_, { type }) => ins.setAlert(type))
    this.onMsg(32998, (_, { open, kuafu }) => ins.setOpen(!!open, !!kuafu))
    this.onMsg(32999, (_, { next_refresh_time }) => {
      ins.next_refresh_time = next_refresh_time
    })
    zq.gms.on('ResUserActionSuc_12902', () => ins.robList.end(), this)
    zq.gms.on('ResUserActionSuc_12910', () => ins.boxLogs.end(), this)
    zq.gms.on('ResUserActionSuc_12911', () => ins.transMember.end(), this)
  }

  reqTransBox(guildId: GuildId, act: number): void {
    this.sendMsg(12901, { guild_id: Number(guildId), act })
  }

  /** `act` 1 asks for others. */
  reqTransRobList(act: number): void {
    this.sendMsg(12902, { act })
  }

  reqTransRobBox(guild_id: number, idx: number): void {
    this.sendMsg(12903, { guild_id, idx })
  }

  reqTransGiveUp(): void {
    this.sendMsg(12904, { msg: 1 })
  }

  reqTransComplete(): void {
    this.sendMsg(12905, { msg: 1 })
  }

  reqTransRecord(last_begin_log_id: number): void {
    this.sendMsg(12906, { last_begin_log_id })
  }

  reqTransAward(): void {
    if (GuildTransNewModel.ins.value(GuildTransVal.Keys.have_award)) {
      this.sendMsg(12907, { msg: 1 })
    }
  }

  reqTreasureInfo(): void {
    this.sendMsg(12908, { msg: 1 })
  }

  reqTreasureOpen(idx: number, quick: number): void {
    this.sendMsg(12909, { idx, quick })
  }

  reqTransBoxLog(guild_id: number, idx: number): void {
    this.sendMsg(12910, { guild_id, idx })
  }

  reqTransMember(): void {
    this.sendMsg(12911, { msg: 1 })
  }

  /** `seconds`: left of the own way */
  reqTransQuickBox(seconds: number): void {
    this.sendMsg(12912, { msg: seconds })
  }

  reqTransTarget(id: number): void {
    this.sendMsg(12913, { id })
  }
}
