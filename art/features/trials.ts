// Pictures of the trials: strongholds on floating rocks, and the way between them.
import { composed, type Drawing, landscape, type Pictures, part } from '../drawing'
import type { Mood } from '../kit/land/light'
import { defs, linear, radial, times } from '../kit/svg'
import { stamp } from '../signs'

const SIZE = 110
const EDGE = '#14262e'

interface Paints {
  readonly rock: readonly [string, string]
  readonly moss: string
  readonly wall: string
  readonly beam: string
  readonly roof: readonly [string, string]
  readonly window: string
}
const LIT: Paints = {
  rock: ['#a9c0c4', '#4a6672'],
  moss: '#8fce7c',
  wall: '#fbeed2',
  beam: '#b23a2c',
  roof: ['#ffd56a', '#c0661c'],
  window: '#ffb84a',
}
/** colours of a stronghold that isn't reached yet */
const GREY: Paints = {
  rock: ['#8b95a0', '#47525e'],
  moss: '#9aa4ac',
  wall: '#c2c8cc',
  beam: '#5d6670',
  roof: ['#98a2ac', '#525d68'],
  window: '#4a545e',
}

const rock = ({ moss }: Paints): string =>
  `<path d="M8 74Q20 62 55 62Q92 62 102 74L84 92L66 106L52 98L36 104L24 90Z" fill="url(#rock)" stroke="${EDGE}" stroke-width="4" stroke-linejoin="round"/><path d="M9 74Q22 63 55 63Q90 63 101 74Q86 82 70 77Q54 85 40 77Q24 83 9 74Z" fill="${moss}"/><path d="M34 86L40 100M62 84L64 102M82 82L78 92" stroke="${EDGE}" stroke-opacity=".35" stroke-width="3"/>`

const eaves = (y: number, half: number, rise: number): string =>
  `<path d="M${55 - half} ${y}Q${55 - half + 8} ${y - 3} ${55 - half * 0.62} ${y - rise}H${55 + half * 0.62}Q${55 + half - 8} ${y - 3} ${55 + half} ${y}Q55 ${y - 6} ${55 - half} ${y}Z" fill="url(#roof)" stroke="${EDGE}" stroke-width="3.5" stroke-linejoin="round"/>`

const storey = (top: number, half: number, height: number, { wall, beam, window }: Paints): string =>
  `<rect x="${55 - half}" y="${top}" width="${half * 2}" height="${height}" fill="${wall}" stroke="${EDGE}" stroke-width="3"/><path d="M${55 - half + 5} ${top}V${top + height}M${55 + half - 5} ${top}V${top + height}" stroke="${beam}" stroke-width="5"/><rect x="48" y="${top + height * 0.3}" width="14" height="${height * 0.7}" rx="3" fill="${window}" stroke="${beam}" stroke-width="2.5"/>`

function building(paints: Paints, draw: (paints: Paints) => string): Drawing {
  return composed(SIZE, SIZE, () => [
    defs(linear('rock', paints.rock), linear('roof', paints.roof)),
    rock(paints),
    draw(paints),
  ])
}

const fort = (paints: Paints): string =>
  `${storey(42, 24, 28, paints)}${eaves(44, 38, 18)}<circle cx="55" cy="22" r="5" fill="${paints.roof[0]}" stroke="${EDGE}" stroke-width="3"/>`

/** the last stronghold, with three storeys */
const palace = (paints: Paints): string =>
  [
    storey(48, 30, 24, paints),
    eaves(50, 46, 12),
    storey(28, 21, 14, paints),
    eaves(31, 34, 11),
    storey(12, 12, 10, paints),
    eaves(14, 23, 10),
  ].join('')

const BUILDINGS: { readonly [kind: string]: typeof fort } = { fort, palace }

