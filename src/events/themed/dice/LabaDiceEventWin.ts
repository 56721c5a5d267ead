import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { coloured, type Rich } from '../../../ui'
import { DiceWin } from './DiceWin'

const WORDS = '5e3a28'

/** Shows an incident on a cell, and its award. */
export class LabaDiceEventWin extends DiceWin {
  override initEvents(): void {
    this.setOnClickButton('btnSure', this.onClickClose)
  }

  override initView(): void {
    const { event_id = 0, cid = 0 } = this._vdata
    const { dec = '', award = [] } = this.model.incident(event_id, cid) ?? {}
    const [thing] = award
    // the name of the item has a colour of its own within the text
    const told = thing ? GameUtils.replaceText(dec, [nameWithCount(thing)]) : dec
    this.updateRichText('labContent', `<color=#${WORDS}>${told}</color>`)
  }
}

const nameWithCount = ([code, count]: ItemPair): Rich =>
  coloured(`${CfgUtils.getCfgByCode(code)?.name ?? ''}x${count}`, CfgUtils.getQualityColor2ByCode(code))
