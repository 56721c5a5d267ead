import type { Asset, Component } from '../engine'

/** so many before it is worth while to look for sprites that have gone */
const FEW = 16

/** Holds what sprites show until they show something else. */
export class ShownAssets {
  private readonly shown = new Map<Component, Asset>()
  private most = FEW

  hold(asset: Asset, by: Component): void {
    const before = this.shown.get(by)
    if (asset !== before) {
      this.shown.set(by, asset.addRef())
      // it may soon come back, and goes only after other views have closed
      before?.decRef(false)
      this.forgetGone()
    }
  }

  /** Whoever opens the view again soon sees it whole at once. */
  letGo(): void {
    for (const asset of this.shown.values()) {
      asset.decRef(false)
    }
    this.shown.clear()
  }

  /** whoever fills them may live on for long */
  private forgetGone(): void {
    if (this.shown.size > this.most) {
      for (const [by, asset] of this.shown) {
        if (!by.isValid) {
          this.shown.delete(by)
          asset.decRef()
        }
      }
      this.most = Math.max(FEW, 2 * this.shown.size)
    }
  }
}
