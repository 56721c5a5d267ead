// Draws the banners, tabs and signposts of limited-time events by their names in the tables.
import { chosen } from './chance'
import { composed, type Drawing, landscape, part, skin, stretched } from './drawing'
import { drawPlace } from './drawPlaces'
import { emblemOr, signPicture } from './emblems'
import { bossPicture } from './features/eventLuck'
import { moneyPicture } from './features/eventMoney'
import { passSign, waterPicture } from './features/fishing'
import { skinPicture } from './features/skinSales'
import { welcomeTo } from './hosts'
import type { IconName } from './kit/icons'
import { letters } from './letters'
import { nameOfEvent } from './named'
import { figure, GOLDEN, greyed, iconOn, title } from './signs'
import { drawnThing } from './things'
import { wordsIn } from './words'

export const EVENT_ICONS: readonly IconName[] = [
  'moonFeast',
  'gift',
  'chestGold',
  'wheel',
  'limited',
  'firstCharge',
  'dragonBoat',
  'lotus',
  'summon',
  'ranking',
]

const idIn = (name: string): string => /\d+/.exec(name)?.[0] ?? ''
const signOf = (name: string): Drawing => emblemOr(EVENT_ICONS, nameOfEvent(idIn(name)) ?? name)

const WIDTH = 720
const HEIGHT = 300

const FIRST_EVENT = 100_000
/** land of a map with events */
const map = (name: string): Drawing =>
  landscape(`map ${name}`, WIDTH, 1400, { mood: 'dusk', ground: 'meadow', horizon: 0.34 })

const shade = (x: number, y: number, wide: number): string =>
  `<ellipse cx="${x}" cy="${y}" rx="${wide}" ry="${wide * 0.14}" fill="#1a1420" opacity=".32"/>`

/** height of figures in windows: their heads stay below the buttons in the corner */
const BELOW_BUTTONS = 212

/** width of the free sky around the button in the corner, which no sword or staff may reach */
const BESIDE_BUTTON = 84

/** Draws a land with the event's host and a companion, and the event's name in golden letters. */
export function scene(words: string, inWindow = false): Drawing {
  const { mood, ground, host, companion, thing } = welcomeTo(words)
  const land = landscape(words, WIDTH, HEIGHT, { mood, ground, horizon: 0.74 })
  const isTall = host.cultivator?.age !== 'child'
  const who = figure(host, inWindow && isTall ? BELOW_BUTTONS : HEIGHT - 20)
  const pet = figure(companion, 132)
  const right = WIDTH - who.width - (inWindow ? 24 : BESIDE_BUTTON)
  const left = right - pet.width + 28
  const present = drawnThing(thing, 160)
  return composed(WIDTH, HEIGHT, () => [
    GOLDEN,
    part(land, { x: 0, y: 0 }),
    shade(right + who.width / 2, HEIGHT - 12, 84) + shade(left + pet.width / 2, HEIGHT - 14, 56),
    part(who, { x: right, y: HEIGHT - 4 - who.height }),
    part(pet, { x: left, y: HEIGHT - 14 - pet.height }),
    present === undefined ? '' : part(present, { x: left - 50, y: HEIGHT - 82, width: 76, height: 76 }),
    letters(
      words,
      40 + (right - 50) / 2,
      HEIGHT * 0.34,
      { size: 88, fill: 'url(#golden)', outline: '#7a1c10', rim: '#ffe9a8' },
      right - 50,
    ),
  ])
}

/** draws the land for an event's prize draws, as high as a phone, with the event's name at the top */
const drawLand = (words: string, isNamed = true): Drawing => {
  const mood = chosen(DRAW_MOODS, words)
  const land = drawPlace(words) ?? landscape(`draw ${words}`, WIDTH, 1400, { mood, ground: 'terrace', horizon: 0.46 })
  return composed(WIDTH, 1400, () => [
    GOLDEN,
    part(land, { x: 0, y: 0 }),
    isNamed ? letters(words, 200, 52, { size: 72, fill: 'url(#golden)', outline: '#7a1c10', rim: '#ffe9a8' }, 360) : '',
  ])
}
const DRAW_MOODS = ['night', 'dusk', 'demon'] as const

