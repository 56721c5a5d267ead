// Rankings of the present season, as far as they were told.
import { KnownMap } from '../../../app/reads'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { type GuildRankRow, type RoleRankRow, type SettlementNews, TdhwEvent } from '../state'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'

/** Others ask for earlier seasons; the next one may be told before it is known that it has begun. */
const isPresent = ({ season }: { readonly season: number }): boolean =>
  !season || season >= (ZiroDuvMeetModel.ins.matchState.season ?? 0)

/** One row for each guild and each player, however often they are told. */
export class SettlementRows {
  private readonly guilds = new KnownMap<string, GuildRankRow>()
  private readonly people = new KnownMap<string, RoleRankRow>()

  /** For windows to keep drawn: each day has a season of its own. */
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
