// The chest of a warrior without a head: it has eyes and a mouth.
import { GOLD, SKIN } from './cultivator-look'
import { both, INK, shape, stroke } from './svg'

/** a flame in place of the head */
const FLAME =
  shape(
    'M204 274C176 236 196 206 190 176C214 188 220 202 222 214C226 184 240 164 262 146C258 178 280 190 282 214C290 206 292 198 292 190C312 226 300 256 278 274Z',
    'url(#sash)',
    4,
  ) +
  shape(
    'M222 272C208 246 224 232 226 214C238 226 240 234 242 242C248 228 254 220 260 214C260 232 276 246 262 272Z',
    '#ffd27a',
    3,
  )

/**
 * The white teeth lie over the dark red, a little inside its edge, so that a rim of red stays in
 * view.
 */
const MOUTH =
  shape('M212 376Q240 386 268 376Q266 402 240 404Q214 402 212 376Z', '#7a1626', 4) +
  '<path d="M218 381Q240 388 262 381L260 388Q240 394 220 388Z" fill="#fff"/>'

/**
 * The flame is first, so the chest covers its lower end, and the collar then hides the seam
 * between them. The eyes are left out, because a caller has to choose one state from `chestEyes`
 * and paint it on top.
 */
export const bareChest = [
  FLAME,
  shape(
    'M188 278Q240 252 292 278Q346 290 344 344Q340 396 296 414Q240 430 184 414Q140 396 136 344Q134 290 188 278Z',
    SKIN,
  ),
  stroke('M240 300V322M196 398Q240 412 284 398', '#c9805f', 4, 0.5),
  shape('M184 280Q240 306 296 280L300 262Q240 284 180 262Z', GOLD, 4),
  MOUTH,
].join('')

const BROW = '<path d="M232 312Q202 292 164 300Q160 292 168 288Q204 282 236 300Z" fill="url(#hair)"/>'
/**
 * Drawn only for the side left of x = 240; `both` makes the pair. The lid comes after the iris and
 * cuts off its top. The fills `url(#iris)` and `url(#hair)` must be defined in the picture that
 * holds this.
 */
const EYE =
  '<path d="M164 340Q170 312 196 314Q222 318 224 342Q214 362 194 362Q172 360 164 340Z" fill="#fff"/><ellipse cx="196" cy="340" rx="17" ry="20" fill="url(#iris)"/><ellipse cx="196" cy="339" rx="7" ry="10" fill="#1a0d18"/>' +
  `<path d="M154 338Q166 304 198 306Q226 310 232 338Q216 322 196 320Q176 320 166 338Z" fill="${INK}"/><circle cx="190" cy="331" r="6" fill="#fff"/>`

/**
 * All states share the same brow, so a change of state moves nothing but the eye.
 */
export const chestEyes = {
  open: both(EYE + BROW),
  shut: both(stroke('M160 336Q196 364 228 338', INK, 8) + BROW),
  tight: both(stroke('M172 320L218 340L172 358', INK, 8) + BROW),
} as const
