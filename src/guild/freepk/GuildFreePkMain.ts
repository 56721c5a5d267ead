/*
 * The main window of the guild fights: it opens the related windows, shows a ranking that slides
 * in and out, and starts or resumes a match. The season, the player's taking part and the current
 * match are reduced to one tag, which decides how the match button looks and what a click does.
 * The button is redrawn every second as well as on changes of the data. A click either enters the
 * camp, uses a free match, asks for payment or says that items are missing.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { ShopEnum } from '../../app/items/ShopEnum'
import { ModuleId, models, UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { Layout, tween } from '../../engine'
import { listenToServers } from '../../pvp/serverArea'
import { askRank } from '../../ranks/askRank'
import { RankComp } from '../../ranks/RankComp'
import { RankEnum } from '../../ranks/RankEnum'
import { RoleImage } from '../../role/widgets/RoleImage'
import { BaseWinComp } from '../../ui'
import { askToPay, beginFreely, nextPrice } from './callOut'
import { Season } from './GuildFreepkModel'
import { GuildFreepkVal } from './GuildFreepkVal'
import { seasonWords } from './seasonWords'

const { Red } = GuildFreepkVal
const { GuildFreePerson, GuildFreeGuild } = RankEnum.Type
const GLOW = 51011102
const BADGES = { achieveBtn: Red.TaskCanGet, giftBtn: Red.CanGetGift, reportBtn: Red.ToAct, matchBtn: Red.CanSearch }
/** the ranking slides out to the left */
const SLIDE = { seconds: 0.15, hidden: -340 } as const

/** The action of the match button. */
const Tag = { closed: 0, outside: 1, free: 2, matched: 3 } as const
type Tag = (typeof Tag)[keyof typeof Tag]

/** The free fights between guilds. */
export class GuildFreePkMain extends BaseWinComp<{ readonly fromFight?: boolean } | undefined> {
  /**
   * The tag last drawn; undefined until the first drawing, so that one never counts as unchanged.
   */
  btnTag: Tag | undefined
  private hasRanking = true

  override initEvents(): void {
    const windows = {
      awardBtn: UIID.GuildFreePkAwardsWin,
      giftBtn: UIID.GuildFreePkGiftWin,
      achieveBtn: UIID.GuildFreePkTaskAwardsWin,
      reportBtn: UIID.GuildFreePkClientSelectWin,
    }
    for (const [button, uiid] of Object.entries(windows)) {
      this.setOnClickButton(button, () => zq.module.open(uiid, undefined))
    }
    // the shop sells the items for matches and challenges
    this.setOnClickButton('stopBtn', () => zq.module.showShop(ShopEnum.ID.Common))
    this.setOnClickButton('tipBtn', () => zq.module.showHelpWin(this._uiid))
    this.setOnClickButton('btnSHRank', this.slideRanking)
    this.setOnClickButton('matchBtn', this.match)
    listenToServers(this)
    this.onModelEvent(ModuleId.GuildFreepkModel, this.doDelay(this.askRanking))
    // The season's time and the wait for a free match change by the second without any change in
    // the models.
    this.addEvent('GlobalPerSecond', this.drawMatch)
  }

  override initView(): void {
    for (const [button, badge] of Object.entries(BADGES)) {
      this.bindRed(badge, undefined, button)
    }
    this.get('RoleImage', RoleImage)?.setViewData({ role_id: models.RoleModel.role_id, tag: this._uiid })
    this.get('rankComp', RankComp)?.setViewData({ ranks: [GuildFreePerson, GuildFreeGuild], isRank: true })
    this.keepDrawn(this.drawMatch)
    // Opened on the way back from a fight, so the model is told to lead on to the camp.
    if (this._vdata?.fromFight) {
      models.GuildFreepkModel.backToCamp()
    }
  }

  // ---------------------------------------------------------------- drawing

  private tagNow(): Tag {
    const { season, takesPart } = models.GuildFreepkModel
    // A season that isn't running outweighs the rest: even a matched player gets the closed tag.
    if (season !== Season.running) {
      return Tag.closed
    }
    return takesPart ? (models.GuildFreepk2Model.isMatched ? Tag.matched : Tag.free) : Tag.outside
  }

