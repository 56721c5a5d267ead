// Draws the bundle "picture": a folder for each kind of thing, with files named by code.
import { modes } from '../world/tables/names'
import { roster } from '../world/tables/partners/roster'
import { byChance, chosen } from './chance'
import { composed, type Drawing, landscape, place, stretched } from './drawing'
import { emblem } from './emblems'
import { eventPicture, eventTab } from './events'
import { lookFigure, mansionPicture, roadPicture } from './features/looks'
import { honourFor } from './honours'
import { itemPicture } from './items'
import type { Ground } from './kit/land/ground'
import { cloudShape } from './kit/land/hills'
import type { Mood } from './kit/land/light'
import type { SiteName } from './kit/land/sites'
import { roadLayer } from './kit/road'
import { landSquare } from './lands'
import { mansion } from './mansion'
import { fromFolder } from './names'
import { figureFor } from './people'
import { banner, faceTile, figure, flag, greyed, MOODS, portrait, qualityFor, tab, title } from './signs'
import { skillPicture } from './skills'
import { guidePicture } from './speakers'
import { wordsIn } from './words'
import { LAND_FOLDER, landPicture } from './ziroduv'

const BATTLE_CRIES = [
  '万剑归宗',
  '天火燎原',
  '寒冰千里',
  '雷动九霄',
  '龙吟虎啸',
  '日月同辉',
  '花开见佛',
  '乾坤一掷',
  '风卷残云',
  '百兽朝凰',
  '太极无量',
  '魂归碧落',
] as const

/** height of the horizon: heroes and their mounts stand at the back, with ground below them */
const HORIZON = 0.38

function battleground(name: string): Drawing {
  const [mood, ground, site] = PLACES[name] ?? ([chosen(MOODS, name), 'terrace'] as const)
  return landscape(name, 720, 1680, { mood, ground, site, horizon: HORIZON })
}

/** tabs of the dungeons, which are tall and stand at the foot of their page */
const AT_FOOT = /^(gq|zhj|dfdj|camp|mj|hy)/

/** Draws a page tab: chosen (l), open (g) or closed (s). */
function pageTab(name: string): Drawing {
  const state = name.slice(-1)
  const [width, height] = AT_FOOT.test(name) ? [104, 98] : [128, 76]
  const words = wordsIn(`systab/${name}`) ?? ''
  // the prize of the dungeon
  const prize = name.startsWith('mj') ? emblem(`${modes.resources}·${words}`) : undefined
  const drawing = prize ? eventTab(words, prize, state === 'l') : tab(words, state === 'l', width, height)
  return state === 's' ? greyed(drawing) : drawing
}

/** digits four to six of a code name its owner */
const nameOf = (code: string): string | undefined =>
  roster.find(({ id }) => String(id).slice(3, 6) === code.slice(3, 6))?.name

function bossPicture(name: string): Drawing {
  if (name.endsWith('_n')) {
    return title(nameOf(name) ?? '强敌', 100)
  }
  const spec = figureFor(name)
  return figure(spec.beast === undefined ? spec : { ...spec, beast: { ...spec.beast, fierce: true } }, 560)
}

function realmPicture(name: string): Drawing {
  if (name.startsWith('dec_')) {
    return composed(300, 160, () => [cloudShape(150, 90, 0.9, '#fff6dc', '#c9a566', 0.9)])
  }
  return landscape(`realm${name}`, 720, 900, { mood: chosen(MOODS, name), ground: 'clouds', horizon: 0.7 })
}

function rolePicture(name: string): Drawing {
  const [kind, code = ''] = name.split('/')
  return kind === 'card' ? faceTile(figureFor(code), qualityFor(code)) : lookFigure(code)
}

/** partners that demonstrate features */
const GUIDES = ['12000100', '12000500', '12013100', '12000600'] as const

/** size of things that stand alone */
const LARGE = 160
/** size of a thing on its own stage, and the ending of its name */
const [LARGEST, ALONE] = [240, '_b'] as const

