import { models } from '../../app/registry'
import type { Samples } from '../../samples'
import { GuildWarModel, type WarTarget } from './GuildWarModel'

/** Of whom this client knows already: the one who has fought most, or the player himself. */
function target(isOwn: boolean): WarTarget[] {
  const own = String(models.GuildModel.guild_id)
  const others = [...GuildWarModel.ins.members].filter(([guild]) => (guild === own) === isOwn)
  const members = others.flatMap(([, people]) => [...people.values()])
  const { guild_id = Number(own), role_id = Number(models.RoleModel.role_id) } = members[0] ?? {}
  return [{ guild_id, role_id }]
}

export const samples: Samples = {
  GuildWarFightWin: () => target(false),
  GuildWarDefendWin: () => target(true),
}
