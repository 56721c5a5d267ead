import type { ActivityRow } from '../../events/tables'
import { YunExtraView, YunViewMap } from '../registry'
import { zq } from '../zq'
import { eventKind, HUB, hubOf } from './rules'

const getActCfg = (id: number, hub = hubOf(id)): ActivityRow | null =>
  zq.cfg.get('ActivityTotal')?.get('Activity')?.get(hub)?.get(id) ?? null

/** Arithmetic on activity ids, and the names that follow from them. */
export const YunUtils = {
  getType: hubOf,
  getChildType: eventKind,
  getActCfg,
  /** of a hub's number, or of an activity of it */
  getId: (id: number): number => HUB * (id > HUB ? hubOf(id) : id),
  getPrefab(id: number, skin = getActCfg(id)?.skin ?? 1, extra?: number): string {
    return `gui/yunying/Yunying${eventKind(id)}_${skin}${extra ? `_${extra}` : ''}`
  },
  /** loads the class of the event's own view, or of one of its further ones */
  getCls: (id: number) => YunViewMap[eventKind(id)],
  getExtraCls: (id: number, extraId: number) => YunExtraView[eventKind(id)]?.[extraId],
  getBg: (key: number | string): string => `picture@yunying/bgs/${key}`,
  /** the badge of an event or a hub, and one of nine inside an event */
  getRedId: (id: number): number => Number(`8${id}`),
  getChildRedId: (id: number, place: number): number => Number(`9${id}${place}`),
} as const
