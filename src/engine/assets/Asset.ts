let made = 0

/** Something loaded. Loading holds nothing: whoever needs it adds a reference and gives it back. */
export abstract class Asset {
  /** unlike that of any other asset in memory */
  readonly uuid = `asset${++made}`
  /** path in its bundle, or address */
  name = ''
  refs = 0
  isValid = true
  /** what this asset can't be shown without */
  private needs: readonly Asset[] = []
  /** tells its bundle; set by whoever loaded it */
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

  /** goes when nobody holds it */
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

  /** takes room on the graphics chip, or holds what does, and is loaded anew for whoever shows it later */
  get isDrawn(): boolean {
    return false
  }

  protected dispose(): void {}
}
