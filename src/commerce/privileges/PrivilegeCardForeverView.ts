/*
 * Shows one lifelong card, with its daily and extra awards, and lets the player buy it, claim from
 * it or open the window for the next one. WelfareModel names the current card and the next, and
 * drawCard derives the whole panel from these two. The helpers for hours, ads and the closed tab
 * are exported because the upgrade window needs the same texts and the same check.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { localized } from '../../app/items/texts'
import { models, shared, UIID } from '../../app/registry'
import { HOUR } from '../../app/spans'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { storage } from '../../framework'
import { AwardMark, markedAward, prized } from '../../items/marked'
import { BasePanelComp, XButton } from '../../ui'
import { AD_FREE_CARD, CARD_CYCLE, CardState } from '../../welfare/WelfareVal'
import { claimCard, showCardButton } from './PrivilegeCardItem'
import { isTabOpen, privilegeTab } from './StageTrackModel'

const TAB = 12
/**
 * Serves both as the storage key of the first visit and as the id of the red dot that this visit
 * clears.
 */
const SEEN = 70200413
const UPGRADE = 51000366

/** Gives the whole hours in a number of seconds. */
export const hoursOf = (seconds = 0): number => Math.floor(seconds / HOUR)

/** Gives the text about ads, which the player with the highest lifelong card needn't watch. */
export const withoutAds = (): string =>
  localized(shared.SdkUtils?.adEnable() ? 'welfare.free_ad' : 'welfare.jianyinglou_free')

/** Tells the player which VIP level opens lifelong cards, and returns true; returns false if they are open. */
export function saysClosed(): boolean {
  // Callers must stop when this function returns true, since the toast has then already told the
  // player why.
  if (isTabOpen(TAB)) {
    return false
  }
  const row = zq.cfg.get('Systemopen').get('SystemOpen').get(privilegeTab(TAB))
  zq.module.toast(Tip.opensAtVip, false, [row?.open_vip ?? 0])
  return true
}

/** The lifelong card that the player has, or could have. */
export class PrivilegeCardForeverView extends BasePanelComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onClickGetAward)
    this.setOnClickButton('btnUp', () => zq.module.open(UIID.PrivilegeCardForeverUpWin))
    this.setOnClickButton('btnTip', () => zq.module.open(UIID.AdTequanWin))
  }

  override initShow(): void {
    zq.display.addSkeleton(UPGRADE, this.get('nodeUp'), { isAutoPlay: true, loop: true })
    this.keepDrawn(this.drawCard)
    // Runs on the first showing only: the stored 1 skips the block from then on, so the red dot is
    // cleared once.
    if (!storage.getNumber(String(SEEN))) {
      storage.set(String(SEEN), 1)
      zq.rd.setRdTimes(SEEN, 0)
    }
  }

  private drawCard(): void {
    const { WelfareModel } = models
    const { lifeCardCode: code, nextLifeCard: next } = WelfareModel
    const row = WelfareModel.getPrivilegeLifeLongCfg(code)
    const card = WelfareModel.getPrivilegeData(code)
    // An upgrade needs a card in hand as well as one above it. A player without a card sees the
    // offer for the current code instead.
    const canRise = !!card && !!next
    const extra = row?.extra_bonus ?? []
    showCardButton(this.get('btnBuy', XButton), code, (money) => this.localized('welfare.yuan', [money]))
    this.updateImg('imgTitle', `privilege12#bt_${code % 100}`)
    // Without a card nothing is marked as claimed, so the awards look like an offer.
    this.showThings('listDay', row?.rewards_daily, !!card && card.state !== CardState.waits)
    this.setShown('boxExtra', extra.length > 0)
    this.showThings('listExtra', extra, card?.param === 1)
    // Once an upgrade is possible, this list shows the goods of the next card, while the other
    // lists stay with the current one.
    this.updateXList('listBuy', GameUtils.createProps(CfgUtils.getRechageCfg(canRise ? next.id : code)?.props ?? []))
    this.showExtraDay()
    this.setShown('img_vip', !isTabOpen(TAB))
    this.setShown('boxUp', canRise)
    this.updateLabel('labHint', this.localized(canRise ? 'act.sjljhd' : 'act.gmljhd'))
    this.updateLabel('labTimeUp', this.localized('privilege.hours', [hoursOf(row?.duration)]))
    this.updateLabel('labEarnings', this.localized('privilege.percent', [row?.earnings?.[0]?.[1] ?? 0]))
    // Compares ids by size, so it relies on lower cards having lower ids than AD_FREE_CARD.
    this.updateLabel('labAd', code < AD_FREE_CARD ? this.localized('privilege.later', [withoutAds()]) : withoutAds())
  }

  /**
   * The default covers a missing config row, for which callers pass undefined.
   */
  private showThings(list: string, award: readonly ItemPair[] = [], isTaken: boolean): void {
    const things = isTaken ? markedAward(award, AwardMark.claimed, () => {}) : GameUtils.createProps(award)
    this.updateXList(list, prized(things))
  }

  private showExtraDay(): void {
    const card = models.WelfareModel.getPrivilegeData(models.WelfareModel.lifeCardCode)
    // Three cases: no card promises the award after a full cycle; 0 days left with a claim waiting
    // says that it can be taken now; otherwise the days left are shown. When 0 days are left but
    // nothing waits, a new cycle has begun, so CARD_CYCLE stands in for the 0.
    const words = !card
      ? this.localized('welfare.meintianhouhuode', [CARD_CYCLE])
      : card.days === 0 && card.state === CardState.waits
        ? this.localized('welfare.keewaihuode')
        : this.localized('welfare.ntianhouhuode', [card.days || CARD_CYCLE])
    this.updateLabel('labExtra', words)
  }

  onClickGetAward(): void {
    const { lifeCardCode: code } = models.WelfareModel
    // Checked first, so a closed tab blocks claiming too.
    if (saysClosed()) {
      return
    }
    if (models.WelfareModel.getPrivilegeData(code)) {
      claimCard(code)
    } else {
      shared.SdkUtils?.pay(code)
    }
  }
}

register('PrivilegeCardForeverView', PrivilegeCardForeverView)
