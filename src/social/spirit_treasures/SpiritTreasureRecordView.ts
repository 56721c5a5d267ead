/*
 * Draws the log of treasure fights and carries a revenge from the tap on a row to the fight
 * itself. The row sends its record as an event; the view requests the guards' line-up, lets the
 * player pick a team through startContest, sends the attack, and closes itself to show the fight
 * when the result arrives. Two fields, asked and revenge, remember which step is under way, and
 * events that arrive while the matching field is null are ignored.
 */
import type { Message } from '../../../proto'
import { Ask } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { noResWin } from '../../battle/FightConst'
import { BattleCmdType } from '../../battle/fightCommands'
import { register } from '../../engine'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseWinComp, XListItem } from '../../ui'
import { showContest, startContest } from './contest'
import { fightersOf, recordText } from './records'
import { TREASURE_TAB, type TreasureRecord } from './SpiritTreasureStore'
import { TreasureVal } from './TreasureVal'

const [TEAM, ROB] = [Ask.spiritTreasureTeam, Ask.robSpiritTreasure] as const

/** The log of fights over the player's treasures, and over treasures that the player attacked. */
export class SpiritTreasureRecordView extends BaseWinComp<undefined> {
  /** the record whose revenge has been chosen, until the line-up of the treasure's guards arrives */
  private asked: TreasureRecord | null = null
  /**
   * The attack that has been sent and awaits its result. The line-up number is kept because
   * showContest needs the same one that the server was given.
   */
  private revenge: { readonly record: TreasureRecord; readonly formationId: number } | null = null

  override initEvents(): void {
    this.addEvent('SpiritTreasureRevenge', (_, record) => this.askGuards(record))
    this.addEvent('GainFormation', (_, formation) => this.contest(formation))
    this.addEvent('OnSpiritTreasureFight', (_, fight) => this.fight(fight))
    // A refused request must clear its field, or askGuards would ignore further taps for as long
    // as the window is open.
    this.onResActionFail(TEAM, () => {
      this.asked = null
    })
    this.onResActionFail(ROB, () => {
      this.revenge = null
      // The refusal may mean that the log on the screen is out of date, so it is requested again.
      zq.proxy.friendProxy.reqReport()
    })
  }

  override initView(): void {
    this.keepDrawn(this.drawRecords)
    zq.proxy.friendProxy.reqReport()
  }

  private drawRecords(): void {
    const records = models.FriendModel.spiritTreasureRecords
    this.updateXList('listView', records)
    // Before the server answers, records is null and the comparison gives false, so the mark for
    // an empty log appears only for a list that really is empty.
    this.setShown('imgNull', records?.length === 0)
  }

  private askGuards(record: TreasureRecord): void {
    // One request at a time: the reply is matched to whatever record is in asked, so a second tap
    // must not replace it.
    if (!this.asked) {
      this.asked = record
      zq.proxy.friendProxy.reqFormation({ uiq_id: record.uiq_id })
    }
  }

  private contest(enemies: Message<'Battle_Report_Team'>): void {
    const record = this.asked
    // Cleared before the checks in startContest, which may end without calling onReady; the player
    // can then choose another record.
    this.asked = null
    if (record) {
      startContest({
        kind: record.id,
        enemies,
        sureText: this.localized('common.jinruzhandou'),
        doubled: 'friend.lingbaofuchoutishi',
        onTired: () => zq.module.toast('copy.tilibuzu', true),
        onReady: (formationId) => this.avenge(record, formationId),
      })
    }
  }

  private avenge(record: TreasureRecord, formationId: number): void {
    // The player may spend a long time on the line-up, so the window can be gone by now, or an
    // attack already sent.
    if (this.isValid && !this.revenge) {
      this.revenge = { record, formationId }
      const { uiq_id } = record
      zq.proxy.friendProxy.reqRob({ uiq_id, formation_id: formationId, fight_type: TreasureVal.Fight.revenge })
    }
  }

  private fight(fight: Message<'Res_Spirit_Treasure_Fight'>): void {
    if (this.revenge) {
      const { record, formationId } = this.revenge
      this.revenge = null
      this.close()
      showContest(record.id, formationId, fight, {})
    }
  }
}

/** One fight: the player on the left, the opponent on the right. */
export class SpiritTreasureRecordItem extends XListItem<TreasureRecord> {
  override initEvents(): void {
    this.setOnClickButton('btnReplay', this.watch)
    // The record is read at the tap, not when the handler is set, so the button follows later
    // changes of the row's data.
    this.setOnClickButton('btnRevenge', () => zq.gms.dispatchEvent('SpiritTreasureRevenge', this.data))
  }

  override dataChanged(): void {
    // For example, when the player was attacked and the attacker won, result equals WON but
    // isChallenger is false, so hasWon is false.
    const { own, other, hasWon } = fightersOf(this.data)
    this.updateLabel('labTime', this.data.dt)
    for (const [side, fighter, isWinner] of [
      ['Own', own, hasWon],
      ['Other', other, !hasWon],
    ] as const) {
      this.get(`icon${side}`, RoleIcon)?.setHead(fighter)
      this.updateLabel(`labName${side}`, fighter.name)
      this.updateLabel(`labPower${side}`, `${this.localized('copy.zl')}${MathUtls.toOneSimple(fighter.power)}`)
      this.updateImg(`imgResult${side}`, `friend4#${isWinner ? 'img_sl' : 'img_sb'}`)
    }
    // A scale of -1 mirrors the arrow when the player has won.
    this.get('imgArrow', { scaleX: hasWon ? -1 : 1 })
    this.updateRichText('labText', recordText(this.data))
    this.setShown('btnRevenge', this.data.revenge_status === 1)
  }

  /** After the replay the player returns to the treasures. */
  private watch(): void {
    zq.battleMgr.checkVideo(this.data.uuid, {
      [BattleCmdType.SettPage]: { res: { winUIID: noResWin, loseUIID: noResWin } },
      [BattleCmdType.PerSetPage]: { res: { backUIID: [[UIID.FriendMainWin, { tabIdx: TREASURE_TAB }]] } },
    })
  }
}

register('SpiritTreasureRecordItem', SpiritTreasureRecordItem)
