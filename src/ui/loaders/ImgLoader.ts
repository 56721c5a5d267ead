/*
 * Loads an image and shows it in a sprite, with or without fitting the node to it. A repeated
 * request for an image still under way shares its loader. Holders are told of the frame and the
 * sprite that shows it, whether they register before or after it arrives.
 */
import { type Sprite, SpriteFrame } from '../../engine'
import { log } from '../../framework/log'
import { GameResPath } from './GameResPath'
import { ResLoader } from './ResLoader'

interface Holder {
  holdShown(frame: SpriteFrame, by: Sprite): void
}

/** Brings images to sprites. */
export class ImgLoader extends ResLoader<Sprite, SpriteFrame> {
  static override readonly NAME: string = 'ImgLoader'
  protected readonly type = SpriteFrame
  private resizes = true
  private holders: Holder[] = []
  private shown: SpriteFrame | null = null

  static setLoad(sprite: Sprite | null, name: string | null | undefined, resize = true): ImgLoader | undefined {
    if (!sprite?.isValid || !name) {
      log.custom.error(`ImgLoader-Error => ${sprite?.isValid ? 'source is nil' : 'sprite is invalid'}`)
      return undefined
    }
    const known = ResLoader.underWay(sprite, name)
    if (known instanceof ImgLoader) {
      // The shared loader follows the newest wish about the size.
      known.resizes = resize
      return known
    }
    const loader = new ImgLoader().init(sprite, name)
    loader.resizes = resize
    return loader.setLoad()
  }

  static override removeOne(sprite: Sprite, clear = true, resize = true): void {
    if (!sprite?.isValid) {
      log.custom.error('ImgLoader-Error => sprite is invalid')
      return
    }
    ResLoader.removeOne(sprite)
    if (clear) {
      sprite.frame = null
    }
    // A custom size, or a node that has rules for its layout, is left as it is.
    if (clear && resize && sprite.size !== 'custom' && sprite.node.rules === null) {
      sprite.node.setSize(0, 0)
    }
  }

  /** Also when the sprite shows it already: a copied one has its picture from another, which may let it go. */
  heldBy(holder: Holder): void {
    // An image in memory is processed inside setLoad, before a caller can name a holder, so the
    // holder is told here at once.
    if (this.shown && this.component) {
      holder.holdShown(this.shown, this.component)
    } else {
      this.holders.push(holder)
    }
  }

  override getResPath(source: string | number): [string, string] {
    return GameResPath.getImgPath(source)
  }

  protected onProcessAsset(frame: SpriteFrame, sprite: Sprite): boolean {
    this.shown = frame
    // Holders come before the comparison below, which ends the method when the sprite has this
    // frame already; the loaded handlers then hear nothing.
    for (const holder of this.holders) {
      holder.holdShown(frame, sprite)
    }
    if (sprite.frame === frame) {
      return false
    }
    // The size is read before the frame is set, as the new frame may change it, and is put back if
    // the node shall keep it.
    const { width, height } = sprite.node
    sprite.frame = frame
    if (!this.resizes && sprite.node.rules === null) {
      sprite.node.setSize(width, height)
    }
    return true
  }
}
