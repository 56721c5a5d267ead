import { GameUtils } from '../app/items/GameUtils'
import { models } from '../app/registry'
import { zq } from '../app/zq'

/** Things that are shown from some day on. */
export interface ShowTimeRow {
  /** where they are listed, see `showActEnum` */
  readonly id: number
  /** an activity or a function whose opening shows them earlier */
  readonly cid: number
  readonly resource: readonly number[]
  /** of the server */
  readonly day: number
}

declare module '../app/cfg/rows' {
  interface ImageTables {
    ShowTime: Grouped<ShowTimeRow>
  }
}

/** lists whose entries are released by and by */
export const showActEnum = { tujian: 1, xiansu: 2, jiban: 3 } as const

const FIRST_ACTIVITY = 1_000_000

/** Whether a list of that kind shows the thing already; what no row names is always there. */
export function isReleased(kind: number, thing: number, isOpened: (activity: number) => boolean): boolean {
  const rows = zq.cfg.get('Image').get('ShowTime').get(kind)?.values ?? []
  const own = rows.filter(({ resource }) => resource.includes(thing))
  const isOpen = (cid: number) => (cid >= FIRST_ACTIVITY ? isOpened(cid) : GameUtils.checkOpenLimit(cid, false))
  return own.length === 0 || own.some(({ cid, day }) => models.ServerModel.open_days >= day || isOpen(cid))
}
