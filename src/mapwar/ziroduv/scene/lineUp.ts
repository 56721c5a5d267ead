import { FormConst } from '../../../app/items/teams/FormConst'
import { localized } from '../../../app/items/texts'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'

/** Lets the player edit the main line-up for the war; `back` runs when the page closes, also without a change. */
export function editWarTeam(back?: () => void): void {
  models.FormModel.startFormat(FormConst.PASS, {
    sureText: localized('common.sure'),
    succession: () => {
      zq.proxy.ziroDuv.reqSetTeam(FormConst.PASS)
      back?.()
    },
    backhandler: back,
    failure: back,
  })
}
