// The podium for the first three of a contest: drums of jade with rims of gold, silver and bronze.
import { composed, type Drawing, landscape, type Pictures, part } from '../drawing'
import { defs, linear, radial, stroke, times } from '../kit/svg'
import { letters } from '../letters'

const [WIDTH, HEIGHT] = [720, 300] as const
const EDGE = '#1b2a30'

interface Drum {
  readonly x: number
  /** upper edge of the drum, and half of its width */
  readonly top: number
  readonly half: number
  readonly rim: readonly [light: string, middle: string, dark: string]
  readonly place: string
}
const GOLD: Drum['rim'] = ['#fff4bc', '#f2b944', '#8f5a16']
const DRUMS: readonly Drum[] = [
  { x: 122, top: 126, half: 116, rim: ['#ffffff', '#c4d4dc', '#5f7884'], place: '贰' },
  { x: 598, top: 146, half: 116, rim: ['#ffe0c0', '#dc9460', '#7c4222'], place: '叁' },
  { x: 360, top: 78, half: 142, rim: GOLD, place: '壹' },
]

function drum({ x, top, half, rim: [light, middle, dark], place }: Drum): string {
  const [flat, foot] = [half * 0.2, HEIGHT + 40]
  const ring = (y: number, share: number, paint: string) =>
    `<ellipse cx="${x}" cy="${y}" rx="${half * share}" ry="${flat * share}" ${paint}/>`
  const side = (from: number, to: number, fill: string) =>
    `<path d="M${x - half} ${from}V${to}A${half} ${flat} 0 0 0 ${x + half} ${to}V${from}Z" fill="${fill}"`
  const band = (y: number, thick: number) =>
    `${side(y, y + thick, middle)} stroke="${EDGE}" stroke-width="3"/><path d="M${x - half + 6} ${y + thick * 0.6}A${half} ${flat} 0 0 0 ${x - half * 0.2} ${y + thick * 0.6 + flat * 0.97}" fill="none" stroke="${light}" stroke-width="4" stroke-linecap="round"/>`
  const middleY = top + (half > 130 ? 85 : 50)
  const size = half > 130 ? 68 : 36
  const petals = times(
    14,
    (i) =>
      `<path transform="translate(${x} ${top}) scale(1 .2) rotate(${(i * 360) / 14})" d="M0-${half * 0.4}Q${half * 0.17}-${half * 0.66} 0-${half * 0.86}Q-${half * 0.17}-${half * 0.66} 0-${half * 0.4}Z" fill="#8fbcae" opacity=".5"/>`,
  )
  return [
    `${side(top, foot, 'url(#jade)')} stroke="${EDGE}" stroke-width="5"/>`,
    `${side(top, foot, 'url(#round)')}/>`,
    band(top + 4, 15),
    ring(top, 1, `fill="url(#face)" stroke="${EDGE}" stroke-width="5"`),
    ring(top, 0.94, `fill="none" stroke="${middle}" stroke-width="6"`),
    ring(top, 0.36, `fill="none" stroke="${middle}" stroke-width="3"`),
    petals,
    letters(place, x, middleY, { size, fill: light, outline: dark, rim: middle }),
  ].join('')
}

/** golden leaves around the first place */
const laurel = [-1, 1]
  .map((side) =>
    times(6, (i) => {
      const turn = (0.04 + i * 0.12) * Math.PI
      const [x, y] = [360 + side * 58 * Math.sin(turn + 0.2), 163 + 50 * Math.cos(turn + 0.2)]
      return `<path transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) rotate(${(side * (100 - i * 24)).toFixed(0)})" d="M0 10Q-11-4 0-20Q11-4 0 10Z" fill="#f2b944" stroke="#6a3a10" stroke-width="2.500"/>`
    }),
  )
  .join('')

const podium = (): Drawing =>
  composed(WIDTH, HEIGHT, () => [
    defs(
      linear('jade', ['#b8dccc', '#5f9c92', '#24545a']),
      linear('round', ['#ffffff66', '#ffffff00', '#0c2c3488'], 'x1="0" y1="0" x2="1" y2="0"'),
      radial('face', ['#ffffff', '#eaf4e6', '#b0d0c2'], 'cx="40%" cy="40%" r="66%"'),
    ),
    ...DRUMS.map(drum),
    laurel,
    stroke('M0 298H720', '#e8b550', 5),
  ])

// ---------------------------------------------------------------- background of the winners

/** height from the sky to the podium's foot, and of the stairs below it */
const [ABOVE, STAIRS] = [820, 300] as const
/** the gate is wider than the screen, so that its pillars frame all three winners */
const GATE = 1.15
/** the clouds begin behind the drums */
const CLOUDS = 170

/** stairs seen from below: each step is wider than the one above it */
const stairs = (): string =>
  times(7, (i) => {
    const [y, half, carpet] = [ABOVE + i * 43, 300 + i * 34, 104 + i * 13]
    const step = (middle: number, from: number, to: number, fill: string) =>
      `<path d="M${360 - middle} ${from}H${360 + middle}L${360 + middle + 10} ${to}H${360 - middle - 10}Z" fill="${fill}"/>`
    return [
      step(half, y, y + 16, '#fbeedd'),
      step(half + 10, y + 16, y + 43, i % 2 ? '#cfa9a4' : '#d8b4aa'),
      step(carpet, y, y + 16, '#d8584a'),
      step(carpet + 4, y + 16, y + 43, '#a82f30'),
      stroke(`M${360 - half - 10} ${y + 16}H${360 + half + 10}`, '#6a4e6c', 2, 0.5),
      ...[-1, 1].map((side) =>
        stroke(`M${360 + side * carpet} ${y}L${360 + side * (carpet + 12)} ${y + 43}`, '#f2c25c', 7),
      ),
    ].join('')
  })

const hallOfWinners = (): Drawing => {
  const height = ABOVE / GATE
  const land = landscape('hall of winners', WIDTH, height, {
    mood: 'dusk',
    ground: 'clouds',
    site: 'gate',
    horizon: (ABOVE - CLOUDS) / ABOVE,
  })
  const width = WIDTH * GATE
  return composed(WIDTH, ABOVE + STAIRS, () => [
    defs(linear('below', ['#e8c0b4', '#a8788c'])),
    part(land, { x: (WIDTH - width) / 2, y: 0, width, height: ABOVE }),
    `<rect y="${ABOVE}" width="${WIDTH}" height="${STAIRS}" fill="url(#below)"/>`,
    stairs(),
  ])
}

export const pictures: Pictures = [
  [/^peakDuel1#podium$/, () => podium()],
  [/^topDuel#hall$/, () => hallOfWinners()],
]
