/*
 * Offers three windows that show a tower floor and start its fight. The plain one adds the switch
 * for automatic fights to the shared floor window. The other two build on `LoneTeamWin`, which
 * draws the enemies alone; they differ in where the floor comes from, whether stamina is required,
 * and which of the `floorCommands` they pass on.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import type { ItemObject } from '../../app/items/itemKinds'
import { StorageKey } from '../../app/StorageKey'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { BattleCmdType } from '../../battle/fightCommands'
import { TeamInfoPanel } from '../../formations/panels/TeamInfoPanel'
import { storage } from '../../framework'
import { BaseItem, XToggle } from '../../ui'
import { ClimbFloorWin, type FloorData } from '../climb/ClimbFloorWin'
import { fightFloor, floorCommands } from '../climb/climbFight'
import { awardsOf, isAuto, tower } from '../climb/climbs'
import type { CellData } from '../climb/rows'
import type { FloorRow } from '../climb/tables'

/** The next floor of the tower. */
export class TrialTowerLevelInfoWin extends ClimbFloorWin {
  protected readonly climb = tower

  override initView(): void {
    super.initView()
    const toggle = this.get('tgAuto', XToggle)
    if (toggle) {
      // The switch appears once `currLevel` reaches the configured limit; a tick is stored as 1,
      // its removal as 0.
      toggle.node.active = this._vdata.currLevel >= zq.cfg.get('Tower').get('Config').auto_fight_limit
      toggle.isChecked = isAuto()
      toggle.setOnClickToggle(({ isChecked }) => storage.set(StorageKey.TrialTowerAuto, Number(isChecked)))
    }
  }
}

const { EndReq, BattleAward, SettPage } = BattleCmdType
const ABOVE = { x: 0, y: 60 }
const POWER_AFTER = 0.1
const SLOTS = 3
/** positions of one, two or three items */
const PLACES = [[0], [-80, 80], [-140, 0, 140]] as const

/** Shows only the enemies of the floor. */
abstract class LoneTeamWin<Data> extends ClimbFloorWin<Data> {
  protected readonly climb = tower

  /**
   * Does not call the parent's method, so nothing but the enemy team from the fight table is
   * drawn.
   */
  protected override showTeams({ fight_id }: FloorRow): void {
    this.get('formNode', TeamInfoPanel)
      ?.setShadow('g')
      .updateTeam(CfgUtils.getTeamInFightCfg(fight_id), 2, ABOVE)
      .showTitle(false)
  }

  /**
   * A fight without a row or without a power counts as 0.
   */
  protected powerOf({ fight_id }: FloorRow): string {
    return MathUtls.toOneSimple(zq.cfg.get('Fight').get('FightConfig').get(fight_id)?.power ?? 0)
  }
}

export interface LevelData {
  readonly levelData: CellData
}

/** Shows a floor that the player has already seen, with the remaining stamina. */
export class TrialTowerLevelInfoWin1 extends LoneTeamWin<LevelData> {
  override initView(): void {
    super.initView()
    const { climb, floor } = this
    this.updateLabel('labCombat', floor ? `${this.localized('copy.bgzl')}${this.powerOf(floor)}` : '')
    this.updateLabel('labPower', `${climb.model().getCurrentPower()}/${climb.model().getUpperLimit()}`)
  }

  /**
   * Takes the floor from the cell that was handed over; null here empties the combat label and
   * keeps `onFight` from doing anything.
   */
  protected override get floor(): FloorRow | null {
    return this.climb.floors().get(this._vdata.levelData.id)
  }

  protected override showAwards(floor: FloorRow): void {
    const items = GameUtils.createProps(awardsOf(this.climb, floor)).slice(0, SLOTS) as ItemObject[]
    // Runs over all three cells even with fewer items, so that `get` receives false for the unused
    // ones. Two items stand at -80 and 80, three at -140, 0 and 140; further awards are cut off.
    for (let at = 0; at < SLOTS; at++) {
      const item = items[at]
      const cell = this.get(`item${at}`, !!item)
      if (cell && item) {
        cell.x = PLACES[items.length - 1]?.[at] ?? 0
        this.get(cell, BaseItem, { data: item })?.setClick(() => zq.display.openTips(item), this)
      }
    }
  }

  protected override onFight(): void {
    const { floor, climb } = this
    // Below 1 stamina the tap has no effect and the window stays open.
    if (floor && climb.model().getCurrentPower() >= 1) {
      // Only the end request and the awards are kept; any other command of the floor, such as the
      // result page, is dropped.
      const { [EndReq]: end, [BattleAward]: award } = floorCommands(climb, floor)
      fightFloor(climb, floor, { [EndReq]: end, [BattleAward]: award })
      this.close()
    }
  }
}

/** The next floor without the own team. */
export class TrialTowerLevelInfoWin2 extends LoneTeamWin<FloorData> {
  protected override showTeams(floor: FloorRow): void {
    super.showTeams(floor)
    // The power is written 0.1 seconds after the team is drawn, not together with it.
    this.scheduleOnce(() => this.updateLabel('labCombat', this.powerOf(floor)), POWER_AFTER)
  }

  protected override onFight(): void {
    const { floor, climb } = this
    if (floor) {
      // Unlike the window above, this one keeps the result page, adds the floor's id as extra
      // data, and does not test the stamina.
      const { [EndReq]: end, [BattleAward]: award, [SettPage]: page } = floorCommands(climb, floor)
      const ext = { [BattleCmdType.ExtData]: { res: { id: floor.id } } }
      fightFloor(climb, floor, { [EndReq]: end, [BattleAward]: award, [SettPage]: page, ...ext })
      this.close()
    }
  }
}
