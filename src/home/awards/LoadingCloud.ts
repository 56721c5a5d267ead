import { Handler } from '../../app/Handler'
import type { LoadingCloudParams } from '../../app/registry'
import type { LoadingCloudComponent } from '../../app/services'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseViewComp, SkeletonComponet } from '../../ui'

const EFFECT = 51000018
const GUIDE_SECONDS = 0.2
/** whoever waits behind a cloud that doesn't come must go on */
const PATIENCE = 5

type Stage = 'waits' | 'closes' | 'holds' | 'opens' | 'gone'

/** Clouds that close over the screen while what lies underneath is changed, and open again. */
export class LoadingCloud extends BaseViewComp implements LoadingCloudComponent {
  /** no cloud is on the screen */
  static isOut = true

  private params: LoadingCloudParams = {}
  private stage: Stage = 'waits'
  private isHurried = false
  /** who goes on when it has closed, when it opens, and when it is open */
  private awaited: (LoadingCloudParams['startHandler'] | undefined)[] = []
  private onGone: (() => void) | null = null

  /** A cloud that is there already closes anew; who still waits behind it goes on at once. */
  startLoad(params: LoadingCloudParams): this {
    while (this.awaited.length > 0) {
      this.tell()
    }
    const { startHandler, middleHandler, endHandler } = params
    this.awaited = [startHandler, middleHandler, endHandler]
    this.params = params
    this.isHurried = false
    if (this.isShow) {
      this.begin()
    }
    return this
  }

  private tell(): void {
    this.awaited.shift()?.run()
  }

  setOnDestroyCloud(handler: () => void): this {
    this.onGone = handler
    return this
  }

  /** What was awaited is there: the cloud opens as soon as it can. */
  stopLoading(): void {
    this.isHurried = true
    if (this.stage === 'holds') {
      this.open()
    }
  }

  override initShow(): void {
    this.begin()
  }

  private begin(): void {
    this.unschedule(this.open)
    this.unschedule(this.skip)
    this.stage = 'closes'
    LoadingCloud.isOut = false
    const skeleton = zq.display.addSkeleton(EFFECT, this.get('CloudEffect'), {
      actName: 'effect1',
      isAutoPlay: true,
      timeScale: this.params.scaleTime || 1,
    })
    if (skeleton) {
      skeleton.playCompeletCall = Handler.create(this, this.onPlayed)
    }
    this.scheduleOnce(this.skip, PATIENCE + (this.params.midWaitTime ?? 0))
  }

  private play(action: string, loop = false): void {
    this.partAt<SkeletonComponet>('CloudEffect', SkeletonComponet)?.play(action, loop)
  }

  private onPlayed(): void {
    if (this.stage === 'closes') {
      this.hold()
    } else if (this.stage === 'opens') {
      this.finish()
    }
  }

  private hold(): void {
    const seconds = this.isHurried ? 0 : (this.params.midWaitTime ?? 0)
    this.stage = 'holds'
    this.tell()
    if (seconds > 0) {
      this.play('effect2', true)
      this.scheduleOnce(this.open, seconds)
    } else {
      this.open()
    }
  }

  private open(): void {
    if (this.stage === 'holds') {
      this.stage = 'opens'
      this.play('effect3')
      this.tell()
    }
  }

  private skip(): void {
    if (this.stage === 'closes') {
      this.isHurried = true
      this.hold()
    }
    if (this.stage === 'holds') {
      this.open()
    }
    if (this.stage === 'opens') {
      this.finish()
    }
  }

  private finish(): void {
    this.stage = 'gone'
    this.tell()
    this.node.destroy()
  }

  override onDispose(): void {
    LoadingCloud.isOut = true
    this.onGone?.()
    this.onGone = null
    // a cloud on the way to the login may be gone before the guide has come
    zq.timer.scheduleOnce(() => zq.guide?.logic.triggerInGuajiGuide(), GUIDE_SECONDS)
  }
}

register('LoadingCloud', LoadingCloud)
