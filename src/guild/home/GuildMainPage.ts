/*
 * Draws the guild's card, its boss and the entrances to its activities, and opens the view behind
 * an entrance when it is tapped. One table of activities drives the taps, the visibility, the red
 * marks and the locks, so a new entry there needs no new branch here. Guild and boss data are
 * requested when the view is set up, and the drawing methods handed to keepDrawn read them from
 * the guild model. Locks and the match countdown depend on time, so the per-second event redraws
 * them.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { hasView, openOther } from '../../items/otherViews'
import { RankEnum } from '../../ranks/RankEnum'
import { BaseWinComp, getTagEffectContent } from '../../ui'
import { uiidOf } from '../../ui/names'
import { bossCfgOf, showBoss } from '../boss/bossCfg'
import { GuildFreepkVal } from '../freepk/GuildFreepkVal'
import { GuildFlagIcon } from '../GuildFlagIcon'
import { GuildModel } from '../GuildModel'
import { GuildVal } from '../GuildVal'
import { ACTIVITIES, type Activity } from './activities'

const { Red } = GuildVal
/** number of the mark for a possible match */
const CAN_MATCH = 9
const GUIDED = ['btnHall', 'btnXiansu', 'btnWuzi', 'btnQuestion'] as const

/** The main page of a guild: its card, and the entrances to its activities. */
export class GuildMainPage extends BaseWinComp {
  override initEvents(): void {
    this.setOnClickButton('btnHall', () => zq.module.open(UIID.GuildHallWin))
    this.setOnClickButton('btnApply', () => zq.module.open(UIID.GuildApplyWin))
    this.setOnClickButton('btnRank', () => zq.module.open(UIID.RankPage, { ranks: [RankEnum.Type.GuildCombat] }))
    for (const activity of ACTIVITIES) {
      this.setOnClickButton(activity.button, () => this.begin(activity))
    }
    this.addEvent('GlobalPerSecond', this.drawLocks)
    // the hall shows the same message
    this.onResActionSuc(Ask.recruit, () => zq.module.has(UIID.GuildHallWin) || zq.module.toast('guild.sendSuc', true))
  }

  override initView(): void {
    for (const { button, view, red, badge = button } of ACTIVITIES) {
      // An entry without a view, such as btnZuwei, stays visible as an announcement, while one
      // that names a view which isn't available is hidden.
      this.setShown(button, view === undefined || hasView(uiidOf(view)))
      if (red) {
        this.bindRed(red, undefined, badge)
      }
    }
    this.bindRed(Red.hall, undefined, 'btnHall')
    this.bindRed(Red.apply, undefined, 'btnApply')
    zq.proxy.guild.reqGuildData(GuildModel.ins.guild_id)
    zq.proxy.guild.reqBossInfo(0)
    for (const button of GUIDED) {
      this.registerGuide(`GuildMainPage.${button}`, button)
    }
    this.keepDrawn(this.drawGuild)
    // Drawn once right away, so that the locks don't stay blank until the first GlobalPerSecond.
    this.drawLocks()
    this.keepDrawn(this.drawBoss)
    zq.guide?.logic.trigger99011001()
  }

  private drawGuild(): void {
    const { guild_id, myGuildDt, isOfficer } = GuildModel.ins
    this.setShown('btnApply', isOfficer)
    // A guild message without a level counts as level 1, which also decides the room shown in
    // labManCount.
    const { guild_name, guild_bulletin, level = 1 } = myGuildDt
    this.updateLabel('labGuildName', guild_name)
    this.updateLabel('labNotice', guild_bulletin)
    this.updateLabel('labManCount', `${GuildModel.ins.getMemberList(guild_id).length}/${GuildModel.ins.getRoom(level)}`)
    this.updateLabel('labLevel', `${level}${this.localized('guild.ji')}`)
    this.get('flagIcon', GuildFlagIcon)?.setData(myGuildDt)
  }

  private drawBoss(): void {
    const boss = GuildModel.ins.getBossDt()
    const cfg = bossCfgOf(boss.id)
    if (cfg) {
      showBoss(this, boss, cfg, { at: 'bossSkeNode', tag: uiidOf('GuildBossPage') })
    }
  }

  private drawLocks(): void {
    for (const { button, view } of ACTIVITIES) {
      // Without a view there is no limit to ask for, so the entrance stays locked with a fixed
      // text.
      const [isOpen, reason] = view
        ? GameUtils.getOpenLimit(uiidOf(view))
        : [false, this.localized('guild.zanweikaifang')]
      // Each entrance has its own condNode, so the path has to begin with the button's name.
      this.setShown(`${button}.condNode`, !isOpen)
      this.updateLabel(`${button}.condNode.labCond`, reason)
    }
    this.drawFights()
  }

  /** Shows whether a match can begin, or the time until one can. */
  private drawFights(): void {
    const start = models.GuildFreepkModel.getStarTime()
    const isOpen = GameUtils.getOpenLimit(uiidOf('GuildFreePkMain'))[0]
    const canMatch = Number(zq.rd.checkRedTimes(GuildFreepkVal.Red.CanSearch)) > 0
    // Both times are in seconds: a start at 1000 and a server time of 940 leave 60 to format.
    const left = DateUtils.getFormatBySecond3_2(start - zq.timer.getServerTime())
    this.setShown('btnWuzi.effNode', isOpen && canMatch)
    this.updateLabel('btnWuzi.effNode.labTag', getTagEffectContent(CAN_MATCH))
    // A start of 0 means that there is no time to announce; the label below is still written, but
    // its node stays hidden.
    this.setShown('btnWuzi.timeNode', isOpen && start > 0)
    this.updateLabel('btnWuzi.timeNode.labStart', `${this.localized('guild.jlkq')}\n${left}`)
  }

  private begin({ view, onTap }: Activity): void {
    // Runs before the view opens, and also for an entry that has no view.
    onTap?.()
    if (view) {
      openOther(view)
    } else {
      zq.module.toast('guild.zanweikaifang', true)
    }
  }
}
