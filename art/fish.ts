// Draws the fish of the fishing contest: one body with the colours and fins of each kind.
import { composed, type Drawing } from './drawing'
import { defs, linear, radial, times } from './kit/svg'

type Extra = 'whiskers' | 'lantern' | 'wing' | 'spikes' | 'horn' | 'spray' | 'moon' | 'stars' | 'feathers'

interface Kind {
  /** length and height of the body */
  readonly body: readonly [length: number, height: number]
  /** back, side, belly */
  readonly scales: readonly [back: string, side: string, belly: string]
  readonly fins: string
  readonly marks?: 'stripes' | 'spots' | 'patches' | 'line'
  readonly mark?: string
  readonly extras?: readonly Extra[]
}

const SIZE = 128
const [X, Y] = [68, 68] as const
const INK = '#1f2a38'

const kind = (
  length: number,
  height: number,
  scales: Kind['scales'],
  fins: string,
  more: Omit<Kind, 'body' | 'scales' | 'fins'> = {},
): Kind => ({ body: [length, height], scales, fins, ...more })

/** in the order of their numbers */
const KINDS: readonly Kind[] = [
  kind(66, 34, ['#4f8f6a', '#8cc79a', '#eaf7dc'], '#5fa57c'),
  kind(78, 24, ['#7f96a8', '#d4e2ea', '#ffffff'], '#a9bccb', { marks: 'line', mark: '#5f7a90' }),
  kind(86, 20, ['#4a3b2c', '#8a6f4c', '#e2cfa0'], '#7a6242', { marks: 'spots', mark: '#2f241a', extras: ['whiskers'] }),
  kind(68, 40, ['#b8322a', '#f0705a', '#ffe3cf'], '#e0543f', { extras: ['whiskers'] }),
  kind(80, 36, ['#3f6f5a', '#7fb58a', '#eef7d4'], '#568a6a'),
  kind(58, 58, ['#b08a3a', '#ecc869', '#fff6dc'], '#d6a545', { marks: 'spots', mark: '#7a5a1f', extras: ['spikes'] }),
  kind(68, 40, ['#7da4c9', '#cfe6f7', '#ffffff'], '#b5dcf7', { marks: 'line', mark: '#ffffff' }),
  kind(80, 34, ['#20283a', '#49597a', '#b9c4dc'], '#35415c', { marks: 'stripes', mark: '#9fd8ff' }),
  kind(60, 42, ['#2f6fd0', '#e0569a', '#ffd36a'], '#7a3fd0', {
    marks: 'stripes',
    mark: '#5fe0d0',
    extras: ['feathers'],
  }),
  kind(90, 28, ['#4f9a8c', '#a8e0cf', '#f2fff6'], '#6fc0ae', {
    marks: 'spots',
    mark: '#e8fff4',
    extras: ['whiskers', 'horn'],
  }),
  kind(72, 44, ['#d8321f', '#ff8a3c', '#fff0c9'], '#ff5a2a', {
    marks: 'patches',
    mark: '#fff6e0',
    extras: ['whiskers'],
  }),
  kind(64, 54, ['#2c2350', '#5a4a94', '#a895dc'], '#45387a', { extras: ['lantern'] }),
  kind(78, 28, ['#5a2fb0', '#a86cf0', '#f0dcff'], '#c79bff', { marks: 'line', mark: '#fff1a8', extras: ['wing'] }),
  kind(84, 36, ['#6f8fd0', '#c9dcff', '#ffffff'], '#9fc0ff', {
    marks: 'spots',
    mark: '#fff6c4',
    extras: ['whiskers', 'moon'],
  }),
  kind(78, 44, ['#b06a10', '#ffc445', '#fff6c8'], '#e8902a', { extras: ['whiskers', 'horn'] }),
  kind(92, 54, ['#120f2a', '#352c66', '#7f6ac0'], '#241d4a', { marks: 'spots', mark: '#8fe0ff', extras: ['stars'] }),
  kind(94, 56, ['#2f5f9a', '#6fb0e0', '#f0fbff'], '#4a86c4', { marks: 'spots', mark: '#d6f2ff', extras: ['spray'] }),
  kind(82, 46, ['#1f7a8c', '#5fd0c4', '#fff6d4'], '#ffcf5a', {
    marks: 'stripes',
    mark: '#ffe9a0',
    extras: ['feathers', 'wing'],
  }),
]

const line = (path: string, colour: string, width = 4): string =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round"/>`
const solid = (path: string, paint: string): string =>
  `<path d="${path}" fill="${paint}" stroke="${INK}" stroke-width="3.5" stroke-linejoin="round"/>`

function marks({ body: [length, height], marks: look, mark = '#fff' }: Kind): string {
  const spot = (i: number, size: number) => {
    const x = X - length * 0.3 + ((i * 37) % 100) * length * 0.0056
    const y = Y - height * 0.26 + ((i * 53) % 100) * height * 0.0044
    return `<circle cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="${size}" fill="${mark}" opacity=".85"/>`
  }
  const looks: { readonly [name: string]: (() => string) | undefined } = {
    stripes: () =>
      times(4, (i) =>
        line(`M${X - length * 0.28 + i * length * 0.15} ${Y - height / 2}q7 ${height / 2} -2 ${height}`, mark, 5),
      ),
    spots: () => times(7, (i) => spot(i, 2 + (i % 3))),
    patches: () => times(4, (i) => spot(i * 2, 8 - i)),
    line: () => line(`M${X - length / 2} ${Y}Q${X} ${Y - 4} ${X + length * 0.3} ${Y - 2}`, mark, 4),
  }
  return looks[look ?? '']?.() ?? ''
}

