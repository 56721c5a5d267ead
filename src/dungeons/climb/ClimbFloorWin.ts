/*
 * Shows the floor that follows the `currLevel` in its data and starts the fight for it. The floor
 * is looked up at each use, and without a next one nothing is drawn and the fight button does
 * nothing. Subclasses supply the climb and may replace how teams and awards are shown.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { monstersOf } from '../../battle/monsters'
import { TeamInfoPanel5 } from '../../formations/panels/facingPanels'
import { BaseItem, BaseWinComp } from '../../ui'
import { fightFloor } from './climbFight'
import { awardsOf, type Climb, floorAfter } from './climbs'
import type { FloorRow } from './tables'

export interface FloorData {
  /** the last floor that the player has won */
  readonly currLevel: number
}

/** Shows the next floor: its enemies, its awards, and players who have won it. */
export abstract class ClimbFloorWin<Data = FloorData> extends BaseWinComp<Data> {
  protected abstract readonly climb: Climb

  override initEvents(): void {
    this.setOnClickButton('btnFight', this.onFight)
    this.setOnClickButton('btnFormat', this.changeLineUp)
    this.setOnClickButton('btnTGJL', () => {
      // The view's key is built from the climb's name, so each climb using this button needs a
      // matching `RecordWin` view.
      zq.module.open(UIID[`${this.climb.name}RecordWin`], { level: this.floor?.id ?? 0 })
    })
  }

  override initView(): void {
    const { floor } = this
    if (floor) {
      this.updateLabel('labTitle', floor.name)
      this.showTeams(floor)
      this.showAwards(floor)
    }
  }

  protected get floor(): FloorRow | null {
    // The cast means that a subclass with its own `Data` must still carry `currLevel`, or override
    // this getter.
    return floorAfter(this.climb, (this._vdata as FloorData).currLevel)
  }

  protected showTeams({ fight_id }: FloorRow): void {
    this.get('formatPanel', TeamInfoPanel5)?.setData({ team: monstersOf(fight_id) })
  }

  protected showAwards(floor: FloorRow): void {
    const list = this.updateXList('listAward', GameUtils.createProps(awardsOf(this.climb, floor)))
    list?.setOnItemAfterRender((cell: BaseItem['node']) => cell.getComponent(BaseItem)?.get('img_pt', true))
  }

  /** The page opens this window again when the line-up is ready. */
  private changeLineUp(): void {
    this.close()
    models.FormModel.startFormat()
  }

  protected onFight(): void {
    const { floor, climb } = this
    if (floor) {
      fightFloor(climb, floor)
      // The state is written only while the badge is lit, so later fights skip it.
      if (zq.rd.checkRedTimes(climb.badge) > 0) {
        climb.model().setFisrtRedState(1)
      }
    }
  }
}
