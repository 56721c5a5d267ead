/*
 * Celebrates a new office with its picture, attributes and privileges. It reads the office held
 * now, so the hero must already be raised when it opens.
 */
import { BEHIND_NEWS, playHeadline } from '../../../partners/growth/headline'
import { BaseWinComp } from '../../../ui'
import { COLOUR } from '../../../ui/theme'
import { RoleModel } from '../../RoleModel'
import './RoleJobAttrComp'
import { drawJob, jobAttributes, privilegeTexts } from './jobLines'

const HEADLINE = 50000134
/**
 * Replaces the default text colour of privileges, together with a lighter green for their values.
 */
const ON_GLASS = 'd3b16e'

/** A higher office. */
export class RoleJobUpGradeSuccWin extends BaseWinComp {
  override _darkAlpha = BEHIND_NEWS

  override initView(): void {
    const { vo } = RoleModel.ins
    const job = vo.getJobCfg()
    playHeadline(this.get('effNode'), HEADLINE)
    drawJob(this, job, 'y')
    this.updateXList('listAttr', jobAttributes(job))
    this.updateXList('listPrivilege', privilegeTexts(vo, 0, ON_GLASS, COLOUR.lightGood))
  }
}
