import { Node } from '../../../engine'
import { MovieClipComponent } from './MovieClipComponent'

// biome-ignore lint/suspicious/noExplicitAny: a callback knows what it is given
type Callback = (...args: any[]) => unknown

/** A node that plays a movie clip. */
export class MovieClip extends Node {
  fileName = ''

  get mcc(): MovieClipComponent {
    return this.getComponent(MovieClipComponent) ?? this.addComponent(MovieClipComponent)
  }

  loadFile(fileName: string): void {
    if (fileName !== this.fileName) {
      this.fileName = fileName
      this.mcc.loadFile(fileName)
    }
  }

  loadAndPlay(
    fileName: string,
    clip: string,
    action: string,
    passes?: number,
    done?: Callback,
    target?: unknown,
  ): void {
    if (fileName !== this.fileName) {
      this.fileName = fileName
      this.mcc.loadAndPlay(fileName, clip, action, passes, done, target)
    }
  }

  playMovie(clip: string, action: string, passes?: number): void {
    if (this.fileName !== '') {
      this.mcc.playMovie(clip, action, passes)
    }
  }

  gotoAndPlay(
    action: string,
    start = 0,
    passes = -1,
    onPass?: Callback | null,
    onFinish?: Callback | null,
    target?: unknown,
  ): void {
    const bound = (callback?: Callback | null) => (target ? callback?.bind(target) : callback)
    this.mcc.gotoAndPlay(action, start, passes, bound(onPass), bound(onFinish))
  }

  /** gets (frame number from 1, name of the event) */
  addFrameEventMonitor(callback: Callback): void {
    this.mcc.setFrameEventCallBack(callback)
  }
}
