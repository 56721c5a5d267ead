import { AttrEnum } from '../../../app/attributes/AttrEnum'
import type { AttrLine } from '../../../app/attributes/attrLine'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { SelectedMode, XListItem } from '../../../ui'

/** A stage on the whole ladder. */
export interface PreviewStage {
  readonly id: number
  readonly name: string
  /** nothing comes after it */
  readonly end: boolean
}

export function previewStages(): PreviewStage[] {
  const rows = zq.cfg.get('Role').get('RefiningBreak').values
  return rows.map(({ id, name = '' }, at) => ({ id, name, end: at === rows.length - 1 }))
}

/** A stage to choose. */
export class RolePreItem extends XListItem<PreviewStage> {
  override selectedMode: SelectedMode = SelectedMode.TOGGLE

  override dataChanged(): void {
    this.updateLabel('labName', this.data.name)
  }

  override onSelected(isSelected: boolean): void {
    this.setShown('imgSelect', isSelected)
  }
}

/** An attribute as it is now; one that is still to come shows only its name. */
export class RefineAttrItem extends XListItem<readonly [now: AttrLine | null, next: AttrLine | null]> {
  override dataChanged(): void {
    const [now, next] = this.data
    const shown = now ?? next
    this.updateImg('imgAttr', shown ? AttrEnum.getAttrIcon(shown.key) : '')
    this.updateLabel('labName', shown?.name ?? '')
    this.updateLabel('labValue', now?.showValue ?? '')
  }
}

register('RolePreItem', RolePreItem)
register('RefineAttrItem', RefineAttrItem)
