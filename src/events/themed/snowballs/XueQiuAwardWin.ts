/*
 * Lists the awards by outcome, with a tip below that names the player's camp. The record from the
 * config becomes rows, each drawn by XueQiuAwardItem, which is registered by name because the
 * prefab's cell refers to it that way.
 */
import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { register } from '../../../engine'
import { BaseWinComp, coloured, XListItem } from '../../../ui'
import type { SnowConfig } from './SnowBallModel'

const INK = '#5e3a28'
const WHEN = coloured('23:30分', '188d1c')

export interface SnowAwardData {
  readonly config: SnowConfig['activity_reward']
  /** name of the player's camp */
  readonly myName: string
}
interface Award {
  /** the outcome */
  readonly type: number
  readonly awards: readonly ItemPair[]
}

/** Shows the awards for victory, defeat and a draw. */
export class XueQiuAwardWin extends BaseWinComp<SnowAwardData> {
  override initView(): void {
    const { config, myName } = this._vdata
    // Object.entries returns the outcomes as strings in ascending order, so the rows run 1, 2, 3
    // and Number restores the type.
    this.updateXList(
      'XList',
      Object.entries(config).map(([type, awards]): Award => ({ type: Number(type), awards })),
    )
    const words = this.localized('yunying.snowawardtip', [myName, WHEN])
    this.updateRichText('labTip', `<color=${INK}>${words}</color>`)
  }
}

export class XueQiuAwardItem extends XListItem<Award> {
  override dataChanged(): void {
    const { type, awards } = this.data
    // Outcome 2 picks img_shengf_02.
    this.updateImg('bg', `yunying7_1#img_shengf_0${type}`, false)
    this.updateXList('listAward', GameUtils.createProps(awards))
  }
}

register('XueQiuAwardItem', XueQiuAwardItem)
