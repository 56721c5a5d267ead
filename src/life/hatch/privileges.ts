/*
 * Lists the privileges of the hatchery and draws each one as open or shut. privilegeRows builds
 * the rows from texts and opening levels, and each cell compares its row with the current level. A
 * click passes the row's texts on to the window with the description.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { XListItem } from '../../ui'
import { HatchModel } from './HatchModel'

/**
 * The order counts: the cell reads the icon at index 0, and HatchTeQuanInfoWin receives the whole
 * tuple.
 */
export type Privilege = readonly [icon: string, name: string, description: string]

export interface PrivilegeRow {
  readonly item: Privilege
  readonly open_lv: number
  readonly color: readonly [open: string, shut: string]
}

/** privileges that levels of the hatchery open besides better chances */
const KEYS = [1, 2, 3, 4, 5, 6] as const
const COLOURS = ['#157629', '#8d7b66'] as const

/**
 * Sorted by opening level, so the privileges that open first come first.
 */
export const privilegeRows = (): PrivilegeRow[] =>
  KEYS.map(
    (key): PrivilegeRow => ({
      item: [
        `img_tequan${key}`,
        GameUtils.localized(`hatch.privilege${key}`),
        GameUtils.localized(`hatch.privilegeDec${key}`),
      ],
      open_lv: HatchModel.ins.getTQOpenLv(key),
      color: COLOURS,
    }),
  ).sort((one, other) => one.open_lv - other.open_lv)

/** Shows a privilege with its level. */
export class HatchUpgradeFZItem extends XListItem<PrivilegeRow> {
  override initEvents(): void {
    this.setOnClickButton('btnPrivilege', () => zq.module.open(UIID.HatchTeQuanInfoWin, this.data.item))
  }

  override dataChanged(): void {
    const { item, open_lv, color } = this.data
    // A privilege opens on its very level: with open_lv 5, level 4 is shut and level 5 is open.
    const isShut = open_lv > HatchModel.ins.level
    this.updateImg('imgPrivilege', `hatch1#${item[0]}`)
    this.updateLabel('labelName', {
      text: this.localized(isShut ? 'hatch.unlock_lv' : 'hatch.on_unlock_lv', open_lv),
      colour: color[isShut ? 1 : 0],
    })
  }
}

register('HatchUpgradeFZItem', HatchUpgradeFZItem)
