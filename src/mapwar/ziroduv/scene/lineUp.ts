import { FormConst } from '../../../app/items/teams/FormConst'
import { localized } from '../../../app/items/texts'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'

/** The main line-up goes to war as the player leaves it; `back` runs however the page closes. */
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
