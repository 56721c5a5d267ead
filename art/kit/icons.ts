// Draws item and feature icons: one silhouette, one material, an ink line and light from the upper left.
import { ICONS, type Icon, type IconName, type Material } from './icon-table'
import { SILHOUETTES } from './silhouettes'
import { picture, radial, stroke, times, wider } from './svg'

export { ICONS, type IconName } from './icon-table'

/** light, middle, dark */
export const MATERIALS: Record<Material, readonly [string, string, string]> = {
  gold: ['#fff8c6', '#f4bd40', '#a05a10'],
  steel: ['#ffffff', '#b4cbdc', '#4b6480'],
  jade: ['#e8fff0', '#62d3a2', '#156a56'],
  red: ['#ffdccb', '#ea5843', '#7d1616'],
  wood: ['#f9dfb2', '#c08046', '#5c2f15'],
  violet: ['#f9e6ff', '#b774ea', '#4f2390'],
  sky: ['#ecfcff', '#60bdee', '#1a5394'],
  pink: ['#fff2f6', '#f997b6', '#a83462'],
  bronze: ['#f0f4d8', '#8fae84', '#2f5648'],
  night: ['#c9c4f4', '#5c5a9c', '#1f1d48'],
  cream: ['#fffdf0', '#f0dcae', '#a67c44'],
  fire: ['#fff2b0', '#ff8c3a', '#b3261c'],
}

/**
 * Shared by the inner lines of the drawings and by the flood in `inkFilter`, so that the outline
 * and the details have the same ink.
 */
const DARK = '#21140f'
/**
 * Widths are in units of the drawing, not pixels. The view box is 580 wide, so the default of 14
 * comes out at about 3 pixels in an icon of 128. Much thinner lines would be lost at that size.
 */
const detail = (path: string, width = 14) => stroke(path, DARK, width, 0.75)
/**
 * A broad white line for the glossy edge. It is part of the drawing and so stays the same for each
 * material, in addition to the light that the filter adds.
 */
const shine = (path: string, width = 18) => stroke(path, '#ffffff', width, 0.7)
/**
 * Points at the gradient that `drawIcon` defines under the id `material`; the two names must
 * match. Parts of a drawing with this fill change with the material, while those with a fixed
 * colour, such as the red band of the gourd, look the same in all of them.
 */
const FILL = 'fill="url(#material)"'

