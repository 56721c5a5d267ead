import { Handler } from '../../app/Handler'
import type { LoadingCloudParams } from '../../app/registry'
import type { LoadingCloudComponent } from '../../app/services'
import { zq } from '../../app/zq'
import { BlockInput, game, register, SkeletonAsset } from '../../engine'
import { resources } from '../../framework'
import { BaseViewComp, SkeletonComponet } from '../../ui'
import { GameResPath } from '../../ui/loaders/GameResPath'
import { hidePlace, NEARLY_CLOSED, showPlace } from '../../ui/windows/cloudName'

const EFFECT = 51000018
const GUIDE_SECONDS = 0.2
/** whoever waits behind a cloud that doesn't come must go on */
const PATIENCE = 5
/** milliseconds: what isn't there by then is seen as it comes */
const LONGEST = 8000
const LOOK_AGAIN = 0.05

type Stage = 'waits' | 'closes' | 'holds' | 'lingers' | 'opens' | 'gone'

/** Clouds that close over the screen while what lies underneath is changed, and open again. */
export class LoadingCloud extends BaseViewComp implements LoadingCloudComponent {
  /** no cloud is on the screen */
  static isOut = true

  /** Clouds hide what is late: they must not be late themselves. */
  static async prepare(): Promise<void> {
    const [bundle, path] = GameResPath.getSpinePath(EFFECT)
    const effect = await resources.load(path, SkeletonAsset, bundle)
    effect.addRef()
  }

  private params: LoadingCloudParams = {}
  private stage: Stage = 'waits'
  private isHurried = false
  /** who goes on when it has closed, when it opens, and when it is open */
  private awaited: (LoadingCloudParams['startHandler'] | undefined)[] = []
  private onGone: (() => void) | null = null

  /** since when it lingers: frames of a slow phone are long, and its player waits no longer than others */
  private lingersSince = 0

  /** A cloud that opens closes anew, and one that covers the screen stays; who still waits behind it goes on at once. */
  startLoad(params: LoadingCloudParams): this {
    while (this.awaited.length > 0) {
      this.tell()
    }
    const { startHandler, middleHandler, endHandler } = params
    this.awaited = [startHandler, middleHandler, endHandler]
    this.params = params
    this.isHurried = false
    if (this.stage === 'holds' || this.stage === 'lingers') {
      this.unschedule(this.open)
      this.unschedule(this.part)
      showPlace(this, this.params.place, 0)
      this.scheduleOnce(this.hold)
    } else if (this.isShow) {
      this.begin()
    }
    return this
  }

  /** False when that has asked for another cloud: this one stays for it. */
  private tell(): boolean {
    const { params } = this
    this.awaited.shift()?.run()
    return params === this.params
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
    } else if (this.stage === 'lingers') {
      this.part()
    }
  }

  override initShow(): void {
    this.begin()
  }

  private begin(): void {
    for (const step of [this.hold, this.open, this.part, this.skip]) {
      this.unschedule(step)
    }
    this.stage = 'closes'
    LoadingCloud.isOut = false
    this.block(true)
    showPlace(this, this.params.place, NEARLY_CLOSED)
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

  /** Nobody taps what he can't see. */
  private block(isOn: boolean): void {
    const blocker = this.get(BlockInput, undefined, true)
    if (blocker) {
      blocker.enabled = isOn
    }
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
    if (!this.tell()) {
      return
    }
    if (seconds > 0) {
      this.play('effect2', true)
      this.scheduleOnce(this.open, seconds)
    } else {
      this.open()
    }
  }

  private open(): void {
    if (this.stage === 'holds') {
      this.stage = 'lingers'
      this.lingersSince = game.clock.now()
      this.play('effect2', true)
      if (this.tell()) {
        this.part()
      }
    }
  }

  private get isReady(): boolean {
    const isLate = game.clock.now() - this.lingersSince >= LONGEST
    return this.isHurried || isLate || (!zq.layerMgr.isOpening && (this.params.isReady?.() ?? true))
  }

  /** What was opened behind it has to be there first. */
  private part(): void {
    if (this.stage !== 'lingers') {
      return
    }
    if (this.isReady) {
      this.stage = 'opens'
      this.block(false)
      hidePlace(this)
      this.play('effect3')
      this.unschedule(this.skip)
      this.scheduleOnce(this.skip, PATIENCE)
      return
    }
    this.scheduleOnce(this.part, LOOK_AGAIN)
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
