// Measures a new stage on the home page: menus and offers with forty icons are drawn again.
import type { HomeIconRow } from '../src/app/homeEntries'
import { models, UIID } from '../src/app/registry'
import { zq } from '../src/app/zq'
import { advance } from '../src/engine/testing'
import { log } from '../src/framework/log'
import { ExploreVal } from '../src/home/ExploreVal'
import { ExplorePage } from '../src/home/explore/ExplorePage'
import { pass, play } from '../src/playing'
import type { Figure } from './run'

export const where = 'node'

const ICONS = 40
/** the lists of the icons: menu, column, strip */
const PLACES = [2, 3, 4]
const FRAME = 1 / 60
/** the frames in which all lists are drawn */
const FRAMES = 30

/** the longest frame after the new stage */
export async function run(): Promise<Figure[]> {
  console.time = console.timeEnd = () => {}
  ExplorePage.ins = null
  await play()
  log.sink = () => {}
  const { guanka } = models.ExploreModel
  // the new stage opens one more icon in each list
  const isOpened = (at: number) => at >= ICONS - PLACES.length
  const rows = Array.from(
    { length: ICONS },
    (_, at): HomeIconRow => ({
      id: 900 + at,
      name: `${at}`,
      sort: at,
      open: isOpened(at) ? UIID.HelpWin : UIID.BagWin,
      red_dot: 7004,
      icon_pos: PLACES[at % PLACES.length] as number,
    }),
  )
  const { Icon, SystemOpen } = {
    Icon: zq.cfg.get('Systemopen').get('Icon'),
    SystemOpen: zq.cfg.get('Systemopen').get('SystemOpen'),
  }
  Icon.getByMap = ({ icon_pos }) => rows.filter((row) => row.icon_pos === icon_pos)
  SystemOpen.get = (id) => (String(id) === String(UIID.HelpWin) ? { id: String(id), open_explore: guanka } : null)
  await zq.module.openAsync(UIID.ExplorePage)
  await pass(2)
  let longest = 0
  models.ExploreModel.setData(ExploreVal.Keys.guanka, guanka + 1)
  for (let frame = 0; frame < FRAMES; frame++) {
    const start = performance.now()
    advance(FRAME)
    longest = Math.max(longest, performance.now() - start)
  }
  return [{ name: 'home.entries', value: longest, unit: 'ms' }]
}
