// Small helpers to write SVG text. They are pure functions: they run in Node and in the page, and always give the same text.

/** Returns a number for a text, always the same one. */
export function hash(text: string): number {
  let value = 2166136261
  for (let i = 0; i < text.length; i++) {
    value = Math.imul(value ^ text.charCodeAt(i), 16777619)
  }
  value ^= value >>> 13
  value = Math.imul(value, 0x5bd1e995)
  return (value ^ (value >>> 15)) >>> 0
}

export type Random = () => number

/** repeatable random numbers from 0 to 1 */
export function randomFrom(name: string): Random {
  let state = hash(name)
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let value = Math.imul(state ^ (state >>> 15), 1 | state)
    value = (value + Math.imul(value ^ (value >>> 7), 61 | value)) ^ value
    return ((value ^ (value >>> 14)) >>> 0) / 4294967296
  }
}

export function pick<T>(list: readonly T[], random: Random): T {
  return list[Math.floor(random() * list.length)] as T
}

export function times(count: number, part: (index: number) => string): string {
  return Array.from({ length: count }, (_, index) => part(index)).join('')
}

/** Returns a whole picture; `viewBox` is needed when the drawing has its own coordinates. */
export function picture(width: number, height: number, body: string, viewBox = `0 0 ${width} ${height}`): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${viewBox}">${body}</svg>`
}

function stops(colours: readonly string[]): string {
  const last = colours.length - 1
  return colours.map((colour, i) => `<stop offset="${i / last}" stop-color="${colour}"/>`).join('')
}

/** a gradient from top to bottom, unless another direction is given */
export function linear(id: string, colours: readonly string[], direction = 'x1="0" y1="0" x2="0" y2="1"'): string {
  return `<linearGradient id="${id}" ${direction}>${stops(colours)}</linearGradient>`
}

/** a gradient from the middle outwards */
export function radial(id: string, colours: readonly string[], place = 'cx="50%" cy="40%" r="70%"'): string {
  return `<radialGradient id="${id}" ${place}>${stops(colours)}</radialGradient>`
}

export function blur(id: string, amount: number): string {
  return `<filter id="${id}" x="-60%" y="-60%" width="220%" height="220%"><feGaussianBlur stdDeviation="${amount}"/></filter>`
}

/** gradients and filters, which shapes use by their id */
export function defs(...paints: string[]): string {
  return `<defs>${paints.join('')}</defs>`
}

/** brushed lacquer: noise laid over a shape; colour is "r g b" from 0 to 1 */
export function grain(id: string, frequency: string, colour: string, strength: number): string {
  const [red, green, blue] = colour.split(' ')
  const matrix = `0 0 0 0 ${red} 0 0 0 0 ${green} 0 0 0 0 ${blue} 0 0 0 ${-2 * strength} ${1.25 * strength}`
  return [
    `<filter id="${id}">`,
    `<feTurbulence type="fractalNoise" baseFrequency="${frequency}" numOctaves="4" seed="4"/>`,
    `<feColorMatrix values="${matrix}" result="noise"/>`,
    '<feComposite in="noise" in2="SourceAlpha" operator="in" result="cut"/>',
    '<feMerge><feMergeNode in="SourceGraphic"/><feMergeNode in="cut"/></feMerge>',
    '</filter>',
  ].join('')
}

/**
 * For a filter: makes the silhouette wider by this much on each side. Across first and then down gives the same result as both
 * at once, where every pixel would read a whole square around it.
 */
export const wider = (by: number): string =>
  `<feMorphology in="SourceAlpha" operator="dilate" radius="${by} 0"/><feMorphology operator="dilate" radius="0 ${by}" result="wide"/>`

/** thin cream edge that separates a figure from any background */
export const HALO = [
  '<filter id="halo" x="-8%" y="-8%" width="116%" height="116%">',
  wider(2.5),
  '<feGaussianBlur stdDeviation="1"/>',
  '<feColorMatrix values="0 0 0 0 1 0 0 0 0 .96 0 0 0 0 .84 0 0 0 .8 0" result="edge"/>',
  '<feMerge><feMergeNode in="edge"/><feMergeNode in="SourceGraphic"/></feMerge>',
  '</filter>',
].join('')

/** colour of the ink line around all figures and ornaments */
export const INK = '#2a1a26'

export function shape(path: string, fill: string, line = 5): string {
  return `<path d="${path}" fill="${fill}" stroke="${INK}" stroke-width="${line}" stroke-linejoin="round" stroke-linecap="round"/>`
}

export function stroke(path: string, colour: string, width: number, opacity = 1): string {
  return `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" opacity="${opacity}"/>`
}

/** the mirror image of a part; figures are 480 wide */
export function mirrored(part: string, width = 480): string {
  return `<g transform="matrix(-1 0 0 1 ${width} 0)">${part}</g>`
}

export function both(part: string): string {
  return part + mirrored(part)
}
