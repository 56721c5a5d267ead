/*
 * Draws the small pictures of the interface that are only scaled, such as knobs, stars, medals and
 * lights, as SVG text. The helpers return just the inner shapes; `mark` keeps them as functions
 * and wraps the result in a whole picture when `draw` is called, so no mark is drawn while the
 * module loads. Shapes are listed from back to front, since SVG paints later ones on top. Gradient
 * ids such as `fill` and `gold` come back in many marks, so the bodies of two marks can't share
 * one SVG.
 */
import { EDGE, GOLD, mark, type Skin } from './skin-parts'
import { blur, defs, linear, radial, stroke, times } from './svg'

/** round knob with a white sign */
function knob(colours: readonly string[], sign: string, width = 6): string {
  // The radii step down from 29 to 27 to 22, which leaves a dark edge 2 wide and then the gold
  // ring. The shadow sits 3 lower and ends at 34 + 29 = 63, still inside the height of 64.
  return [
    defs(linear('fill', colours), linear('gold', GOLD)),
    '<circle cx="32" cy="34" r="29" fill="#08141a" opacity=".4"/>',
    `<circle cx="32" cy="31" r="29" fill="${EDGE}"/>`,
    '<circle cx="32" cy="31" r="27" fill="url(#gold)"/>',
    `<circle cx="32" cy="31" r="22" fill="url(#fill)" stroke="${EDGE}" stroke-width="1.500"/>`,
    stroke(sign, '#fffbea', width),
  ].join('')
}

/** slim handle at the end of a list, with an arrow */
function handle(width: number, height: number, sign: string): string {
  // The corner radius shrinks with the inset, so the layers stay parallel and the short ends stay
  // half circles. For 44 x 104 and inset 7 the box is 30 x 90, with a radius of 22 - 7 = 15.
  const box = (inset: number, paint: string) =>
    `<rect x="${inset}" y="${inset}" width="${width - 2 * inset}" height="${height - 2 * inset}" rx="${Math.min(width, height) / 2 - inset}" ${paint}/>`
  return [
    defs(linear('fill', TEAL), linear('gold', GOLD)),
    box(1, `fill="${EDGE}"`),
    box(3, 'fill="url(#gold)"'),
    box(7, `fill="url(#fill)" stroke="${EDGE}" stroke-width="1.500"`),
    stroke(sign, '#fffbea', 6),
  ].join('')
}

function checkbox(on: boolean): string {
  // The same line twice: 10 wide in dark, then 6 wide in light, so 2 of the dark one show on both
  // sides. When off, only this text is empty; the box stays the same, so switching moves nothing.
  const tick = on ? stroke('M13 25L22 34L38 13', '#08402f', 10) + stroke('M13 25L22 34L38 13', '#4fd09c', 6) : ''
  return [
    defs(linear('gold', GOLD)),
    `<rect x="3" y="3" width="42" height="42" rx="10" fill="#fffaf0" stroke="${EDGE}" stroke-width="5"/>`,
    '<rect x="3" y="3" width="42" height="42" rx="10" fill="none" stroke="url(#gold)" stroke-width="2.500"/>',
    tick,
  ].join('')
}

/**
 * Tips and notches in turn, mirrored about x = 20. The outline adds 1.5 on each side, so the star
 * spans 1 to 39 across and fits its 40 x 40 picture.
 */
const STAR = 'M20 3L25 14.500L37.500 15.800L28 24L31 36.500L20 29.800L9 36.500L12 24L2.500 15.800L15 14.500Z'

/**
 * `colours` run from top to bottom. `line` is separate because a star that ends in a dark tone can
 * need a light outline, as `starNight` has.
 */
function star(colours: readonly string[], line: string): string {
  return [
    defs(linear('fill', colours)),
    `<path d="${STAR}" fill="url(#fill)" stroke="${line}" stroke-width="3" stroke-linejoin="round"/>`,
  ].join('')
}

