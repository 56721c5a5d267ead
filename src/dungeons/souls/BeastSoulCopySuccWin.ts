/*
 * Shows the result of a won soul floor and offers the floor after it. The fight id in the window
 * data is looked up in the SoulArea table; the row found gives the ladder and floor from which
 * `next` builds the call that starts the following fight. `initView` shows what that fight costs,
 * and `mayGoOn` tests ticket and opening before it.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { NextFightWin } from '../ladder/NextFightWin'
import { BeastSoulCopyModel } from './BeastSoulCopyModel'
import { fightFloor } from './soulFight'
import type { SoulFloorRow } from './tables'

const SHORT = '#ff8c8c'
const ENOUGH = '#ffffff'

/** The result of a won floor; the next floor needs a free try or a ticket. */
export class BeastSoulCopySuccWin extends NextFightWin {
  protected readonly autoKey = StorageKey.BeastSoulCopyAuto
  private readonly model = BeastSoulCopyModel.ins

  override initView(): void {
    super.initView()
    const { freeTimes, config } = this.model
    // Free tries and ticket price exclude each other: while a try is free the cost row is hidden,
    // and at 0 this label is emptied.
    this.updateLabel(
      'labPower',
      freeTimes > 0 ? this.localized('beastSoul.mianfei', [freeTimes, config.fight_num]) : '',
    )
    const held = models.BagModel.getItemCount(config.fight_item)
    this.setShown('costNode', freeTimes === 0 && this.next() !== null)
    this.updateImg('imgCost', CfgUtils.getIconByCode(config.fight_item))
    // One ticket pays for one fight, so holding none gives a red "0" before the white "/1".
    this.updateRichText('labCost', [
      { text: String(held), textColor: held > 0 ? ENOUGH : SHORT },
      { text: '/1', textColor: ENOUGH },
    ])
  }

  /** The setting for the series of fights can only be changed here. */
  protected override get offersAuto(): boolean {
    return this.next() !== null
  }

  protected get seconds(): number {
    return this.model.config.auto_fight[0] ?? 0
  }

  /**
   * The fight id may arrive as text, such as '13102003', so it is made a number to match the
   * table. Without a matching row this is undefined, and `next` then returns null.
   */
  private get floor(): SoulFloorRow | undefined {
    return zq.cfg
      .get('SoulArea')
      .get('SoulArea')
      .getByMap({ fight_id: Number(this._vdata.fightId) })[0]
  }

  protected override next(): (() => void) | null {
    const { floor } = this
    const row = floor && this.model.floorAfter(floor.type, floor.id)
    return row ? () => void fightFloor(row) : null
  }

  protected override mayGoOn(): boolean {
    const { freeTimes, config } = this.model
    if (freeTimes === 0 && !GameUtils.isEnoughItem(config.fight_item, 1, true)) {
      return false
    }
    // A missing floor is tested as ladder 0.
    const isOpen = this.model.checkOpen(this.floor?.type ?? 0)
    if (!isOpen) {
      zq.module.toast('copy.wrong_time', true)
    }
    return isOpen
  }
}
