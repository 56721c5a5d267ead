// Frames that stretch with their contents.
import { brushed, EDGE, GOLD, LACQUER, nine, PAPER, PAPER_DEEP, rect, type Skin, WAVE, within } from './skin-parts'
import { defs, linear, stroke } from './svg'

/** golden cloud scroll that holds the corner of a frame */
const CLOUD_CORNER =
  'M4 66V30Q4 4 30 4H66Q62 16 48 16H36Q46 20 44 31Q40 42 30 38Q23 33 29 27M4 66Q16 62 16 48V36Q20 46 31 44'

/**
 * The scroll is drawn for the upper left corner and turned about the middle to reach the others,
 * which fits only a square picture. It reaches 66, and half of its dark line makes that 70, just
 * inside the 72 that FRAMES.window sets as its margin. The caller must define the gradient gold.
 */
function corners(size: number): string {
  // The dark line is 8 wide and the gold on it 5, which leaves a rim of 1.5 on both sides.
  const corner = stroke(CLOUD_CORNER, '#3b2208', 8) + stroke(CLOUD_CORNER, 'url(#gold)', 5)
  return [0, 90, 180, 270]
    .map((turn) => `<g transform="rotate(${turn} ${size / 2} ${size / 2})">${corner}</g>`)
    .join('')
}

function windowFrame(): string {
  const size = 200
  // The first word of each gradient is the id that the url(#...) below looks for, so rename them
  // together.
  const paints = linear('lacquer', LACQUER) + linear('paper', PAPER) + linear('gold', GOLD) + brushed
  // Each filled rectangle covers the middle of the one before and leaves only a band of it: gold
  // begins at 18.5 and paper at 21, so 2.5 of gold stay visible. In the outer three, inset and
  // radius add up to 31, which gives their round corners a common centre. The scrolls come last,
  // to lie over all the bands.
  return [
    defs(paints),
    rect(within(size, size, 1, 30), `fill="${EDGE}"`),
    rect(within(size, size, 4, 27), 'fill="url(#lacquer)" filter="url(#brushed)"'),
    rect(within(size, size, 8, 23), 'fill="none" stroke="url(#gold)" stroke-width="2.500"'),
    rect(within(size, size, 17, 16), `fill="${EDGE}"`),
    rect(within(size, size, 18.5, 15), 'fill="url(#gold)"'),
    rect(within(size, size, 21, 13), 'fill="url(#paper)"'),
    rect(within(size, size, 27, 9), 'fill="none" stroke="#d9bb84" stroke-width="1.500"'),
    corners(size),
  ].join('')
}

function sheet(): string {
  const paints = linear('paper', PAPER) + linear('gold', GOLD)
  // Built like the window, from the outside in. The inset and the radius of the three filled
  // layers add up to 25, so change both together or the golden rim gets uneven at the corners.
  return [
    defs(paints),
    rect(within(120, 120, 1, 24), `fill="${EDGE}" fill-opacity=".75"`),
    rect(within(120, 120, 3, 22), 'fill="url(#gold)"'),
    rect(within(120, 120, 6, 19), 'fill="url(#paper)"'),
    rect(within(120, 120, 12, 14), 'fill="none" stroke="#d9bb84" stroke-width="1.500"'),
  ].join('')
}

function panel(colours: readonly string[], line: string): string {
  // The id fill is used again by row, tab, sideTab and the bars, with other colours. Two of these
  // drawings must not be put into one document as they are: url(#fill) would find the first
  // gradient for both.
  return [
    defs(linear('fill', colours)),
    rect(within(80, 80, 1.5, 14), `fill="url(#fill)" stroke="${line}" stroke-width="2"`),
    rect(within(80, 80, 5, 11), 'fill="none" stroke="#fff" stroke-opacity=".5" stroke-width="1.500"'),
  ].join('')
}

/**
 * Cuts 12 off each corner of a picture of 96 by 80. FRAMES.notch has the same path, so that a
 * colour laid over a row matches its edge. The light line inside row is written out separately, 5
 * further in, and has to follow any change.
 */
const ROW_NOTCH = 'M14 2H82L94 14V66L82 78H14L2 66V14Z'

/** list rows have cut corners, so that they never look like a button */
function row(colours: readonly string[], line: string): string {
  // The shadow is the same shape moved down by 1.5 and painted first, so only a thin strip shows
  // under the row. It ends at 79.5, still inside the height of 80.
  return [
    defs(linear('fill', colours)),
    `<path d="${ROW_NOTCH}" fill="#3a2410" opacity=".22" transform="translate(0 1.500)"/>`,
    `<path d="${ROW_NOTCH}" fill="url(#fill)" stroke="${line}" stroke-width="2"/>`,
    '<path d="M16 7H80L89 16V64L80 73H16L7 64V16Z" fill="none" stroke="#fff" stroke-opacity=".65" stroke-width="1.500"/>',
  ].join('')
}

