// Starts a match: the payment, and the line-up for it.
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { GuildFreepkVal } from './GuildFreepkVal'
import { extraCost } from './rules'

const QUESTION = { textColor: '4B3734', props: { size: 26 } } as const

/** The price of the next match that isn't free. */
export const nextPrice = (): number =>
  extraCost(
    zq.cfg.get('Melee').get('Config').challenge_expend,
    models.GuildFreepkModel.get(GuildFreepkVal.Keys.dayItemCost) ?? 0,
  )

/** Sends a copy of the main line-up for the match. */
function sendLineUp(): void {
  const { FormModel } = models
  const copy = FormModel.createOneCopy(FormConst.GuildFreePk, FormModel.getMain().toJSON())
  zq.proxy.partner.reqFormationCopy(copy.getBrief())
}

/** Asks the player before a payment; without an item to pay with, the match is free. */
export function askToPay(thing: number | undefined, what: string, request: () => void): void {
  const go = () => {
    sendLineUp()
    request()
  }
  if (!thing) {
    go()
    return
  }
  const price = nextPrice()
  const pay = () => {
    if (models.BagModel.getItemCount(thing) < price) {
      zq.module.toast('freepk.tooFewThings', true)
    } else {
      go()
    }
  }
  const text = GameUtils.localized('melee.askToPay', [price, CfgUtils.getCfgByCode(thing)?.name ?? '', what])
  GameUtils.openAlertWin({ content: [{ text, ...QUESTION }], sureObj: { func: pay } })
}

export const beginFreely = (request: () => void): void => askToPay(undefined, '', request)
