import { Node, Skeleton, SkeletonAsset } from '../../../engine'
import { log } from '../../../framework/log'
import { resources } from '../../../framework/resources'

// biome-ignore lint/suspicious/noExplicitAny: a callback knows what it is given
type Callback = (...args: any[]) => unknown

const BUNDLE = 'dragonbone'
const USUAL_ANIMATION = 'effect'

/**
 * A node that plays an armature of the bundle "dragonbone", as the editor of that name (5.5) exports it: of "wolf_01" lie
 * "wolf_01_ske" and "wolf_01_tex" in the folder "wolf".
 */
export class ModelView extends Node {
  fileName = ''
  private timesLeft = 0
  private isEndless = true
  private onFrame: Callback | null = null
  private onComplete: Callback | null = null

  constructor(name = 'ModelView') {
    super(name)
  }

  get dragonBones(): Skeleton {
    return this.getComponent(Skeleton) ?? this.newDisplay()
  }

  private newDisplay(): Skeleton {
    const display = this.addComponent(Skeleton)
    display.onEvent = (_track, _name, event) => this.onFrame?.(event)
    display.onComplete = (_track, name) => {
      this.onComplete?.(name)
      if (!this.isEndless && --this.timesLeft > 0) {
        display.play(name)
      }
    }
    return display
  }

  async loadFile(fileName: string, callback?: (view: ModelView) => void): Promise<void> {
    const [folder = fileName] = fileName.split('_')
    const path = `${folder}/${fileName}_ske`
    log.business.info(path)
    const data = await resources.load(path, SkeletonAsset, BUNDLE).catch(() => {
      throw new Error('未找到资源')
    })
    if (this.isValid && this.fileName === fileName) {
      this.dragonBones.data = data
      this.hold(data)
      callback?.(this)
    }
  }

  loadAndPlay(fileName: string, animation = USUAL_ANIMATION, times = 0, done?: Callback, target?: unknown): void {
    const play = () => {
      this.playAnimation(animation, times)
      done?.call(target)
    }
    if (fileName === this.fileName) {
      play()
      return
    }
    this.fileName = fileName
    this.loadFile(fileName, play).catch((error) => log.view.error(`armature "${fileName}"`, error))
  }

  /** 0 plays without end */
  playAnimation(animation = USUAL_ANIMATION, times = 0): void {
    if (this.fileName !== '') {
      this.isEndless = times === 0
      this.timesLeft = times
      this.dragonBones.play(animation, this.isEndless)
    }
  }

  addFrameEventMonitor(listener: Callback, target?: unknown): void {
    this.onFrame = listener.bind(target)
  }

  /** @public */
  addCompleteMonitor(listener: Callback, target?: unknown): void {
    this.onComplete = listener.bind(target)
  }
}
