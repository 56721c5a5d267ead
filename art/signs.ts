// Draws pictures from parts of the kit: portraits, cards, stamps, titles, banners.
import { chosen } from './chance'
import { composed, type Drawing, emptyCard, icon, landscape, part, skin, stretched } from './drawing'
import { type FigureSpec, figurePicture, figureWidth, portraitPicture } from './kit/figures'
import type { IconName } from './kit/icons'
import type { Mood } from './kit/land/light'
import { type SkinName, skinFor } from './kit/skins'
import { defs, hash, linear } from './kit/svg'
import { letters, lettersSize } from './letters'

export const MOODS: readonly Mood[] = ['jade', 'dawn', 'dusk', 'night', 'demon']

export const GOLDEN = defs(linear('golden', ['#fffbe0', '#ffc445']))

/** Draws golden brush letters without a ground. */
export function title(words: string, size = 46): Drawing {
  const { width, height } = lettersSize(words)
  const [w, h] = [Math.ceil(width * size + size * 0.4), Math.ceil(height * size * 1.25)]
  return composed(w, h, () => [
    GOLDEN,
    letters(words, w / 2, h / 2, {
      size,
      fill: 'url(#golden)',
      outline: '#7a1c10',
      rim: size > 40 ? '#ffe9a8' : undefined,
    }),
  ])
}

/** Draws a red silk flag with a few words. */
export function flag(words: string, width = 34 + words.length * 24, height = 38): Drawing {
  return composed(width, height, () => [
    part(stretched(skin('flag'), width, height), { x: 0, y: 0 }),
    letters(words, width / 2, height / 2 - 1, { size: height * 0.66, fill: '#fff6dc', outline: '#7a1410' }, width - 14),
  ])
}

/** Draws small words above a control. They are quiet, because several may be visible at once. */
export function hint(words: string): Drawing {
  const [width, height] = [26 + words.length * 21, 32]
  const plate = `<rect x="1" y="1" width="${width - 2}" height="${height - 2}" rx="10" fill="#12303c" fill-opacity=".94" stroke="#e8b550" stroke-width="2"/>`
  return composed(width, height, () => [
    plate,
    letters(words, width / 2, height / 2, { size: 21, fill: '#ffe08a' }, width - 14),
  ])
}

/** Draws the stamp on things that are done, locked or full. */
export function stamp(words: string, colour = '#c02a20'): Drawing {
  const [width, height] = [40 + words.length * 28, 56]
  const box = `<rect x="4" y="4" width="${width - 8}" height="${height - 8}" rx="10" fill="#fff6e0" fill-opacity=".86" stroke="${colour}" stroke-width="4"/>`
  return composed(width, height, () => [
    box,
    letters(words, width / 2, height / 2, { size: 32, fill: colour }, width - 20),
  ])
}

export function button(words: string, colour: 'gold' | 'jade' | 'red' | 'blue', width = 170, height = 66): Drawing {
  return composed(width, height, () => [
    part(stretched(skin(`button-${colour}`), width, height), { x: 0, y: 0 }),
    letters(words, width / 2, height / 2 - 3, { size: height * 0.48, fill: '#fffdf0', outline: '#3a2208' }, width - 30),
  ])
}

export function tab(words: string | undefined, on: boolean, width = 132, height = 72): Drawing {
  const ground = stretched(skin(on ? 'tabOn' : 'tabOff'), width, height)
  if (words === undefined) {
    return skin(on ? 'tabOn' : 'tabOff')
  }
  const style = on
    ? { size: 30, fill: '#fffdf0', outline: '#6a3208' }
    : { size: 30, fill: '#fff8e4', outline: '#15262e' }
  return composed(width, height, () => [
    part(ground, { x: 0, y: 0 }),
    letters(words, width / 2, height / 2 - 2, style, width - 20),
  ])
}

const BEHIND_HEADS = ['#8fd0c4', '#f2cf8c', '#b9c8ef', '#f0b6b0', '#c9b3ea', '#a9d79a'] as const

/** Draws a head on a soft ground, cut to a rounded square. */
export function portrait(spec: FigureSpec, size = 104): Drawing {
  const ground = chosen(BEHIND_HEADS, spec.name)
  const head = { svg: portraitPicture(spec, size), width: size, height: size }
  return composed(size, size, () => [
    `<clipPath id="cut"><rect width="${size}" height="${size}" rx="${size * 0.16}"/></clipPath>`,
    `<g clip-path="url(#cut)"><rect width="${size}" height="${size}" fill="${ground}"/>`,
    `<circle cx="${size / 2}" cy="${size * 0.42}" r="${size * 0.44}" fill="#fff" opacity=".45"/>`,
    part(head, { x: 0, y: 0 }),
    '</g>',
  ])
}

