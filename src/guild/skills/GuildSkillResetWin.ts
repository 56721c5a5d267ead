/*
 * Shows what a reset of a class gives back and what it costs, and sends the request. The window's
 * data is a single skill, but just its class is read. Drawing sums the costs of the learned levels
 * through the model and picks the price by the number of earlier resets. The button sends the
 * class to the server and closes the window without waiting for an answer.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { BaseWinComp, ComBuyButton } from '../../ui'
import { GuildSkillModel } from './GuildSkillModel'
import { GuildSkillVal } from './GuildSkillVal'
import { type GuildSkill, SkillType, spentOn } from './skillRules'

/** Resets all skills of a class, and returns their costs. */
export class GuildSkillResetWin extends BaseWinComp<GuildSkill> {
  override initEvents(): void {
    this.setOnClickButton('btnRe', () => {
      zq.proxy.guild.reqSkillRe(this._vdata.job)
      this.close()
    })
  }

  override initView(): void {
    this.updateXList('listItem', GameUtils.createProps(refundOf(this._vdata.job)))
    const price = priceOfReset()
    // Both an empty price table and an amount of 0 count as free; the button then gets an empty
    // cost list.
    const isFree = !price?.[1]
    this.get('btnRe', ComBuyButton)
      ?.setActionText(this.localized(isFree ? 'guild.skillFree' : 'guild.skillReset'))
      .setCost(isFree ? [] : [price])
  }
}

/** The price rises with each reset, up to the last one of the table. */
function priceOfReset(): ItemPair | undefined {
  const prices = zq.cfg.get('GuildSkill').get('Config').reset_cost
  return prices[GuildSkillModel.ins.get(GuildSkillVal.Keys.reset_count)] ?? prices.at(-1)
}

function refundOf(job: number): ItemPair[] {
  const model = GuildSkillModel.ins
  const skills = [SkillType.low, SkillType.high].flatMap((type) => [...model.getSkillsByJob(job, type).values()])
  const spent = spentOn(
    skills,
    (id) => model.get(id),
    (skill, level) => model.getCostByLv(skill, level),
  )
  // Levels paid with the same item give many pairs, so they are combined before the sort by item
  // code.
  return GameUtils.combineItems(spent).sort(([a], [b]) => a - b)
}