/** sun rays behind an award, a figure or a new partner */
export function rays(): string {
  // Sixteen beams at 22.5 degrees fill the full turn, so the step and the count change together.
  // Even beams are 338 - 262 = 76 wide at the rim, odd ones 48.
  const beam = (i: number) =>
    `<path transform="rotate(${i * 22.5} 300 300)" d="M300 300L${i % 2 ? 276 : 262} 0H${i % 2 ? 324 : 338}Z" fill="url(#beam)"/>`
  // `userSpaceOnUse` ties the light to the centre at 300 300, where all beams begin; otherwise it
  // would be fitted to the box of each triangle. It is fully clear at 290, before the beams end at
  // 300, so they show no hard rim.
  return [
    defs(
      radial(
        'beam',
        ['#fff6c0ee', '#ffd25a88', '#ffb63a00'],
        'gradientUnits="userSpaceOnUse" cx="300" cy="300" r="290"',
      ),
      radial('core', ['#fffbe0', '#ffe08a99', '#ffc84a00'], 'cx="50%" cy="50%" r="50%"'),
    ),
    times(16, beam),
    '<circle cx="300" cy="300" r="210" fill="url(#core)"/>',
  ].join('')
}

/** silk band for the headline over rays */
function awardBand(): string {
  // The folded tails come first, so that the silk covers their inner ends. Both long edges of the
  // silk bend alike: in the middle they lie at 19 and 103, at the sides at 34 and 118, so the band
  // is 84 high throughout.
  return [
    defs(linear('silk', ['#e2604a', '#a62822', '#74161a']), linear('gold', GOLD)),
    '<path d="M10 62L96 48V132L10 146L40 104Z" fill="#74161a" stroke="url(#gold)" stroke-width="4"/>',
    '<path d="M590 62L504 48V132L590 146L560 104Z" fill="#74161a" stroke="url(#gold)" stroke-width="4"/>',
    '<path d="M70 34Q300 4 530 34V118Q300 88 70 118Z" fill="#08141a" opacity=".35" transform="translate(0 8)"/>',
    '<path d="M70 34Q300 4 530 34V118Q300 88 70 118Z" fill="url(#silk)" stroke="url(#gold)" stroke-width="6"/>',
    stroke('M88 44Q300 16 512 44M88 106Q300 76 512 106', '#ffd676', 2, 0.7),
  ].join('')
}

/**
 * `colour` must have the form #rrggbb, because two digits for the opacity are appended: #0a141a
 * becomes #0a141a00. Naming it twice keeps the inner half solid, and the fade begins only halfway
 * out.
 */
function softOval(colour: string, opacity: number): string {
  return [
    defs(radial('fill', [colour, colour, `${colour}00`], 'cx="50%" cy="50%" r="50%"')),
    `<ellipse cx="64" cy="24" rx="62" ry="22" fill="url(#fill)" opacity="${opacity}"/>`,
  ].join('')
}

function slash(): string {
  // Two curves between the same end points: in the middle the upper one is at y = 25 and the lower
  // one at 58, so the cut is widest there and runs out to a point at both ends.
  const cut = 'M10 150Q210-60 410 70Q220 6 10 150Z'
  const second = 'M60 190Q230 60 390 120Q230 90 60 190Z'
  // Clear at the left and white at the right, so the cut seems to travel to the right.
  const paints = linear('edge', ['#78dcff00', '#58c8ff', '#ffffff'], 'x1="0" y1="0" x2="1" y2="0"') + blur('soft', 9)
  // Draws the two cuts with the same extra attribute. It is called first with the blur and then
  // without, so the sharp shapes lie on their own glow.
  const both = (extra: string) =>
    `<path ${extra} d="${cut}" fill="url(#edge)"/><path ${extra} d="${second}" fill="url(#edge)" opacity=".8"/>`
  return `<defs>${paints}</defs>${both('filter="url(#soft)"')}${both('')}`
}

function burst(): string {
  const point = (i: number) => {
    // One 28th of a turn, which must match the 28 points asked for below. That count must also
    // stay even, or two outer tips would meet where the path closes.
    const angle = (i * Math.PI) / 14
    // Odd points are the notches at 40, even ones the tips. The remainder makes the tips uneven
    // without random numbers, so the text stays the same: 84 for 0, 116 for 2, 106 for 4. The
    // remainder is below 42, so a tip stays within 128 of the centre.
    const reach = i % 2 ? 40 : 84 + ((i * 37) % 42)
    // The command letter also separates the points, which `times` joins without a space: M212.0
    // 128.0 is followed by L167.0 136.9.
    return `${i ? 'L' : 'M'}${(128 + reach * Math.cos(angle)).toFixed(1)} ${(128 + reach * Math.sin(angle)).toFixed(1)}`
  }
  return [
    defs(radial('fire', ['#ffffff', '#ffe27a', '#ff7a20', '#ff3c0a00'], 'cx="50%" cy="50%" r="50%"')),
    `<path d="${times(28, point)}Z" fill="url(#fire)"/>`,
  ].join('')
}