/** Draws an empty place: a hollow that fits paper and lacquer. */
export const vacancy = (size = 128): Drawing =>
  composed(size, size, () => [
    defs(linear('hollow', ['#5c482433', '#5c48240d'])),
    `<rect x="4" y="4" width="${size - 8}" height="${size - 8}" rx="16" fill="url(#hollow)" stroke="#b0975f" stroke-width="3.500"/>`,
    `<rect x="15" y="15" width="${size - 30}" height="${size - 30}" rx="9" fill="none" stroke="#b0975f" stroke-opacity=".6" stroke-width="2.500" stroke-dasharray="11 8"/>`,
  ])

/** Returns the quality of a code; codes without a quality get one by their number. */
export function qualityFor(code: string): number {
  return 3 + (hash(`quality${code}`) % 4)
}

/** Draws a partner's face on the tile of its quality. */
export function faceTile(spec: FigureSpec, quality: number, size = 114): Drawing {
  const edge = Math.round(size * 0.08)
  const inner = size - edge * 2
  return composed(size, size, () => [
    part(skin(skinFor('tile', quality)), { x: 0, y: 0, width: size, height: size }),
    `<clipPath id="cut"><rect x="${edge}" y="${edge}" width="${inner}" height="${inner}" rx="10"/></clipPath><g clip-path="url(#cut)">`,
    part({ svg: portraitPicture(spec, inner), width: inner, height: inner }, { x: edge, y: edge }),
    '</g>',
  ])
}

/** Draws a whole figure on a card of its quality. */
export function card(spec: FigureSpec, quality: number, width = 160, height = 220): Drawing {
  const tall = Math.round(Math.min(height * 0.86, (width * 0.9 * 100) / figureWidth(spec, 100)))
  const wide = figureWidth(spec, tall)
  const whole = { svg: figurePicture(spec, tall), width: wide, height: tall }
  return emptyCard(quality, width, height, () => part(whole, { x: (width - wide) / 2, y: height * 0.95 - tall }))
}

export function figure(spec: FigureSpec, height: number): Drawing {
  return { svg: figurePicture(spec, height), width: figureWidth(spec, height), height }
}

interface Banner {
  width?: number
  height?: number
  mood?: Mood
  words?: string
  who?: FigureSpec
}

const GROUNDS = ['clouds', 'terrace', 'meadow'] as const

/** Draws scenery with a figure on the right and a headline on the left. */
export function banner(
  name: string,
  { width = 660, height = 300, mood = chosen(MOODS, name), words, who }: Banner,
): Drawing {
  const land = landscape(name, width, height, { mood, ground: chosen(GROUNDS, name), horizon: 0.72 })
  const tall = Math.round(height * 0.88)
  const guest = who && figure(who, tall)
  const room = width - (guest?.width ?? 0) - 70
  const size = Math.min(height * 0.34, 92)
  return composed(width, height, () => [
    GOLDEN,
    `<clipPath id="cut"><rect width="${width}" height="${height}" rx="18"/></clipPath><g clip-path="url(#cut)">`,
    part(land, { x: 0, y: 0 }),
    guest === undefined ? '' : part(guest, { x: width - guest.width - 24, y: height - tall + 4 }),
    '</g>',
    words === undefined
      ? ''
      : letters(
          words,
          36 + room / 2,
          height * 0.42,
          { size, fill: 'url(#golden)', outline: '#7a1c10', rim: '#ffe9a8' },
          room,
        ),
  ])
}

/** Draws an icon on a skin, for choices and entrances. */
export function iconOn(ground: SkinName, what: IconName | Drawing, size = 96): Drawing {
  const inner = Math.round(size * 0.7)
  const under = skin(ground)
  const picture = typeof what === 'string' ? icon(what, inner) : what
  return composed(size, size, () => [
    part(under.insets ? stretched(under, size, size) : under, { x: 0, y: 0, width: size, height: size }),
    part(picture, { x: (size - inner) / 2, y: (size - inner) / 2 - 2, width: inner, height: inner }),
  ])
}

/** Draws the arrow for a value that rose or fell; views turn it for other directions. */
export function changed(isUp: boolean): Drawing {
  const [light, dark] = isUp ? ['#58b870', '#1d6a3a'] : ['#f0705c', '#8a1a14']
  return composed(64, 64, () => [
    `<path d="M32 6L58 36H42V58H22V36H6Z" ${isUp ? '' : 'transform="rotate(180 32 32)"'} fill="${light}" stroke="${dark}" stroke-width="5" stroke-linejoin="round"/>`,
  ])
}

export function greyed(drawing: Drawing): Drawing {
  const filter = '<filter id="greyed"><feColorMatrix type="saturate" values="0"/></filter>'
  const body = drawing.svg
    .replace(/^(<svg[^>]*>)/, `$1${filter}<g filter="url(#greyed)">`)
    .replace(/<\/svg>$/, '</g></svg>')
  return { ...drawing, svg: body }
}
