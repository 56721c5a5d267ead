import { Component, game, type Node } from '../../engine'
import { host } from '../../framework'
import { ofClient } from '../../framework/client'
import type { ButtonPlace } from '../../framework/host'
import { hideTTKefuButton, hideWxGameClubBtn, showTTKefuBtn, showWxGameClubBtn } from './hostFeatures'

interface Kind {
  readonly isThere: () => boolean
  readonly show: (place: ButtonPlace) => void
  readonly hide: () => void
}

/** The buttons that a host draws itself, because only a tap on its own button leads where they lead. */
const KINDS = {
  club: { isThere: () => !!host()?.showWeChatGameClubButton, show: showWxGameClubBtn, hide: hideWxGameClubBtn },
  service: { isThere: () => !!host()?.showTTKefuBtn, show: showTTKefuBtn, hide: hideTTKefuButton },
} satisfies { readonly [kind: string]: Kind }

const LOOK_SECONDS = 0.1

/** which button of the game lies below the host's one at present */
const below = ofClient(() => new Map<Kind, HostButton>())

const placeOf = (node: Node): ButtonPlace => {
  const { x, y, width, height } = node.worldBox()
  const [left, bottom] = [x + width / 2, y + height / 2].map(Math.round) as [number, number]
  return { width: Math.round(width), height: Math.round(height), left, bottom }
}

/**
 * Keeps a button of the host over a button of the game. The host's button is there as long as the game's button stands still
 * and a tap would reach it: not while a window opens, nor while something lies above it.
 */
class HostButton extends Component {
  kind: Kind = KINDS.club
  /** where the game's button was at the last look; empty when no tap would reach it */
  private seen = ''
  private shown = ''

  override onEnable(): void {
    this.schedule(this.look, LOOK_SECONDS)
  }

  override onDisable(): void {
    this.unschedule(this.look)
    this.seen = ''
    this.hide()
  }

  private readonly look = (): void => {
    const place = placeOf(this.node)
    const now = this.isReached(place) ? JSON.stringify(place) : ''
    if (now !== this.shown) {
      this.hide()
      if (now && now === this.seen) {
        this.shown = now
        below().set(this.kind, this)
        this.kind.show(place)
      }
    }
    this.seen = now
  }

  private isReached({ left, bottom }: ButtonPlace): boolean {
    let node = game.touch.reached(left, bottom)
    while (node && node !== this.node) {
      node = node.parent
    }
    return node !== null
  }

  private hide(): void {
    this.shown = ''
    // a window above may have the host's button by now
    if (below().get(this.kind) === this) {
      below().delete(this.kind)
      this.kind.hide()
    }
  }
}

/** The host lays its own button over this one, wherever it moves, until it is gone. */
export function layHostButton(kind: keyof typeof KINDS, button: Node | null): void {
  if (button && KINDS[kind].isThere() && !button.getComponent(HostButton)) {
    button.addComponent(HostButton).kind = KINDS[kind]
  }
}
