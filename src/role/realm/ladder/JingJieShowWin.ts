import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseWinComp, XListItem } from '../../../ui'
import { RoleModel } from '../../RoleModel'

interface Rung {
  readonly id: number
  readonly name: string
  /** where the hero stands on this ladder */
  readonly own: number
}

/** The hero's breaks and the stages of his realm, side by side. */
export class JingJieShowWin extends BaseWinComp {
  override _darkAlpha = 0

  override initView(): void {
    const { break_level, refining_break_level } = RoleModel.ins.vo
    const role = zq.cfg.get('Role')
    this.fill('listBreak', role.get('PracticeBreak').values, break_level)
    this.fill('listRealm', role.get('RefiningBreak').values, refining_break_level)
  }

  private fill(place: string, rows: readonly { readonly id: number; readonly name?: string }[], own: number): void {
    const list = this.updateXList(
      place,
      rows.map(({ id, name = '' }): Rung => ({ id, name, own })),
    )
    list.scrollTo(Math.max(rows.findIndex(({ id }) => id === own) - ABOVE, 0))
  }
}

/** rungs that are seen above the hero's own */
const ABOVE = 4
const Colour = { own: '#a53c12', other: '#4a3023' } as const

/** A rung of a ladder. */
export class JingJieShowItem extends XListItem<Rung> {
  override dataChanged(): void {
    const { id, name, own } = this.data
    this.setShown('imgSelect', id === own)
    const label = this.updateLabel('labName', name)
    if (label) {
      label.colour = id === own ? Colour.own : Colour.other
    }
  }
}

register('JingJieShowItem', JingJieShowItem)
