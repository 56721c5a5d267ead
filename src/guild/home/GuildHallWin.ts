/*
 * Runs the guild's hall, where a player sees the members, signs in, and can leave. initEvents
 * connects the buttons and the answers to requests; initView registers one asking and two drawing
 * methods, so a request fills GuildModel and the model fills the window. Leaving takes a
 * confirmation, the request and its answer, after which goOut closes the window. isLeaving spans
 * these steps and is read when the window is disposed.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { heed } from '../../app/reads'
import { models, UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { ProgressBar } from '../../engine'
import { BaseWinComp, XButton } from '../../ui'
import { GuildFlagIcon } from '../GuildFlagIcon'
import { GuildModel } from '../GuildModel'
import { GuildVal } from '../GuildVal'
import './GuildHallItem'
import { PostPanel } from './PostPanel'

const { Red } = GuildVal
/** position of the badge on the button's corner */
const SIGN_BADGE = [-6, -8] as const

/** The guild's hall: its members, and the buttons that each post has. */
export class GuildHallWin extends BaseWinComp<undefined> {
  private readonly posts = new PostPanel(this)
  private isLeaving = false

  override initEvents(): void {
    this.posts.listen()
    this.setOnClickButton('btnSign', () => zq.proxy.guild.reqGuildSign())
    this.setOnClickButton('btnSet', this.edit)
    this.setOnClickButton('btnFlag', this.edit)
    this.setOnClickButton('btnGG', () => zq.module.open(UIID.GuildRecordWin))
    this.setOnClickButton('btnMail', () => zq.module.open(UIID.GuildMailWin))
    this.setOnClickButton('btnManage', () => zq.module.open(UIID.GuildManagerWin))
    this.setOnClickButton('btnOut', this.askToLeave)
    this.onResActionSuc(Ask.leaveGuild, this.goOut)
    // After a refused request the player is still in the guild, so a later closing counts as an
    // ordinary one again.
    this.onResActionFail(Ask.leaveGuild, () => {
      this.isLeaving = false
    })
    this.onResActionSuc(Ask.mailGuild, this.tellSent)
    this.onResActionSuc(Ask.recruit, this.tellSent)
  }

  override initView(): void {
    this.bindRed(Red.sign, SIGN_BADGE, 'btnSign')
    this.registerGuide('GuildHallWin.btnSign', 'btnSign')
    this.keepAsked(this.ask)
    this.keepDrawn(this.drawGuild)
    this.keepDrawn(this.drawMembers)
  }

  private ask(): void {
    // The value is not used: reading it through heed ties the request to it, so a change of power
    // brings fresh guild data.
    heed(() => models.RoleModel.power)
    zq.proxy.guild.reqGuildData(heed(() => GuildModel.ins.guild_id))
  }

  private drawMembers(): void {
    const { guild_id, myGuildDt } = GuildModel.ins
    if (guild_id) {
      const members = GuildModel.ins.getMemberList(guild_id)
      this.updateXList('listView', members)
      this.updateLabel('labManCount', `${members.length}/${GuildModel.ins.getRoom(myGuildDt.level ?? 1)}`)
    }
  }

  private drawGuild(): void {
    const { guild_id, myGuildDt, isLeader } = GuildModel.ins
    if (!guild_id) {
      return
    }
    const { guild_name, guild_power = '0', guild_bulletin, level = 1 } = myGuildDt
    this.get('btnSign', XButton)
      ?.setBtnLabel(this.localized(GuildModel.ins.isSign() ? 'guild.yiqiandao' : 'guild.qiandao'))
      .setGrayScale(GuildModel.ins.isSign())
    this.setShown('btnSet', isLeader)
    this.setShown('btnManage', isLeader)
    this.setShown('btnMail', GuildModel.ins.isOfficer)
    this.get('btnOut', XButton)?.setBtnLabel(this.localized(isLeader ? 'guild.jiesan' : 'guild.tuichu'))
    this.get('flagIcon', GuildFlagIcon)?.setData(myGuildDt)
    this.updateLabel('labGuild', guild_name)
    this.updateLabel('labAllPower', `${this.localized('guild.zhanli')}${MathUtls.toOneSimple(guild_power)}`)
    this.updateLabel('labLevel', `${level}${this.localized('guild.ji')}`)
    this.updateLabel('labCommond', guild_bulletin)
    this.drawExp(level)
  }

  private drawExp(level: number): void {
    const levels = zq.cfg.get('Guild').get('Level')
    const { exp = 0 } = GuildModel.ins.myGuildDt
    // The target is the exp of the next level, or of the table's last one when there is no next.
    // With 200 needed, exp 50 gives a bar of 0.25 and the text 50/200; exp 250 fills the bar and
    // shows 250 alone. A target of 0 counts as full.
    const needed = (levels.get(level + 1) ?? levels.values.at(-1))?.exp ?? 0
    this.get('nodePro', ProgressBar, { progress: needed > 0 ? Math.min(1, exp / needed) : 1 })
    this.updateLabel('labPro', exp >= needed ? exp : `${exp}/${needed}`)
  }

  private edit(): void {
    // drawGuild hides btnSet from those who do not lead, but not btnFlag, which calls this method
    // as well, so the check is needed here.
    if (GuildModel.ins.isLeader) {
      zq.module.open(UIID.GuildCreateWin, { mark: 1 })
    }
  }

  private tellSent(): void {
    zq.module.toast('guild.sendSuc', true)
  }

  // ---------------------------------------------------------------- leaving

  private askToLeave(): void {
    const func = () => {
      // Set before the request goes out, so that it already holds when the answer closes the
      // window.
      this.isLeaving = true
      zq.proxy.guild.reqGuildLeave()
    }
    GameUtils.openAlertWin({ content: this.partingWords(), sureObj: { func } })
  }

  private partingWords(): string {
    if (GuildModel.ins.isLeader) {
      return this.localized('guild.leave', [GuildModel.ins.myGuildDt.guild_name ?? ''])
    }
    const { out_time } = zq.cfg.get('Guild').get('Config')
    // Someone who has left a guild before is shown out_time from the config; a first departure
    // gets guild.leave2 instead. A missing count is taken as 0.
    const hasLeft = (GuildModel.ins.get(GuildVal.Keys.out_num) ?? 0) > 0
    const warning = hasLeft ? this.localized('guild.leaveTime', [out_time]) : this.localized('guild.leave2')
    return `${this.localized('guild.leave1')}${warning}`
  }

  private goOut(): void {
    this.close()
    zq.module.remove(UIID.GuildMainPage)
  }

  override onDispose(): void {
    // The guide is triggered by an ordinary closing, and left alone when the window goes because
    // the player is leaving the guild.
    if (!this.isLeaving) {
      zq.guide?.logic.trigger99011011()
    }
  }
}
