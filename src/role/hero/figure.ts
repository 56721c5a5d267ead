import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import type { SkeletonComponet } from '../../ui'
import type { RoleVO } from '../RoleVO'

/** feet stand a little below the middle of their place */
const BELOW = -60

interface Look {
  readonly action?: string
  readonly loop?: boolean
  /** file of the figure: "ui" for windows, "sp" the portrait */
  readonly variant?: string
  readonly y?: number
  readonly scale?: number
}

/** Shows the hero in his present looks. */
export function standHero(
  place: Node | null,
  hero: RoleVO,
  { action = 'stand', loop = true, variant = '', y = BELOW, scale }: Look = { variant: 'ui' },
): SkeletonComponet | undefined {
  return zq.display.addSkeleton(hero.skeletonId, place, {
    actName: action,
    loop,
    isAutoPlay: true,
    tag: UIID.RoleMainWin,
    suffix: hero.getSkinSuffix(variant),
    y,
    ...(scale && { scale }),
  })
}