const CLOSE = 'M23 22L41 40M41 22L23 40'
const RED = ['#ff9a80', '#d8402e', '#8e1a1c']
const JADE = ['#b8ffdc', '#3fae80', '#115a48']
/**
 * `handle` above reads this only when a picture is drawn, and by then the constant is set. Drawing
 * a handle at the top level before this line would throw.
 */
const TEAL = ['#6fa8b0', '#2a5a68', '#173946']

/** round plate under icons that open a view */
function medal(): string {
  // The gradient has its centre at 34% of the height, above the middle, so the plate seems lit
  // from above. The shadow is 4 lower and ends at 51 + 44 = 95, inside the 96.
  return [
    defs(radial('fill', ['#5f9aa2', '#24505e', '#102b37'], 'cx="50%" cy="34%" r="70%"'), linear('gold', GOLD)),
    '<circle cx="48" cy="51" r="44" fill="#08141a" opacity=".4"/>',
    `<circle cx="48" cy="47" r="45" fill="${EDGE}"/>`,
    '<circle cx="48" cy="47" r="43" fill="url(#gold)"/>',
    `<circle cx="48" cy="47" r="38" fill="url(#fill)" stroke="${EDGE}" stroke-width="1.500"/>`,
  ].join('')
}

/** the same plate without news: the scenery shows through */
function disc(): string {
  // Its centre is that of `medal`, and its outer radius of 43 + 1.5 = 44.5 is almost the 45 there,
  // so a plate can change between the two without a visible jump.
  return [
    defs(radial('fill', ['#3d7078', '#1b4350', '#0f2a35'], 'cx="50%" cy="34%" r="70%"')),
    `<circle cx="48" cy="47" r="43" fill="url(#fill)" fill-opacity=".78" stroke="${EDGE}" stroke-opacity=".55" stroke-width="3"/>`,
    '<circle cx="48" cy="47" r="40.500" fill="none" stroke="#cfe0d2" stroke-opacity=".5" stroke-width="2"/>',
  ].join('')
}

/**
 * `colours` run from the light spot outwards; the spot lies at the upper left, at 38% and 30% of
 * the circle.
 */
function lamp(colours: readonly string[]): string {
  return [
    defs(radial('fill', colours, 'cx="38%" cy="30%" r="75%"')),
    `<circle cx="16" cy="16" r="12" fill="url(#fill)" stroke="${EDGE}" stroke-width="3"/>`,
  ].join('')
}

/** red seal print, for two or four letters */
function stamp(): string {
  // Only the plate and its inner line are drawn here, no letters. The sides are slightly bent
  // curves, which gives the uneven edge of a print.
  return [
    '<path d="M10 8Q40 3 82 8Q96 10 94 24Q98 58 93 84Q90 95 74 93Q44 98 18 93Q6 91 7 76Q3 44 7 20Q7 10 10 8Z" fill="#c02a20" stroke="#7a1410" stroke-width="3"/>',
    '<path d="M16 15Q46 11 80 15Q88 17 86 28Q90 56 86 78Q84 87 72 86Q44 90 22 86Q14 84 15 72Q11 44 14 24Q14 16 16 15Z" fill="none" stroke="#ffe9d0" stroke-width="3"/>',
  ].join('')
}

/** seal for the first three of a ranking */
function rankMedal(colours: readonly string[]): string {
  // Each petal is the top one turned around the centre, and its gradient turns with it, so the
  // light end points outwards on all of them. Neighbours are about 17 apart but 18 wide, so they
  // overlap without gaps.
  const petals = times(
    8,
    (i) =>
      `<circle transform="rotate(${i * 45} 32 32)" cx="32" cy="10" r="9" fill="url(#fill)" stroke="${EDGE}" stroke-width="2.500"/>`,
  )
  // The disc must follow the petals: it covers their inner halves and leaves only the scallops
  // visible.
  return [
    defs(linear('fill', colours)),
    petals,
    `<circle cx="32" cy="32" r="22" fill="url(#fill)" stroke="${EDGE}" stroke-width="2.500"/>`,
    '<circle cx="32" cy="32" r="17" fill="none" stroke="#fff" stroke-opacity=".7" stroke-width="2"/>',
  ].join('')
}

