import { PartnerBreakLvWin } from '../../../partners/growth/breaks/PartnerBreakLvWin'
import type { RoleVO } from '../../RoleVO'

/** What the hero's last break has brought. */
export class RoleBreakLvWin extends PartnerBreakLvWin<RoleVO> {}
