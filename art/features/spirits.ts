// Pages for calling spirits and drawing lots.
import { composed, type Draw, type Drawing, landscape, type Pictures, part } from '../drawing'
import { eventTab } from '../events'
import { lobes, taper } from '../kit/land/ink'
import type { Mood } from '../kit/land/light'
import { defs, linear, radial, randomFrom, stroke, times } from '../kit/svg'
import { title } from '../signs'

const [WIDTH, HEIGHT] = [720, 1680] as const
const MIDDLE = WIDTH / 2
/** lower edge of the things in the middle of a page */
const FEET = 1012
const HEART = 780
const ROUND = 'cx="50%" cy="50%" r="50%"'

const land = (name: string, mood: Mood, ground: 'terrace' | 'clouds' | 'meadow') =>
  part(landscape(name, WIDTH, HEIGHT, { mood, ground, horizon: 0.55 }), { x: 0, y: 0 })

const lantern = (x: number, y: number, size: number): string =>
  `<g transform="translate(${x} ${y}) scale(${size})"><path d="M0 -90V-44" stroke="#3a1810" stroke-width="5"/><circle r="120" fill="url(#lamp)"/><ellipse rx="46" ry="42" fill="#d8402c" stroke="#5a1410" stroke-width="5"/><path d="M-24 -36Q-36 0 -24 36M0 -42V42M24 -36Q36 0 24 36" fill="none" stroke="#ffb070" stroke-width="4" opacity=".8"/><path d="M-24 -42H24V-34H-24ZM-24 34H24V42H-24Z" fill="#f2c25c" stroke="#5a1410" stroke-width="3"/><path d="M-8 44V78M0 44V84M8 44V78" stroke="#f2c25c" stroke-width="4"/></g>`

/** draws smoke above a bowl with three sticks of incense */
const incense = (x: number): string =>
  `<g transform="translate(${x} ${FEET})"><path d="M-14 -52V-130M0 -52V-142M14 -52V-130" stroke="#8c3a20" stroke-width="6"/><circle cx="-14" cy="-131" r="5" fill="#ffb347"/><circle cy="-143" r="5" fill="#ffb347"/><circle cx="14" cy="-131" r="5" fill="#ffb347"/><path d="M0 -150q-34 -50 0 -96q32 -46 -6 -104" fill="none" stroke="#fff" stroke-width="14" opacity=".28" stroke-linecap="round"/><path d="M-56 -54H56L42 -6H-42Z" fill="#b07a34" stroke="#3a1e0c" stroke-width="6" stroke-linejoin="round"/><path d="M-62 -60H62V-46H-62Z" fill="#e0b060" stroke="#3a1e0c" stroke-width="5"/><path d="M-36 -6L-44 8M36 -6L44 8" stroke="#3a1e0c" stroke-width="9" stroke-linecap="round"/></g>`

/** Draws an altar under lanterns, between the pillars of an open hall. */
function altar(): Drawing {
  const pillar = (x: number) =>
    `<rect x="${x - 34}" y="0" width="68" height="1150" fill="url(#pillar)" stroke="#3a0f0c" stroke-width="5"/><path d="M${x - 48} 1130H${x + 48}V1180H${x - 48}Z" fill="#8a7a68" stroke="#3a2a20" stroke-width="5"/>`
  return composed(WIDTH, HEIGHT, () => [
    land('lots before the gods', 'dusk', 'terrace'),
    defs(
      linear('pillar', ['#7a1c16', '#c23a2a', '#6a1410'], 'x1="0" y1="0" x2="1" y2="0"'),
      linear('cloth', ['#c8382a', '#8a1e18']),
      radial('lamp', ['#ffd98acc', '#ffb05a44', '#ffb05a00'], ROUND),
      radial('halo', ['#fff2c0cc', '#ffe08a55', '#ffe08a00'], ROUND),
    ),
    `<circle cx="${MIDDLE}" cy="${HEART}" r="400" fill="url(#halo)"/>`,
    pillar(30),
    pillar(690),
    '<path d="M0 206H720V264H0Z" fill="#7a1c16" stroke="#3a0f0c" stroke-width="5"/><path d="M0 235H720" stroke="#f2c25c" stroke-width="6" stroke-dasharray="26 16"/>',
    lantern(126, 520, 0.94),
    lantern(594, 520, 0.94),
    `<path d="M96 ${FEET}H624L650 ${FEET + 190}H70Z" fill="url(#cloth)" stroke="#3a0f0c" stroke-width="6" stroke-linejoin="round"/>`,
    times(
      12,
      (i) =>
        `<path d="M${92 + i * 45} ${FEET + 70}q22 44 45 0" fill="none" stroke="#f2c25c" stroke-width="7" stroke-linecap="round"/>`,
    ),
    `<path d="M74 ${FEET - 16}H646V${FEET + 26}H74Z" fill="#a86a34" stroke="#3a1e0c" stroke-width="6" stroke-linejoin="round"/><path d="M84 ${FEET - 4}H636" stroke="#f0c080" stroke-width="6" opacity=".8"/>`,
    incense(154),
    incense(566),
  ])
}

