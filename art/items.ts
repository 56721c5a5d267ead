// Pictures of items: by code where a thing is known, else one that fits its kind, always the same for a code.
import { byChance } from './chance'
import { composed, type Drawing, icon, part } from './drawing'
import { lookItem } from './features/looks'
import { portraitPicture } from './kit/figures'
import { drawIcon, type IconName } from './kit/icons'
import { thingPicture } from './meanings'
import { nameOfThing } from './named'
import { figureFor } from './people'
import { drawnThing } from './things'

const KNOWN: Record<string, IconName> = {
  20001001: 'experience',
  20001002: 'immortalJade',
  20001003: 'spiritStone',
  20001004: 'eggJade',
  20001051: 'starMedal',
  20001052: 'ticket',
  20001098: 'ticket',
  20001099: 'coin',
  // tools of the shaft
  20107005: 'pickaxe',
  20107006: 'bomb',
  20107007: 'drill',
  20110001: 'pillJade',
  20110002: 'pillGold',
  20110003: 'stamina',
  20110004: 'ironOre',
  20110005: 'starSand',
  20110006: 'flameRed',
  20110007: 'challengeToken',
  20110011: 'refiningStone',
  20110012: 'artifactShard',
  20110021: 'partnerShard',
  20110022: 'goldShard',
  20110023: 'redShard',
  20110024: 'yinYang',
  20110061: 'slip',
  20110071: 'compass',
  20110072: 'drum',
  20110062: 'scroll',
  20001101: 'starMedal',
  20110191: 'crystalOre',
  20110193: 'seal',
  20110192: 'starMedal',
  20121001: 'limited',
  20122001: 'artifactShard',
  20301001: 'lamp',
  20302001: 'lotusJade',
  20302002: 'highRecruitToken',
  // what pays for draws: wishes, lots, the wheel, the chest, the digging
  20303010: 'talisman',
  20303047: 'recruitToken',
  20303023: 'seal',
  20303029: 'slip',
  20303004: 'pickaxe',
  // call a spirit, draw a lot, tie a bond
  20305001: 'talisman',
  20305002: 'slip',
  20305003: 'plaidRed',
  20303026: 'paperLantern',
  20303035: 'plaidGold',
  20303030: 'starMedal',
  20303039: 'compass',
  20303056: 'lotus',
  // of the treasure hunt: what pays for it, and what its shops take
  20304001: 'compass',
  20304002: 'seal',
  20304003: 'map',
  20304004: 'slip',
  20304011: 'challengeToken',
  20304012: 'recruitToken',
  20304013: 'highRecruitToken',
  20401001: 'gift',
  20602005: 'chestJade',
  20501001: 'chestJade',
  20601001: 'bag',
  20601201: 'gourdJade',
  20707101: 'chat',
  20115001: 'eggJade',
  20115002: 'eggSky',
  20115003: 'eggViolet',
  20115004: 'eggFire',
  // precious treasures
  12400100: 'flute',
  12400200: 'chess',
  12400300: 'plaidJade',
  12400400: 'dragonPearl',
  12400500: 'elixir',
  12400600: 'brush',
  12400700: 'map',
  12400800: 'bell',
  12400900: 'lamp',
  12401000: 'mirror',
  12401100: 'cauldron',
  12401200: 'yinYang',
  12401300: 'pagoda',
  // artifacts and relics
  32000100: 'dragonPearl',
  32000200: 'mirror',
  32000300: 'slip',
  32000400: 'drum',
  32000500: 'bell',
  32000600: 'knot',
  32000700: 'flute',
  32000800: 'flute',
  32000900: 'bell',
  32001000: 'bell',
  32001100: 'knot',
  32009300: 'crystalOre',
  32009400: 'crystalOre',
  32009500: 'crystalOre',
  36000100: 'yinYang',
  36000200: 'lamp',
  36000300: 'cauldron',
  36000400: 'seal',
  36000500: 'cauldron',
  36000600: 'seal',
}

/** magic circles have no face to show: two signs, four, seven, nine, … */
// biome-ignore format: a series
const CIRCLES: readonly IconName[] = [
  'yinYang', 'plaidGold', 'starMedal', 'compass', 'summon', 'plaidJade', 'lotusJade', 'wheel', 'sun',
]
export const circleOf = (code: string): IconName =>
  CIRCLES[(Number(code.slice(3, 6)) - 1) % CIRCLES.length] ?? 'yinYang'

