import { rankRules } from '../app/registry'
import { zq } from '../app/zq'
import type { FigureData } from '../role/widgets/RoleImage'
import type { RankRow } from './rankValue'

/** Ids of players are longer than this. Figures with a short id are drawn from the data of their row. */
const SHORT_ID = 6

/** Returns the figure of the holder of a place; `tag`: the view that shows the figure. */
export function figureOf(row: RankRow, tag: number): FigureData {
  const own = rankRules[row.type]?.figure?.(row)
  if (own) {
    return { formation: own, tag }
  }
  const { role_id = 0, role_skin = 0, title = 0, code = 0, head = 0, head_frame = 0, name = '', sex } = row
  if (String(role_id).length > SHORT_ID) {
    return { role_id, nid: row.server_nid, tag }
  }
  const dresses = [{ key: role_skin, value: 0 }]
  const riders = zq.cfg
    .get('Image')
    .get('MountSkin')
    .values.slice(0, 1)
    .map(({ id }) => id)
  const lead = { code, head, head_frame, titles: title > 0 ? [title] : [], dresses, riders, name, sex: sex || 1 }
  return { formation: { lead }, code_list: [], tag }
}
