/*
 * Draws the daily list of ad gifts with its chests, and decides what a tap on a gift does. Counts
 * of watched ads and claims come from WelfareModel, while the gifts, chest awards and ticket item
 * come from the `Video` config. The helpers above the classes combine these with the host's ad
 * support and the player's card, so the panel and its cells judge a gift by the same rules. Claims
 * go out as requests through the activity proxy or as a call to AdModel; nothing here changes the
 * counts itself.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { AdUploadSrc } from '../../app/items/AdVal'
import { GameUtils } from '../../app/items/GameUtils'
import { models, shared, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { AwardMark, markedAward } from '../../items/marked'
import { BaseItem, BasePanelComp, uiidOf, XListItem } from '../../ui'
import { AdModel, AdType } from '../AdModel'
import type { AdGiftRow } from '../tables'
import { AD_FREE_CARD, AdGift } from '../WelfareVal'

/**
 * Each number is a count of watched ads, a key of `target_award` and the ending of a node name
 * such as `itemChest3`, so config and prefab have to offer the same numbers.
 */
const CHESTS = [3, 5] as const
const MARKS = [1, 3, 5] as const
const CARD_TAB = 12
const Colour = { left: '#91541e', none: '#cc332f' } as const

/**
 * A row without a limit counts as 0 and so can't be claimed. With a limit of 3 and 1 claim, 2 are
 * left; the result is negative if the claims exceed the limit.
 */
const leftOf = ({ id, limit = 0 }: AdGiftRow): number => limit - models.WelfareModel.getAdGiftBuyTime(id)
const gifts = (): readonly AdGiftRow[] => zq.cfg.get('Video').get('Gift').values
const hasAds = (): boolean => shared.SdkUtils?.adEnable() ?? false
const hasCard = (): boolean => models.WelfareModel.lifeCardCode === AD_FREE_CARD
/** Whether the player gets the gifts without ads. */
const isAdFree = (): boolean => (hasAds() ? AdModel.ins.canSkipAdWatch() : hasCard())
/**
 * If the config names no ticket item, the player counts as having no ticket, and the bag isn't
 * asked.
 */
const hasTicket = (): boolean => {
  const { award } = zq.cfg.get('Video').get('Config')
  return !!award && models.BagModel.getItemCount(award) > 0
}

/** Shows the day's gifts for watched ads. If the host has no ads, players with the highest card get the gifts. */
export class AdvertView extends BasePanelComp {
  override initEvents(): void {
    this.setOnClickButton('btnJump', this.onJump)
  }

  override initShow(): void {
    const isOffered = hasAds()
    this.updateLabel('labDesc', this.localized(isOffered ? 'common.rewardAds' : 'common.rewarddayreset'))
    this.updateRichText('richTip', this.localized(`jianyinglou.${isOffered ? 'hasAdsTip' : 'noAdsTip'}`))
    this.updateXList('listView', gifts())
    this.keepDrawn(this.drawChests)
    this.tellTimeLeft('labTime', () => zq.timer.getTodayLeftTime(), {
      words: 'welfare.houshuaxin',
      spell: DateUtils.getFormatBySecond1,
    })
  }

  override onActive(): void {
    // The showing is reported only while at least one gift can still be claimed.
    if (gifts().some((row) => leftOf(row) > 0)) {
      shared.SdkUtils?.uploadAdAction(AdType.AdGift, AdUploadSrc.Show)
    }
  }

  private drawChests(): void {
    const count = models.WelfareModel.advertData?.watch_count ?? 0
    // The bar is full when as many ads were watched as there are gift rows: 2 ads with 8 rows give
    // 0.25, and 10 ads are capped at 1. The inner maximum prevents a division by zero when the
    // table is empty.
    this.get('barCount', ProgressBar, { progress: Math.min(1, count / Math.max(1, gifts().length)) })
    this.updateLabel('labCount', String(count))
    for (const mark of MARKS) {
      this.updateImg(`imgMark${mark}`, `xianzun#img_${count >= mark ? 'dc' : 'wdc'}`)
    }
    for (const chest of CHESTS) {
      this.drawChest(chest, count)
    }
  }

