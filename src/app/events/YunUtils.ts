import type { ActivityRow } from '../../events/tables'
import { YunExtraView, YunViewMap } from '../registry'
import { zq } from '../zq'

/** the first digits of an id are its hub's number, the next two its kind, the last two tell events of a kind apart */
const HUB = 100000

const getType = (id: number): number => Math.floor(id / HUB)
const getChildType = (id: number): number => Math.floor((id % HUB) / 100)
const getActCfg = (id: number, hub = getType(id)): ActivityRow | null =>
  zq.cfg.get('ActivityTotal')?.get('Activity')?.get(hub)?.get(id) ?? null

/** Arithmetic on activity ids, and the names that follow from them. */
export const YunUtils = {
  getType,
  getChildType,
  getActCfg,
  /** of a hub's number, or of an activity of it */
  getId: (id: number): number => HUB * (id > HUB ? getType(id) : id),
  getPrefab(id: number, skin = getActCfg(id)?.skin ?? 1, extra?: number): string {
    return `gui/yunying/Yunying${getChildType(id)}_${skin}${extra ? `_${extra}` : ''}`
  },
  /** loads the class of the event's own view, or of one of its further ones */
  getCls: (id: number) => YunViewMap[getChildType(id)],
  getExtraCls: (id: number, extraId: number) => YunExtraView[getChildType(id)]?.[extraId],
  getBg: (key: number | string): string => `picture@yunying/bgs/${key}`,
  /** the badge of an event or a hub, and one of nine inside an event */
  getRedId: (id: number): number => Number(`8${id}`),
  getChildRedId: (id: number, place: number): number => Number(`9${id}${place}`),
} as const
