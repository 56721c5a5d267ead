// Where spirits are called and lots are drawn.
import { composed, type Drawing, landscape, type Pictures, part } from '../drawing'
import { eventTab } from '../events'
import type { Mood } from '../kit/land/light'
import { defs, linear, radial, times } from '../kit/svg'
import { title } from '../signs'

const [WIDTH, HEIGHT] = [720, 1680] as const
const MIDDLE = WIDTH / 2
/** what stands in the middle of a page ends here */
const FEET = 1012
const HEART = 780
const ROUND = 'cx="50%" cy="50%" r="50%"'

const land = (name: string, mood: Mood, ground: 'terrace' | 'clouds' | 'meadow') =>
  part(landscape(name, WIDTH, HEIGHT, { mood, ground, horizon: 0.55 }), { x: 0, y: 0 })

const lantern = (x: number, y: number, size: number): string =>
  `<g transform="translate(${x} ${y}) scale(${size})"><path d="M0 -90V-44" stroke="#3a1810" stroke-width="5"/><circle r="120" fill="url(#lamp)"/><ellipse rx="46" ry="42" fill="#d8402c" stroke="#5a1410" stroke-width="5"/><path d="M-24 -36Q-36 0 -24 36M0 -42V42M24 -36Q36 0 24 36" fill="none" stroke="#ffb070" stroke-width="4" opacity=".8"/><path d="M-24 -42H24V-34H-24ZM-24 34H24V42H-24Z" fill="#f2c25c" stroke="#5a1410" stroke-width="3"/><path d="M-8 44V78M0 44V84M8 44V78" stroke="#f2c25c" stroke-width="4"/></g>`

/** smoke that rises from a bowl with three sticks of incense */
const incense = (x: number): string =>
  `<g transform="translate(${x} ${FEET})"><path d="M-14 -52V-130M0 -52V-142M14 -52V-130" stroke="#8c3a20" stroke-width="6"/><circle cx="-14" cy="-131" r="5" fill="#ffb347"/><circle cy="-143" r="5" fill="#ffb347"/><circle cx="14" cy="-131" r="5" fill="#ffb347"/><path d="M0 -150q-34 -50 0 -96q32 -46 -6 -104" fill="none" stroke="#fff" stroke-width="14" opacity=".28" stroke-linecap="round"/><path d="M-56 -54H56L42 -6H-42Z" fill="#b07a34" stroke="#3a1e0c" stroke-width="6" stroke-linejoin="round"/><path d="M-62 -60H62V-46H-62Z" fill="#e0b060" stroke="#3a1e0c" stroke-width="5"/><path d="M-36 -6L-44 8M36 -6L44 8" stroke="#3a1e0c" stroke-width="9" stroke-linecap="round"/></g>`

/** an altar under lanterns, between the pillars of an open hall */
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

/** a ring of crystals in the clouds, with a light in its middle */
function circle(name: string, mood: Mood, isBright: boolean): Drawing {
  return composed(WIDTH, HEIGHT, () => [
    land(name, mood, 'clouds'),
    defs(radial('halo', [isBright ? '#f2ffd8dd' : '#d8fff2bb', '#b8f5c855', '#b8f5c800'], ROUND)),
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

const TABS: { readonly [name: string]: readonly [words: string, sign: string] | undefined } = {
  fuhua: ['唤灵', '灵蛋'],
  shop: ['灵市', 'shop'],
  mb: ['目标', 'quest'],
  // of the page with the older draws
  cbg: ['藏宝阁', '藏宝图'],
  xgqy: ['结缘', '仙缘令'],
}

/** behind a banner, with the words on it */
const market = (words: string, mood: Mood): Drawing =>
  composed(WIDTH, HEIGHT, () => {
    const letters = title(words, 78)
    return [land(words, mood, 'meadow'), part(letters, { x: MIDDLE - letters.width / 2, y: 90 })]
  })

export const pictures: Pictures = [
  [/^hatch5_bg#bg_qiuqian$/, altar],
  [/^hatch5_bg#bg_xianling$/, () => circle('the call for spirits', 'jade', false)],
  [/^hatch3_bg#bg_xlfh$/, () => circle('the egg of spirits', 'dawn', true)],
  [/^hatch3_bg#bg_xianlin$/, () => market('灵市珍品', 'dusk')],
  [/^welfare6_bg#bg_xldb$/, () => market('唤灵达标', 'jade')],
  [/^hatch3_zh#img_huanling$/, () => title('破壳见灵', 74)],
  [
    /^(?:hatch3_icon#icon|findbaby[12]#tab)_([a-z]+)(_off)?$/,
    ([, name = '', off]) => {
      const [words, sign] = TABS[name] ?? [name, 'eggJade' as const]
      return eventTab(words, sign, !off)
    },
  ],
]