function bar(lineAt: 'top' | 'bottom'): string {
  // The two bars mirror each other in a height of 112: 4 from the top becomes 108, and the fainter
  // line at 11 becomes 101. The head bar has its lines at the bottom and the foot bar at the top,
  // each on the side of the page.
  const y = lineAt === 'top' ? 4 : 108
  const inner = lineAt === 'top' ? 11 : 101
  // The lines run from edge to edge without ends, so the middle can be stretched. They have plain
  // colours for a reason: a level line has a box without height, and a gradient measured by that
  // box paints nothing.
  return [
    defs(linear('lacquer', LACQUER), linear('gold', GOLD), brushed),
    `<rect width="120" height="112" fill="${EDGE}"/>`,
    '<rect y="2" width="120" height="108" fill="url(#lacquer)" filter="url(#brushed)"/>',
    `<path d="M0 ${y}H120" stroke="#eebe5a" stroke-width="5"/>`,
    `<path d="M0 ${y - 1.5}H120" stroke="#fff6cc" stroke-width="1.500"/>`,
    `<path d="M0 ${inner}H120" stroke="#eebe5a" stroke-opacity=".4" stroke-width="1.500"/>`,
  ].join('')
}

function tab(on: boolean): string {
  const fill = on ? ['#fff0b4', '#f2b748', '#d0801f'] : ['#4a7f88', '#2a5562', '#1b3d4a']
  const line = on ? '#6a3208' : EDGE
  // Both states share this outline, so a tab doesn't move or change its size when it is switched.
  // With half of the border the shape reaches from 1.5 to 94.5 across and from 0.5 to 71.5 down,
  // which nearly fills the 96 by 72 of its frame. A thicker border would be cut.
  const shape = 'M14 3H82Q92 3 92 14V58Q92 69 82 69H14Q4 69 4 58V14Q4 3 14 3Z'
  return [
    defs(linear('fill', fill), linear('gold', GOLD)),
    `<path d="${shape}" fill="url(#fill)" stroke="${line}" stroke-width="5"/>`,
    `<path d="${shape}" fill="none" stroke="url(#gold)" stroke-width="2.500" opacity="${on ? 1 : 0.6}"/>`,
    `<path d="M16 9H80" stroke="#fff" stroke-opacity="${on ? 0.8 : 0.25}" stroke-width="3" stroke-linecap="round"/>`,
  ].join('')
}

/** hangs on the right edge of a figure stage */
function sideTab(on: boolean): string {
  const fill = on ? ['#fff0b4', '#f2b748', '#d0801f'] : ['#4a7f88', '#2a5562', '#1b3d4a']
  // Round on the left only; the right side is straight, where the tab meets the stage. The border
  // is the same in both states, so only the colours and the strength of the light line tell them
  // apart.
  const shape = 'M88 4H24Q6 4 6 22V74Q6 92 24 92H88Z'
  return [
    defs(linear('fill', fill), linear('gold', GOLD)),
    `<path d="${shape}" fill="url(#fill)" stroke="${EDGE}" stroke-width="6"/>`,
    `<path d="${shape}" fill="none" stroke="url(#gold)" stroke-width="3"/>`,
    `<path d="M26 10H84" stroke="#fff" stroke-opacity="${on ? 0.8 : 0.25}" stroke-width="3" stroke-linecap="round"/>`,
  ].join('')
}

/** silk banner over the upper edge of a pop-up */
function plaque(): string {
  // Filled with gold, this outline shows as a rim 8 wide above and below the silk, from 12 to 20
  // and from 88 to 96. Its shadow lies 6 lower and ends at 102, within the height of 110.
  const outer = 'M46 12H354Q358 34 392 42Q378 54 392 66Q358 74 354 96H46Q42 74 8 66Q22 54 8 42Q42 34 46 12Z'
  const inner = 'M55 20H345Q350 40 374 46Q366 54 374 62Q350 68 345 88H55Q50 68 26 62Q34 54 26 46Q50 40 55 20Z'
  // One wave serves both ends. For side -1 only the horizontal scale is negative, which mirrors it
  // without turning it over, and 62 + 338 = 400 puts both at the same distance from the edges.
  const scrolls = [1, -1]
    .map(
      (side) =>
        `<g transform="translate(${side > 0 ? 62 : 338} 58) scale(${side * 0.6} .6)">${stroke(WAVE, '#f6cf74', 3.5, 0.9)}</g>`,
    )
    .join('')
  return [
    defs(linear('silk', ['#d8503c', '#a62822', '#6a1418']), linear('gold', GOLD)),
    `<path d="${outer}" fill="#08141a" opacity=".4" transform="translate(0 6)"/>`,
    `<path d="${outer}" fill="url(#gold)" stroke="#40160a" stroke-width="3"/>`,
    `<path d="${inner}" fill="url(#silk)" stroke="#5a2209" stroke-width="2"/>`,
    stroke('M64 27H336', '#ffc4a4', 3, 0.55),
    scrolls,
  ].join('')
}

