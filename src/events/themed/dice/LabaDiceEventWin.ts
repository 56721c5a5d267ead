import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { coloured, type Rich } from '../../../ui'
import { DiceWin } from './DiceWin'

const WORDS = '5e3a28'

/** What has happened on a cell, and what it has brought. */
export class LabaDiceEventWin extends DiceWin {
  override initEvents(): void {
    this.setOnClickButton('btnSure', this.onClickClose)
  }

  override initView(): void {
    const { event_id = 0, cid = 0 } = this._vdata
    const { dec = '', award = [] } = this.model.incident(event_id, cid) ?? {}
    const [thing] = award
    // the words of the thing carry their own colour inside those of the tale
    const told = thing ? GameUtils.replaceText(dec, [nameWithCount(thing)]) : dec
    this.updateRichText('labContent', `<color=#${WORDS}>${told}</color>`)
  }
}

const nameWithCount = ([code, count]: ItemPair): Rich =>
  coloured(`${CfgUtils.getCfgByCode(code)?.name ?? ''}x${count}`, CfgUtils.getQualityColor2ByCode(code))
