import { Handler } from '../../app/Handler'
import type { LoadingCloudParams } from '../../app/registry'
import type { LoadingCloudComponent } from '../../app/services'
import { zq } from '../../app/zq'
import { BlockInput, game, register, SkeletonAsset } from '../../engine'
import { resources } from '../../framework'
import { perClient } from '../../framework/client'
import { BaseViewComp, SkeletonComponet } from '../../ui'
import { GameResPath } from '../../ui/loaders/GameResPath'
import { hidePlace, NEARLY_CLOSED, showPlace } from '../../ui/windows/cloudName'

const EFFECT = 51000018
const GUIDE_SECONDS = 0.2
/** seconds after which the game goes on without a cloud animation that doesn't load */
const PATIENCE = 5
/** milliseconds after which the cloud opens although the view behind it isn't complete */
const LONGEST = 8000
const LOOK_AGAIN = 0.05

type Stage = 'waits' | 'closes' | 'holds' | 'lingers' | 'opens' | 'gone'

/** Clouds that close over the screen while the view behind them changes, and open again. */
export class LoadingCloud extends BaseViewComp implements LoadingCloudComponent {
  /** no cloud is on the screen */
  static isOut = true

  /** Loads the effect early: the clouds hide other loading, so they must be ready themselves. */
  static async prepare(): Promise<void> {
    const [bundle, path] = GameResPath.getSpinePath(EFFECT)
    const effect = await resources.load(path, SkeletonAsset, bundle)
    effect.addRef()
  }

  private params: LoadingCloudParams = {}
  private stage: Stage = 'waits'
  private isHurried = false
  /** callbacks for three moments: the cloud has closed, it begins to open, it is open */
  private awaited: (LoadingCloudParams['startHandler'] | undefined)[] = []
  private onGone: (() => void) | null = null

  /** time at which the cloud was ready to open: it is measured by the clock, because a slow phone has long frames */
  private lingersSince = 0

  /** A cloud that is opening closes again, and a closed cloud stays closed. Callbacks that still wait are called at once. */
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

  /** Calls the next callback; false when the callback has started another cloud. */
  private tell(): boolean {
    const { params } = this
    this.awaited.shift()?.run()
    return params === this.params
  }

  setOnDestroyCloud(handler: () => void): this {
    this.onGone = handler
    return this
  }

  /** The view behind the cloud is ready: the cloud opens as soon as it can. */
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

  /** Blocks touches while the cloud covers the view. */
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

  /** Opens the cloud once the view behind it is ready. */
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
    // during a return to the login the guide may not exist yet
    zq.timer.scheduleOnce(() => zq.guide?.logic.triggerInGuajiGuide(), GUIDE_SECONDS)
  }
}

perClient(LoadingCloud, 'isOut')

register('LoadingCloud', LoadingCloud)