/** folder -> function that draws a name in it, for folders that no feature draws */
const FOLDERS: Record<string, (name: string) => Drawing> = {
  battlefield: (name) => title(name, 40),
  // the grounds of pages
  land: (name) => place(name, 720, 1680, name as SiteName),
  head: (name) => portrait(figureFor(name)),
  itemicon: itemPicture,
  skillicon: skillPicture,
  skillword: (name) => title(byChance(BATTLE_CRIES, name.replace(/_n$/, '')), 72),
  treasure: (name) => {
    const size = name.endsWith(ALONE) ? LARGEST : LARGE
    return stretched(itemPicture(name.replace(ALONE, ''), size), size, size)
  },
  precious: (name) => stretched(itemPicture(name.replace(/_\w+$/, ''), LARGE), LARGE, LARGE),
  matrix: (name) => stretched(itemPicture(name.replace(/_\w+$/, ''), LARGE), LARGE, LARGE),
  soul: (name) => stretched(itemPicture(name), 128, 128),
  equipicon: (name) => itemPicture(name.replace(/_\w+$/, '')),
  boss: bossPicture,
  title: (name) => (/^\d+$/.test(name) ? flag(honourFor(name), 170, 44) : title(wordsIn(name) ?? '仙途', 46)),
  systab: pageTab,
  realm: realmPicture,
  role: rolePicture,
  yunying: eventPicture,
  chat: (name) =>
    banner(name, {
      width: 560,
      height: 220,
      words: wordsIn(name),
      who: figureFor(GUIDES[Number(name.at(-1)) % GUIDES.length] ?? ''),
    }),
  guide: guidePicture,
  explainImage: (name) => banner(name, { width: 560, height: 420, who: figureFor(chosen(GUIDES, name)) }),
}

/** places of the fights in other modes */
const PLACES: Record<string, readonly [Mood, Ground, SiteName?]> = {
  arena: ['noon', 'terrace', 'ring'],
  tower: ['storm', 'terrace', 'tower'],
  demon: ['demon', 'terrace', 'lava'],
  nine: ['night', 'terrace', 'stars'],
  kunlun: ['winter', 'terrace', 'snowPass'],
  tree: ['dawn', 'meadow', 'worldTree'],
  fairyland: ['jade', 'meadow', 'bamboo'],
  ruins: ['dusk', 'meadow', 'ruins'],
  camps: ['dawn', 'terrace', 'tower'],
  law: ['jade', 'terrace', 'waterfall'],
  gods: ['storm', 'meadow', 'ruins'],
  otherworld: ['demon', 'meadow', 'desert'],
  guild: ['noon', 'terrace', 'gate'],
  camp: ['storm', 'meadow', 'camp'],
  wonderland: ['jade', 'meadow', 'cave'],
  escort: ['dawn', 'meadow', 'fields'],
  souls: ['night', 'meadow', 'lake'],
  stairs: ['noon', 'terrace', 'isles'],
  peak: ['dawn', 'terrace', 'pines'],
  maples: ['autumn', 'meadow', 'maples'],
  garden: ['jade', 'terrace', 'garden'],
  shore: ['noon', 'meadow', 'lake'],
  desert: ['noon', 'meadow', 'desert'],
  heavens: ['night', 'terrace', 'heavens'],
}

export function pictureFor(path: string): Drawing {
  const [folder = '', ...rest] = path.split('/')
  const name = rest.join('/')
  if (path.startsWith(`${LAND_FOLDER}/`)) {
    return landPicture(path.slice(LAND_FOLDER.length + 1))
  }
  if (folder === 'map') {
    const [place = '', square = ''] = rest
    const seenFromAbove = landSquare(place, square)
    if (seenFromAbove) {
      return seenFromAbove
    }
    const [, road = '', layer] = /^explore_map\/(\d+)\/([123])$/.exec(name) ?? []
    if (layer) {
      return roadLayer(road, Number(layer) as 1 | 2 | 3)
    }
    const [, scene] = /^explore_map\/(608\w+)$/.exec(name) ?? []
    if (scene) {
      return roadPicture(scene)
    }
    const [, yard] = /^farm_map\/\d+\/(\d+(?:_x|_bg1_0)?)$/.exec(name) ?? []
    if (yard) {
      return mansionPicture(yard)
    }
    if (name.startsWith('farm_map/')) {
      return mansion(name.slice('farm_map/'.length))
    }
    return battleground(name)
  }
  return fromFolder(folder, name) ?? FOLDERS[folder]?.(name) ?? banner(path, { words: wordsIn(name) })
}
