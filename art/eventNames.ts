// Names in the folder "yunying", whose pictures belong to events.
import { eventKind } from '../src/app/events/rules'
import { eventTables } from '../world/tables'
import { BOSSES, bossDesigns } from '../world/tables/events/luck/bosses'
import { BACK_PASS, LOOK_PASS, ORDER } from '../world/tables/events/money/passes'
import { ORDER_PASS } from '../world/tables/events/orderPass'
import { ONE_SKIN, SKINS } from '../world/tables/events/skins'
import { PASS as FISHING_PASS } from '../world/tables/fishing'
import { filled, ids, type Texts, upTo } from './values'

const EVENTS = [...new Set(eventTables.map(({ table }) => table))]
const ofKinds = (...kinds: readonly number[]): Texts =>
  EVENTS.filter((event) => kinds.includes(eventKind(Number(event))))

const texts = (...numbers: readonly (string | number)[]): Texts => numbers.map(String)
/** kinds of events whose whole page is a land */
const DRAWS = [4, 5, 6, 10, 13, 16, 17, 20, 23, 26, 29, 30, 32, 35, 40, 42, 44, 45, 46, 47, 49, 50, 55]
/** groups of goods, each with a tab */
const GROUPS = upTo(3)
/** packs of looks that are sold alone or side by side */
const PACKS = texts(ONE_SKIN, `${SKINS}_1`, `${SKINS}_2`)
const PASSES = texts(LOOK_PASS, BACK_PASS)
const tag = (form: string, ...lists: readonly Texts[]) => filled(`picture@yunying/tag/${form}`, ...lists)

export const eventNames = [
  ...filled('picture@yunying/tabs/**', EVENTS, ['', '_g']),
  // the map of a feast has a background and a title, too
  ...filled('picture@yunying/bgs/*', [...EVENTS, ...ids('MapSkin')]),
  ...filled('picture@yunying/title/*', [...ofKinds(39, 56, 57), ...ids('MapSkin')]),
  ...filled('picture@yunying/lands/*', ofKinds(39, 56)),
  ...filled('picture@yunying/draws/*', ofKinds(...DRAWS)),
  ...filled('picture@yunying/shows/*', PASSES),
  ...filled('picture@yunying/fish_53_1/fish_*', ids('Fish')),
  ...filled('picture@yunying/fish_53_1/*_*', ['bg', 'img_chuan'], upTo(2)),

  ...tag('bg_*', [...PACKS, String(ORDER_PASS)]),
  // the fight that shows a look
  ...tag('*_*', ['bgs', 'img'], [...PACKS, ...PASSES]),
  // tabs of looks, of the tiers of a pass, and of groups of goods
  ...tag('tab_*_*_*', ['l', 'h'], upTo(2), [String(SKINS), ...PASSES]),
  ...tag('tab_*_*_*', ['l', 'h'], GROUPS, [String(ORDER)]),
  ...tag('bg_*_*', [String(ORDER)], GROUPS),
  ...tag('title_skin_*_*', upTo(2), PASSES),
  ...tag('*_order_*', ['bg', 'icon', 'title'], texts(ORDER_PASS, FISHING_PASS)),
  ...tag('boss_**_*', ['', 'name', 'tab'], upTo(bossDesigns.length), [String(BOSSES)]),
]
