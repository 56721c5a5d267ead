import type { Asset, Component } from '../engine'

/** so many before it is worth while to look for sprites that have gone */
const FEW = 16

/** Holds the assets that sprites show, until they show others. */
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

  /** Lets the assets go a little later, so that a view that is opened again soon is complete at once. */
  letGo(): void {
    for (const asset of this.shown.values()) {
      asset.decRef(false)
    }
    this.shown.clear()
  }

  /** forgets sprites that were destroyed: the component that fills this list may live long */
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
