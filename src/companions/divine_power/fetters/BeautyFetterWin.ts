/*
 * Draws a map on which divine powers are points and fetters are lines between them, next to a list
 * for the chosen power. `place` runs once per opening: it copies the first point and line for the
 * table rows and keeps the points by id. `drawFetters` reads those points to mark the chosen one,
 * so it has to come after `place`; it also picks the line images and fills the list. A tap on a
 * point changes `chosen` and has `drawFetters` run again.
 */
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import type { Node, Vec2 } from '../../../engine'
import { BaseWinComp } from '../../../ui'
import { BeautyModel } from '../../BeautyModel'
import './BeautyFetterItem'
import { BeautyFetterPointItem, POINT, PointType } from './BeautyFetterPointItem'

const tables = () => zq.cfg.get('Beauty')

/** Shows the map of divine powers with their fetters, and lists the fetters of the chosen one. */
export class BeautyFetterWin extends BaseWinComp<{ readonly id: number }> {
  private chosen = 0
  private readonly points = new Map<number, Node>()

  override initEvents(): void {
    this.makeButton('imgAttr', () => zq.module.open(UIID.BeautyAllAttrWin))
  }

  override initView(): void {
    this.chosen = this._vdata.id
    this.place()
    this.keepDrawn(this.drawFetters)
  }

  // ---------------------------------------------------------------- the map

  /** As many nodes as the tables have rows, each a copy of the first. */
  private copies(first: string, count: number): Node[] {
    const template = this.get(first)
    const parent = template?.parent
    if (!template || !parent) {
      return []
    }
    return Array.from({ length: count }, (_, at) => {
      const node = at === 0 ? template : parent.addChild(template.clone())
      // `drawFetters` finds the lines again by these names: the second copy of `line1` is `line2`.
      node.name = first.replace('1', String(at + 1))
      node.active = true
      return node
    })
  }

  private place(): void {
    const powers = tables().get('Beauty').values
    for (const [at, node] of this.copies('item1', powers.length).entries()) {
      const { id, pos: [left, top] = [0, 0] } = powers[at] ?? { id: 0 }
      const frame = node.parent
      // The tables measure from the top left with y downwards, positions count from the centre
      // with y upwards. For left 0 and top 0 in a frame of 720 by 1280, the centre of the point
      // comes to POINT / 2 - 360 and 640 - POINT / 2.
      node.setPosition(left + (POINT - (frame?.width ?? 0)) / 2, (frame?.height ?? 0) / 2 - top - POINT / 2)
      this.points.set(id, node)
      this.makeButton(node, () => this.choose(id))
    }
    const pairs = tables().get('fetter').values
    for (const [at, line] of this.copies('line1', pairs.length).entries()) {
      // A code without a placed point gives undefined, and the line is then not laid.
      const [from, to] = (pairs[at]?.fetter_id ?? []).map((code) => this.points.get(code)?.position)
      if (from && to) {
        layLine(line, from, to)
      }
    }
  }

  private choose(id: number): void {
    this.chosen = id
    this.keepDrawn(this.drawFetters)
  }

  private drawFetters(): void {
    for (const [id, node] of this.points) {
      const type = id === this.chosen ? PointType.chosen : PointType.other
      this.get(node.getComponent(BeautyFetterPointItem) as BeautyFetterPointItem, { data: { id, type } })
    }
    const pairs = tables().get('fetter').values
    for (const [at, { id }] of pairs.entries()) {
      const isBound = BeautyModel.ins.getFetterLvById(id) !== undefined
      this.updateImg(this.get('line1')?.parent?.getChild(`line${at + 1}`), `beauty3#img_line${isBound ? 2 : 1}`, false)
    }
    const own = pairs.filter(({ fetter_id }) => fetter_id.includes(this.chosen))
    this.updateXList(
      'attrList',
      own.map((cfg) => ({ cfg, seletId: this.chosen })),
    )
  }
}

/**
 * From (0, 0) to (30, 40) the line gets its centre at (15, 20), a width of 50 and an angle of
 * about 53 degrees.
 */
function layLine(line: Node, from: Vec2, to: Vec2): void {
  const [x, y] = [to.x - from.x, to.y - from.y]
  line.setPosition((from.x + to.x) / 2, (from.y + to.y) / 2)
  zq.display.setNodeSize(line, { width: Math.hypot(x, y) })
  line.angle = (Math.atan2(y, x) * 180) / Math.PI
}
