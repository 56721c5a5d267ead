/*
 * Shows what the model has counted for the player in the city, with a text in place of an empty
 * list.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { BaseWinComp } from '../../ui'
import { HeavenCityModel } from './HeavenCityModel'

/** Lists the player's gains in the heaven city today. */
export class HeavenRewardWin extends BaseWinComp<undefined> {
  override initView(): void {
    this.updateRichText('labSubtitle', this.localized('heaven.rewardTip'))
    this.keepDrawn(this.drawGained)
  }

  private drawGained(): void {
    const model = HeavenCityModel.ins
    // The model's keys mix plain counters, such as 2 or 10000 plus a ranking, with codes of gains.
    // Only keys that have a configuration as a code are listed, with their value as the amount.
    const gained = model
      .getKeys()
      .filter((code) => CfgUtils.getCfgByCode(code))
      .map((code) => [code, model.get(code) ?? 0] as const)
    this.setShown('listAward', gained.length > 0)
    this.setShown('labNoReward', gained.length === 0)
    this.updateLabel('labNoReward', this.localized('common.noaward'))
    this.updateXList('listAward', GameUtils.createProps(gained))
  }
}
