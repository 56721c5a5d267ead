import type { Node } from '../../../../engine'
import type { LiveCell } from '../../core/LiveCells'
import type { Element, Model } from './Model'
import type { ScrollAdapter } from './ScrollAdapter'
import type { View } from './View'

/** A cell: a node that shows one model after the other, all of one template. */
export class Holder implements LiveCell {
  index = -1
  model: Model | null = null
  view: View | null = null
  oldData: unknown
  private isCreated = false

  constructor(
    readonly node: Node,
    readonly code: string,
    readonly adapter: ScrollAdapter,
  ) {}

  get kind(): string {
    return this.code
  }

  get transform(): Node {
    return this.node
  }

  get data(): unknown {
    return this.model?.data
  }

  get element(): Element | undefined {
    return this.model?.element
  }

  /** @public */
  get fixedIndex(): number {
    return this.element?.fixed ? this.index : -1
  }

  /** Hook: shown for the first time. */
  onCreated(): void {}
  /** Hook: shows a model, or has to draw it again. */
  onVisible(_all?: unknown): void {}
  /** Hook: its model has left the view. */
  onDisable(): void {}

  internal_show(model: Model): void {
    if (this.model !== model) {
      this.internal_leave()
      this.oldData = this.model?.data
      this.model = model
      model.update = (all) => this.onVisible(all)
      if (!this.isCreated) {
        this.isCreated = true
        this.onCreated()
      }
    }
    this.onVisible()
  }

  internal_leave(): void {
    const { model } = this
    if (model !== null) {
      model.update = () => {}
      this.onDisable()
      this.oldData = model.data
      this.model = null
    }
  }
}