  private drawMatch(): void {
    const tag = this.tagNow()
    this.updateLabel('labTime', seasonWords())
    this.drawCount(tag)
    // What depends on time or counts is already drawn above. The remainder changes only with the
    // tag, and stopping here keeps the glow from being added again every second.
    if (tag === this.btnTag) {
      return
    }
    this.btnTag = tag
    const isOpen = tag >= Tag.free
    this.setShown('notjoin', tag === Tag.outside)
    this.setShown('noSprite', !isOpen)
    this.setShown('matchBtn', isOpen)
    this.updateLabel('labMatch', this.localized(tag === Tag.matched ? 'melee.enter' : 'melee.match'))
    const glow = this.setShown('btEff', isOpen)
    // The box is hidden by now when the button is closed, so the animation is added only for an
    // open one.
    if (glow && isOpen) {
      const actName = tag === Tag.matched ? 'effect2' : 'effect1'
      zq.display.addSkeleton(GLOW, glow, { isAutoPlay: true, loop: true, actName })
    }
  }

  /** The number of free matches, and the time until one more is free; without free matches, the price of the next one. */
  private drawCount(tag: Tag): void {
    const { challenge, prop_1 } = zq.cfg.get('Melee').get('Config')
    const { left, used, wait } = models.GuildFreepkModel.freeMatches
    // A price appears only when a new match could start now and no free one is left; a matched
    // player sees none.
    const isPaid = tag === Tag.free && left === 0
    this.setShown('img_shuliang', tag >= Tag.free && left > 0)
    this.updateLabel('countLabel', this.localized('melee.times', [left, challenge[0]]))
    // Once a free match has been used the wait is shown, even if others are left.
    this.setShown('addCountLabel', used > 0 && tag >= Tag.free)
    this.updateLabel('addCountLabel', this.localized('melee.nextTime', [DateUtils.getFormatBySecond3_2(wait)]))
    this.setShown('costBox', isPaid)
    if (isPaid) {
      this.updateImg('costIcon', CfgUtils.getIconByCode(prop_1))
      // Owned items before the price: 3 owned at a price of 5 gives "3/5".
      this.updateLabel('costLabel', `${models.BagModel.getItemCount(prop_1)}/${nextPrice()}`)
    }
  }

  private slideRanking(): void {
    // Turned over first, so everything below reads the state being moved to.
    this.hasRanking = !this.hasRanking
    const rules = this.get('rankNode', Layout)
    const arrow = this.get('shNode')
    if (rules && arrow) {
      // Sliding in runs from -340 to 0, sliding out from 0 to -340.
      const from = { left: this.hasRanking ? SLIDE.hidden : 0 }
      const place = () => {
        // The tween moves a plain object; its value is copied into the layout's pin, whose other
        // settings are kept.
        rules.pin = { ...rules.pin, left: from.left }
      }
      // Shown before either movement, as a hidden ranking could not be seen sliding in; after
      // sliding out it is hidden at the end.
      this.setShown('rankNode', true)
      tween(from)
        .to(SLIDE.seconds, { left: this.hasRanking ? 0 : SLIDE.hidden }, { onUpdate: place })
        .call(() => {
          this.setShown('rankNode', this.hasRanking)
          // The arrow is mirrored when the ranking is hidden.
          arrow.scaleX = this.hasRanking ? 1 : -1
        })
        .start()
    }
  }

  // ---------------------------------------------------------------- messages and requests

  /** Requests the shown ranking; at first it is the first one. */
  private askRanking(): void {
    // Without a selected tag, or with any other than 'guild', the personal ranking is requested.
    askRank(this.get('rankComp', RankComp)?.selTag === 'guild' ? GuildFreeGuild : GuildFreePerson)
  }

  private match(): void {
    // Goes by the drawn tag, so a click does what the button shows. The closed and outside tags do
    // nothing.
    if (this.btnTag === Tag.matched) {
      zq.module.open(UIID.GuildFreePkSelectWin)
    } else if (this.btnTag === Tag.free) {
      const { prop_1 } = zq.cfg.get('Melee').get('Config')
      // Free matches are used up before items are. Only then is the stock compared with the price,
      // so the payment question appears just for players who can afford it.
      if (models.GuildFreepkModel.freeMatches.left > 0) {
        // The request is handed over as a callback, which leaves the moment of sending to
        // beginFreely or askToPay.
        beginFreely(() => this.send())
      } else if (models.BagModel.getItemCount(prop_1) < nextPrice()) {
        zq.module.toast('freepk.tooFewThings', true)
      } else {
        askToPay(prop_1, this.localized('melee.matching'), () => this.send())
      }
    }
  }

  private send(): void {
    zq.proxy.guild.reqGuildMeleeMatch()
  }
}
