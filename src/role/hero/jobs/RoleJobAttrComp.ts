import { register } from '../../../engine'
import '../../../partners/attributes/attributeCells'
import { BaseViewComp, XListItem } from '../../../ui'
import type { RoleVO } from '../../RoleVO'
import { drawEmpty, drawJob, jobAttributes, privilegeTexts } from './jobLines'

/** The card of a hero's office: its attributes and privileges. */
export class RoleJobAttrComp extends BaseViewComp<RoleVO> {
  override initShow(): void {
    if (this._vdata) {
      this.drawOffice()
    }
  }

  /** The hero may only be lent: everything is read at once. */
  override setViewData(hero: RoleVO): this {
    super.setViewData(hero)
    if (this.isShow) {
      this.drawOffice()
    }
    return this
  }

  private drawOffice(): void {
    const { _vdata: hero } = this
    const job = hero.getJobCfg()
    drawJob(this, job, 'l')
    drawEmpty(this, hero.getMeta('job') <= 0)
    this.updateXList('listAttr', jobAttributes(job))
    this.updateXList('listPrivilege', privilegeTexts(hero))
  }
}

/** One thing that an office allows. */
export class RolePrivilegeItem extends XListItem<string> {
  override dataChanged(): void {
    this.updateRichText('richDesc', this.data)
  }
}

register('RoleJobAttrComp', RoleJobAttrComp)
register('RolePrivilegeItem', RolePrivilegeItem)
