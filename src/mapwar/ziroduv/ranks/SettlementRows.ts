// Rows of the present season's rankings that the server has sent.
import { KnownMap } from '../../../app/reads'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { type GuildRankRow, type RoleRankRow, type SettlementNews, TdhwEvent } from '../state'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'

/**
 * Other windows request earlier seasons. The next season's rows may arrive before the client knows that the season has begun.
 */
const isPresent = ({ season }: { readonly season: number }): boolean =>
  !season || season >= (ZiroDuvMeetModel.ins.matchState.season ?? 0)

/** Keeps one row for each guild and each player, however often the server sends them. */
export class SettlementRows {
  private readonly guilds = new KnownMap<string, GuildRankRow>()
  private readonly people = new KnownMap<string, RoleRankRow>()

  /** Is called again when the season changes: a new season begins every day of the war. */
  readonly askForGuilds = (): void => {
    this.guilds.clear()
    zq.proxy.ziroDuv.reqTdhwRankGuild()
  }

  readonly askForPeople = (): void => {
    this.people.clear()
    zq.proxy.ziroDuv.reqTdhwRankPerson()
  }

  hear([kind, row]: SettlementNews): void {
    if (kind === TdhwEvent.GuildRank && isPresent(row)) {
      this.guilds.set(row.guild_info.guild_id, row)
    } else if (kind === TdhwEvent.RoleRank && isPresent(row)) {
      this.people.set(row.role_info.role_id, row)
    }
  }

  get rankGuild(): GuildRankRow[] {
    return inOrder(this.guilds)
  }

  get rankRole(): RoleRankRow[] {
    return inOrder(this.people)
  }

  get ownGuild(): GuildRankRow | undefined {
    return this.guilds.get(String(models.GuildModel.guild_id))
  }

  get ownRole(): RoleRankRow | undefined {
    return this.people.get(String(models.RoleModel.role_id))
  }
}

const inOrder = <T extends { readonly index: number }>(rows: ReadonlyMap<string, T>): T[] =>
  [...rows.values()].sort((a, b) => a.index - b.index)
