/*
 * Holds what both kinds of dungeon cells share: the row, its mode, the pressed look, the guide
 * target and the chain of checks behind a tap. A subclass must call `keep` before it draws, since
 * `_data` and `mode` are empty until then. It also supplies `checkLimit` and `enter`, the last two
 * steps of `onClickBtn`.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { checkOpenTimeByWeek } from '../../app/items/openLimit'
import { zq } from '../../app/zq'
import { type Node, TouchEventName } from '../../engine'
import { BaseViewComp, type Offset } from '../../ui'
import { getSweepText, type Line, type Swept } from './lines'
import { type Mode, modeOf } from './modes'
import type { CopyRow } from './tables'

const GUIDE_HOLE = 1

/** Base of both kinds of cells for a dungeon. */
export abstract class CopyCell extends BaseViewComp {
  protected _data: CopyRow | null = null
  protected mode: Mode = {}

  abstract updateView(isTick?: boolean): void
  /** Whether the player may enter; a refusal has already shown its reason. */
  abstract checkLimit(row: CopyRow): boolean
  protected abstract enter(row: CopyRow, jump: string): void

  protected keep(row: CopyRow): void {
    this._data = row
    this.mode = modeOf(row.jump)
  }

  getSweepText(model: Swept, types: number, daily: number): Line {
    return getSweepText(model, types, daily)
  }

  setRedId(ids: number | readonly number[], offset?: Offset): void {
    this.bindRed(ids, offset, 'infoNode')
  }

  /** Makes a node a button that shines while it is pressed. */
  protected listenTo(node: Node | null): void {
    const button = node && this.makeButton(node, this.onClickBtn)
    if (button) {
      button.zoom = 1
    }
    const show = (isPressed: boolean) => () => void this.setShown('imgPress', isPressed)
    node?.on(TouchEventName.Start, show(true), this)
    node?.on(TouchEventName.End, show(false), this)
    // A touch can be cancelled without an end, which would leave `imgPress` shown.
    node?.on(TouchEventName.Cancel, show(false), this)
  }

  protected point(node: Node | null): void {
    this.registerGuide(`CopyListItem.btn_${this._data?.id}`, node, true, { hollType: GUIDE_HOLE })
  }

  /**
   * The conditions go from general to particular and stop at the first refusal, so a later one is
   * not even asked. A row without `time_1` skips the check of its opening times.
   */
  onClickBtn(): void {
    const row = this._data
    if (!row?.jump) {
      zq.module.toast('common.jqqd', true)
    } else if (!GameUtils.checkOpenLimit(row.jump)) {
      // the condition has already shown its reason
    } else if (row.time_1 && !checkOpenTimeByWeek(row.time_1)) {
      zq.module.toast(row.time ?? '')
    } else if (this.checkLimit(row)) {
      this.enter(row, row.jump)
    }
  }
}
