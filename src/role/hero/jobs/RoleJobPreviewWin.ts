/*
 * Lists all offices and scrolls to the one the hero holds, which is also marked in its row.
 */
import { register } from '../../../engine'
import { BaseWinComp, XList, XListItem } from '../../../ui'
import { RoleModel } from '../../RoleModel'
import type { JobRow } from '../../tables'
import { drawEmpty, drawJob, jobAttributes, jobsOf, privilegeTexts } from './jobLines'

/** All offices, from the lowest to the highest. */
export class RoleJobPreviewWin extends BaseWinComp {
  override initView(): void {
    const jobs = jobsOf()
    this.updateXList('listJob', jobs)
    const own = jobs.findIndex(({ id }) => id === RoleModel.ins.vo.getMeta('job'))
    // `findIndex` gives -1 if no row matches the hero's office; the list then starts at its first
    // row.
    this.get('listJob', XList)?.scrollTo(Math.max(own, 0))
  }
}

/** One office with its attributes and privileges. */
export class RoleJobPreviewItem extends XListItem<JobRow> {
  override dataChanged(): void {
    const { data: job } = this
    const { vo } = RoleModel.ins
    const held = vo.getMeta('job')
    drawJob(this, job, 'c')
    drawEmpty(this, job.id <= 0)
    this.setShown('imgCurrent', job.id === held)
    this.updateLabel(
      'labAttr',
      jobAttributes(job)
        .map(({ name, showValue }) => `${name}+${showValue}`)
        .join('　'),
    )
    // Privileges are asked for by distance from the held office, not by id. If he holds 3, the row
    // of office 5 passes 2 and that of office 1 passes -2.
    this.updateRichText('richPrivilege', privilegeTexts(vo, job.id - held).join('\n'))
  }
}

register('RoleJobPreviewItem', RoleJobPreviewItem)
