import { GlobalVar } from '../../app/GlobalVar'
import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { SkeletonComponet } from '../../ui'

interface Movements {
  readonly comes: string
  readonly stays: string
}

/** so dark is the screen behind good news */
export const BEHIND_NEWS = 0.84

/** Written headlines come in two editions: the game's own, and the one without eggs. */
export const edition = (usual: number, withoutEggs: number): number => (GlobalVar.notUseEgg ? withoutEggs : usual)

/** A headline that comes once, and then stays. */
export function playHeadline(
  place: Node | null,
  effect: number,
  { comes, stays }: Movements = { comes: 'award', stays: 'idle' },
): void {
  const goOn = () => place?.getComponent(SkeletonComponet)?.play(stays, true)
  zq.display.addSkeleton(effect, place, {
    actName: comes,
    isAutoPlay: true,
    playCompeletCall: Handler.create(null, goOn, null, true),
  })
}