/** Draws a ring of crystals in the clouds, with a light in its middle. */
function circle(): Drawing {
  return composed(WIDTH, HEIGHT, () => [
    land('the call for spirits', 'jade', 'clouds'),
    defs(radial('halo', ['#d8fff2bb', '#b8f5c855', '#b8f5c800'], ROUND)),
    `<circle cx="${MIDDLE}" cy="${HEART}" r="430" fill="url(#halo)"/>`,
    `<ellipse cx="${MIDDLE}" cy="${FEET + 24}" rx="290" ry="62" fill="#2f6a5c" opacity=".55"/>`,
    `<ellipse cx="${MIDDLE}" cy="${FEET + 14}" rx="270" ry="54" fill="#bfe8cc" stroke="#2f6a5c" stroke-width="7"/>`,
    `<ellipse cx="${MIDDLE}" cy="${FEET + 14}" rx="214" ry="40" fill="none" stroke="#5aa888" stroke-width="6" stroke-dasharray="34 18"/>`,
    times(6, (i) => {
      const angle = Math.PI * (0.08 + i * 0.168)
      const [x, y] = [MIDDLE - Math.cos(angle) * 300, FEET + 20 + Math.sin(angle) * 74]
      return `<path transform="translate(${x.toFixed(0)} ${y.toFixed(0)})" d="M-20 0L-28 -44L-6 -84L22 -50L18 0Z" fill="#8fe8d0" stroke="#1f5a50" stroke-width="5" stroke-linejoin="round"/><path transform="translate(${x.toFixed(0)} ${y.toFixed(0)})" d="M-6 -84L-4 -38L-20 0M-4 -38L22 -50" fill="none" stroke="#f2fff8" stroke-width="4" opacity=".8"/>`
    }),
  ])
}

type Spot = readonly [x: number, y: number]
const [BARK, SUNLIT] = ['#173c40', '#3f7f70'] as const

/** draws a thick old root, with moss on its lit side */
const oldRoot = (from: Spot, bend: Spot, to: Spot, wide: number): string =>
  taper(from, bend, to, [wide, wide * 0.08], BARK) +
  taper(
    [from[0], from[1] - wide * 0.2],
    [bend[0], bend[1] - wide * 0.24],
    [to[0], to[1] - wide * 0.06],
    [wide * 0.34, 2],
    SUNLIT,
  )

const vine = (x: number, long: number): string =>
  stroke(`M${x} -10Q${x + 14} ${long / 2} ${x} ${long}`, BARK, 5) +
  times(Math.floor(long / 46), (i) => {
    const side = i % 2 ? 1 : -1
    return `<path d="M${x + 4} ${30 + i * 46}q${side * 26} -6 ${side * 34} 18q${side * -26} 8 ${side * -34} -18Z" fill="${i % 3 ? '#2f7466' : '#5aa67e'}"/>`
  })

const lilyPad = (x: number, y: number, wide: number): string =>
  `<path d="M${x} ${y}L${x + wide} ${y - wide * 0.1}A${wide} ${wide * 0.3} 0 1 1 ${x + wide * 0.86} ${y - wide * 0.16}Z" fill="#3f8f72" stroke="#16484a" stroke-width="4" stroke-linejoin="round"/>` +
  stroke(
    `M${x} ${y}L${x - wide * 0.7} ${y - wide * 0.12}M${x} ${y}L${x - wide * 0.4} ${y + wide * 0.18}M${x} ${y}L${x + wide * 0.3} ${y + wide * 0.2}`,
    '#8fd0a0',
    3,
    0.6,
  )

const lily = (x: number, y: number, size: number): string =>
  `<g transform="translate(${x} ${y}) scale(${size})">${[-62, 62, -34, 34, 0].map((turn, i) => `<path transform="rotate(${turn})" d="M0 8Q-20 -20 0 -54Q20 -20 0 8Z" fill="${i < 2 ? '#e88aa8' : '#ffe6ee'}" stroke="#7a3454" stroke-width="3"/>`).join('')}</g>`

