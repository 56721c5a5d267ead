// The lower half of a merman, with his fin.
import { type CultivatorLook, ROBE } from './cultivator-look'
import { shape, stroke, times } from './svg'

const TAIL =
  'M186 350C164 424 170 506 210 562C196 592 148 600 112 592C130 626 178 642 214 634Q232 630 240 616Q248 630 266 634C302 642 350 626 368 592C332 600 284 592 270 562C310 506 316 424 294 350Z'
const FIN_RAYS = 'M212 574Q180 606 136 604M268 574Q300 606 344 604M222 584Q206 618 176 626M258 584Q274 618 304 626'
/** scales in each row: the tail gets narrower */
const SCALES = [5, 5, 4, 4, 3, 3] as const

/**
 * Only the third and fourth colours of the robe are used here, so the look must supply at least
 * these four in this order.
 */
export function fishTail({ robe: [, , shade, trim] }: CultivatorLook): string {
  // Each row is centred on x = 240. Five arcs, 24 wide, begin at 180 and end at 300; four run from
  // 192 to 288, so they sit half a scale aside.
  const scales = SCALES.map((count, row) =>
    times(count, (i) => stroke(`M${228 + (i - (count - 1) / 2) * 24} ${408 + row * 26}q12 18 24 0`, shade, 4, 0.7)),
  )
  return [
    shape(TAIL, ROBE),
    ...scales,
    stroke(FIN_RAYS, shade, 4, 0.6),
    shape('M182 372Q240 396 298 372L304 410L284 396L264 418L240 398L216 418L196 396L176 410Z', trim, 4),
  ].join('')
}
