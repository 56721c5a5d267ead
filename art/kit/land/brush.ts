// How a land is painted: noise costs most of its drawing, so there is no more of it than one sees.

/** Paint that lies thinner in some places: noise of one colour, only where `under` is. */
const thin = (noise: string, colour: string, strength: string, under: string): string =>
  [
    `<feTurbulence type="fractalNoise" ${noise}/>`,
    `<feColorMatrix values="${colour} 0 0 0 ${strength}"/>`,
    `<feComposite in2="${under}" operator="atop"/>`,
  ].join('')

export const wash = [
  '<filter id="wash" x="0" y="0" width="100%" height="100%">',
  thin(
    'baseFrequency=".014 .05" numOctaves="3" seed="7"',
    '0 0 0 0 1 0 0 0 0 1 0 0 0 0 1',
    '-.72 .45',
    'SourceGraphic',
  ),
  '</filter>',
].join('')

const PLAIN = 'color-interpolation-filters="sRGB"'
const moved = (by: number, result: string) =>
  `<feOffset ${PLAIN} in="SourceGraphic" dx="${by}" dy="${by}" result="${result}"/>`
/** `one` turns into `other` where the noise is stronger than `from` */
const turned = (one: string, other: string, from: number, result: string): string =>
  [
    `<feColorMatrix ${PLAIN} in="rough" values="0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 4 0 0 0 ${-4 * from}" result="where"/>`,
    `<feComposite ${PLAIN} in="${other}" in2="where" operator="in" result="there"/>`,
    `<feComposite ${PLAIN} in="${one}" in2="where" operator="out"/>`,
    `<feComposite ${PLAIN} in2="there" operator="arithmetic" k2="1" k3="1" result="${result}"/>`,
  ].join('')

/**
 * Edges as a brush leaves them. Noise leads from one of three copies to the next, each a pixel further on: a displacement
 * map looks the same and takes five times as long.
 */
const unsteady = [
  `<feTurbulence ${PLAIN} type="fractalNoise" baseFrequency=".035" numOctaves="2" seed="3" result="rough"/>`,
  moved(1, 'before'),
  moved(-1, 'after'),
  turned('before', 'SourceGraphic', 0.25, 'half'),
  turned('half', 'after', 0.5, 'drawn'),
].join('')

/** `colour`: "#rrggbb", of the paint where it is thin */
export function brush(colour: string): string {
  const shares = [1, 3, 5].map((at) => (Number.parseInt(colour.slice(at, at + 2), 16) / 255).toFixed(2))
  return [
    '<filter id="brush" x="-4%" y="-4%" width="108%" height="108%">',
    unsteady,
    thin(
      'baseFrequency=".05 .012" numOctaves="3" seed="11"',
      shares.map((share) => `0 0 0 0 ${share}`).join(' '),
      '-.364 .21',
      'drawn',
    ),
    '</filter>',
  ].join('')
}
