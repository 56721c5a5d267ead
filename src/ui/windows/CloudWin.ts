import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import { BaseViewComp } from '../views/BaseViewComp'
import type { SkeletonComponet } from '../widgets/SkeletonComponet'
import { hidePlace, NEARLY_CLOSED, showPlace } from './cloudName'

const USUAL_CLOUD = 51000018
const GUIDE_SECONDS = 0.2
const PATIENCE = 5

export interface CloudData {
  /** effect id */
  mcId?: number
  startHandler?: Handler
  middleHandler?: Handler
  endHandler?: Handler
  /** seconds for which the screen stays covered */
  midWaitTime?: number
  /** where one is when the cloud is gone */
  place?: string
  /** speed */
  scaleTime?: number
}

/** the animations of the cloud, and the handler that runs after each */
const ACTS = [
  ['effect1', 'startHandler'],
  ['effect2', 'middleHandler'],
  ['effect3', 'endHandler'],
] as const

/** Clouds that close over the screen, stay, and open again. */
export class CloudWin extends BaseViewComp<CloudData> {
  private readonly acts = [...ACTS]
  private cloud: CloudData = {}

  onAdded(data: CloudData): void {
    this.setViewData(data)
  }

  override initShow(): void {
    this.cloud = this._vdata ?? {}
    const { mcId = USUAL_CLOUD, scaleTime } = this.cloud
    const onLoaded = Handler.create(this, this.next, null, true)
    const options = { timeScale: scaleTime, loadCompeletCall: onLoaded }
    const skeleton = zq.display.addSkeleton(mcId, this.get('CloudEffect'), options)
    if (skeleton) {
      skeleton.playCompeletCall = Handler.create(this, this.next)
    }
    // the handlers must run even if the cloud can't be loaded
    this.scheduleOnce(() => this.skipIfMissing(), PATIENCE)
  }

  private skipIfMissing(): void {
    if (this.acts.length === ACTS.length) {
      while (this.acts.length > 0) {
        this.next()
      }
      this.next()
    }
  }

  private next(): void {
    const [act, turn] = this.acts.shift() ?? []
    if (!act || !turn) {
      this.finish()
      return
    }
    const start = () => {
      this.partAt<SkeletonComponet>('CloudEffect', 'SkeletonComponet')?.play(act)
      if (act === 'effect1') {
        showPlace(this, this.cloud.place, NEARLY_CLOSED)
      } else if (act === 'effect3') {
        hidePlace(this)
      }
      this.cloud[turn]?.run()
    }
    const { midWaitTime = 0 } = this.cloud
    if (act === 'effect3' && midWaitTime > 0) {
      this.scheduleOnce(start, midWaitTime)
    } else {
      start()
    }
  }

  private finish(): void {
    for (const [, turn] of ACTS) {
      this.cloud[turn]?.recover()
    }
    zq.layerMgr.removeByNode(this.node, true)
    zq.timer.scheduleOnce(() => zq.guide.logic.triggerInGuajiGuide(), GUIDE_SECONDS)
  }
}