/** ribbon under a figure for its name */
function nameRibbon(): string {
  // The tails come first because the band hides their inner ends: the left one runs to 40, but the
  // band already begins at 26. With the tails on top, their edges would cross the band.
  return [
    defs(linear('silk', ['#3a7480', '#1b414f']), linear('gold', GOLD)),
    '<path d="M4 16H40V56H4L16 36Z" fill="#122d3a" stroke="url(#gold)" stroke-width="3"/>',
    '<path d="M316 16H280V56H316L304 36Z" fill="#122d3a" stroke="url(#gold)" stroke-width="3"/>',
    `<rect x="26" y="6" width="268" height="48" rx="10" fill="url(#silk)" stroke="${EDGE}" stroke-width="6"/>`,
    '<rect x="26" y="6" width="268" height="48" rx="10" fill="none" stroke="url(#gold)" stroke-width="3"/>',
  ].join('')
}

export function fill(colours: readonly string[]): string {
  // The radius of 10 is half the height of 20, which makes the ends fully round. The size is that
  // of FRAMES.track, 48 by 24, with 2 left free on every side.
  return [
    defs(linear('fill', colours)),
    '<rect x="2" y="2" width="44" height="20" rx="10" fill="url(#fill)"/>',
    '<path d="M12 7H36" stroke="#fff" stroke-opacity=".7" stroke-width="3" stroke-linecap="round"/>',
  ].join('')
}

/**
 * Each entry gives nine the size of the drawing, its margins and a function that draws it. The
 * size is repeated inside the drawings, so change both. Of four margins, the first and third
 * belong to the width, the second and fourth to the height, and each pair must stay below its
 * side: the plaque has 104 + 104 of 400 and 54 + 54 of 110, so just 2 of its height are left to
 * stretch. Details that must keep their form, such as the tail of a bubble, belong inside the
 * margins.
 */