const EXTRAS: { readonly [name in Extra]: (kind: Kind) => string } = {
  whiskers: ({ body: [length], fins }) => {
    const mouth = X + length / 2 - 3
    return line(`M${mouth} ${Y + 5}q10 4 8 16M${mouth - 5} ${Y + 8}q6 6 2 16`, fins, 3)
  },
  lantern: ({ body: [length, height] }) => {
    const [x, y] = [X + length * 0.2, Y - height / 2 + 3]
    return `${line(`M${x} ${y}q4 -26 26 -20`, INK, 4)}<circle cx="${x + 28}" cy="${y - 17}" r="16" fill="#fff3a0" opacity=".45"/><circle cx="${x + 28}" cy="${y - 17}" r="8" fill="#fff6c0" stroke="#e8a52a" stroke-width="3"/>`
  },
  wing: ({ fins, body: [, height] }) =>
    solid(
      `M${X + 8} ${Y}C${X - 10} ${Y - height} ${X - 34} ${Y - height - 12} ${X - 42} ${Y - height - 2}C${X - 34} ${Y - height / 2} ${X - 16} ${Y + 6} ${X + 8} ${Y}Z`,
      fins,
    ),
  spikes: ({ body: [length, height], fins }) =>
    times(9, (i) => {
      const angle = Math.PI * (1.1 + i * 0.1)
      const [x, y] = [X + (length / 2) * Math.cos(angle), Y + (height / 2) * Math.sin(angle)]
      return line(
        `M${x.toFixed(1)} ${y.toFixed(1)}l${(9 * Math.cos(angle)).toFixed(1)} ${(9 * Math.sin(angle)).toFixed(1)}`,
        fins,
        4,
      )
    }),
  horn: ({ body: [length, height] }) =>
    solid(
      `M${X + length * 0.26} ${Y - height * 0.36}L${X + length * 0.12} ${Y - height * 0.5 - 20}L${X + length * 0.38} ${Y - height * 0.26}Z`,
      '#ffe08a',
    ),
  spray: ({ body: [length, height] }) =>
    line(
      `M${X + length * 0.16} ${Y - height / 2}q-2 -16 -16 -18M${X + length * 0.16} ${Y - height / 2}q2 -16 16 -18M${X + length * 0.16} ${Y - height / 2}v-16`,
      '#bfe8ff',
      4,
    ),
  moon: () =>
    '<path d="M26 22a15 15 0 1 0 18 18a13 13 0 0 1 -18 -18Z" fill="#fff6c4" stroke="#e0b44a" stroke-width="2"/>',
  stars: () =>
    times(
      4,
      (i) =>
        `<path transform="translate(${20 + i * 26} ${20 + ((i * 17) % 20)})" d="M0 -7L2 -2L7 0L2 2L0 7L-2 2L-7 0L-2 -2Z" fill="#bfe8ff"/>`,
    ),
  feathers: ({ body: [length], fins }) => {
    const tail = X - length / 2
    return times(3, (i) => line(`M${tail + 4} ${Y}q-22 ${(i - 1) * 22} -30 ${(i - 1) * 32}`, fins, 6))
  },
}

export function fishDrawing(number: number): Drawing {
  const own = KINDS[(number - 1) % KINDS.length] as Kind
  const { body, scales, fins, extras = [] } = own
  const [length, height] = body
  const [nose, tail, top, bottom] = [X + length / 2, X - length / 2, Y - height / 2, Y + height / 2]
  const outline = `M${nose} ${Y}C${nose - 6} ${top - 2} ${X - length * 0.1} ${top - 4} ${tail} ${Y - 5}V${Y + 5}C${X - length * 0.1} ${bottom + 4} ${nose - 6} ${bottom + 2} ${nose} ${Y}Z`
  const front: readonly Extra[] = ['wing', 'whiskers']
  const drawn = (isBefore: boolean) =>
    extras.map((one) => (front.includes(one) === isBefore ? EXTRAS[one](own) : '')).join('')
  return composed(SIZE, SIZE, () => [
    defs(linear('scales', scales), radial('eye', ['#ffffff', '#dfe8f0'])),
    `<clipPath id="body"><path d="${outline}"/></clipPath>`,
    drawn(false),
    solid(
      `M${tail + 4} ${Y}L${tail - 22} ${Y - height * 0.34 - 8}Q${tail - 10} ${Y} ${tail - 22} ${Y + height * 0.34 + 8}Z`,
      fins,
    ),
    solid(`M${X - 14} ${top + 5}Q${X - 4} ${top - 18} ${X + 18} ${top + 3}Z`, fins),
    solid(`M${X - 12} ${bottom - 5}Q${X - 10} ${bottom + 13} ${X + 8} ${bottom - 3}Z`, fins),
    solid(outline, 'url(#scales)'),
    `<g clip-path="url(#body)">${marks(own)}</g>`,
    line(`M${nose - length * 0.27} ${Y - height * 0.34}q-8 ${height * 0.34} 0 ${height * 0.66}`, INK, 2.5),
    drawn(true),
    `<circle cx="${nose - length * 0.14}" cy="${Y - height * 0.1}" r="6.500" fill="url(#eye)" stroke="${INK}" stroke-width="2.500"/>`,
    `<circle cx="${nose - length * 0.13}" cy="${Y - height * 0.1}" r="3.200" fill="${INK}"/>`,
    line(`M${nose - 8} ${Y + height * 0.14}q5 1 7 -3`, INK, 2.5),
  ])
}