/** first digits of a code -> its members, told apart by the third digit from the end */
const SERIES: Record<string, readonly IconName[]> = {
  // the stones of the four beasts
  340: ['plaidJade', 'plaidRed', 'plaidGold', 'plaidNight'],
  // fires of heaven and earth, and those that burn in them
  350: ['flameJade', 'flameBlue', 'flameViolet', 'flameGold', 'flameRed', 'flameNight'],
  351: ['soulVessel', 'soul', 'flameClaws', 'sun'],
  // wind, fire, water, earth; thunder, sun, moon, stars
  370: ['spirit', 'flameRed', 'waterDrop', 'ironOre', 'lightning', 'sun', 'dragonPearl', 'starSand'],
  // fang, scale, bone, eye
  380: ['dagger', 'defence', 'bone', 'heavenEye'],
}

/** first digits of a code -> what it may be; the longest that fits counts */
const KINDS: Record<string, readonly IconName[]> = {
  20001: ['coin', 'ingot', 'guildCoin', 'arenaCoin', 'dragonPearl', 'starSand'],
  201: ['pillRed', 'pillGold', 'pillJade', 'pillViolet', 'gourd', 'dew', 'elixir', 'herb', 'skillBook', 'scroll'],
  202: ['soulVessel', 'soul', 'flameViolet'],
  203: ['moonFeast', 'lamp', 'recruitToken', 'highRecruitToken', 'challengeToken', 'key', 'ticket', 'dragonBoat'],
  204: ['chestWood', 'chestGold', 'chestJade', 'gift', 'bag'],
  205: ['chestGold', 'chestJade', 'gift'],
  206: ['chestWood', 'chestJade', 'gift', 'bag'],
  207: ['robe', 'fan', 'necklace', 'helmet'],
  310: ['weapon', 'helmet', 'robe', 'boots', 'belt', 'bracer'],
  320: ['bell', 'cauldron', 'pagoda', 'mirror', 'seal', 'fan', 'flyingSword'],
  330: ['slip', 'skillBook'],
  360: ['relic', 'dragonPearl', 'yinYang'],
}
const OTHERS: readonly IconName[] = [
  'herb',
  'scroll',
  'ironOre',
  'crystalOre',
  'refiningStone',
  'mushroom',
  'ginkgo',
  'bag',
]

const SIZE = 96
/** the picture of a thing, with a sign at its corner */
const marked = (thing: Drawing, sign: IconName): Drawing =>
  composed(SIZE, SIZE, () => [part(thing, { x: 0, y: 0 }), part(icon(sign, 40), { x: 54, y: 54 })])

function face(code: string): Drawing {
  return composed(SIZE, SIZE, () => [
    `<clipPath id="cut"><rect x="4" y="4" width="88" height="88" rx="18"/></clipPath><g clip-path="url(#cut)">`,
    part({ svg: portraitPicture(figureFor(code), 92), width: 92, height: 92 }, { x: 2, y: 2 }),
    '</g>',
  ])
}

/** what a chip belongs to, with a broken piece of jade at its corner */
const chip = (code: string): Drawing =>
  marked(drawnThing(nameOfThing(code.replace(/^22/, '12')), SIZE) ?? face(code), 'partnerShard')

/** a partner in new clothes, or in the holy form that lies behind all of them */
const dress = (code: string): Drawing => marked(face(code), nameOfThing(code)?.endsWith('圣相') ? 'flameGold' : 'robe')

export function itemPicture(code: string): Drawing {
  const look = lookItem(code)
  if (look !== undefined) {
    return look
  }
  const own = drawnThing(nameOfThing(code))
  if (own !== undefined) {
    return own
  }
  const known = KNOWN[code] ?? SERIES[code.slice(0, 3)]?.[Number(code.at(-3)) - 1]
  if (known !== undefined) {
    return icon(known)
  }
  if (/^22[0-4]\d{5}$/.test(code)) {
    return chip(code)
  }
  if (/^210\d{5}$/.test(code)) {
    return dress(code)
  }
  if (code.startsWith('123')) {
    return icon(circleOf(code))
  }
  const named = thingPicture(nameOfThing(code) ?? '')
  if (named !== undefined) {
    return { svg: drawIcon(named, 96), width: 96, height: 96 }
  }
  const kind = Object.keys(KINDS)
    .filter((digits) => code.startsWith(digits))
    .sort((a, b) => b.length - a.length)[0]
  return icon(byChance((kind && KINDS[kind]) || OTHERS, code))
}
