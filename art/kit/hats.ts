// Headgear, which makes figures easy to tell apart.
import { TOPS } from './cultivator-head'
import { type CultivatorLook, GOLD, HAIR_FILL, type Hat } from './cultivator-look'
import { ORNAMENTS } from './ornaments'
import { both, INK, shape, stroke, times } from './svg'

/**
 * The record needs one entry for each Hat, so a new hat name doesn't compile until it is drawn
 * here. All entries share one frame, with the middle of the head at x = 240. Within an entry the
 * joined strings are painted in order, later ones on top. Entries that leave hair in view must add
 * it themselves through TOPS, as `top` draws none once a hat is set.
 */
const HATS: Record<Hat, (look: CultivatorLook) => string> = {
  // Takes nothing from the look, so this hat is the same on each figure. The ribs fan out from
  // just below its peak at (240, 14).
  straw: () =>
    shape('M88 150Q150 96 240 14Q330 96 388 150Q240 206 88 150Z', '#e2b968') +
    stroke('M240 18L150 166M240 18L196 174M240 18V176M240 18L284 174M240 18L330 166', '#a5742c', 3.5, 0.7) +
    stroke('M128 132Q240 168 352 132M176 88Q240 108 304 88', '#a5742c', 3.5, 0.7),
  // The plume comes first so that the gold covers its root. Plume and nose guard take robe
  // colours, and the rest stays gold.
  helmet: ({ robe }) =>
    shape('M240 30C210 -30 250 -56 300 -44C286 -30 292 -20 306 -10C284 -8 262 4 250 34Z', robe[1], 4) +
    shape(
      'M156 204C146 100 190 56 240 52C290 56 334 100 324 204L300 212C304 176 296 156 240 140C184 156 176 176 180 212Z',
      GOLD,
    ) +
    shape('M224 54H256L250 150L240 164L230 150Z', robe[2], 4) +
    stroke('M172 132Q184 84 222 70', '#fffbe0', 6, 0.8),
  // Seven strings hang 30 units apart, from x = 152 to x = 332. Each starts 2 units higher than
  // the one before, from y = 66 up to y = 54, to follow the slanted board above them. If the
  // board's slope changes, the factor of 2 must change with it.
  beads: ({ robe }) =>
    shape('M184 92Q186 52 240 48Q294 52 296 92Z', robe[2]) +
    shape('M132 44L348 30L352 50L136 66Z', '#2b2438') +
    times(
      7,
      (i) =>
        stroke(`M${152 + i * 30} ${66 - i * 2}V${106 - i * 2}`, '#fff3c4', 4) +
        `<circle cx="${152 + i * 30}" cy="${110 - i * 2}" r="5" fill="#e0453a"/><circle cx="${152 + i * 30}" cy="${92 - i * 2}" r="5" fill="#7fd6b0"/>`,
    ),
  // The same path is stroked twice, 15 wide in ink and then 8 wide in colour, which leaves an
  // outline of 3.5 on each side. The crown comes last to cover the roots of the feathers, and it
  // is used whatever hair style the look has.
  feathers: (look) =>
    both(
      stroke('M206 66C170 -10 120 -50 100 20', INK, 15) +
        stroke('M206 66C170 -10 120 -50 100 20', look.robe[1], 8) +
        stroke('M196 44C168 -8 124 -40 104 6', '#fff3c4', 3),
    ) + TOPS.crown(look),
  // Cap, knot and loose tail share `robe[2]`; the pale band is drawn before the tail, so that the
  // tail seems to hang from its end.
  cloth: ({ robe }) =>
    shape('M166 136C160 84 186 50 240 46C294 50 320 84 314 136Q240 96 166 136Z', robe[2]) +
    shape('M196 60Q200 8 240 8Q280 8 284 60Q240 44 196 60Z', robe[2]) +
    stroke('M168 132Q240 92 312 132', robe[0], 7) +
    shape('M312 118Q352 132 356 196Q336 188 324 170Z', robe[2], 4),
  // The hair keeps its own style and is painted first. The mask is drawn around its own origin,
  // then tilted and pushed to one side, so that it leaves the face free.
  mask: (look) =>
    TOPS[look.hairStyle](look) +
    `<g transform="translate(292 72) rotate(24)">${shape('M-34-10L-38-54L-12-34H12L38-54L34-10Q30 34 0 44Q-30 34-34-10Z', '#fffaf0', 4)}${stroke('M-22-4Q-14-14-6-4M22-4Q14-14 6-4M-8 20Q0 26 8 20', '#c2281f', 4.5)}<path d="M0-34L6-20L0-8L-6-20Z" fill="#c2281f"/></g>`,
  // white fur around a warm hood
  fur: ({ robe }) =>
    shape('M158 132C152 70 190 22 236 20Q250-6 274 8Q268 22 258 26C300 40 328 80 322 132Q240 92 158 132Z', robe[1]) +
    stroke('M206 40Q178 66 174 104M272 42Q300 66 306 104', robe[2], 4, 0.5) +
    shape(
      'M140 196C130 168 138 138 156 136Q160 108 186 112Q202 88 226 100Q242 86 258 100Q282 90 296 112Q320 110 324 136C342 138 350 168 340 196Q330 214 316 200Q318 168 300 152Q270 138 240 140Q210 138 180 152Q162 168 164 200Q150 214 140 196Z',
      '#fffdf6',
    ),
  // petals of gold around the knot
  lotus: ({ robe }) =>
    shape('M208 74C200 30 222 8 240 8C258 8 280 30 272 74Z', HAIR_FILL) +
    both(
      shape('M236 84C190 84 160 54 152 10C196 18 226 42 236 84Z', GOLD, 4) +
        shape('M238 84C206 74 192 42 200-4C228 12 244 44 238 84Z', robe[1], 4),
    ) +
    shape('M240 86Q214 50 240-12Q266 50 240 86Z', GOLD, 4) +
    `<circle cx="240" cy="54" r="8" fill="#fff6cf" stroke="${INK}" stroke-width="3"/>`,
  // black silk with a wing at each side
  gauze: ({ robe }) =>
    both(shape('M176 100Q126 78 74 92Q56 104 74 116Q126 126 176 116Z', '#3a3450', 4)) +
    shape('M160 138C158 84 190 66 240 66C290 66 322 84 320 138Q240 102 160 138Z', '#2b2438') +
    shape('M186 78Q188 16 240 12Q292 16 294 78Q240 54 186 78Z', '#3a3450') +
    stroke('M166 130Q240 96 314 130', robe[3], 7) +
    `<circle cx="240" cy="92" r="10" fill="#86e8bd" stroke="${INK}" stroke-width="3.500"/>`,
  // three crane feathers behind the hairpin
  crane: (look) =>
    [
      [-8, 0.86],
      [20, 0.96],
      [48, 0.86],
    ]
      .map(
        ([turn, size]) =>
          `<g transform="translate(254 70) rotate(${turn}) scale(${size})">${shape('M-8 0C-26-44-22-96 2-128C24-96 28-44 10 0Z', '#fffdf6', 4)}${shape('M2-128C-12-110-17-96-19-80Q2-96 21-80C19-96 14-112 2-128Z', '#3a3448', 3)}${stroke('M1-8V-84', '#8f9db4', 3)}</g>`,
      )
      .join('') + TOPS.crown(look),
}

/**
 * An ornament's drawing has its own origin, which lands at (302, 100) beside the hair. `top` calls
 * this only for a bare head, so a look with both a hat and an ornament shows just the hat. Without
 * an ornament the result is an empty string.
 */
const worn = ({ ornament }: CultivatorLook): string =>
  ornament ? `<g transform="translate(302 100)">${ORNAMENTS[ornament]}</g>` : ''

/** Draws the hat, or the tied-up hair with its pin. */
export const top = (look: CultivatorLook): string =>
  look.hat ? HATS[look.hat](look) : TOPS[look.hairStyle](look) + worn(look)
