let made = 0

/** A loaded asset. Loading doesn't keep it in memory: its users add a reference and release it. */
export abstract class Asset {
  /** unlike that of any other asset in memory */
  readonly uuid = `asset${++made}`
  /** path in its bundle, or address */
  name = ''
  refs = 0
  isValid = true
  /** other assets that are needed to show this one */
  private needs: readonly Asset[] = []
  /** removes the asset from its bundle; set by the code that has loaded it */
  onGone: (() => void) | null = null

  addRef(): this {
    this.refs++
    return this
  }

  /** the last one lets the asset go, unless `release` is false */
  decRef(release = true): this {
    this.refs = Math.max(0, this.refs - 1)
    if (release) {
      this.release()
    }
    return this
  }

  /** frees the asset if it has no references */
  release(): void {
    if (this.refs > 0 || !this.isValid) {
      return
    }
    this.isValid = false
    this.onGone?.()
    this.dispose()
    for (const one of this.needs) {
      one.decRef()
    }
    this.needs = []
  }

  /** holds other assets as long as this one lives */
  need(assets: readonly Asset[]): void {
    for (const one of assets) {
      one.addRef()
    }
    this.needs = [...this.needs, ...assets]
  }

  /** takes memory of the graphics chip, or holds an asset that does; it can be freed and loaded anew */
  get isDrawn(): boolean {
    return false
  }

  protected dispose(): void {}
}