/** drawings of this project, 512 x 512 like the silhouettes */
const DRAWINGS: Record<string, string> = {
  coin: [
    `<path fill-rule="evenodd" d="M256 40A216 216 0 1 1 255 40ZM196 196V316H316V196Z" ${FILL}/>`,
    `<circle cx="256" cy="256" r="180" fill="none" stroke="${DARK}" stroke-opacity=".55" stroke-width="12"/>`,
    detail('M196 196H316V316H196Z', 12),
    detail('M256 98V158M226 122H286M256 354V414M230 376H282M98 236V276M122 256H150M362 256H414M388 232V280', 15),
  ].join(''),
  ingot: [
    `<path d="M24 210C60 170 120 190 150 232C180 130 332 130 362 232C392 190 452 170 488 210C476 330 400 414 256 414C112 414 36 330 24 210Z" ${FILL}/>`,
    '<ellipse cx="256" cy="234" rx="104" ry="72" fill="#fff" opacity=".35"/>',
    detail('M150 232Q180 300 256 300Q332 300 362 232', 13),
    shine('M66 240Q86 320 160 360'),
  ].join(''),
  crystal: [
    `<path d="M256 24L404 164L340 440L256 492L172 440L108 164Z" ${FILL}/>`,
    '<path d="M256 24L190 190L108 164Z" fill="#fff" opacity=".5"/>',
    '<path d="M190 190L172 440L108 164Z" fill="#fff" opacity=".25"/>',
    detail('M108 164L190 190L256 24L322 190L404 164M190 190L256 492L322 190M190 190H322', 11),
    shine('M214 214L236 350', 14),
  ].join(''),
  pill: [
    `<circle cx="256" cy="262" r="186" ${FILL}/>`,
    '<path d="M96 250C150 190 210 330 270 262C320 206 360 300 420 250" fill="none" stroke="#fff" stroke-width="22" opacity=".6" stroke-linecap="round"/>',
    detail('M110 318C160 270 210 390 270 330C320 284 350 360 398 322', 12),
    '<ellipse cx="190" cy="166" rx="52" ry="32" fill="#fff" opacity=".85" transform="rotate(-32 190 166)"/>',
  ].join(''),
  gourd: [
    `<path d="M236 60Q250 24 292 30L286 74Q276 84 282 100Q342 122 330 186Q322 216 302 232Q410 262 404 364Q396 486 256 488Q116 486 108 364Q102 262 210 232Q190 216 182 186Q170 122 230 100Q236 84 236 60Z" ${FILL}/>`,
    `<path d="M196 224Q256 252 316 224L322 246Q256 276 190 246Z" fill="#e2463a" stroke="${DARK}" stroke-width="10"/>`,
    shine('M158 330Q160 286 200 270'),
    detail('M322 250Q360 262 372 320', 9),
  ].join(''),
  slip: [
    `<path d="M150 46H362V466H150Z" ${FILL}/>`,
    detail('M203 52V460M256 52V460M309 52V460', 10),
    `<path d="M138 120H374V152H138ZM138 360H374V392H138Z" fill="#e2463a" stroke="${DARK}" stroke-width="10"/>`,
    shine('M176 180V330', 12),
  ].join(''),
  lots: [
    times(
      5,
      (i) =>
        `<path transform="rotate(${(i - 2) * 9} 256 420)" d="M${236} 260V${54 + Math.abs(i - 2) * 16}Q256 ${34 + Math.abs(i - 2) * 16} 276 ${54 + Math.abs(i - 2) * 16}V260Z" fill="#fbe6b0" stroke="${DARK}" stroke-width="10"/>`,
    ),
    `<path d="M130 216H382L360 470Q256 496 152 470Z" ${FILL}/>`,
    `<path d="M124 204H388V252H124Z" fill="#e2463a" stroke="${DARK}" stroke-width="10"/>`,
    '<circle cx="256" cy="362" r="56" fill="#fff4d6"/>',
    '<path d="M256 326V398M226 350H286M232 376H280" stroke="#b3201a" stroke-width="14" stroke-linecap="round"/>',
    shine('M170 290L180 430', 14),
  ].join(''),
  talisman: [
    `<path d="M142 32H370V420L340 480L300 448L256 490L212 448L172 480L142 420Z" ${FILL}/>`,
    '<path d="M256 78V398M190 118H322M196 178Q256 130 316 178M190 234H322M256 260L186 330M256 260L326 330M200 376H312" fill="none" stroke="#b3201a" stroke-width="24" stroke-linecap="round"/>',
  ].join(''),
  egg: [
    `<path d="M256 34C372 34 428 220 424 320C416 430 346 486 256 486C166 486 96 430 88 320C84 220 140 34 256 34Z" ${FILL}/>`,
    '<path d="M100 280L154 326L206 270L256 330L306 270L358 326L412 280" fill="none" stroke="#fff" stroke-width="22" opacity=".75" stroke-linejoin="round"/>',
    times(3, (i) => `<circle cx="${176 + i * 80}" cy="${396 + (i % 2) * 28}" r="18" fill="#fff" opacity=".7"/>`),
    times(2, (i) => `<circle cx="${216 + i * 88}" cy="${210 - i * 40}" r="16" fill="#fff" opacity=".6"/>`),
    shine('M150 210Q164 130 214 86', 22),
  ].join(''),
  shard: [
    `<path d="M60 190L220 150Q190 80 256 66Q322 80 292 150L440 110L470 270Q400 250 388 312Q400 372 476 344L430 470L300 430Q306 366 250 364Q190 372 206 436L84 452L96 330Q156 340 158 280Q146 232 78 256Z" ${FILL}/>`,
    shine('M110 206L206 184', 14),
    detail('M256 210L290 262L256 314L222 262Z', 13),
  ].join(''),
  flame: [
    `<path d="M250 20C262 120 396 170 412 316C418 424 346 492 256 492C166 492 94 424 100 316C104 236 158 214 168 138C204 168 214 196 212 226C250 180 264 110 250 20Z" ${FILL}/>`,
    '<path d="M262 220C270 290 338 316 334 390C330 444 300 466 256 466C212 466 182 444 180 392C180 344 216 334 222 290C240 306 246 318 246 334C264 304 268 260 262 220Z" fill="#fffbe0" opacity=".85"/>',
  ].join(''),
  lantern: [
    stroke('M256 24V100M256 420V496M222 428V478M290 428V478', '#e2463a', 20),
    `<path d="M176 124Q58 166 60 260Q58 354 176 396H336Q454 354 452 260Q454 166 336 124Z" ${FILL}/>`,
    `<path d="M162 92H350V136H162ZM162 384H350V428H162Z" fill="#f4bd40" stroke="${DARK}" stroke-width="11"/>`,
    detail('M190 136Q116 260 190 384M322 136Q396 260 322 384M256 136V384', 12),
    shine('M104 236Q112 190 148 164', 20),
  ].join(''),
  play: [
    `<path d="M70 96H442Q478 96 478 132V380Q478 416 442 416H70Q34 416 34 380V132Q34 96 70 96Z" ${FILL}/>`,
    `<path d="M202 168L344 256L202 344Z" fill="#fff6dc" stroke="${DARK}" stroke-width="14" stroke-linejoin="round"/>`,
    detail('M96 142L126 100M186 142L216 100M276 142L306 100M366 142L396 100', 19),
    shine('M72 340V150', 16),
  ].join(''),
  plaid: [
    `<path d="M256 26L486 256L256 486L26 256Z" ${FILL}/>`,
    '<path d="M256 96L416 256L256 416L96 256Z" fill="none" stroke="#fff" stroke-width="20" opacity=".65"/>',
    detail('M141 141L371 371M371 141L141 371M198 84L428 314M314 84L84 314M84 198L314 428M428 198L198 428', 11),
    `<path d="M256 206L306 256L256 306L206 256Z" fill="#fff6c8" stroke="${DARK}" stroke-width="12"/>`,
  ].join(''),
  seal: [
    `<path d="M78 300H434V470H78Z" ${FILL}/>`,
    `<path d="M150 300C140 230 176 214 166 160C160 96 220 58 280 72C346 70 388 130 352 176C336 204 374 230 362 300Z" ${FILL}/>`,
    detail('M78 300H434M120 344H392V430H120ZM186 344V430M256 344V430M326 344V430', 11),
    detail('M226 140Q250 120 276 140M300 190Q270 220 232 204', 13),
    `<circle cx="300" cy="136" r="13" fill="${DARK}"/>`,
  ].join(''),
  token: [
    `<path d="M176 60Q256 10 336 60L330 104H404Q420 300 384 420Q330 500 256 500Q182 500 128 420Q92 300 108 104H182Z" ${FILL}/>`,
    '<path d="M144 144H368Q378 300 352 402Q310 460 256 462Q202 460 160 402Q134 300 144 144Z" fill="none" stroke="#fff" stroke-width="13" opacity=".65"/>',
    `<circle cx="256" cy="76" r="17" fill="${DARK}"/>`,
    detail('M256 186L206 246M256 186L306 246M222 268H290M204 310H308L262 400M246 338L280 376', 20),
  ].join(''),
}

