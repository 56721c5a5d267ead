import type { UIConfigRow } from '../../app/registry'
import type { ViewCallbacks, ViewData } from '../../app/services'
import { game, type Node } from '../../engine'

/** One view of a layer, from the moment it is asked for. */
export class ViewParams {
  /** false once it was removed */
  valid = true
  /** there when the prefab has loaded */
  node: Node | null = null
  /** the touch after which it was asked for */
  readonly since = game.touch.count
  /** that touch has asked for it */
  readonly byTap = game.touch.isHeard
  /** the page over which it lay, while the player has gone on to another one */
  waitsFor: ViewParams | null = null
  /** free for the code that opens the view */
  extend: unknown

  constructor(
    readonly uuid: string,
    readonly cfg: UIConfigRow,
    readonly params: ViewData,
    readonly callbacks: ViewCallbacks,
  ) {}

  get prefabPath(): string {
    return this.cfg.prefab
  }

  get cls(): UIConfigRow['cls'] {
    return this.cfg.cls
  }

  /** pauses the view underneath */
  get isHideBelow(): boolean {
    return this.cfg.hide_below !== 0
  }
}

/** Name of a view's record: its layer and its prefab, without slashes. */
export const viewUuid = (layer: string, prefabPath: string): string => `${layer}_${prefabPath}`.replace(/\//g, '_')
