/*
 * Loads skeleton data for figures and effects and puts it into a skeleton. Requests go through the
 * base class, so only the last one for a skeleton is shown; a failed last request empties it.
 */
import { type Skeleton, SkeletonAsset } from '../../engine'
import { log } from '../../framework/log'
import { GameResPath } from './GameResPath'
import { ResLoader } from './ResLoader'

/** Brings figures and effects to skeletons. */
export class SpineLoader extends ResLoader<Skeleton, SkeletonAsset> {
  static override readonly NAME: string = 'SpineLoader'
  protected readonly type = SkeletonAsset

  /** A path inside the bundle "spine". */
  static setLoad(skeleton: Skeleton | null, path: string | null | undefined): SpineLoader | undefined {
    if (!skeleton?.isValid || !path) {
      log.custom.error(`SpineLoader-Error => ${skeleton?.isValid ? 'source is nil' : 'spine is invalid'}`)
      return undefined
    }
    return new SpineLoader().init(skeleton, path).setLoad()
  }

  static override removeOne(skeleton: Skeleton, clear = false): void {
    ResLoader.removeOne(skeleton)
    // Only clearing needs a living skeleton; the request is cancelled in either case.
    if (clear && skeleton.isValid) {
      skeleton.clear()
      skeleton.data = null
    }
  }

  override getResPath(source: string | number): [string, string] {
    // A name of digits only is a code and gets its folder, as 60401 becomes ride/60401/60401.
    // Other names are used as paths.
    return GameResPath.getSpinePath(source)
  }

  protected onProcessAsset(data: SkeletonAsset, skeleton: Skeleton): boolean {
    skeleton.data = data
    return true
  }

  /** Another figure must not stand for the one that is missing. */
  protected override onFailed(skeleton: Skeleton): void {
    skeleton.data = null
  }
}
