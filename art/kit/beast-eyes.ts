// Eyes of beasts: each kind of gaze has its own eyes, and its own frown for enemies.
import type { BeastLook, Gaze } from './beast-look'
import { both, INK, mirrored, shape, stroke } from './svg'

const IRIS = 'url(#iris)'
const PUPIL = '#160b16'
const BALL = 'M162 206Q168 172 196 172Q222 176 222 208Q216 236 192 236Q168 232 162 206Z'
const LID = `<path d="M152 206Q160 164 197 164Q226 168 228 202Q216 178 196 176Q172 178 165 204Z" fill="${INK}"/>`

const ringed = (colour: string, pupil: number): string =>
  `<circle cx="194" cy="206" r="33" fill="#fff" stroke="${INK}" stroke-width="7"/><circle cx="197" cy="207" r="22" fill="${colour}"/><circle cx="197" cy="207" r="22" fill="none" stroke="#fff3b8" stroke-width="4" opacity=".7"/><circle cx="198" cy="207" r="${pupil}" fill="${PUPIL}"/>`

/** The left eye of each kind; all of them fit under the same closed lid. */
const EYES: Record<Gaze, (look: BeastLook) => string> = {
  round: () =>
    `<path d="${BALL}" fill="#fff"/><ellipse cx="195" cy="206" rx="20" ry="27" fill="${IRIS}"/><ellipse cx="195" cy="206" rx="8" ry="15" fill="${PUPIL}"/>${LID}`,
  // turned, so that it rises to the temple
  almond: () =>
    '<g transform="rotate(13 195 206)">' +
    '<path d="M152 208Q166 182 196 182Q224 186 232 210Q212 230 192 230Q168 228 152 208Z" fill="#fff"/>' +
    `<ellipse cx="194" cy="206" rx="18" ry="23" fill="${IRIS}"/><ellipse cx="194" cy="206" rx="5" ry="18" fill="${PUPIL}"/>` +
    `<path d="M134 202Q158 168 198 172Q226 176 236 208Q214 186 194 184Q166 186 154 210Q142 210 134 202Z" fill="${INK}"/></g>`,
  bead: () =>
    `<circle cx="197" cy="210" r="19" fill="${INK}"/><path d="M182 216A16 16 0 0 0 212 216Q197 226 182 216Z" fill="${IRIS}"/>`,
  drowsy: ({ colours: [, main] }) =>
    `<path d="M160 214Q186 186 228 204Q222 236 194 238Q168 236 160 214Z" fill="#fff"/><path d="M175 206Q196 194 216 203Q214 234 195 236Q176 234 175 206Z" fill="${IRIS}"/><ellipse cx="195" cy="216" rx="8" ry="13" fill="${PUPIL}"/>` +
    `<path d="M150 216Q158 174 196 172Q228 174 234 204Q190 186 150 216Z" fill="${main}"/>` +
    stroke('M150 217Q188 186 234 204', INK, 8) +
    stroke('M162 186Q192 164 224 180', INK, 3.5, 0.35),
  shut: () => stroke('M156 204Q194 234 230 204', INK, 8) + stroke('M156 204L144 198', INK, 6),
  ring: ({ eyes: colour, fierce }) => ringed(colour, fierce ? 6 : 10),
  dayAndNight: (look) => EYES.round(look),
  one: (look) => EYES.ring(look),
}

/** The colour around the eyes: that of the coat, or of a human face. */
const skinOf = ({ colours: [light, main], snout }: BeastLook): string => (snout === 'human' ? light : main)

const lidOver = (look: BeastLook): string =>
  `<path d="M150 164H236V200Q190 168 150 178Z" fill="${skinOf(look)}"/><path d="M150 176Q190 168 234 204Q228 216 220 212Q192 190 160 196Q150 190 150 176Z" fill="${INK}"/>`

