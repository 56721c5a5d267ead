import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import type { RoleVO } from '../RoleVO'

/** feet stand a little below the middle of their place */
const BELOW = -60

interface Look {
  readonly action?: string
  /** file of the figure: "ui" for windows, "sp" the portrait */
  readonly variant?: string
  readonly y?: number
  readonly scale?: number
}

/** The hero as he is dressed, standing. */
export function standHero(
  place: Node | null,
  hero: RoleVO,
  { action = 'stand', variant = '', y = BELOW, scale }: Look = { variant: 'ui' },
): void {
  zq.display.addSkeleton(hero.skeletonId, place, {
    actName: action,
    loop: true,
    isAutoPlay: true,
    tag: UIID.RoleMainWin,
    suffix: hero.getSkinSuffix(variant),
    y,
    ...(scale && { scale }),
  })
}
