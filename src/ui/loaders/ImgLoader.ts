import { type Sprite, SpriteFrame } from '../../engine'
import { log } from '../../framework/log'
import { GameResPath } from './GameResPath'
import { ResLoader } from './ResLoader'

/** Brings images to sprites. */
export class ImgLoader extends ResLoader<Sprite, SpriteFrame> {
  static override readonly NAME: string = 'ImgLoader'
  protected readonly type = SpriteFrame
  private resizes = true

  static setLoad(sprite: Sprite | null, name: string | null | undefined, resize = true): ImgLoader | undefined {
    if (!sprite?.isValid || !name) {
      log.custom.error(`ImgLoader-Error => ${sprite?.isValid ? 'source is nil' : 'sprite is invalid'}`)
      return undefined
    }
    const known = ResLoader.underWay(sprite, name)
    if (known instanceof ImgLoader) {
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
    if (clear && resize && sprite.size !== 'custom' && sprite.node.rules === null) {
      sprite.node.setSize(0, 0)
    }
  }

  override getResPath(source: string | number): [string, string] {
    return GameResPath.getImgPath(source)
  }

  protected onProcessAsset(frame: SpriteFrame, sprite: Sprite): boolean {
    if (sprite.frame === frame) {
      return false
    }
    const { width, height } = sprite.node
    sprite.frame = frame
    if (!this.resizes && sprite.node.rules === null) {
      sprite.node.setSize(width, height)
    }
    return true
  }
}
