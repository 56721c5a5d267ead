/*
 * Carries one treasure from display to action. For a held treasure the window asks for the
 * holder's line-up, and its arrival fills in the holder and, if that is the player, brings up the
 * buttons for giving up and harvesting. Otherwise the contest button leads through the choice of a
 * line-up to a request to occupy or rob. The answer either ends the window with a message, starts
 * a fight, or is a failure that makes a new attempt possible. The clock event keeps time and price
 * current.
 */
import type { Message } from '../../../proto'
import { Ask, type Tell } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { type MessageBody, models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { DateUtils } from '../../app/utils/DateUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { BattleCmdType } from '../../battle/fightCommands'
import { TeamInfoPanel2 } from '../../formations/panels/cellPanels'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseWinComp, ComBuyButton } from '../../ui'
import { showContest, startContest } from './contest'
import { isOwn, minutesLeft, secondsLeft, type Treasure, treasureAwards, treasureRow } from './SpiritTreasureStore'
import { TreasureVal } from './TreasureVal'

const { Fight, Harvest, haste } = TreasureVal
type Team = Message<'Battle_Report_Team'>

const [OCCUPY, GIVE_UP, ROB, HARVEST] = [
  Ask.occupySpiritTreasure,
  Ask.leaveSpiritTreasure,
  Ask.robSpiritTreasure,
  Ask.harvestSpiritTreasure,
] as const

/** Shows one treasure: the player takes it, robs its holder, or harvests an own one. */
export class SpiritTreasureOccupyView extends BaseWinComp<Treasure> {
  /**
   * Stays null for a free treasure and until the holder's line-up has arrived.
   */
  private guards: Team | null = null
  /** the line-up that was sent to the fight */
  private sent = 0

  override initEvents(): void {
    this.addEvent('GainFormation', (_, formation) => this.showGuards(formation))
    this.addEvent('OnSpiritTreasureFight', (_, fight) => this.fight(fight))
    this.addEvent('GlobalPerSecond', () => this.showTime())
    this.setOnClickButton('btnOccupy', this.contest)
    this.setOnClickButton('btnGiveUp', this.giveUp)
    this.setOnClickButton('btnHarvest', this.harvest)
    this.endWith(OCCUPY, 'friend.zhanlingchengong')
    this.endWith(GIVE_UP, 'friend.fangqichenggong')
    this.endWith(HARVEST, 'friend.lingquchenggong')
    // Robbery has a handler for failure alone, since its outcome arrives as a fight event.
    this.onResActionFail(ROB, this.onFailed)
  }

  private endWith(request: number, words: string): void {
    this.onResActionSuc(request, () => {
      zq.module.toast(words, true)
      this.close()
    })
    this.onResActionFail(request, this.onFailed)
  }

  /** A refused player sees in the list behind this window who holds the treasure now; a lost request can be sent again. */
  private onFailed(_: string, refusal: MessageBody<typeof Tell.tip> | undefined): void {
    // Without this reset, a later fight event would be taken for the answer to the failed request.
    this.sent = 0
    if (refusal) {
      this.close()
    }
  }

  private get row() {
    // `id` names the kind and finds the table row; `uiq_id` names this one treasure and goes into
    // the requests.
    return treasureRow(this._vdata.id)
  }

  private get isTaken(): boolean {
    return this._vdata.occupy_role_id > 0
  }

  override initView(): void {
    const { isTaken, row } = this
    this.updateLabel('labTitle', row?.name)
    this.updateXList('listAward', GameUtils.createProps(treasureAwards(this._vdata.id), 0, { hideNum: true }))
    this.updateImg('imgQuality', `common1#itembox_zz${row?.quality}`)
    this.updateImg('imgIcon', `picture@itemicon/${this._vdata.id}`)
    this.setShown('nodeEmpty', !isTaken)
    this.setShown('nodeHolder', isTaken)
    // Both buttons stay hidden until the line-up shows that the player is the holder.
    this.setShown('btnGiveUp', false)
    this.setShown('btnHarvest', false)
    this.showOccupy()
    this.showTime()
    if (isTaken) {
      zq.proxy.friendProxy.reqFormation({ uiq_id: this._vdata.uiq_id })
    }
  }

  private showOccupy(): void {
    const { ability_cost, ability_name } = zq.cfg.get('Friend').get('Friend')
    // The price is the same for a free and a held treasure; just the wording differs.
    this.setShown('btnOccupy', !isOwn(this._vdata))
    this.get('btnOccupy', ComBuyButton)
      ?.setCost([[ability_name, ability_cost]], 0)
      .setActionText(this.localized(this.isTaken ? 'friend.qiangduo' : 'friend.lijizhanling'))
  }

  /** Shows the first line-up that comes after the request. */
  private showGuards(team: Team): void {
    // The event isn't tied to this window's request. A free treasure never asked for a line-up,
    // and a later one must not replace the guards that are shown and handed to the contest.
    if (!this.isTaken || this.guards) {
      return
    }
    this.guards = team
    const { head, head_frame, name } = team.lead ?? {}
    this.get('iconRole', RoleIcon)?.setHead({ head, head_frame })
    this.updateLabel('labName', name)
    this.updateLabel('labPower', `${this.localized('copy.zl')}${MathUtls.toOneSimple(team.power)}`)
    this.get('TeamInfoPanel2', TeamInfoPanel2)?.updateTeam(team)
    // Brings up the buttons at once instead of with the next clock event.
    this.showOwnButtons()
  }

