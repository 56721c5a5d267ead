/*
 * Shows one barrier's enemies and awards, and lets the player start the fight or change the
 * line-up. DemonItem opens the window with the barrier's row and the mark of a first victory. That
 * mark is copied into every award, because a list cell sees only its own data.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { monstersOf } from '../../battle/monsters'
import { register } from '../../engine'
import { TeamInfoPanel5 } from '../../formations/panels/facingPanels'
import { BaseItem, BaseWinComp, XListItem } from '../../ui'
import { demonFight } from './demonFight'
import type { DemonRow } from './tables'

export interface DemonFightData {
  readonly cfg: DemonRow
  /** the player has never won this barrier */
  readonly shoutong: boolean
}

/** Shows the enemies of a barrier, and its awards. */
export class DemonFightWin extends BaseWinComp<DemonFightData> {
  override initEvents(): void {
    // The panel is looked up at the tap, after initView has given it the enemies. If demonFight
    // returns nothing to call, the tap ends there.
    this.setOnClickButton('btnFight', () => demonFight(this._vdata.cfg, this.panel?.emyName)?.())
    this.setOnClickButton('btnFormat', () => models.FormModel.startFormat())
  }

  override initView(): void {
    const { cfg, shoutong } = this._vdata
    this.updateXList(
      'listAward',
      cfg.award.map(([code, count]) => ({ code, count, shoutong })),
    )
    this.panel?.setData({ team: monstersOf(cfg.fight_id) })
  }

  private get panel(): TeamInfoPanel5 | null {
    return this.get('formatPanel', TeamInfoPanel5)
  }
}

export class DemonFightAward extends XListItem<{ code: number; count: number; shoutong: boolean }> {
  override dataChanged(): void {
    const { code, count, shoutong } = this.data
    this.get('BaseItem', BaseItem, { data: GameUtils.createOneProp([code, count]) })
    this.setShown('img_pt', shoutong)
  }
}

register('DemonFightAward', DemonFightAward)
