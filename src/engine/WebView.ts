import { Component } from './component'
import { game } from './director'
import type { Rect } from './math'
import { register } from './registry'

/** Shows pages of the web over the game; there is none without a screen. */
export interface WebPages {
  open(view: WebView): void
  close(view: WebView): void
}

/** A page of the web in the place of its node. The page can't reach the game. */
export class WebView extends Component {
  static override readonly saved = ['url']
  private address = ''

  get url(): string {
    return this.address
  }

  /** only https addresses are shown */
  set url(url: string) {
    this.address = /^https:\/\//i.test(url) ? url : ''
    if (this.enabledInHierarchy) {
      this.onDisable()
      this.onEnable()
    }
  }

  worldBox(): Rect {
    return this.node.worldBox()
  }

  override onEnable(): void {
    if (this.address) {
      // its place is known once the layout of this frame stands
      game.nextFrame(() => this.isValid && this.enabledInHierarchy && game.webPages?.open(this))
    }
  }

  override onDisable(): void {
    game.webPages?.close(this)
  }
}
register('WebView', WebView)
