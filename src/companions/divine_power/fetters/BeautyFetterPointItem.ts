import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { type Node, register } from '../../../engine'
import { ComStars, XListItem } from '../../../ui'
import { BeautyModel } from '../../BeautyModel'

/** kinds of points: the chosen one on the map, another one on the map, or a small one in the list */
export const PointType = { chosen: 1, other: 2, small: 3 } as const

export interface Point {
  /** code of the divine power */
  readonly id: number
  readonly type: (typeof PointType)[keyof typeof PointType]
}

interface Look {
  readonly icon: number
  readonly stars: number
  readonly base: number
  /** how far base and stars lie below the upper edge, as a share */
  readonly reach: number
  readonly dot?: number
}

const LOOKS: { readonly [type: number]: Look } = {
  1: { icon: 0.8, stars: 0.6, base: 1, reach: 1, dot: 22 },
  2: { icon: 0.6, stars: 0.5, base: 0.8, reach: 0.7, dot: 38 },
  3: { icon: 0.4, stars: 0.4, base: 0.65, reach: 0.42 },
}
/** size of a point */
export const POINT = 166
/** below the face */
const BASE = 120
const STARS = 123
const NAME = 150

/** A divine power on the map of fetters. */
export class BeautyFetterPointItem extends XListItem<Point> {
  override dataChanged(): void {
    const { id, type } = this.data
    const look = LOOKS[type] as Look
    const star = BeautyModel.ins.getVoByCode(id)?.star
    const isOwned = star !== undefined
    this.updateLabel('lbName', CfgUtils.getCfgByCode(id)?.name ?? '')
    this.updateImg('imgIcon', `picture@beauty/jb_${id}${isOwned ? '' : '_g'}`, false)
    this.get('imgIcon')?.setScale(look.icon)
    this.place(look)
    // once more after the first layout, which moves the nodes to the middle
    this.scheduleOnce(() => this.place(look))
    this.setShown('imgDi', isOwned && star > 0)
    this.get('ComStars', ComStars)?.setStars(star ?? 0)
    if (type !== PointType.small) {
      this.setShown('imgSelect', type === PointType.chosen)
    }
    const isLit = look.dot !== undefined && BeautyModel.ins.getFetterRdByCode(id)
    this.showGrowth(isLit, [look.dot ?? 0, look.dot ?? 0])
  }

  private place(look: Look): void {
    this.put('imgDi', BASE, look, look.base)
    this.put('ComStars', STARS, look, look.stars)
    this.put('lbName', NAME, look, 1)
  }

  /** Places a part of the point. In smaller points the parts are nearer to the middle. */
  private put(name: string, top: number, { reach }: Look, scale: number): void {
    const node: Node | null = this.get(name)
    node?.setScale(scale)
    if (node) {
      node.y = POINT / 2 - (top * reach + (POINT * (1 - reach)) / 2) - (node.height * scale) / 2
    }
  }
}

register('BeautyFetterPointItem', BeautyFetterPointItem)
