/*
 * Draws one carousel cell from its floor number and the player's progress: the level, the foe and
 * a mark for passed, next or locked.
 */
import { getFightCfg } from '../../app/cfg/fights'
import { zq } from '../../app/zq'
import { ACT_TYPE } from '../../battle/FightConst'
import { register } from '../../engine'
import { XListItem } from '../../ui'
import type { CarouselEntry } from './Carousel'
import { lastOf } from './floors'
import { KunlunModel } from './KunlunModel'

/** One floor of the carousel. */
export class KunlunItem extends XListItem<CarouselEntry> {
  override dataChanged(): void {
    const { data: floor } = this
    const last = floor === null ? undefined : lastOf(floor)
    this.setShown('content', !!last)
    // The empty places at both ends arrive as null; they keep their width in the list while their
    // content is hidden.
    if (floor === null || !last) {
      return
    }
    const { progress } = KunlunModel.ins
    // With progress 7, floors up to 7 are passed, 8 is next and 9 is locked, so exactly one of the
    // three marks shows.
    const isNext = floor === progress + 1
    this.updateLabel('labLevel', this.localized('kunlun.level', [floor]))
    this.updateLabel('labNum', this.localized('kunlun.num1', [last.cid]))
    this.setShown('imgPassed', progress >= floor)
    this.setShown('imgNow', isNext)
    this.setShown('imgLock', floor > progress + 1)
    this.get('imgArrow', { opacity: isNext ? 255 : 0 })
    const [code] = getFightCfg(last.fight)?.formation?.[0] ?? []
    zq.display.addSkeleton(code, this.get('nodeFoe'), {
      actName: ACT_TYPE.STAND,
      isAutoPlay: true,
      loop: true,
      darken: !isNext,
    })
  }
}

register('KunlunItem', KunlunItem)
