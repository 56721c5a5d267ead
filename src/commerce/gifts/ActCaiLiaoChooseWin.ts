/*
 * Connects the general choice window to the weekly packs: the pack's config supplies the items for
 * one place, ActCailiaoModel the current choice, and a new choice goes out as a request.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { MaterialRow } from '../tables'
import { ChooseThingWin } from './ChooseThingWin'
import { placeKey } from './rules'

export interface ChoiceData {
  readonly cfg: MaterialRow
  /** from 0 on */
  readonly caoweiIdx: number
}

/** Lets the player choose the item for a place of a weekly pack. */
export class ActCaiLiaoChooseWin extends ChooseThingWin<ChoiceData> {
  protected override get things(): readonly ItemPair[] {
    const { cfg, caoweiIdx } = this._vdata
    return cfg.material?.[caoweiIdx] ?? []
  }

  protected override get chosen(): number {
    const { cfg, caoweiIdx } = this._vdata
    return models.ActCailiaoModel.getItemIndex(cfg.id, caoweiIdx)
  }

  protected onChosen(at: number): void {
    const { cfg, caoweiIdx } = this._vdata
    // Choices are sent from 1 on, so the third item goes out as 3; getItemIndex subtracts 1 again.
    zq.proxy.activity.reqCailiaoSelect(placeKey(cfg.id, caoweiIdx), at + 1)
  }
}