/** place on the ground where a figure can stand */
function slot(on: boolean): string {
  // Must be #rrggbb in both cases, since the gradient appends the opacity: #ffd76a becomes
  // #ffd76acc.
  const colour = on ? '#ffd76a' : '#a9e4dc'
  // The group hands its colour and its empty fill down to both ellipses; the first one replaces
  // the fill. The last ellipse has its own colour, a thin pale line along the middle of the outer
  // ring.
  return [
    defs(radial('fill', [`${colour}cc`, `${colour}44`, `${colour}11`], 'cx="50%" cy="50%" r="50%"')),
    `<g fill="none" stroke="${colour}">`,
    '<ellipse cx="100" cy="42" rx="94" ry="36" fill="url(#fill)" stroke-width="5"/>',
    '<ellipse cx="100" cy="42" rx="76" ry="28" stroke-width="8" stroke-dasharray="26 10 8 10" opacity=".8"/>',
    '</g>',
    '<ellipse cx="100" cy="42" rx="94" ry="36" fill="none" stroke="#fffbe6" stroke-width="1.500"/>',
  ].join('')
}

/**
 * The size given to `mark` also becomes the `viewBox`, so it must fit the coordinates of the
 * drawing; handles get it twice, and both must agree. `satisfies` checks the entries but keeps
 * their exact names, from which `SkinName` is built; a plain Record type would widen them to
 * string.
 */