/** ink line around the silhouette and light on its upper left */
export function inkFilter(line: number): string {
  // The blur reads a result named `wide`, so the step from `wider` has to come first and leave its
  // output under that name. The flood fills the whole filter area with ink, and the composite
  // keeps it only where the widened, softened silhouette is. That composite names no `in` and so
  // takes the step just before it: nothing may be put between the flood and it.
  const outline = [
    wider(line),
    '<feGaussianBlur in="wide" stdDeviation="1.500" result="soft"/>',
    `<feFlood flood-color="${DARK}"/>`,
    '<feComposite in2="soft" operator="in" result="ink"/>',
  ].join('')
  // The blurred alpha serves as a height map: flat in the middle and sloping at the rim, so the
  // shine gathers near the edges. As y points down, an azimuth of 235 degrees puts the lamp at the
  // upper left. The last step trims the shine to the silhouette, which would otherwise spill over
  // the ink line.
  const light = [
    '<feGaussianBlur in="SourceAlpha" stdDeviation="9" result="relief"/>',
    '<feSpecularLighting in="relief" surfaceScale="5" specularConstant=".9" specularExponent="24" lighting-color="#fff" result="spot">',
    '<feDistantLight azimuth="235" elevation="34"/>',
    '</feSpecularLighting>',
    '<feComposite in="spot" in2="SourceAlpha" operator="in" result="light"/>',
  ].join('')
  // The merge paints from the bottom up: ink, then the drawing, then the shine. The ink is a full,
  // widened silhouette, so it has to lie beneath, where only its rim shows. The extra 15 percent
  // on each side gives that rim room; a tighter area would cut it off. Blending in sRGB keeps the
  // filter from working in linear light, which would change how the soft edges look.
  return [
    '<filter id="ink" color-interpolation-filters="sRGB" x="-15%" y="-15%" width="130%" height="130%">',
    outline,
    light,
    '<feMerge>',
    '<feMergeNode in="ink"/>',
    '<feMergeNode in="SourceGraphic"/>',
    '<feMergeNode in="light"/>',
    '</feMerge>',
    '</filter>',
  ].join('')
}

