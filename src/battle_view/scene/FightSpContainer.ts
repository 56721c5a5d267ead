import { zq } from '../../app/zq'
import { Mask, Node, stopTweens } from '../../engine'
import { ofClient } from '../../framework/client'
import { SkeletonComponet } from '../../ui/widgets/SkeletonComponet'
import type { PlayOptions } from './EFFECT_CONST'

const MOST_FREE = 8
const SIDE = 720
/** an effect that has not reported by then has lost its moment */
const LATEST_REPORT = 3

/** The node that an effect plays on; free ones are used again. */
export class FightSpContainer extends Node {
  static readonly effectPools = ofClient((): FightSpContainer[] => [])
  private static _it = 0

  readonly mc = this.addComponent(SkeletonComponet)
  uid = ''
  /** "1" the idle scene, "2" the fight scene */
  senceType = '2'
  mcName = ''
  multLayerIndex: number | undefined = undefined
  /** order of a torch shot */
  fireId = 0
  callBackParam: PlayOptions | null = null
  _mask: Mask | null = null
  private reportTimer: string | undefined = undefined

  constructor() {
    super('FightSpContainer')
  }

  static get getFightSpContainer(): FightSpContainer {
    const container = FightSpContainer.effectPools().shift() ?? new FightSpContainer()
    container.opacity = 255
    container.angle = 0
    container.setScale(1, 1).setPosition(0, 0)
    container.active = true
    container.uid = `fightSp${++FightSpContainer._it}`
    return container
  }

  setAlpha(alpha: number): void {
    this.opacity = alpha
  }

  updateAction(animation: string, loop = true): void {
    this.mc.play(animation, loop)
  }

  /** Cuts off the parts outside, for effects that cross the whole screen. */
  addMask(width = SIDE, height = SIDE): void {
    this._mask ??= this.addComponent(Mask)
    this.setSize(width, Math.floor(2 * height))
  }

  clearCallBack(): void {
    this.callBackParam = null
    if (this.reportTimer !== undefined) {
      zq.timer.unschedule(this.reportTimer)
      this.reportTimer = undefined
    }
  }

  /** Sets the callback of the effect; the former one is called first. */
  setCallBack(options: PlayOptions): void {
    this.clearCallBack()
    if (options.callBack && options.callThis) {
      this.callBackParam = options
      this.reportTimer = zq.timer.scheduleOnce(() => this.reportLate(), LATEST_REPORT)
    }
  }

  private reportLate(): void {
    const options = this.callBackParam
    this.clearCallBack()
    if (options && !options.isComFrame) {
      options.isComFrame = true
      options.callBack?.call(options.callThis, 'attack', undefined, true)
    }
  }

  /** Back to the free ones, or gone when there are enough. */
  removeSelf(): void {
    this.clearCallBack()
    stopTweens(this)
    this._mask?.destroy()
    this._mask = null
    // an effect that ends after its scene was cleared isn't kept for later
    this.uid = ''
    if (!this.isValid || FightSpContainer.effectPools().includes(this)) {
      return
    }
    if (FightSpContainer.effectPools().length >= MOST_FREE || !this.parent) {
      this.mc.dispose()
      this.destroy()
      return
    }
    this.active = false
    this.mc.dispose()
    this.removeFromParent()
    this.mc.setScale(1, 1)
    this.mc.alpha = 255
    FightSpContainer.effectPools().push(this)
  }
}
