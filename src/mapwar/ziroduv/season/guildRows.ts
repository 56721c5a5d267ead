// Rows of guilds that take part in the war.
import { models } from '../../../app/registry'
import { MathUtls } from '../../../app/utils/MathUtls'
import { type Node, register } from '../../../engine'
import { GuildFlagIcon } from '../../../guild/GuildFlagIcon'
import { showPlace } from '../../../ranks/marks'
import { type BaseViewComp, XListItem } from '../../../ui'
import type { GuildRankRow } from '../state'

type GuildInfo = GuildRankRow['guild_info']
export type ShownGuild = Partial<GuildInfo>

/** Writes the guild's name, with its server in front once that is known. */
export function showGuildName(
  view: BaseViewComp,
  place: string | Node,
  { guild_id, guild_name = '' }: ShownGuild,
): void {
  const show = (server: string) => view.updateLabel(place, server ? `[${server}]${guild_name}` : guild_name)
  show(guild_id ? view.getServerNameById(guild_id, show) : '')
}

/** Flag, name, leader and power. */
export function showGuild(view: BaseViewComp, guild: ShownGuild): void {
  const { role_name, power = 0 } = guild
  view.get('flagIcon', GuildFlagIcon)?.setData(guild)
  showGuildName(view, 'labName', guild)
  view.updateLabel(
    'labLeader',
    view.localized('ziroduvmeet.leader', [role_name || view.localized('ziroduvmeet.noName')]),
  )
  view.updateLabel('labPower', view.localized('ziroduvmeet.guildPower', [MathUtls.toOneSimple(power)]))
}

/** Keeps one row for each guild, however often the server sends it. */
export class GuildRows {
  private readonly rows = new Map<string, GuildRankRow>()

  add(row: GuildRankRow): void {
    this.rows.set(row.guild_info.guild_id, row)
  }

  clear(): void {
    this.rows.clear()
  }

  get all(): GuildRankRow[] {
    return [...this.rows.values()].sort((a, b) => a.index - b.index)
  }

  get own(): GuildRankRow | undefined {
    return this.rows.get(String(models.GuildModel.guild_id))
  }
}

/** A guild that takes part. */
export class ZiroDuvSearGuildPItem extends XListItem<GuildInfo> {
  override dataChanged(): void {
    showGuild(this, this.data)
  }
}

/** A guild with its place. */
export class ZiroDuvSearGuildRItem extends XListItem<GuildRankRow> {
  override dataChanged(): void {
    const { index, guild_info } = this.data
    showPlace(this, index)
    showGuild(this, guild_info)
  }
}

register('ZiroDuvSearGuildPItem', ZiroDuvSearGuildPItem)
register('ZiroDuvSearGuildRItem', ZiroDuvSearGuildRItem)