/** The frown above an enemy's left eye. */
const FROWNS: Record<Gaze, (look: BeastLook) => string> = {
  round: lidOver,
  drowsy: lidOver,
  dayAndNight: lidOver,
  // it narrows from above and below
  almond: (look) =>
    `<path d="M160 162L238 178V212L160 188ZM156 212L160 218Q192 228 232 224Q210 238 186 232Q162 224 156 212Z" fill="${skinOf(look)}"/>` +
    stroke('M150 184L234 213', INK, 11) +
    stroke('M160 218Q192 229 226 226', INK, 5),
  bead: () => stroke('M164 176L222 198', INK, 12),
  shut: () => stroke('M162 176L220 194', INK, 10),
  // burning brows
  ring: ({ colours: [, , , accent] }) =>
    `<path d="M148 176Q150 150 176 156Q180 144 204 160Q226 168 242 198Q200 172 148 176Z" fill="${accent}" stroke="${INK}" stroke-width="5" stroke-linejoin="round"/>`,
  one: ({ colours: [, , , accent] }) =>
    `<path d="M142 166Q170 150 196 178Q222 150 250 166Q228 178 196 200Q164 178 142 166Z" fill="${accent}" stroke="${INK}" stroke-width="5" stroke-linejoin="round"/>`,
}

/** Draws the lights on both eyes, which come from the same side. */
const shining = (...spots: readonly (readonly [x: number, y: number, r: number])[]): string =>
  [0, 90]
    .flatMap((right) => spots.map(([x, y, r]) => `<circle cx="${x + right}" cy="${y}" r="${r}" fill="#fff"/>`))
    .join('')
const SHINE = shining([187, 194, 8], [204, 220, 4])
const SHINES: { readonly [gaze in Gaze]?: string } = {
  bead: shining([190, 202, 7]),
  almond: shining([187, 200, 6]),
  shut: '',
  drowsy: shining([187, 212, 5]),
}

/** The left eye is a sun, the right one a moon. */
const DAY = `<path d="${BALL}" fill="#fff3b8"/><circle cx="194" cy="206" r="22" fill="#ff9a1e"/><circle cx="194" cy="206" r="12" fill="#fff6c4"/>${LID}`
const NIGHT = `<path d="${BALL}" fill="#1c2350"/><path d="M200 184A22 22 0 1 0 212 222A18 18 0 1 1 200 184Z" fill="#dfe8ff"/>${LID}`

/** Hair over one eye, also when that eye is shut. */
const FORELOCK =
  shape(
    'M250 92C206 84 160 118 148 164C138 206 150 246 176 268C180 252 188 244 198 240C200 248 204 252 212 256C230 226 238 196 240 164C242 136 244 112 250 92Z',
    'url(#accent)',
  ) + stroke('M232 108Q186 136 170 220M238 126Q218 160 204 214', INK, 3, 0.4)

/** Puts an eye in its place: on both sides, or in the middle of the brow. */
const placed = ({ gaze }: BeastLook, eye: string): string =>
  gaze === 'one' ? `<g transform="translate(44 -4)">${eye}</g>` : both(eye)

const underHair = ({ odd }: BeastLook, eyes: string): string => eyes + (odd === 'forelock' ? FORELOCK : '')

export function openEyes(look: BeastLook): string {
  const { gaze = 'round', fierce } = look
  const shine = gaze === 'one' ? '<circle cx="230" cy="192" r="8" fill="#fff"/>' : (SHINES[gaze] ?? SHINE)
  const eyes = gaze === 'dayAndNight' ? DAY + mirrored(NIGHT) : placed(look, EYES[gaze](look)) + shine
  return underHair(look, eyes + (fierce ? placed(look, FROWNS[gaze](look)) : ''))
}

const closed =
  (lid: string) =>
  (look: BeastLook): string =>
    underHair(look, placed(look, lid))
export const shutEyes = closed(stroke('M164 206Q196 232 226 206', INK, 8))
export const tightEyes = closed(stroke('M170 184L220 204L170 224', INK, 9))
