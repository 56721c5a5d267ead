/*
 * Builds the markup of one lantern as a string while the module loads, so that users only insert
 * the finished text. The parts are joined from back to front: handle and fringe, then the silk
 * with its ribs, the light and the shade, and the two caps over the ends of the silk.
 */
import { defs, linear, radial, stroke } from './svg'

const GOLD = '#f2c25c'

const rib = (x: number): string => {
  // A quadratic curve goes only half the way towards its control point. With x = 100 it starts at
  // 50, aims at 152 and passes 101 in the middle, so x is about the widest distance of the rib.
  const way = `M${x * 0.5} -95Q${x * 1.52} 0 ${x * 0.5} 95`
  return `${stroke(way, '#8a1c14', 5, 0.5)}<g transform="translate(3 0)">${stroke(way, '#ffe0a0', 2, 0.55)}</g>`
}
const cap = (y: number): string =>
  `<path d="M-60 ${y}Q0 ${y + 12} 60 ${y}V${y + 18}Q0 ${y + 30} -60 ${y + 18}Z" fill="url(#lanternCap)" stroke="#7a3a10" stroke-width="4" stroke-linejoin="round"/>`
/**
 * The strands get shorter to the sides: the middle one ends at 144, those at 34 end near 138.
 */
const fringe = [-34, -17, 0, 17, 34]
  .map(
    (x) =>
      stroke(`M${x} 118V${144 - Math.abs(x) / 6}`, '#7a1410', 9) +
      stroke(`M${x} 120V${142 - Math.abs(x) / 6}`, '#ff9a4a', 4),
  )
  .join('')

/** A round lantern of red silk with a light in it, around its middle: 250 wide, 290 high. It contains its own gradients. */
export const LANTERN = [
  defs(
    radial('lanternSilk', ['#fff6c4', '#ffcb62', '#f2703a', '#cf3524', '#7c1214'], 'cx="50%" cy="48%" r="60%"'),
    linear('lanternCap', ['#8a4a14', '#ffe9a0', '#e0a038', '#7a4210'], 'x1="0" y1="0" x2="1" y2="0"'),
  ),
  `<path d="M-18 -122H18M0 -142V-122" stroke="${GOLD}" stroke-width="8" stroke-linecap="round"/>`,
  fringe,
  '<path d="M-52 -96Q-124 -70 -122 0Q-124 70 -52 96H52Q124 70 122 0Q124 -70 52 -96Z" fill="url(#lanternSilk)" stroke="#6a100e" stroke-width="6"/>',
  ...[-100, -62, -22, 22, 62, 100].map(rib),
  '<path d="M-98 -44Q-84 -76 -50 -86Q-78 -56 -84 -14Q-104 -18 -98 -44Z" fill="#fff" opacity=".42"/>',
  '<path d="M-112 34Q0 74 112 34Q98 78 52 94H-52Q-98 78 -112 34Z" fill="#5a0c14" opacity=".24"/>',
  cap(-120),
  cap(92),
].join('')
