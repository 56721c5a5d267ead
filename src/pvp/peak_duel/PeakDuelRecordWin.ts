/*
 * Shows the player's fights in a list and lets each be replayed. Opening the window requests the
 * log through the proxy; the drawing method then takes the records from PeakDuelModel, and the
 * list passes them on to its items. An item turns a record, which is stored as attacker and
 * defender, into the player's own view of an opponent.
 */
import { models } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, XListItem } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { watchFrom } from '../replays'
import { type DuelRecord, PeakDuelModel } from './PeakDuelModel'
import { ENTRANTS } from './PeakDuelVal'

/** Lists the player's own fights in this contest. */
export class PeakDuelRecordWin extends BaseWinComp<undefined> {
  override initView(): void {
    zq.proxy.peakDuelProxy.reqLog()
    this.keepDrawn(this.drawRecords)
  }

  private drawRecords(): void {
    const { log } = PeakDuelModel.ins
    this.updateXList('listView', log.list)
    // An empty list alone isn't enough: without isTold the mark would claim that there are no
    // fights while the log is still awaited.
    this.setShown('img_nothing', log.isTold && log.list.length === 0)
  }
}

export class PeakDuelRecordItem extends XListItem<DuelRecord> {
  override initEvents(): void {
    this.setOnClickButton('btnPlay', () => watchFrom('PeakDuelPage', this.data.uuid))
  }

  override dataChanged(): void {
    const { from_info, to_info, from_rank, to_rank, time, champion_type, result } = this.data
    // Both ids are turned into strings, so a number and a string with the same digits count as
    // equal.
    const hasAttacked = String(from_info.role_id) === String(models.RoleModel.role_id)
    // Picks the side that isn't the player, with the rank belonging to that side.
    const [other, place] = hasAttacked ? [to_info, to_rank] : [from_info, from_rank]
    this.updateImg('imgBg', `peakDuel4#${hasAttacked ? 'img_g' : 'img_s'}`)
    this.updateLabel('labName', other.name)
    this.updateLabel('labTime', DateUtils.getFormatBySecond5(time) ?? '')
    this.updateLabel('labRank', `${this.localized('peakDuel.difangpaiming')}${place}`)
    this.updateLabel('labPower', `${this.localized('copy.zl')}${MathUtls.toOneSimple(other.power)}`)
    const { add_integral, subtract_integral } = zq.cfg.get('Peak').get('Config')
    const isWon = result === 1
    // Points are shown only for fights whose champion_type is 64.
    this.setShown('labScore', champion_type === ENTRANTS)
    this.updateRichText('labScore', [
      { text: this.localized('copy.jf'), textColor: COLOUR.inkQuiet },
      { text: String(isWon ? add_integral : subtract_integral), textColor: isWon ? COLOUR.good : COLOUR.bad },
    ])
  }
}

register('PeakDuelRecordItem', PeakDuelRecordItem)
