// Red packets: the branch with the packets, the sky, and the greetings to choose.
import { composed, type Drawing, landscape, type Pictures, part, skin, stretched } from '../drawing'
import { redPacket } from '../kit/redPacket'
import { randomFrom, times } from '../kit/svg'

const [WIDTH, HEIGHT] = [672, 720] as const

const packet = (x: number, y: number, scale: number, turn: number): string =>
  `<g transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) rotate(${turn.toFixed(0)}) scale(${scale})">${redPacket()}</g>`

/** packets on red ribbons under blossoms; only taller phones show the lower ones */
const HANGING = [
  [96, 150, 0.42],
  [226, 206, 0.46],
  [360, 140, 0.4],
  [486, 214, 0.48],
  [596, 150, 0.4],
  [150, 380, 0.44],
  [310, 400, 0.5],
  [540, 410, 0.44],
  [220, 590, 0.42],
  [430, 600, 0.46],
] as const

const rounded = (draw: () => readonly string[]): Drawing =>
  composed(WIDTH, HEIGHT, () => [
    `<clipPath id="cut"><rect width="${WIDTH}" height="${HEIGHT}" rx="16"/></clipPath><g clip-path="url(#cut)">`,
    ...draw(),
    '</g>',
  ])

function branch(): Drawing {
  const random = randomFrom('packets on a branch')
  const land = landscape('red packets', WIDTH, HEIGHT, { mood: 'dusk', ground: 'terrace', horizon: 0.72 })
  const blossom = () => {
    const [x, r] = [random() * WIDTH, 5 + random() * 9]
    const y = 40 + Math.sin(x / 90) * 18 + (random() - 0.5) * 74
    return `<circle cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" r="${r.toFixed(1)}" fill="${random() < 0.5 ? '#ffd3de' : '#f792ae'}" stroke="#a8456a" stroke-width="1.500"/>`
  }
  return rounded(() => [
    part(land, { x: 0, y: 0 }),
    ...HANGING.map(([x, y]) => `<path d="M${x} 40V${y - 50}" stroke="#b3141f" stroke-width="4"/>`),
    '<path d="M-10 22Q120 74 250 40T480 46T690 26" fill="none" stroke="#3a2016" stroke-width="26" stroke-linecap="round"/>',
    '<path d="M-10 22Q120 74 250 40T480 46T690 26" fill="none" stroke="#6a3f2c" stroke-width="17" stroke-linecap="round"/>',
    times(90, blossom),
    ...HANGING.map(([x, y, scale], i) => packet(x, y, scale, i % 2 ? 5 : -5)),
  ])
}

function rain(): Drawing {
  const random = randomFrom('rain of packets')
  const land = landscape('rain of packets', WIDTH, HEIGHT, { mood: 'night', ground: 'clouds', horizon: 0.8 })
  const falling = (i: number) => {
    const [x, y] = [60 + (i % 4) * 180 + random() * 60, 50 + Math.floor(i / 4) * 150 + random() * 70]
    const scale = Number((0.28 + random() * 0.2).toFixed(2))
    const trail = `<path d="M${(x + 30).toFixed(0)} ${(y - 40).toFixed(0)}l70 -90" stroke="#ffe9a8" stroke-width="3" opacity=".5" stroke-linecap="round"/>`
    return trail + packet(x, y, scale, 18 + random() * 24)
  }
  return rounded(() => [part(land, { x: 0, y: 0 }), times(20, falling)])
}

const arrow = (): Drawing =>
  composed(40, 28, () => [
    '<path d="M5 5H35L20 25Z" fill="#8c4a1c" stroke="#8c4a1c" stroke-width="5" stroke-linejoin="round"/>',
  ])

export const pictures: Pictures = [
  [/^yunying9_1#img_branch/, branch],
  [/^yunying25_1#img_rain/, rain],
  [/^yunying25_1#img_jiantou/, arrow],
  [/^yunying25_1#img_xuanzhong$/, () => stretched(skin('rowFirst'), 600, 58)],
  [/^yunying25_1#img_wenankuang$/, () => stretched(skin('row'), 600, 58)],
]
