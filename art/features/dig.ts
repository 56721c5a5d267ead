// The digging in the snow: a block of ice with the big prize, and hollows with the other prizes.
import { composed, type Drawing, icon, type Pictures, part } from '../drawing'
import { defs, linear, radial, stroke } from '../kit/svg'
import { drawnThing } from '../things'

const EDGE = '#2c5a80'
const [WIDTH, HEIGHT] = [300, 262] as const
/** outline of the block, from its upper left corner */
const BLOCK = 'M62 34L112 12L196 16L244 40L262 118L250 206L214 236L88 238L46 210L36 122Z'

/** the lit ice behind the prize */
const ice = (): Drawing =>
  composed(WIDTH, HEIGHT, () => [
    defs(
      radial('light', ['#fffdf0', '#ffeeb4', '#b4ecff', '#6ab4e4'], 'cx="50%" cy="50%" r="58%"'),
      radial('shine', ['#fff4c8cc', '#c4f0ff66', '#c4f0ff00'], 'cx="50%" cy="50%" r="50%"'),
    ),
    `<ellipse cx="150" cy="128" rx="150" ry="128" fill="url(#shine)"/>`,
    `<ellipse cx="150" cy="236" rx="134" ry="20" fill="#3a6a94" opacity=".4"/>`,
    `<path d="${BLOCK}" fill="url(#light)" stroke="${EDGE}" stroke-width="5" stroke-linejoin="round"/>`,
    '<path d="M62 34L112 12L196 16L244 40L206 56L98 54Z" fill="#f6fdff" opacity=".85"/>',
    '<path d="M62 34L98 54L84 206L46 210L36 122Z" fill="#4a9cd4" opacity=".32"/>',
    '<path d="M244 40L206 56L220 204L250 206L262 118Z" fill="#2f7cb8" opacity=".3"/>',
    stroke('M98 54L84 206L88 238M206 56L220 204L214 236M98 54H206', '#ffffff', 3, 0.6),
  ])

/** the frost in front of the prize: gleams, cracks, and snow at the foot */
const frost = (): Drawing =>
  composed(WIDTH, HEIGHT, () => [
    defs(
      linear('gleam', ['#ffffffcc', '#ffffff22'], 'x1="0" y1="0" x2="1" y2="1"'),
      linear('snow', ['#ffffff', '#cfe4f4']),
    ),
    '<path d="M104 64L132 62L96 150L92 128Z" fill="url(#gleam)"/><path d="M142 61L152 61L100 184L98 166Z" fill="url(#gleam)"/>',
    stroke('M206 76L190 98L200 116L186 134M190 98L174 94M88 196L108 184L116 196', '#ffffff', 3.5, 0.85),
    `<path d="M14 246Q20 222 48 226Q58 202 86 216Q104 204 122 222Q150 210 176 224Q196 204 220 216Q244 200 258 226Q284 222 288 246Q220 262 150 260Q70 262 14 246Z" fill="url(#snow)" stroke="#8db4d4" stroke-width="3"/>`,
    '<path d="M64 36Q78 18 112 10Q154 2 198 14Q232 20 246 42Q226 52 214 40Q200 58 184 42Q168 52 152 38Q130 54 116 40Q96 58 84 42Q72 50 64 36Z" fill="url(#snow)" stroke="#8db4d4" stroke-width="3" stroke-linejoin="round"/>',
  ])

const PIT = 'M22 30Q36 12 66 14Q100 10 110 32Q122 56 110 84Q96 100 62 98Q28 100 16 82Q6 54 22 30Z'

/** a hole in the snow, with a raised rim */
const hollow = (): Drawing =>
  composed(126, 112, () => [
    defs(linear('pit', ['#3f74a4', '#7fb2d8']), linear('rim', ['#ffffff', '#d6e8f6'])),
    '<path d="M12 28Q26 2 64 5Q108 0 118 28Q132 58 117 92Q100 110 62 108Q20 110 9 90Q-4 56 12 28Z" fill="url(#rim)" stroke="#9cc0dc" stroke-width="3"/>',
    `<path d="${PIT}" fill="url(#pit)" stroke="#3a6c98" stroke-width="3"/>`,
  ])

/** an empty hole with a shovel */
const emptied = (): Drawing =>
  composed(126, 112, () => [
    defs(radial('deep', ['#1c4468', '#34689a'], 'cx="50%" cy="64%" r="56%"')),
    `<path d="${PIT}" fill="url(#deep)" stroke="#2c5a80" stroke-width="3"/>`,
    part(drawnThing('玄铁铲', 78) ?? icon('axe', 78), { x: 25, y: 8 }),
    '<path d="M22 84Q34 66 54 74Q74 62 90 76Q104 74 108 86Q94 100 62 99Q32 100 22 84Z" fill="#e4f1fb" stroke="#9cc0dc" stroke-width="3"/>',
  ])

export const pictures: Pictures = [
  [/^dig#ice$/, ice],
  [/^dig#frost$/, frost],
  [/^dig#hollow$/, hollow],
  [/^dig#emptied$/, emptied],
]