  private drawChest(chest: number, watched: number): void {
    const award = zq.cfg.get('Video').get('Config').target_award?.[chest] ?? []
    const isTaken = models.WelfareModel.getAdvertAwardState(chest) === 1
    // The claimed state is tested first, because a claimed chest usually has enough watched ads,
    // too, and would otherwise look ready again. With 4 ads watched and nothing claimed, chest 3
    // is ready and chest 5 plain.
    const mark = isTaken ? AwardMark.claimed : watched >= chest ? AwardMark.ready : AwardMark.plain
    const [thing] = markedAward(award.slice(0, 1), mark, () => zq.proxy.activity.reqAdvertAward(chest))
    this.get(`itemChest${chest}`, BaseItem, { data: thing })
  }

  private onJump(): void {
    zq.module.toast(Tip.aboutCards)
    const page = uiidOf('PrivilegePage')
    // If the page is already on top, an event switches its tab; otherwise the tab is part of the
    // id with which the page opens.
    if (zq.layerMgr.getTopUI() === page) {
      zq.gms.dispatchEvent('PrivilegePageChangeTab', CARD_TAB)
    } else {
      zq.module.openModule(`${page}#${CARD_TAB}`)
    }
  }
}

export class AdvertItem extends XListItem<AdGiftRow> {
  override initEvents(): void {
    this.setOnClickButton('btnNode', this.onTap)
  }

  override dataChanged(): void {
    const { award = [], limit = 0 } = this.data
    // Stops at 0, so the label shows no negative number and the test for exactly 0 below also
    // covers claims beyond the limit.
    const left = Math.max(0, leftOf(this.data))
    const [thing] = GameUtils.createProps(award as ItemPair[])
    const mark = left > 0 ? AwardMark.plain : AwardMark.claimed
    this.get('BaseItem', BaseItem, { data: markedAward(award.slice(0, 1), mark, () => undefined)[0] })
    this.updateLabel('labDec', thing?.cfg?.name ?? '')
    const label = this.updateLabel('labLimit', this.localized('welfare.ad_daygift_limit', [left, limit]))
    if (label) {
      label.colour = left > 0 ? Colour.left : Colour.none
    }
    this.setShown('imgGot', left === 0)
    this.setShown('boxWatch', left > 0)
    this.setShown('imgAd', hasAds() && !AdModel.ins.canSkipAdWatch())
    // The badge appears only if the gift can be had without watching an ad; gifts that need an ad
    // or a ticket stay unmarked.
    this.showRed(left > 0 && isAdFree(), [16, 16], 'btnNode')
  }

  /**
   * The order of the tests matters. A used-up gift ends here before anything is spent, and the
   * ticket window opens only for players who aren't free of ads, so others don't use up tickets
   * needlessly. After that an ad host hands over to AdModel, and a host without ads grants the
   * gift to holders of the best card alone.
   */
  private onTap(): void {
    const { id } = this.data
    if (leftOf(this.data) <= 0) {
      zq.module.toast(hasAds() ? 'common.no_ad_times' : 'shop.cont_limit', true)
    } else if (hasTicket() && !isAdFree()) {
      zq.module.open(UIID.AdvertAlertWin, this.data)
    } else if (hasAds()) {
      AdModel.ins.watchForGift(id)
    } else if (hasCard()) {
      // The request names the way of a watched ad although none runs here: the card takes its
      // place.
      zq.proxy.activity.reqAdvertBuy(AdGift.watched, id)
    } else {
      zq.module.toast(Tip.needsBestCard)
    }
  }
}

// The prefab's list cell refers to `AdvertItem` by this string, so a new name has to be changed in
// both places.
register('AdvertView', AdvertView)
register('AdvertItem', AdvertItem)
