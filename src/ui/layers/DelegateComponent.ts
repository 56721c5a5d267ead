import { Component } from '../../engine'
import { log } from '../../framework/log'
import type { ViewParams } from './ViewParams'

/** The hooks that components of a view can have. */
type Hook = 'onAdded' | 'onPause' | 'onResume' | 'onPressBack' | 'onBeforeRemove' | 'onRemoved'

/** The layer that has the view's record. */
export interface ViewOwner {
  /** the view no longer counts as open */
  forget(params: ViewParams): void
  /** the view has gone */
  left(params: ViewParams, release: boolean): void
}

/** Sits on the root of every view and calls the hooks of the view's components. */
export class DelegateComponent extends Component {
  viewParams: ViewParams | null = null
  owner: ViewOwner | null = null
  isPaused = false
  private isLeaving = false

  get isShown(): boolean {
    return this.isValid && this.viewParams?.valid === true
  }

  add(): void {
    this.tell('onAdded')
    this.viewParams?.callbacks.onAdded?.(this.node, this.viewParams.params)
  }

  pause(): void {
    this.isPaused = true
    this.tell('onPause')
  }

  resume(): void {
    this.isPaused = false
    this.tell('onResume')
  }

  /** The view leaves by its own way out, asks the player first, or stays. */
  pressBack(): void {
    this.tell('onPressBack')
  }

  /** Closes the view. The code that has opened the view can delay that. */
  remove(release = false): void {
    const { viewParams: view } = this
    if (!view?.valid || this.isLeaving) {
      return
    }
    this.isLeaving = true
    this.tell('onBeforeRemove')
    const goOn = () => {
      if (view.valid) {
        this.leave(view)
        this.node.destroy()
        this.owner?.left(view, release)
      }
    }
    if (view.callbacks.onBeforeRemove) {
      view.callbacks.onBeforeRemove(this.node, goOn)
    } else {
      goOn()
    }
  }

  private leave(view: ViewParams): void {
    view.valid = false
    this.owner?.forget(view)
    view.callbacks.onRemoved?.(this.node, view.params)
  }

  /** Also when the node was destroyed without asking the layer. */
  override onDestroy(): void {
    this.tell('onRemoved')
    const { viewParams: view, owner } = this
    if (view?.valid) {
      this.leave(view)
      owner?.left(view, false)
    }
    this.viewParams = null
    this.owner = null
  }

  /** A component that fails doesn't keep the others from hearing it. */
  private tell(hook: Hook): void {
    for (const component of this.node.components) {
      const method = (component as { [hook in Hook]?: (data: unknown) => void })[hook]
      if (component !== this && typeof method === 'function') {
        try {
          method.call(component, this.viewParams?.params)
        } catch (error) {
          log.view.error(`${component.constructor.name}.${hook} failed`, error)
        }
      }
    }
  }
}