const wordsOf = (name: string): string | undefined => nameOfEvent(idIn(name)) ?? wordsIn(name)

/**
 * Draws the tab of an event or offer: an icon or a thing by its name, and the words. Without a sign it leaves room for another
 * picture.
 */
export function eventTab(words: string, sign: string | Drawing | null, isOn: boolean): Drawing {
  const ground = stretched(skin(isOn ? 'tabOn' : 'tabOff'), 104, 98)
  const style = isOn ? { fill: '#fffdf0', outline: '#6a3208' } : { fill: '#fff8e4', outline: '#15262e' }
  const picture = typeof sign === 'string' ? signPicture(sign) : sign
  return composed(104, 98, () => [
    part(ground, { x: 0, y: 0 }),
    ...(picture ? [part(picture, { x: 23, y: 4, width: 58, height: 58 })] : []),
    letters(words, 52, 76, { size: 22, ...style }, 92),
  ])
}

/** Draws the pass of an event: for the window that sells it, and for the top of its levels. */
function passPicture(path: string): Drawing | undefined {
  const words = wordsOf(path) ?? '战令'
  if (/^tag\/title_order_/.test(path)) {
    return title(words, 60)
  }
  if (/^tag\/icon_order_/.test(path)) {
    return iconOn('goldMedal', signOf(path), 130)
  }
  if (/^tag\/bg_order_/.test(path)) {
    return landscape(`pass ${words}`, 616, 300, { mood: 'dawn', ground: 'clouds', horizon: 0.6 })
  }
  return /^tag\/bg_/.test(path) ? passBanner(words) : undefined
}

/** leaves room on the right for the best award */
function passBanner(words: string): Drawing {
  const land = landscape(`levels ${words}`, 628, 210, { mood: 'dusk', ground: 'clouds', horizon: 0.76 })
  return composed(628, 210, () => [
    GOLDEN,
    part(land, { x: 0, y: 0 }),
    letters(words, 200, 84, { size: 66, fill: 'url(#golden)', outline: '#7a1c10', rim: '#ffe9a8' }, 340),
  ])
}

/** `path`: within the folder "yunying" */
export function eventPicture(path: string): Drawing {
  if (path.startsWith('tabs/')) {
    return eventTab(nameOfEvent(idIn(path)) ?? '', signOf(path), !path.endsWith('_g'))
  }
  if (path.startsWith('draws/')) {
    return drawLand(wordsOf(path) ?? '天机宝会')
  }
  if (path.startsWith('lands/')) {
    return drawLand(wordsOf(path) ?? '天机宝会', false)
  }
  if (path.startsWith('shows/')) {
    return landscape(path, WIDTH, 320, { mood: chosen(DRAW_MOODS, path), ground: 'clouds', horizon: 0.7 })
  }
  const [, water] = /^fish_53_1\/(.+)$/.exec(path) ?? []
  if (water) {
    return waterPicture(water)
  }
  const own = moneyPicture(path) ?? bossPicture(path) ?? passSign(path) ?? skinPicture(path) ?? passPicture(path)
  if (own) {
    return own
  }
  if (path.startsWith('title/')) {
    return title(nameOfEvent(idIn(path)) ?? wordsIn(path) ?? '限时盛典', 60)
  }
  if (/^tag\//.test(path)) {
    const sign = iconOn(path.includes('_h_') ? 'sideTabOn' : 'sideTabOff', signOf(path), 92)
    return path.endsWith('_g') ? greyed(sign) : sign
  }
  const id = Number(idIn(path))
  return id < FIRST_EVENT ? map(path) : scene(wordsOf(path) ?? '限时盛典', id < 2 * FIRST_EVENT)
}
