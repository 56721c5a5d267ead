/*
 * Puts the stars of a constellation on a view, lays lines between neighbours and lights as many
 * stars as it is told. placeStars sets positions, lightStars changes images, glow and visibility,
 * so lighting can be repeated without placing again.
 */
import { zq } from '../../../app/zq'
import { Layout, type Node } from '../../../engine'
import { type BaseViewComp, SkeletonComponet } from '../../../ui'

type Star = readonly [x: number, y: number, scale: number]

/** sex -> its constellation, from the middle of the body */
const STARS: { readonly [sex: number]: readonly Star[] | undefined } = {
  1: [
    [-36, 261, 1],
    [44, 226, 0.6],
    [79, 160, 0.6],
    [-34, 60, 1],
    [-115, -30, 0.6],
    [-115, -141, 0.6],
    [-20, -85, 0.6],
    [83, 6, 1],
    [200, -30, 0.7],
    [162, -120, 1],
  ],
  2: [
    [60, 333, 1],
    [28, 236, 0.6],
    [-60, 131, 0.7],
    [105, 151, 1],
    [109, 60, 0.5],
    [134, -40, 0.7],
    [91, -104, 1],
    [31, -44, 0.7],
    [-80, -77, 0.7],
    [-154, -126, 1],
  ],
}
/**
 * Must equal the length of each list in STARS: the prefab and lightStars count up to this, while
 * placeStars follows the list.
 */
export const STAR_COUNT = 10
const LIT = 51001101

/**
 * An unknown sex gets constellation 1.
 */
export const starsOf = (sex: number): readonly Star[] => STARS[sex] ?? STARS[1] ?? []

/** Stars and the lines between them take their places. */
export function placeStars(view: BaseViewComp, sex: number): void {
  const stars = starsOf(sex)
  for (const [at, [x, y, scale]] of stars.entries()) {
    putAt(view, `star${at + 1}`, [x, y, scale])
    const next = stars[at + 1]
    if (next) {
      layLine(view, view.get(`line${at + 1}`), [x, y], next)
    }
  }
}

/** From the middle of the body. */
export function putAt(view: BaseViewComp, name: string, [x, y, scale]: Star): void {
  view.get(name, Layout, { pin: { centreX: x, centreY: y } })
  view.get(name)?.setScale(scale)
}

/**
 * Centred halfway, stretched to the distance and turned. From (-36, 261) to (44, 226) the centre
 * is (4, 243.5), the width about 87.3 and the angle about -23.6 degrees.
 */
function layLine(view: BaseViewComp, line: Node | null, [x, y]: readonly [number, number], [toX, toY]: Star): void {
  if (line) {
    const pin = { centreX: (x + toX) / 2, centreY: (y + toY) / 2 }
    view.get(line, Layout, { width: Math.hypot(toX - x, toY - y), pin })
    line.angle = (Math.atan2(toY - y, toX - x) * 180) / Math.PI
  }
}

/** The first stars are lit, and joined. */
export function lightStars(view: BaseViewComp, lit: number): void {
  for (let star = 1; star <= STAR_COUNT; star++) {
    const node = view.get(`star${star}`)
    const isLit = star <= lit
    view.updateImg(node, `role3#star_big${isLit ? '' : 3}`, false)
    const glow = node?.getComponent(SkeletonComponet)
    if (isLit && !glow) {
      zq.display.addSkeleton(LIT, node, { loop: true, isAutoPlay: true })
    } else if (!isLit && glow) {
      glow.dispose(true)
    }
    if (star < STAR_COUNT) {
      view.setShown(`line${star}`, star < lit)
    }
  }
}
