/*
 * Shows the damage of the fight that has just ended, with the god's idle figure. The number comes
 * from the fight cache through `damageOf`, while the model only supplies the god's row. A touch on
 * the root node closes the window, and the opener's handler runs on disposal.
 */
import type { Handler } from '../../app/Handler'
import { UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { TouchEventName } from '../../engine'
import { BaseWinComp } from '../../ui'
import type { AncientGodModel } from './AncientGodModel'
import type { AncientGodYJModel } from './AncientGodYJModel'
import { damageOf } from './godFight'
import { showGod } from './showGod'

export interface RecordData {
  readonly model: AncientGodModel | AncientGodYJModel
  readonly fightType?: string
  /** opens the result */
  readonly setPageHanlder?: Handler
}

/** Announces the player's new damage record, before the result. */
export class AncientGodNewWin extends BaseWinComp<RecordData> {
  override initEvents(): void {
    this.get('rootNode')?.on(TouchEventName.End, this.close, this)
  }

  override initView(): void {
    const { model, fightType = '' } = this._vdata
    // `partner_sp` is a percentage: 80 gives scale 0.8, and a missing row or value counts as 100,
    // so scale 1.
    const { partner_sp = 100 } = zq.cfg.get('Resources').get('ResourcesAction').get(UIID.AncientGodPage) ?? {}
    this.updateLabel('labCombat', MathUtls.toOneSimple(damageOf(fightType)))
    showGod(this, model.getBossConfigByKey()?.boss_id ?? 0, {
      actName: 'idle',
      scale: partner_sp / 100,
    })
  }

  /** The result window opens next, however this window was closed. */
  override onDispose(): void {
    this._vdata.setPageHanlder?.run()
  }
}
