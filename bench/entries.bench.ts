// A new stage on the home page: menus and offers with forty icons are drawn anew.
import type { HomeIconRow } from '../src/app/homeEntries'
import { UIID } from '../src/app/registry'
import { zq } from '../src/app/zq'
import { advance } from '../src/engine/testing'
import { log } from '../src/framework/log'
import { ExplorePage } from '../src/home/explore/ExplorePage'
import { pass, play } from '../src/playing'
import type { Figure } from './run'

export const where = 'node'

const ICONS = 40
/** in which lists they stand: menu, column, strip */
const PLACES = [2, 3, 4]
const FRAME = 1 / 60
/** the lists follow each other within this time */
const FRAMES = 30

/** the longest of the frames in which the page follows the stage */
export async function run(): Promise<Figure[]> {
  console.time = console.timeEnd = () => {}
  ExplorePage.ins = null
  await play()
  log.sink = () => {}
  const rows = Array.from(
    { length: ICONS },
    (_, at): HomeIconRow => ({
      id: 900 + at,
      name: `${at}`,
      sort: at,
      open: UIID.BagWin,
      red_dot: 7004,
      icon_pos: PLACES[at % PLACES.length] as number,
    }),
  )
  // the new stage opens one more of each list
  const opened = rows.splice(-PLACES.length)
  const table = zq.cfg.get('Systemopen').get('Icon')
  table.getByMap = ({ icon_pos }) => rows.filter((row) => row.icon_pos === icon_pos)
  await zq.module.openAsync(UIID.ExplorePage)
  await pass(2)
  let longest = 0
  rows.push(...opened)
  zq.gms.dispatchEvent('ExploreGuankaUpdate')
  for (let frame = 0; frame < FRAMES; frame++) {
    const start = performance.now()
    advance(FRAME)
    longest = Math.max(longest, performance.now() - start)
  }
  return [{ name: 'home.entries', value: longest, unit: 'ms' }]
}
