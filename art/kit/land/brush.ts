// Filters that make a land look painted. Noise comes as a picture, made once for all lands (art/noise.ts): a filter that
// makes its own takes ten times as long as the rest of a land.

/** size of the noise pictures, as wide and high as lands are */
export const NOISE_SIZE = [800, 1680] as const
/** kinds of noise, and the pixels of a land for each pixel of the noise: finer noise wouldn't be visible */
export const NOISES = {
  wash: { noise: 'baseFrequency=".014 .05" numOctaves="3" seed="7"', coarse: [8, 2] },
  edges: { noise: 'baseFrequency=".035" numOctaves="2" seed="3"', coarse: [4, 4] },
  paint: { noise: 'baseFrequency=".05 .012" numOctaves="3" seed="11"', coarse: [2, 8] },
} as const

/** `colour`: red, green and blue from 0 to 1; `alpha`: last row of a colour matrix, which sets the opacity */
const noise = (kind: keyof typeof NOISES, colour: string, alpha: string): string =>
  `<feImage width="${NOISE_SIZE[0]}" height="${NOISE_SIZE[1]}" x="0" y="0" preserveAspectRatio="none" href="noise:${kind}/${colour}/${alpha}"/>`

/** Makes paint thinner in some places: noise of one colour, only where `under` is. */
const thin = (under: string, ...[kind, colour, alpha]: Parameters<typeof noise>): string =>
  `${noise(kind, colour, alpha)}<feComposite in2="${under}" operator="atop"/>`

export const wash = [
  '<filter id="wash" x="0" y="0" width="100%" height="100%">',
  thin('SourceGraphic', 'wash', '1 1 1', '0 0 0 -.94 .585'),
  '</filter>',
].join('')

const moved = (by: number, result: string) => `<feOffset in="SourceGraphic" dx="${by}" dy="${by}" result="${result}"/>`
/** `one` changes to `other` where the noise is stronger than `from` */
const turned = (one: string, other: string, from: number, result: string): string =>
  [
    noise('edges', '0 0 0', `4 0 0 0 ${-4 * from}`).replace('/>', ' result="where"/>'),
    `<feComposite in="${other}" in2="where" operator="in" result="there"/>`,
    `<feComposite in="${one}" in2="where" operator="out"/>`,
    `<feComposite in2="there" operator="arithmetic" k2="1" k3="1" result="${result}"/>`,
  ].join('')

/**
 * Makes uneven edges. Noise chooses between three copies, each moved by one pixel: a displacement map looks the same and takes
 * five times as long.
 */
const unsteady = [
  moved(1, 'before'),
  moved(-1, 'after'),
  turned('before', 'SourceGraphic', 0.25, 'half'),
  turned('half', 'after', 0.5, 'drawn'),
].join('')

/** `colour`: "#rrggbb", the colour of thin paint */
export function brush(colour: string): string {
  const shares = [1, 3, 5].map((at) => (Number.parseInt(colour.slice(at, at + 2), 16) / 255).toFixed(2))
  return [
    '<filter id="brush" x="-4%" y="-4%" width="108%" height="108%">',
    unsteady,
    thin('drawn', 'paint', shares.join(' '), '0 0 0 -.55 .317'),
    '</filter>',
  ].join('')
}