const SKIES: readonly Mood[] = ['dawn', 'dusk', 'night']
/** draws a chapter: the last one of its strongholds, with the chapter's own sky */
const sky = (chapter: number): Drawing =>
  composed(190, 146, () => [
    '<clipPath id="sky"><rect x="3" y="3" width="184" height="140" rx="16"/></clipPath><g clip-path="url(#sky)">',
    part(landscape(`sky${chapter}`, 190, 146, { mood: SKIES[chapter] ?? 'jade', ground: 'clouds', horizon: 0.8 }), {
      x: 0,
      y: 0,
    }),
    part(building(LIT, palace), { x: 35, y: 16, width: 120, height: 120 }),
    '</g><rect x="3" y="3" width="184" height="140" rx="16" fill="none" stroke="#e8b550" stroke-width="5"/>',
  ])

const ring = (): Drawing =>
  composed(120, 120, () => [
    defs(radial('light', ['#ffe58a00', '#ffe58a66', '#ffe58a00'])),
    '<circle cx="60" cy="60" r="58" fill="url(#light)"/>',
    '<circle cx="60" cy="60" r="52" fill="none" stroke="#ffd35a" stroke-width="5" stroke-dasharray="34 12" stroke-linecap="round"/>',
    times(
      4,
      (at) =>
        `<path d="M60 2l6 9l-6 9l-6 -9Z" fill="#fff3b0" stroke="#a8620c" stroke-width="2" transform="rotate(${at * 90} 60 60)"/>`,
    ),
  ])

/** a portal like a whirl */
const portal = (): Drawing =>
  composed(150, 150, () => [
    defs(radial('depth', ['#160a34', '#4a2490', '#a57cf0'])),
    '<circle cx="75" cy="75" r="68" fill="url(#depth)" stroke="#1c1040" stroke-width="4"/>',
    times(6, (at) => {
      const colour = at % 2 ? '#c79bff' : '#fdf2ff'
      return `<path d="M75 66C98 58 112 40 103 17" fill="none" stroke="${colour}" stroke-width="7" stroke-linecap="round" opacity=".8" transform="rotate(${at * 60} 75 75)"/>`
    }),
    '<circle cx="75" cy="75" r="68" fill="none" stroke="#ffd35a" stroke-width="5"/>',
  ])

const step = (isLit: boolean): Drawing =>
  composed(22, 16, () => [
    `<ellipse cx="11" cy="8" rx="9" ry="6" fill="${isLit ? '#ffd970' : '#5c7484'}" stroke="${isLit ? '#9a5a10' : '#1c2c38'}" stroke-width="2.5"/>`,
  ])

/** the moon behind the last stronghold */
const moon = (): Drawing =>
  composed(440, 440, () => [
    defs(
      radial('halo', ['#ffedb0aa', '#cfe0f055', '#cfe0f000'], 'cx="50%" cy="50%" r="50%"'),
      radial('face', ['#fffdf0', '#fff3c8', '#f0d99a'], 'cx="42%" cy="38%" r="64%"'),
    ),
    '<circle cx="220" cy="220" r="220" fill="url(#halo)"/><circle cx="220" cy="220" r="146" fill="url(#face)"/>',
    '<g fill="#d9bd80" opacity=".4"><ellipse cx="150" cy="180" rx="36" ry="26"/><ellipse cx="272" cy="136" rx="24" ry="17"/><ellipse cx="300" cy="262" rx="34" ry="25"/><ellipse cx="186" cy="300" rx="20" ry="13"/></g>',
  ])

export const pictures: Pictures = [
  [/^nine1#moon$/, () => moon()],
  [/^nine1#(fort|palace)_([01])$/, ([, kind = '', lit]) => building(lit === '1' ? LIT : GREY, BUILDINGS[kind] ?? fort)],
  [/^nine1#sky_(\d)$/, ([, chapter]) => sky(Number(chapter))],
  [/^nine1#chosen$/, () => ring()],
  [/^nine1#step_([01])$/, ([, lit]) => step(lit === '1')],
  [/^nine1#portal$/, () => portal()],
  [/^nine1#done$/, () => stamp('三星通关', '#1d7a52')],
]