  private showTime(): void {
    const left = secondsLeft(this._vdata)
    this.updateLabel(
      'labWhole',
      `${this.localized('friend.shouhuoshengyu')}${DateUtils.getFormatBySecond1(this.row?.receive ?? 0)}`,
    )
    this.updateLabel(
      'labTime',
      this.isTaken ? this.localized('friend.houshouhuo', DateUtils.getFormatBySecond1(left)) : '',
    )
    // A grown treasure can no longer be robbed, so the window closes; the message is for players
    // who don't hold it.
    if (this.isTaken && left <= 0) {
      if (!isOwn(this._vdata)) {
        zq.module.toast(Tip.treasureIsGrown)
      }
      this.close()
      return
    }
    this.showOwnButtons()
  }

  // ---------------------------------------------------------------- the player's own

  private showOwnButtons(): void {
    // As long as `guards` is null, the left side is the string "undefined" and matches no role id,
    // so calls from the clock have no effect before the line-up comes.
    if (String(this.guards?.lead?.role_id) !== String(models.RoleModel.role_id)) {
      return
    }
    const minutes = minutesLeft(this._vdata)
    this.setShown('btnGiveUp', minutes > 0)
    this.setShown('btnHarvest', true)
    // Harvesting early costs one unit of `haste` per minute left: 5 minutes cost 5. At 0 minutes
    // the cost list is empty and the button offers a plain collection.
    this.get('btnHarvest', ComBuyButton)
      ?.setCost(minutes > 0 ? [[haste, minutes]] : [])
      .setActionText(this.localized(minutes > 0 ? 'friend.tiqianlingqu' : 'task.reaward'))
  }

  private giveUp(): void {
    GameUtils.openAlertWin({
      content: this.localized('friend.fangqitishi', this.row?.name),
      sureObj: { func: () => this.oneAtATime(() => zq.proxy.friendProxy.reqGiveUp({ uiq_id: this._vdata.uiq_id })) },
    })
  }

  private harvest(): void {
    const { id } = this._vdata
    const name = this.row?.name ?? ''
    const minutes = minutesLeft(this._vdata)
    // The limit is checked before the price, so a player isn't asked to pay for a harvest that
    // would be refused.
    if (models.FriendModel.checkSpiritTreasureGainExceed(id)) {
      zq.module.toast(Tip.treasuresUsedUp, false, [name])
    } else if (minutes > 0) {
      GameUtils.openAlertWin({
        content: this.localized('friend.tiqianlingqutishi', [minutes, CfgUtils.getCfgByCode(haste)?.name ?? '', name]),
        sureObj: { func: () => this.harvestEarly() },
      })
    }
  }

  /** The price falls with every minute, so it is computed again after the player's answer. */
  private harvestEarly(): void {
    const { uiq_id } = this._vdata
    // If the question named 12 minutes and the player took two to answer, 10 are charged. If the
    // treasure has grown meanwhile, the minutes are 0 and the request is sent as an ordinary
    // harvest.
    const minutes = minutesLeft(this._vdata)
    if (GameUtils.isEnoughItem(haste, minutes, false, true)) {
      const type = minutes > 0 ? Harvest.early : Harvest.grown
      this.oneAtATime(() => zq.proxy.friendProxy.reqGainAward({ uiq_id, type }))
    }
  }

  // ---------------------------------------------------------------- a free treasure, or another player's

  private contest(): void {
    const { id, uiq_id } = this._vdata
    startContest({
      kind: id,
      enemies: this.guards,
      sureText: this.localized(this.isTaken ? 'common.jinruzhandou' : 'friend.lijizhanling'),
      doubled: 'friend.zhanlingtishi',
      onTired: () => zq.module.open(UIID.SpiritTreasureBuyView),
      onReady: (formation_id) =>
        this.oneAtATime(() => {
          // Has to be set before the request, because `fight` drops a fight event while this is 0.
          this.sent = formation_id
          if (this.isTaken) {
            zq.proxy.friendProxy.reqRob({ uiq_id, formation_id, fight_type: Fight.robbery })
          } else {
            zq.proxy.friendProxy.reqOccupy({ uiq_id, formation_id })
          }
        }),
    })
  }

  private fight(fight: Message<'Res_Spirit_Treasure_Fight'>): void {
    const { id } = this._vdata
    if (this.sent) {
      // The number is copied before the reset, as the contest still needs it after the window has
      // closed. Clearing it also makes a second fight event harmless.
      const formationId = this.sent
      this.sent = 0
      this.close()
      showContest(id, formationId, fight, {
        [BattleCmdType.SettPage]: { res: { viewData: { id }, winUIID: UIID.SpiritTreasureSuccWin } },
      })
    }
  }
}