/**
 * Returns only the inner markup. The gradient and the filter it relies on are added by `drawIcon`,
 * so it can't be shown on its own.
 */
function silhouette(shape: string): string {
  if (shape.startsWith('*')) {
    // The key has no star, so `*seal` finds `seal`. A name without a drawing gives an empty
    // string, and the icon comes out blank.
    return DRAWINGS[shape.slice(1)] ?? ''
  }
  // These shapes are coloured by `currentColor`, and each occurrence is swapped for the gradient.
  // Without that they would take the text colour and ignore the material. The drawings above need
  // no such step, as FILL already names the gradient.
  return (SILHOUETTES[shape] ?? '').replaceAll('currentColor', 'url(#material)')
}

/**
 * Takes any pair of shape and material, also one that isn't in ICONS. Both ids in the result are
 * fixed, so `material` and `ink` must each mean this icon's own definitions wherever the markup
 * ends up.
 */
export function drawIcon({ shape, material }: Icon, size: number): string {
  // `userSpaceOnUse` measures the gradient in units of the drawing, so all paths of an icon share
  // one light. With the default, each path would get a gradient fitted to its own box, and the two
  // halves of the seal would be shaded separately. Its centre (190, 140) lies up and left of the
  // middle (256, 256), in line with the lamp in the filter.
  const paint = radial('material', MATERIALS[material], 'gradientUnits="userSpaceOnUse" cx="190" cy="140" r="400"')
  // large icons have thinner lines, so that these look as thin as those of their neighbours
  const line = size > 150 ? 5 : 12
  // The filter sits on the group, not on single paths, so overlapping parts get one common ink
  // line around them. The line is in drawing units: 12 at 128 pixels is about 2.6 pixels, and 5 at
  // 256 is about 2.2.
  const body = `<defs>${paint}${inkFilter(line)}</defs><g filter="url(#ink)">${silhouette(shape)}</g>`
  // The view box adds 34 units on each side of the 512 square, 580 in all. Some drawings come
  // within about 25 units of the edge, and their ink line would be cut without this margin.
  return picture(size, size, body, '-34 -34 580 580')
}

/**
 * The default size is below the limit of 150, so it gets the thicker line. Since the name is a key
 * of ICONS, the lookup can't miss in typed code.
 */
export function iconPicture(name: IconName, size = 128): string {
  return drawIcon(ICONS[name], size)
}
