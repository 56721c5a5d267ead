/*
 * Plays a boss's entrance from two images: the first address is the picture, the second the name.
 * Both follow keyframes of the config's `Boss_Come`, but only the end of the picture's keyframes
 * finishes the flutter.
 */
import { zq } from '../../app/zq'
import { type Node, register } from '../../engine'
import { ImageFlutter } from './ImageFlutter'

/** A boss enters: its picture, and its name beside it. */
export class BigBossFlutter extends ImageFlutter {
  private nameBox: Node | null = null

  override initShow(): void {
    // Made before the base method runs, because that one plays at once when the data is already
    // there.
    this.nameBox = this.makeBox()
    super.initShow()
  }

  protected override play(box: Node): void {
    const { bg = [], name = [] } = zq.cfg.get('Fight').get('FightDisplayConfig')?.Boss_Come ?? {}
    const [, nameUrl] = this.imageUrls
    if (this.nameBox && nameUrl) {
      // written over the picture
      this.nameBox.siblingIndex = -1
      this.updateImg(this.nameBox, nameUrl)
      this.follow(this.nameBox, name).start()
    }
    this.follow(box, bg)
      .call(() => this.finish())
      .start()
  }
}

register('BigBossFlutter', BigBossFlutter)
