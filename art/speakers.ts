// Draws the speakers of the tutorial, and the features that it opens.
import { byChance } from './chance'
import { composed, type Drawing, icon, part } from './drawing'
import { bustPicture, type FigureSpec, portraitPicture } from './kit/figures'
import { ICONS, type IconName } from './kit/icons'
import { featureIcon } from './meanings'
import { figureFor } from './people'

const ELDER: FigureSpec = {
  name: 'guideElder',
  cultivator: {
    age: 'elder',
    woman: false,
    hair: ['#ffffff', '#b9c3cc'],
    robe: ['#f4fbff', '#a9d2dc', '#4b8a9c', '#ffdf94'],
  },
}
const CHILD: FigureSpec = { name: 'guideChild', cultivator: { age: 'child', woman: true } }
const FOX: FigureSpec = { name: 'guideFox', beast: { species: 'fox', coat: 'white', fierce: false } }

/** portrait numbers */
const CAST: { readonly [name: string]: FigureSpec | undefined } = {
  1: ELDER,
  2: FOX,
  3: CHILD,
  998: FOX,
  999: CHILD,
}

/** the hero's number is 0, followed by his sex */
const HERO = /^0_(\d)$/

function speaker(id: string): FigureSpec {
  const [, sex] = HERO.exec(id) ?? []
  const spec = CAST[id] ?? figureFor(sex ? `6011001${sex}` : id)
  // a listener's hands are empty, because the edge of the picture would cut a thing off
  const { cultivator } = spec
  return cultivator ? { ...spec, cultivator: { ...cultivator, pose: 'greeting', scarf: false } } : spec
}

const SYSTEMS: readonly IconName[] = ['scroll', 'lotus', 'weapon', 'talisman', 'gift']

/** Returns the icon of an opened feature, by its picture or by its name. */
const opened = (id: string): IconName => (id in ICONS ? (id as IconName) : (featureIcon(id) ?? byChance(SYSTEMS, id)))

/** Lets tails, long hair and raised arms fade out at the edges, because some figures are wider than their picture. */
const fadingAside = (bust: Drawing, left: number): Drawing =>
  composed(bust.width, bust.height, () => [
    `<linearGradient id="aside"><stop stop-color="#000"/><stop offset="${left}" stop-color="#fff"/>`,
    '<stop offset=".88" stop-color="#fff"/><stop offset="1" stop-color="#000"/></linearGradient>',
    `<mask id="front"><rect width="${bust.width}" height="${bust.height}" fill="url(#aside)"/></mask>`,
    `<g mask="url(#front)">${part(bust, { x: 0, y: 0 })}</g>`,
  ])

export function guidePicture(name: string): Drawing {
  const [, kind, id = ''] = /^(icon|head|guide)_(.+)$/.exec(name) ?? []
  if (kind === 'icon') {
    return icon(opened(id))
  }
  if (kind === 'head') {
    return { svg: portraitPicture(speaker(id), 104), width: 104, height: 104 }
  }
  const [width, height] = id.startsWith('99') ? [200, 240] : [340, 420]
  const spec = speaker(id)
  const bust = { svg: bustPicture(spec, width, height), width, height }
  if (spec.beast) {
    return fadingAside(bust, 0.2)
  }
  const isPartner = !(id in CAST || HERO.test(id))
  return isPartner ? fadingAside(bust, 0.08) : bust
}
