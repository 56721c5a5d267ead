import { PartnerBreakLvWin } from '../../../partners/growth/breaks/PartnerBreakLvWin'
import type { RoleVO } from '../../RoleVO'

/** The results of the hero's last break. */
export class RoleBreakLvWin extends PartnerBreakLvWin<RoleVO> {}