export const FRAMES = {
  /** pop-up window */
  window: nine(200, 200, 72, windowFrame),
  /** paper of a full page, under its head bar */
  sheet: nine(120, 120, 30, sheet),
  /** area inside a window or sheet */
  panel: nine(80, 80, 20, () => panel(PAPER_DEEP, '#c6a56a')),
  panelLight: nine(80, 80, 20, () => panel(['#fffdf6', '#fbf3e0'], '#d9bb84')),
  row: nine(96, 80, 20, () => row(['#fffdf4', '#f6e9cc'], '#c9a566')),
  rowOwn: nine(96, 80, 20, () => row(['#eefbe6', '#c4e6c4'], '#3f9a74')),
  rowFirst: nine(96, 80, 20, () => row(['#fff6c6', '#f6cf74'], '#b8761e')),
  /** the bare shape of a row, to be coloured and laid over one */
  notch: nine(96, 80, 20, () => `<path d="${ROW_NOTCH}" fill="#fff"/>`),
  /** a golden line between two parts of a text or a list */
  divider: nine(120, 4, [50, 0, 50, 0], () =>
    [
      defs(linear('line', ['#c9a56600', '#c9a566', '#c9a566', '#c9a56600'], 'x1="0" y1="0" x2="1" y2="0"')),
      '<rect width="120" height="4" fill="url(#line)"/>',
    ].join(''),
  ),
  /** dark glass, for scenery */
  glass: nine(64, 64, 20, () =>
    rect(
      within(64, 64, 1.5, 14),
      'fill="#0c2029" fill-opacity=".72" stroke="#e8b550" stroke-opacity=".55" stroke-width="2"',
    ),
  ),
  /** lacquer on paper, for bright words and names of things */
  lacquer: nine(64, 64, 20, () =>
    [
      defs(linear('lacquer', LACQUER)),
      rect(within(64, 64, 1.5, 14), 'fill="url(#lacquer)" stroke="#b8893c" stroke-width="2.500"'),
      rect(within(64, 64, 5, 11), 'fill="none" stroke="#e8b550" stroke-opacity=".35" stroke-width="1.500"'),
    ].join(''),
  ),
  /** a band across the whole screen, under awards */
  band: nine(64, 64, 20, () =>
    [
      '<rect width="64" height="64" fill="#0a1a22" opacity=".93"/>',
      '<rect width="64" height="2.500" fill="#e8b550"/><rect y="61.500" width="64" height="2.500" fill="#e8b550"/>',
    ].join(''),
  ),
  pill: nine(64, 44, 21, () =>
    rect(within(64, 44, 2, 20), 'fill="#0a1a22" fill-opacity=".78" stroke="#e0ad50" stroke-width="2.500"'),
  ),
  /** a hollow for numbers and input */
  hollow: nine(48, 48, 16, () => rect(within(48, 48, 1.5, 11), 'fill="#fffaf0" stroke="#b08a52" stroke-width="2.500"')),
  headBar: nine(120, 112, [10, 20, 10, 24], () => bar('bottom')),
  footBar: nine(120, 112, [10, 24, 10, 20], () => bar('top')),
  plaque: nine(400, 110, [104, 54, 104, 54], plaque),
  nameRibbon: nine(320, 64, [60, 30, 60, 30], nameRibbon),
  toast: nine(240, 72, [90, 34, 90, 34], () =>
    [
      defs(
        linear('fade', ['#0a1a2200', '#0a1a22ee', '#0a1a22ee', '#0a1a2200'], 'x1="0" y1="0" x2="1" y2="0"'),
        linear('line', ['#eebe5a00', '#ffe9a8', '#eebe5a00'], 'x1="0" y1="0" x2="1" y2="0"'),
      ),
      '<rect width="240" height="72" fill="url(#fade)"/>',
      '<rect y="2" width="240" height="2" fill="url(#line)"/>',
      '<rect y="68" width="240" height="2" fill="url(#line)"/>',
    ].join(''),
  ),
  bubble: nine(
    96,
    72,
    [34, 26, 34, 26],
    () =>
      `<path d="M20 3H80Q93 3 93 16V56Q93 69 80 69H20Q14 69 14 60V30L3 18L14 16Q14 3 20 3Z" fill="#fffdf6" stroke="#c9a566" stroke-width="2.500"/>`,
  ),
  bubbleOwn: nine(
    96,
    72,
    [34, 26, 34, 26],
    () =>
      `<path d="M76 3H16Q3 3 3 16V56Q3 69 16 69H76Q82 69 82 60V30L93 18L82 16Q82 3 76 3Z" fill="#cdeccb" stroke="#4f9f78" stroke-width="2.500"/>`,
  ),
  select: nine(
    140,
    140,
    30,
    () =>
      rect(within(140, 140, 6, 22), 'fill="none" stroke="#fffbe0" stroke-opacity=".65" stroke-width="10"') +
      rect(within(140, 140, 6, 22), 'fill="none" stroke="#ffc233" stroke-width="5"'),
  ),
  tabOn: nine(96, 72, 26, () => tab(true)),
  tabOff: nine(96, 72, 26, () => tab(false)),
  sideTabOn: nine(90, 96, 30, () => sideTab(true)),
  sideTabOff: nine(90, 96, 30, () => sideTab(false)),
  track: nine(
    48,
    24,
    11,
    () =>
      '<rect width="48" height="24" rx="12" fill="#10222b"/><rect x="1.500" y="1.500" width="45" height="21" rx="10.500" fill="none" stroke="#e8b550" stroke-opacity=".6" stroke-width="1.500"/>',
  ),
  fillGold: nine(48, 24, 11, () => fill(['#fff3a8', '#f4b437', '#c26f16'])),
  fillGreen: nine(48, 24, 11, () => fill(['#dcffa4', '#5cc848', '#2a7f34'])),
  fillRed: nine(48, 24, 11, () => fill(['#ffc3a4', '#e84b34', '#931c1c'])),
  fillBlue: nine(48, 24, 11, () => fill(['#d0f5ff', '#42aeea', '#1c5ea8'])),
  /** corner flag with a character: 新, 限, 满 */
  flag: nine(72, 36, [18, 16, 18, 16], () =>
    [
      defs(linear('silk', ['#ff7c5c', '#c42a22'])),
      '<path d="M2 8Q2 2 8 2H64Q70 2 70 8V22Q70 34 58 34H2Z" fill="url(#silk)" stroke="#ffe6b0" stroke-width="2.500"/>',
    ].join(''),
  ),
} as const satisfies Record<string, Skin>
