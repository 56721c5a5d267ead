import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import type { CardVO } from '../../partners/CardVO'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import type { BaseViewComp } from '../../ui'

/** Shows a partner's head, which opens his details; without a partner the head is hidden. */
export function showPartnerHead(view: BaseViewComp, place: string, partner: CardVO | null): void {
  view.setShown(place, partner !== null)
  if (partner) {
    const { head_id = partner.code } = partner.cfg ?? {}
    view
      .get(place, RoleIcon)
      ?.setHead({ icon: CfgUtils.getIconByCode(head_id) })
      .setClickHandler(Handler.create(view, () => zq.display.openTips(partner, false, partner.options)))
  }
}