/** Draws a pool under the roots of a great tree, in a ray of light. */
function rootPool(): Drawing {
  const random = randomFrom('under the roots')
  const shore = FEET - 96
  const trunks = [70, 190, 300, 452, 566, 662].map((x, i) =>
    taper(
      [x, shore + 6],
      [x + (i % 2 ? 16 : -16), 500],
      [x + (i - 2.5) * 30, -20],
      [44 + (i % 3) * 16, 20],
      i % 2 ? '#8cc4ae' : '#a6d6ba',
    ),
  )
  const sparks = times(34, () => {
    const [x, y, size] = [random() * WIDTH, 220 + random() * 900, 2 + random() * 4]
    return `<circle cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" r="${(size * 3).toFixed(1)}" fill="url(#fly)"/><circle cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" r="${(size * 0.7).toFixed(1)}" fill="#fffbd8"/>`
  })
  const rings = [300, 390, 500, 620].map(
    (wide, i) =>
      `<ellipse cx="${MIDDLE}" cy="${FEET + 34 + i * 10}" rx="${wide}" ry="${wide * 0.2}" fill="none" stroke="#f2fff0" stroke-width="${5 - i}" opacity="${0.6 - i * 0.12}"/>`,
  )
  const side = [
    oldRoot([-60, 120], [210, 300], [84, FEET + 66], 190),
    oldRoot([-80, 420], [120, 620], [250, FEET + 44], 130),
    oldRoot([-70, 700], [60, 800], [110, FEET + 70], 110),
  ].join('')
  return composed(WIDTH, HEIGHT, () => [
    defs(
      linear('air', ['#0f3a44', '#2f7a78', '#8fd2b4', '#e6fbdc']),
      linear('pool', ['#d6f8dc', '#6fc4ae', '#2c7f80', '#124a56', '#0c3440']),
      linear('beam', ['#fbffe000', '#fbffe0aa', '#fbffe033']),
      radial('halo', ['#fbffe0ee', '#e0ffd088', '#c8f5c800'], ROUND),
      radial('fly', ['#fff6b0aa', '#fff6b000'], ROUND),
    ),
    `<rect width="${WIDTH}" height="${shore}" fill="url(#air)"/>`,
    ...trunks,
    `<path d="M250 -20H470L610 ${FEET}H110Z" fill="url(#beam)"/><path d="M330 -20H400L450 ${FEET}H270Z" fill="url(#beam)"/>`,
    `<circle cx="${MIDDLE}" cy="${HEART}" r="400" fill="url(#halo)"/>`,
    lobes(90, shore + 12, 190, 60, 7, '#5fae92') + lobes(640, shore + 12, 170, 70, 7, '#5fae92'),
    `<rect y="${shore}" width="${WIDTH}" height="${HEIGHT - shore}" fill="url(#pool)"/>`,
    `<ellipse cx="${MIDDLE}" cy="${FEET + 60}" rx="300" ry="110" fill="url(#halo)" opacity=".8"/>`,
    ...rings,
    side,
    `<g transform="matrix(-1 0 0 1 ${WIDTH} 0)">${side}</g>`,
    lobes(36, 318, 120, 44, 6, '#3f8f72') + lobes(700, 300, 130, 50, 6, '#3f8f72'),
    lobes(24, 300, 80, 26, 5, '#86cc94') + lobes(690, 280, 84, 28, 5, '#86cc94'),
    ...[110, 250, 470, 610].map((x, i) => {
      const y = FEET + (i % 3 ? 46 : 66)
      return `<ellipse cx="${x}" cy="${y}" rx="46" ry="9" fill="#e8fff0" opacity=".35"/><ellipse cx="${x}" cy="${y}" rx="70" ry="14" fill="none" stroke="#f2fff0" stroke-width="3" opacity=".5"/>`
    }),
    vine(96, 330) + vine(152, 210) + vine(590, 250) + vine(646, 380),
    lilyPad(96, 1112, 74) + lilyPad(640, 1096, 66) + lilyPad(566, 1206, 84) + lilyPad(196, 1240, 92),
    lily(120, 1094, 0.9) + lily(656, 1080, 1.05) + lily(226, 1222, 1.1),
    sparks,
  ])
}

const TABS: { readonly [name: string]: readonly [words: string, sign: string] | undefined } = {
  fuhua: ['唤灵', '灵蛋'],
  shop: ['灵市', 'shop'],
  mb: ['目标', 'quest'],
  // tabs of the page with the older draws
  cbg: ['探宝', '寻宝罗盘'],
  xgqy: ['结缘', '仙缘令'],
}

/** draws the ground of a banner, with its words */
const market = (words: string, mood: Mood): Drawing =>
  composed(WIDTH, HEIGHT, () => {
    const letters = title(words, 78)
    return [land(words, mood, 'meadow'), part(letters, { x: MIDDLE - letters.width / 2, y: 90 })]
  })

const door: Draw = ([, name = '', off]) => {
  const [words, sign] = TABS[name] ?? [name, 'eggJade' as const]
  return eventTab(words, sign, !off)
}

export const pictures: Pictures = [
  [/^hatch5_bg#bg_qiuqian$/, altar],
  [/^hatch5_bg#bg_xianling$/, circle],
  [/^hatch3_bg#bg_xlfh$/, rootPool],
  [/^hatch3_bg#bg_xianlin$/, () => market('灵市珍品', 'dusk')],
  [/^welfare6_bg#bg_xldb$/, () => market('唤灵达标', 'jade')],
  [/^hatch3_zh#img_huanling$/, () => title('破壳见灵', 74)],
  [/^hatch3_icon#icon_(fuhua|shop|mb)(_off)?$/, door],
  [/^findbaby1#tab_(cbg)(_off)?$/, door],
  [/^findbaby2#tab_(xgqy)(_off)?$/, door],
]
