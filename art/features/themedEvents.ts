// Pictures of events with their own theme: snow, packs bought together, the lucky star.
import { composed, type Drawing, icon, landscape, type Pictures, part, skin, stretched } from '../drawing'
import { defs, linear, radial, randomFrom, times } from '../kit/svg'
import { letters } from '../letters'
import { GOLDEN, iconOn, tab } from '../signs'

// ---------------------------------------------------------------- snowballs

const flakes = (width: number, height: number, count: number): string => {
  const random = randomFrom('snow')
  return times(count, () => {
    const [x, y, size] = [random() * width, random() * height, 1.5 + random() * 4]
    return `<circle cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="${size.toFixed(1)}" fill="#fff" opacity=".8"/>`
  })
}

const BALL = 17
/** a pile of snowballs in front of the wall, in rows of three, two and one */
const PILE = [3, 2, 1].flatMap((count, row) =>
  Array.from({ length: count }, (_, at) => [(at - (count - 1) / 2) * 2 * BALL, 66 - row * BALL * 1.7] as const),
)
const ball = ([x, y]: readonly [number, number]): string =>
  `<circle cx="${x}" cy="${y}" r="${BALL}" fill="url(#ball)" stroke="#86b0cc" stroke-width="2.500"/>`

/** draws a wall of snow bricks with the camp's flag */
const fort = (x: number, colour: string): string =>
  [
    `<g transform="translate(${x} 600)" stroke-linejoin="round"><ellipse cy="76" rx="150" ry="15" fill="#5f8fb0" opacity=".4"/>`,
    `<path d="M-98 8V-62" stroke="#8a5a2c" stroke-width="7" stroke-linecap="round"/><path d="M-95 -60H-34L-47 -42L-34 -24H-95Z" fill="${colour}" stroke="#3a2a34" stroke-width="3.500"/>`,
    '<path d="M-132 76V12Q-132 0 -120 0H-98Q-88 0 -88 12V26H-54V12Q-54 0 -44 0H-22Q-12 0 -12 12V26H22V12Q22 0 32 0H54Q64 0 64 12V26H90V12Q90 0 100 0H120Q132 0 132 12V76Z" fill="url(#drift)" stroke="#5f8fb0" stroke-width="4"/>',
    '<path d="M-130 30H130M-130 53H130M-96 30V53M-50 30V53M-4 30V53M42 30V53M88 30V53M-72 53V74M-26 53V74M20 53V74M66 53V74M110 53V74" fill="none" stroke="#8fb8d4" stroke-width="3"/>',
    `${PILE.map(ball).join('')}</g>`,
  ].join('')

/** Draws the field between the two camps. */
function snowField(): Drawing {
  const [width, height] = [660, 820]
  const land = landscape('snow fight', width, height, { mood: 'night', ground: 'meadow', horizon: 0.5 })
  return composed(width, height, () => [
    defs(
      linear('drift', ['#ffffff', '#bcdcf0']),
      linear('field', ['#e9f6ff', '#a9cde6']),
      radial('ball', ['#ffffff', '#c4dff0'], 'cx="36%" cy="30%" r="75%"'),
    ),
    `<clipPath id="cut"><rect width="${width}" height="${height}" rx="20"/></clipPath><g clip-path="url(#cut)">`,
    part(land, { x: 0, y: 0 }),
    '<g transform="translate(0 100)"><path d="M0 500Q170 440 330 492T660 470V720H0Z" fill="url(#field)"/>',
    fort(160, '#3f8fd0'),
    fort(500, '#d8483a'),
    '</g>',
    flakes(width, height, 100),
    '</g>',
  ])
}

const OUTCOMES: { readonly [type: string]: readonly [words: string, light: string, dark: string] | undefined } = {
  1: ['胜利', '#ffdf8a', '#c2701c'],
  2: ['惜败', '#c6d6e2', '#5f7c94'],
  3: ['平局', '#cfe8cc', '#5a8f66'],
}

/** Draws the ground of a result's awards, with the result's name. */
function outcome(type: string): Drawing {
  const [words, light, dark] = OUTCOMES[type] ?? ['平局', '#cfe8cc', '#5a8f66']
  const [width, height] = [528, 170]
  return composed(width, height, () => [
    defs(linear('side', [light, dark], 'x1="0" y1="0" x2="1" y2="1"')),
    part(stretched(skin('row'), width, height), { x: 0, y: 0 }),
    `<path d="M10 20Q10 10 20 10H128L104 158H20Q10 158 10 148Z" fill="url(#side)"/>`,
    part(icon('snowman', 76), { x: 20, y: 16 }),
    letters(words, 60, 122, { size: 38, fill: '#fffdf0', outline: '#3a2a20' }, 92),
  ])
}

// ---------------------------------------------------------------- the lucky star

const star = (x: number, y: number, size: number): string => {
  const points = Array.from({ length: 10 }, (_, at) => {
    const [angle, radius] = [(at * Math.PI) / 5 - Math.PI / 2, at % 2 === 0 ? size : size * 0.46]
    return `${(x + Math.cos(angle) * radius).toFixed(1)} ${(y + Math.sin(angle) * radius).toFixed(1)}`
  })
  return `<path d="M${points.join('L')}Z" fill="url(#golden)" stroke="#b5651c" stroke-width="5" stroke-linejoin="round"/>`
}

/** Draws a hall of clouds below a great star; the view adds the guest. */
function starBanner(): Drawing {
  const [width, height] = [592, 230]
  const land = landscape('lucky star', width, height, { mood: 'dusk', ground: 'clouds', horizon: 0.8 })
  return composed(width, height, () => [
    GOLDEN + defs(radial('glow', ['#fff6c8', '#ffd25a88', '#ffd25a00'])),
    `<clipPath id="cut"><rect width="${width}" height="${height}" rx="16"/></clipPath><g clip-path="url(#cut)">`,
    part(land, { x: 0, y: 0 }),
    `<circle cx="446" cy="104" r="130" fill="url(#glow)"/>`,
    star(330, 54, 34) + star(556, 46, 20) + star(334, 136, 14),
    letters('福星来临', 160, 84, { size: 62, fill: 'url(#golden)', outline: '#7a1c10', rim: '#ffe9a8' }, 270),
    '</g>',
  ])
}

export const pictures: Pictures = [
  [/^yunying3_1#btn_weilu_0([12])$/, ([, look]) => tab(undefined, look === '1', 126, 72)],
  [/^yunying3_1#img_pass$/, () => iconOn('goldMedal', 'ticket', 128)],
  [/^yunying7_1#img_field$/, () => snowField()],
  [/^yunying7_1#img_shengf_0(\d)$/, ([, type = '']) => outcome(type)],
  [/^yunying51_1#img_yeq0([12])$/, ([, look]) => tab(undefined, look === '2')],
  [/^common1#check_big_2$/, () => skin('checkOn')],
  [/^star1#banner$/, () => starBanner()],
]
