import { GameUtils } from '../items/GameUtils'
import { models } from '../registry'
import { zq } from '../zq'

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

declare module '../cfg/rows' {
  interface ImageTables {
    ShowTime: Grouped<ShowTimeRow>
  }
}

/** lists whose entries appear one after the other */
export const showActEnum = { tujian: 1, xiansu: 2, jiban: 3 } as const

const FIRST_ACTIVITY = 1_000_000

type Releases = ReadonlyMap<number, readonly ShowTimeRow[]>

/** long lists check each of their entries, so rows are kept by the thing that they name */
const releases = new WeakMap<object, Releases>()

function releasesOf(kind: number): Releases | undefined {
  const group = zq.cfg.get('Image').get('ShowTime').get(kind)
  if (!group) {
    return undefined
  }
  const known = releases.get(group)
  if (known) {
    return known
  }
  const rows = new Map<number, ShowTimeRow[]>()
  for (const row of group.values) {
    for (const thing of row.resource) {
      rows.set(thing, [...(rows.get(thing) ?? []), row])
    }
  }
  releases.set(group, rows)
  return rows
}

/** Whether a list of that kind already shows the thing. Things without a row are always shown. */
export function isReleased(kind: number, thing: number, isOpened: (activity: number) => boolean): boolean {
  const own = releasesOf(kind)?.get(thing)
  const isOpen = (cid: number) => (cid >= FIRST_ACTIVITY ? isOpened(cid) : GameUtils.checkOpenLimit(cid, false))
  return !own || own.some(({ cid, day }) => models.ServerModel.open_days >= day || isOpen(cid))
}
