import { zq } from '../../app/zq'
import type { FigureData } from '../../role/widgets/RoleImage'
import type { CityLeader } from './HeavenCityModel'
import type { StatueRow } from './tables'

/** ids of players are longer than this; other leaders are figures of the game, known only by their records */
const SHORT_ID = 6

export const statueOf = (rankType: number): StatueRow | undefined =>
  zq.cfg
    .get('City')
    .get('ShowModle')
    .values.find(({ rank_type }) => rank_type === rankType)

interface Tags {
  /** UI id by which a player's own look is arranged */
  readonly asked: number
  /** UI id for the arrangement of a figure that is made from the leader's record */
  readonly made: number
}

/** The figure of a leader, with the title of the statue. */
export function leaderFigure(leader: CityLeader, { asked, made }: Tags): FigureData {
  const { role_id, role_name: name, title, sex, back_decoration, mount, rank_type } = leader
  const code_list = [back_decoration, mount, statueOf(rank_type)?.title_id ?? 0]
  if (role_id.length > SHORT_ID) {
    return { role_id, code_list, tag: asked }
  }
  const lead = { code: Number(name), titles: title > 0 ? [title] : [], name, sex }
  return { formation: { lead }, code_list, tag: made }
}
