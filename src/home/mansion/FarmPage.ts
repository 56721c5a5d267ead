import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { type Node, register, type TouchEvent, TouchEventName } from '../../engine'
import { BaseWinComp } from '../../ui'
import type { FarmRow } from '../tables'
import type { FarmBuilding } from './FarmBuilding'
import './FarmBuilding'

const PRECIOUS = 5

/** The player's estate: each building opens a feature. */
export class FarmPage extends BaseWinComp {
  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.showBuildings)
    const map = this.get('buildings')
    map?.on(TouchEventName.Start, this.onTouch, this, true)
    map?.on(TouchEventName.End, this.onLeave, this, true)
    map?.on(TouchEventName.Cancel, () => this.press(null), this, true)
  }

  override initView(): void {
    this.keepDrawn(this.drawGround)
    this.scheduleOnce(() => this.registerGuide('FarmPage.btnPrecious', this.get('buildings')?.children[PRECIOUS]), 0.2)
  }

  private get background(): number {
    return models.RoleModel.vo.curFarmBg
  }

  private drawGround(): void {
    const { background } = this
    this.updateImg('imgMap', `picture@map/farm_map/${background}/${background}_bg_0`)
    this.showBuildings()
  }

  private showBuildings(): void {
    const merges = models.ServerModel.flyCnt
    const rows = zq.cfg
      .get('Farm')
      .get('Farm')
      .values.filter(({ show = 0 }) => show <= merges)
      .sort((a, b) => a.index - b.index)
    this.updateSimpleList('buildings', rows, ({ node, data }: { node: Node; data: FarmRow }) => {
      node.name = data.name
      node.setPosition(...(data.pos[this.background] ?? [0, 0]))
      this.partAt<FarmBuilding>(node, 'FarmBuilding')?.show(data, this.background)
    })
  }

  // ---------------------------------------------------------------- the finger

  private at({ x, y }: TouchEvent): FarmBuilding | null {
    const [nearest] = zq.display.getTouchedChildren(this.get('buildings'), { x, y })
    return this.partAt<FarmBuilding>(nearest, 'FarmBuilding')
  }

  private press(building: FarmBuilding | null): void {
    for (const node of this.get('buildings')?.children ?? []) {
      const one = this.partAt<FarmBuilding>(node, 'FarmBuilding')
      one?.press(one === building)
    }
  }

  private onTouch(event: TouchEvent): void {
    this.press(this.at(event))
  }

  private onLeave(event: TouchEvent): void {
    this.press(null)
    this.at(event)?.enter()
  }
}

register('FarmPage', FarmPage)
