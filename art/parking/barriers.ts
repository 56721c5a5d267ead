// Obstacles in the yard that don't move.
import { INK, stroke, times } from '../kit/svg'
import { box, round, type Solid, solid } from './solids'

/**
 * Seven dots in a ring. Their centres lie at 0.55 r and their radius is 0.3 r, so they reach 0.85
 * r and stay inside a crown of radius r: 21.25 for 25.
 */
const leaves = (r: number, colour: string) =>
  times(7, (i) => {
    const angle = (i * Math.PI * 2) / 7
    return `<circle cx="${(Math.cos(angle) * r * 0.55).toFixed(1)}" cy="${(Math.sin(angle) * r * 0.55).toFixed(1)}" r="${r * 0.3}" fill="${colour}" opacity=".7"/>`
  })

/**
 * Parts are written from the lowest to the highest. The earth begins and ends at 10, so it is a
 * flat face level with the top of the pot.
 */
const pine: Solid = solid([70, 70], {
  pot: { path: box(-26, -26, 52, 52, 8), from: 0, to: 10, side: '#1c4150', colour: '#2f6878' },
  earth: { path: box(-20, -20, 40, 40, 6), from: 10, to: 10, side: '#6a4a2c', colour: '#8a6238' },
  low: { path: round(25), from: 16, to: 20, side: '#1f5a44', colour: '#3a8a5c', top: leaves(25, '#57ac70') },
  high: { path: round(16), from: 22, to: 28, side: '#2f7450', colour: '#66b878', top: leaves(16, '#9ad898') },
})

/**
 * Points are measured from the middle of the solid: x runs from -28 to 29 and y from -25 to 22,
 * which fits into 70 by 56.
 */
const ROCK = 'M-28-6L-20-22L2-25L22-18L29 0L20 17L-4 22L-24 14Z'
const rock: Solid = solid([70, 56], {
  foot: { path: ROCK, from: 0, to: 10, side: '#6e7a78', colour: '#98a4a0' },
  peak: {
    path: 'M-16-6L-8-16L8-14L16-2L6 9L-10 8Z',
    from: 10,
    to: 20,
    side: '#86928e',
    colour: '#c2ccc4',
    top: stroke('M-8-4L2-8M0 4L9-1', '#7a8682', 2),
  },
})

/**
 * Each part begins at the height where the one before it ends, so a changed height must be carried
 * through to the knob. The roof's edges bend inwards: the corners are at 18, but the middle of an
 * edge is at 15.
 */
const lantern: Solid = solid([42, 42], {
  base: { path: box(-15, -15, 30, 30, 4), from: 0, to: 4, side: '#8a8470', colour: '#c4bca0' },
  light: { path: round(9), from: 4, to: 16, side: '#ffc04e', colour: '#ffe08a' },
  roof: {
    path: 'M-18-18Q0-12 18-18Q12 0 18 18Q0 12-18 18Q-12 0-18-18Z',
    from: 16,
    to: 20,
    side: '#7a7462',
    colour: '#b4ac92',
    top: stroke('M-16-16L16 16M16-16L-16 16', '#8a8470', 2.5),
  },
  knob: { path: round(4), from: 20, to: 24, side: '#7a7462', colour: '#e4dcc0' },
})

/**
 * The group moves the origin to the flower's centre, so rotate turns the petals around it. Each
 * petal reaches 1 past the centre, and the yellow circle comes last to cover where they meet.
 */
const lotus = (x: number, y: number) =>
  `<g transform="translate(${x} ${y})">${times(6, (i) => `<ellipse cx="0" cy="-6" rx="4" ry="7" transform="rotate(${i * 60})" fill="#ffb8cc" stroke="${INK}" stroke-width="1.500"/>`)}<circle r="3.500" fill="#ffe08a"/></g>`
/**
 * A disc with a narrow notch on its right. The ends of the arc are only 6 apart, and the large-arc
 * flag sends it the long way round; without it only a sliver would remain.
 */
const pad = (x: number, y: number, r: number) =>
  `<path d="M${x} ${y}L${x + r} ${y - 3}A${r} ${r} 0 1 0 ${x + r} ${y + 3}Z" fill="#4fa070" stroke="#1f5a44" stroke-width="2"/>`

/**
 * The water lies flat at 6, the top of the rim, and is 9 smaller on each side, which leaves the
 * rim visible. The lotus is added last because it overlaps two of the pads.
 */
const pond: Solid = solid([126, 84], {
  rim: { path: box(-58, -37, 116, 74, 22), from: 0, to: 6, side: '#8a8470', colour: '#d8d0b4' },
  water: {
    path: box(-49, -28, 98, 56, 16),
    from: 6,
    to: 6,
    side: '#2f7f9a',
    colour: '#5cb4c8',
    top:
      stroke('M-38 12q8-6 16 0t16 0M8-16q8-6 16 0t14 0', '#c8f0f0', 2.5, 0.8) +
      pad(-22, -10, 11) +
      pad(18, 10, 13) +
      pad(34, -8, 8) +
      lotus(-2, 0),
  },
})

/**
 * Takes the centre first, while round takes the radius first. Clay and lids repeat the same
 * centres, so a jar must be moved in both.
 */
const jar = (x: number, y: number, r: number) => round(r, x, y)
const jars: Solid = solid([70, 42], {
  clay: {
    path: jar(-20, 0, 12) + jar(6, -4, 10) + jar(24, 6, 8),
    from: 0,
    to: 12,
    side: '#7a3a22',
    colour: '#b86038',
  },
  lids: {
    path: jar(-20, 0, 8) + jar(6, -4, 6.5) + jar(24, 6, 5),
    from: 12,
    to: 16,
    side: '#a82a20',
    colour: '#e8604a',
  },
})

/**
 * The 16 seams run from -60 to 60 in steps of 8. The light ridge line comes after them, so that it
 * covers their middles.
 */
const wall: Solid = solid([140, 28], {
  bricks: { path: box(-67, -9, 134, 18, 3), from: 0, to: 12, side: '#e4d8bc', colour: '#f4ecd4' },
  tiles: {
    path: box(-69, -12, 138, 24, 4),
    from: 12,
    to: 16,
    side: '#16323e',
    colour: '#2f6070',
    top: times(16, (i) => stroke(`M${-60 + i * 8} -9V9`, '#16323e', 2, 0.7)) + stroke('M-64 0H64', '#7fb0b8', 4),
  },
})

export const barriers = { pine, rock, lantern, pond, jars, wall }
