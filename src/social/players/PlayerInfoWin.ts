/*
 * Shows the card of another player from the server's answer to a request made on opening. ask
 * sends the role id and server, onInfo accepts only the answer for that id and stores it, and
 * setView draws everything from the stored record. The buttons read the same record and do nothing
 * before it has arrived, apart from adding a friend and releasing, which don't need it. Freeing a
 * servant asks again, so the card and its buttons follow the new state.
 */
import { Ask, Tell } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import type { AnyTeam } from '../../app/items/teams/lineUp'
import { type MessageBody, models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { BattleCmdType } from '../../battle/fightCommands'
import { openOther } from '../../items/otherViews'
import { RoleModel } from '../../role/RoleModel'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { isOwnOverlord } from '../servants/servantFights'
import type { ServantHead } from './cells'
import { hasServants, LeadTab, type Listed, PlayerInfoPanel } from './PlayerInfoPanel'

export type PlayerInfo = MessageBody<typeof Tell.player>

const FRIENDLY_FIGHT = Ask.endFriendlyFight
const SERVANT_SLOTS = 5

/** Another player's card, with buttons for friendship, chat and fights. */
export class PlayerInfoWin extends PlayerInfoPanel<{ role_id: number | string; nid?: number }> {
  /**
   * Null until the first matching answer. Each accepted answer replaces the whole record.
   */
  protected info: PlayerInfo | null = null

  protected get fMod(): typeof models.FriendModel {
    return models.FriendModel
  }

  override initEvents(): void {
    super.initEvents()
    this.onProxyMsg(Tell.player, this.onInfo)
    // After a servant has been freed the master in the stored record is out of date, so the player
    // is asked for again.
    this.onResActionSuc(Ask.freeServant, this.ask)
    this.setOnClickButton('btnFight', this.onFight)
    this.setOnClickButton('btnAdd', () => zq.proxy.friendProxy.reqAdd([this._vdata.role_id]))
    this.setOnClickButton('btnBlack', this.onBlack)
    this.setOnClickButton('btnCatch', this.onCatch)
    this.setOnClickButton('btnRelease', () => GameUtils.releasePlayer(this.servant?.getMeta()))
  }

  override initView(): void {
    // Both buttons belong to the feature of friends and go away with it, without waiting for the
    // answer.
    for (const name of ['btnAdd', 'btnBlack']) {
      this.setShown(name, hasServants())
    }
    this.keepAsked(this.ask)
  }

  private ask(): void {
    // Without a server number, 0 is sent.
    const { role_id, nid = 0 } = this._vdata
    zq.proxy.main.reqRoleInfo({ role_id: String(role_id), server_nid: nid })
  }

  /** Other views send the same request: answers about other players are ignored. */
  private onInfo(_: string, info: PlayerInfo): void {
    // Compared as text, because the id may be a number on one side and text on the other.
    if (String(info.role_id) !== String(this._vdata.role_id)) {
      return
    }
    this.info = info
    // Hidden first because setView may not decide about them: on the first answer no tab is chosen
    // yet, and onSelectedLead returns early. They come up when the tab is chosen a frame later.
    for (const name of ['btnCatch', 'btnRelease', 'boxMaster']) {
      this.setShown(name, false)
    }
    this.setView()
    this.fMod.recordRoleIdBeforeBattle(info.role_id)
  }

  /** Draws all known data of the player. */
  protected setView(): void {
    const { info } = this
    if (!info) {
      return
    }
    const { role_id, role_name, sex, guild_id, formation, head, head_frame, title } = info
    const lead = formation.lead as { dresses?: Listed; horses?: Listed; wings?: Listed } | undefined
    this.updateRoleIcon({ head, head_frame, title, isSameGuild: this.isOwnGuild(guild_id) })
    this.updateRoleName(role_name)
    this.updateServer(role_id)
    this.updateCombat(info.power)
    this.updateGuild(info.guild_name)
    this.updateGuildPost(models.GuildModel.POST_NAMES[info.guild_post])
    this.updatePass(info.passage)
    this.updateRoleID(role_id)
    this.updateTeam(formation)
    this.updateSex(sex)
    this.updateDay(info.login_day)
    this.updateVip(info.vip_level, info.show_vip === 1)
    // The message has its own names: couple_stance fills the cells of SystemType.Beauty, and
    // beauty_stance those of SystemType.Fairy.
    this.updateCouple(formation.couple_stance)
    this.updateFairy(formation.beauty_stance)
    this.updateMatrix(formation.matrix_stance)
    // A formation without a lead gives empty lists, which hide the boxes of looks.
    this.setSkinsList(lead?.dresses ?? [], sex)
    this.setRidersList(lead?.horses ?? [])
    this.setBackDecorationsList(lead?.wings ?? [])
    this.setCallIngCard(info.calling_card)
    this.updateRoleImage(formation as AnyTeam)
    this.updateJob(info.job)
    this.drawMaster()
    // On a first answer this returns at once, as leadTab is -1, and the tab chosen by setLeadTab
    // draws the area. On later answers it draws straight away with the tab already open.
    this.onSelectedLead()
    this.setLeadTab()
    this.setAssistTab()
  }

  private isOwnGuild(guildId: number | string): boolean {
    // Guild 0 means none, so two players without a guild do not count as guild mates.
    return Number(guildId) > 0 && Number(guildId) === Number(models.GuildModel.guild_id)
  }

  // ---------------------------------------------------------------- master and servants

  private get servant() {
    // Looked up in the own list of servants, while isOwnServant below goes by the master named in
    // the server's answer. canBeCaught wants both to say no.
    return this.fMod.getSlaveById(this._vdata.role_id)
  }

  private get isOwnServant(): boolean {
    // Without a master the left side is the text "undefined", which matches no role id.
    return String(this.info?.master?.role_id) === String(RoleModel.ins.role_id)
  }

  private drawMaster(): void {
    const { master, taxes } = this.info ?? {}
    // Old labels may stay as they are here, because onSelectedLead keeps the box hidden while
    // there is no master.
    if (!master || !hasServants()) {
      return
    }
    this.get('iconMaster', RoleIcon)?.setHead({ ...master, isSameGuild: this.isOwnGuild(master.guild_id) })
    this.updateLabel('labMaster', master.name)
    this.updateLabel('labTaxes', MathUtls.toOneSimple(taxes || 0))
    this.updateLabel('labMasterPower', `${this.localized('copy.zl')}${MathUtls.toOneSimple(master.power)}`)
    zq.proxy.friendProxy.reqLeaderFormation(master.role_id)
  }

  private get canBeCaught(): boolean {
    const { fMod, info } = this
    // Waits for the record, then asks in turn whether the player is already an own servant,
    // whether the feature is open, whether servers are merging, and whether this player's stage is
    // far enough.
    return (
      !!info &&
      !this.servant &&
      fMod.checkSlaveOpen() &&
      !GameUtils.checkDuringCross(false) &&
      fMod.checkSlaveOpenByExplore(info.passage) &&
      !this.isOwnServant
    )
  }

  protected override onSelectedLead(): void {
    const { info, leadTab } = this
    if (!info || leadTab < 0) {
      return
    }
    const isMaster = leadTab === LeadTab.master
    const servants: readonly ServantHead[] = info.slave_list
    // Fills up to five slots: two servants get three nulls. Math.max is needed because a list
    // longer than five would give a negative length, on which Array throws.
    const free = Array<null>(Math.max(0, SERVANT_SLOTS - servants.length)).fill(null)
    this.updateSlave([...servants, ...free])
    this.setShown('btnCatch', isMaster && this.canBeCaught)
    this.setShown('boxMaster', isMaster && !!info.master)
    this.setShown('btnRelease', isMaster && this.isOwnServant)
    // a text takes the place of an empty list
    this.setShown('listSlave', !isMaster && servants.length > 0)
    // Counts the real servants and not the filled-up slots, so a player without any gets the text
    // although five free slots were made. With a master on the first tab, or servants on the
    // second, the text is empty.
    const missing = isMaster ? (info.master ? '' : 'friend.wubazhu') : servants.length > 0 ? '' : 'friend.wunupu'
    this.updateLabel('labNoMaster', missing && this.localized(missing))
  }

  private onCatch(): void {
    const { info } = this
    // The record goes whole to the next window. A player who is the own overlord can't be caught
    // from here.
    if (info && !isOwnOverlord(info.role_id, info.master?.role_id)) {
      openOther('FriendCatchWin', info)
    }
  }

  // ---------------------------------------------------------------- buttons for this player

  private onBlack(): void {
    // Kept in a constant, so the confirmed request concerns the player named in the question even
    // if a new answer has come in meanwhile.
    const { info } = this
    if (!info) {
      return
    }
    GameUtils.openAlertWin({
      content: this.localized('friend.jiaruheimingdan', info.role_name),
      sureObj: {
        func: () => {
          zq.proxy.friendProxy.reqAddBlack(info.role_id, GameUtils.transFormPlayerData(info))
          // Closes right after sending, without waiting for the answer.
          this.close()
        },
      },
    })
  }

  private onFight(): void {
    const { info } = this
    if (info) {
      // The fight uses the formation from the stored record. The last argument describes the
      // request for the end of the battle: its message id and a body naming the opponent.
      zq.battleMgr.battlePvp(zq.cfg.get('Friend').get('common').player_fight, FormConst.PASS, false, info.formation, {
        [BattleCmdType.EndReq]: { pbId: FRIENDLY_FIGHT, res: { target_uid: info.role_id } },
      })
    }
  }

  protected override onClickVip(): void {
    // The server marks a visible level with 1; every other value counts as hidden.
    if (this.info && this.info.show_vip !== 1) {
      zq.module.toast(Tip.vipIsHidden)
    }
  }
}
