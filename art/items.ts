// Pictures of items: by the name of the item, else one for its kind, always the same for a code.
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
  20707101: 'chat',
}

/** icons for items without a drawing */
const OTHERS: readonly IconName[] = [
  'gourd',
  'scroll',
  'ironOre',
  'crystalOre',
  'refiningStone',
  'mushroom',
  'ginkgo',
  'bag',
]

const SIZE = 96
/** draws a thing with a sign at its corner */
const marked = (thing: Drawing, sign: IconName): Drawing =>
  composed(SIZE, SIZE, () => [part(thing, { x: 0, y: 0 }), part(icon(sign, 40), { x: 54, y: 54 })])

function face(code: string): Drawing {
  return composed(SIZE, SIZE, () => [
    `<clipPath id="cut"><rect x="4" y="4" width="88" height="88" rx="18"/></clipPath><g clip-path="url(#cut)">`,
    part({ svg: portraitPicture(figureFor(code), 92), width: 92, height: 92 }, { x: 2, y: 2 }),
    '</g>',
  ])
}

/** draws the thing that a chip belongs to, with a broken piece of jade at its corner */
const chip = (code: string): Drawing =>
  marked(drawnThing(nameOfThing(code.replace(/^22/, '12')), SIZE) ?? face(code), 'partnerShard')

/** draws a partner in new clothes, or in the holy form */
const dress = (code: string): Drawing => marked(face(code), nameOfThing(code)?.endsWith('圣相') ? 'flameGold' : 'robe')

/** `size`: large pictures get finer lines */
export function itemPicture(code: string, size = SIZE): Drawing {
  const look = lookItem(code)
  if (look !== undefined) {
    return look
  }
  // all levels of a growing thing share one picture
  const name = nameOfThing(code) ?? nameOfThing(`${code.slice(0, -2)}00`)
  const own = drawnThing(name?.replace(/·.转$/, ''), size)
  if (own !== undefined) {
    return own
  }
  const known = KNOWN[code]
  if (known !== undefined) {
    return icon(known, size)
  }
  if (/^12[0-2]\d{5}$/.test(code)) {
    return face(code)
  }
  if (/^22[0-4]\d{5}$/.test(code)) {
    return chip(code)
  }
  if (/^210\d{5}$/.test(code)) {
    return dress(code)
  }
  const named = thingPicture(nameOfThing(code) ?? '')
  if (named !== undefined) {
    return { svg: drawIcon(named, size), width: size, height: size }
  }
  return icon(byChance(OTHERS, code), size)
}
