import { SpriteFrame, type Texture } from '../../engine'

/** Pictures that several views show. */
export class ResMgr {
  private readonly frames = new WeakMap<Texture, SpriteFrame>()

  /** The one sprite frame that shows the whole of a raw image. */
  getImage(image: Texture): SpriteFrame {
    let frame = this.frames.get(image)
    if (!frame?.isValid) {
      frame = new SpriteFrame(image)
      this.frames.set(image, frame)
    }
    return frame
  }
}