export const MARKS = {
  close: mark(64, 64, () => knob(RED, CLOSE, 7)),
  back: mark(64, 64, () => knob(TEAL, 'M38 18L24 31L38 44', 7)),
  fold: mark(64, 64, () => knob(TEAL, 'M19 38L32 24L45 38', 7)),
  unfold: mark(64, 64, () => knob(TEAL, 'M19 25L32 39L45 25', 7)),
  further: mark(44, 104, () => handle(44, 104, 'M17 40L28 52L17 64')),
  above: mark(104, 44, () => handle(104, 44, 'M40 27L52 16L64 27')),
  below: mark(104, 44, () => handle(104, 44, 'M40 17L52 28L64 17')),
  plus: mark(64, 64, () => knob(JADE, 'M32 19V43M20 31H44', 7)),
  minus: mark(64, 64, () => knob(TEAL, 'M20 31H44', 7)),
  help: mark(64, 64, () => knob(TEAL, 'M25 25Q25 17 32 17Q40 17 40 25Q40 30 32 33V36M32 44V44.500', 5.5)),
  /** server lamps: smooth, busy, full */
  lampGreen: mark(32, 32, () => lamp(['#e2ffd0', '#5fd06a', '#1f7a3a'])),
  lampGold: mark(32, 32, () => lamp(['#fff6c0', '#f2b233', '#b8641a'])),
  lampRed: mark(32, 32, () => lamp(['#ffd0bc', '#e8452f', '#8f1717'])),
  redDot: mark(32, 32, () =>
    [
      defs(radial('fill', ['#ffa48a', '#e8281e', '#a40c10'], 'cx="38%" cy="30%" r="75%"')),
      '<circle cx="16" cy="16" r="13" fill="url(#fill)" stroke="#fff6dc" stroke-width="3"/>',
    ].join(''),
  ),
  /** a small badge, half as large: something could grow */
  pip: mark(32, 32, () =>
    [
      defs(radial('fill', ['#fffbe0', '#ffc63a', '#c97a12'], 'cx="38%" cy="30%" r="75%"')),
      '<path d="M16 8L24 16L16 24L8 16Z" fill="url(#fill)" stroke="#6a3208" stroke-width="2" stroke-linejoin="round"/>',
    ].join(''),
  ),
  checkOn: mark(48, 48, () => checkbox(true)),
  checkOff: mark(48, 48, () => checkbox(false)),
  star: mark(40, 40, () => star(['#fffbd0', '#ffc533', '#d87a10'], '#5c2606')),
  starRed: mark(40, 40, () => star(['#ffe4c0', '#ff6a4a', '#b81e2a'], '#4d0a12')),
  starViolet: mark(40, 40, () => star(['#f4dcff', '#b46cf0', '#6a2cae'], '#2a0e4e')),
  starSky: mark(40, 40, () => star(['#e0fbff', '#4cc4ee', '#1c6cb4'], '#0a2a4e')),
  starJade: mark(40, 40, () => star(['#e6ffd4', '#52cc7c', '#14804c'], '#083a24')),
  starMoon: mark(40, 40, () => star(['#ffffff', '#ccd8ea', '#7488a8'], '#26324a')),
  starNight: mark(40, 40, () => star(['#ffe9a0', '#6a4ac8', '#1d1450'], '#f0bf58')),
  starEmpty: mark(40, 40, () => star(['#47606a', '#2c444e'], '#14262e')),
  arrowUp: mark(
    36,
    36,
    () => stroke('M18 30V8M8 17L18 7L28 17', '#0d4a30', 10) + stroke('M18 30V8M8 17L18 7L28 17', '#4fd08c', 6),
  ),
  arrowDown: mark(36, 24, () => stroke('M6 7L18 18L30 7', '#a9824a', 6)),
  arrowNext: mark(48, 32, () => stroke('M6 16H36M28 6L40 16L28 26', '#c9a566', 6)),
  tick: mark(64, 64, () => stroke('M12 34L26 48L52 16', '#0a4a34', 15) + stroke('M12 34L26 48L52 16', '#5fe0a4', 9)),
  lock: mark(48, 48, () =>
    [
      stroke('M14 24V16Q14 6 24 6Q34 6 34 16V24', '#14262e', 9),
      stroke('M14 24V16Q14 6 24 6Q34 6 34 16V24', '#dfe6e8', 5),
      '<rect x="8" y="22" width="32" height="22" rx="6" fill="#f0bb54" stroke="#14262e" stroke-width="3"/>',
      '<circle cx="24" cy="32" r="4" fill="#14262e"/>',
    ].join(''),
  ),
  // the open lock
  lockOpen: mark(48, 48, () =>
    [
      stroke('M14 24V12Q14 4 23 4Q32 4 33 11', '#14262e', 9),
      stroke('M14 24V12Q14 4 23 4Q32 4 33 11', '#dfe6e8', 5),
      '<rect x="8" y="22" width="32" height="22" rx="6" fill="#b9c4c6" stroke="#14262e" stroke-width="3"/>',
      '<circle cx="24" cy="32" r="4" fill="#14262e"/>',
    ].join(''),
  ),
  medal: mark(96, 96, medal),
  disc: mark(96, 96, disc),
  stamp: mark(100, 100, stamp),
  goldMedal: mark(64, 64, () => rankMedal(['#fff6c0', '#f2b233', '#b8641a'])),
  silverMedal: mark(64, 64, () => rankMedal(['#ffffff', '#c2d2e0', '#70889c'])),
  bronzeMedal: mark(64, 64, () => rankMedal(['#ffe0c0', '#d98f5c', '#8a4826'])),
  slot: mark(200, 84, () => slot(false)),
  slotOn: mark(200, 84, () => slot(true)),
  petal: mark(28, 28, () =>
    [
      defs(radial('fill', ['#ffffff', '#ffb9cc', '#e06a90'], 'cx="40%" cy="30%" r="80%"')),
      '<path d="M14 2Q26 10 20 22Q14 28 8 22Q2 10 14 2Z" fill="url(#fill)"/>',
    ].join(''),
  ),
  shadow: mark(128, 48, () => softOval('#0a141a', 0.5)),
  glow: mark(160, 160, () =>
    [
      defs(radial('fill', ['#fff2b4ee', '#ffce5a77', '#ffb23a00'], 'cx="50%" cy="50%" r="50%"')),
      '<circle cx="80" cy="80" r="80" fill="url(#fill)"/>',
    ].join(''),
  ),
  rays: mark(600, 600, rays),
  awardBand: mark(600, 160, awardBand),
  slash: mark(420, 200, slash),
  burst: mark(256, 256, burst),
} as const satisfies Record<string, Skin>
