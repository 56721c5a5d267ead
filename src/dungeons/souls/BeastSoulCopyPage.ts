/*
 * Shows the floors of one ladder at a time and lets the player fight the next floor or sweep those
 * already won. A fight starts in the item, which checks for a free try or ticket and opens the
 * line-up; confirming that calls back into the page's enter. The model remembers the ladder and
 * whether the floor was new, because the page is set up afresh after a fight and must find its way
 * back. Free tries are used before tickets throughout.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import { localized } from '../../app/items/texts'
import { models, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { ComBuyButton, XButton } from '../../ui'
import { LadderItem, type Offer } from '../ladder/LadderItem'
import { LadderPage, type LadderTabData } from '../ladder/LadderPage'
import { BeastSoulCopyGiftVar } from './BeastSoulCopyGiftModel'
import { BeastSoulCopyModel } from './BeastSoulCopyModel'
import { BeastSoulCopyVar } from './BeastSoulCopyVar'
import { fightFloor } from './soulFight'
import type { SoulFloorRow } from './tables'

const SWEEP = Ask.sweepSoulArea
const { CopyType, Red } = BeastSoulCopyVar

/** On which days a ladder is open. */
export function getOpenTips(type: number): string {
  // A ladder without an entry in open_limit gives no days, and then the whole text stays empty.
  const days = BeastSoulCopyModel.ins.config.open_limit[type]?.map((day) => localized(`common.week${day}`))
  return days ? `${localized('common.week')}${days.join('、')}${localized('common.open')}` : ''
}

/** Five ladders on which souls of beasts are found. */
export class BeastSoulCopyPage extends LadderPage<SoulFloorRow> {
  readonly model = BeastSoulCopyModel.ins
  protected readonly payKey = StorageKey.BeastSoulCopyCostSweep

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('giftBtn', () => zq.module.open(UIID.BeastSoulCopyGiftWin))
  }

  override initView(): void {
    const { model } = this
    const { fromFight, fightResult } = this._vdata ?? {}
    // The ladder may have closed while the fight went on, as each has its own weekdays; the page
    // then falls back to the default one.
    const isBack = model.checkOpen(model.entryFightType)
    this.unlocks = !!fightResult && model.isEnterMaxCopyId && isBack
    // Cleared once read, so that opening the page again later does not show the same unlocking
    // twice.
    model.isEnterMaxCopyId = false
    const ladder = fromFight && isBack ? model.entryFightType : this.defaultLadder()
    // Must come after the ladder has been chosen from it, and is reset even if the page closes
    // just below.
    model.entryFightType = CopyType.NONE
    if (this.tabs().length === 0) {
      this.close()
      return
    }
    this.get('giftBtn', XButton)?.bindRed(BeastSoulCopyGiftVar.Red.Gift)
    this.show(ladder)
  }

  /** The first open ladder, or the first one of all. */
  protected override defaultLadder(): number {
    const { types } = this.model
    return types.find((type) => this.model.checkOpen(type)) ?? types[0] ?? 0
  }

  protected override tabs(): LadderTabData[] {
    // The place in the list gives the ladder, so the third image belongs to ladder 3; open_type
    // must therefore list all ladders in order, without gaps.
    return Object.values(this.model.config.open_type).map((img, at) => ({
      ladder: at + 1,
      img,
      red: Red.BeastSoulCopy,
    }))
  }

  protected override sayClosed(type: number): void {
    zq.module.toast(getOpenTips(type))
  }

  protected override showHead(): void {
    const { ladder } = this
    this.updateImg('imgScene', `picture@soularea/bg_${ladder}`)
    this.updateImg('imgHead', `picture@soularea/bg_xinxi_di${ladder}`)
    this.updateLabel('labTime', getOpenTips(ladder))
  }

  enter(row: SoulFloorRow): void {
    // When the fight does not start, the page goes through the same step as on a change of day,
    // instead of staying as it was.
    if (!fightFloor(row)) {
      this.onDay()
    }
  }

  // ---------------------------------------------------------------- all at once

  protected override drawSweeps(): void {
    const { model, ladder, pays } = this
    const tickets = models.BagModel.getItemCount(model.config.fight_item)
    // Tickets count only if the player has agreed to pay: with no free tries and 2 tickets, this
    // is true with pays on and false with it off.
    const hasTries = model.freeTimes > 0 || (pays && tickets > 0)
    const canSweep = model.checkOpenAndPassOne(ladder) && !model.checkPassAll(ladder) && hasTries
    this.get('btnSweep', ComBuyButton)
      ?.setCost(null)
      .setClickEnable(canSweep, true)
      .showRed(canSweep && model.freeTimes > 0 && tickets > 0)
  }

  protected override onSweepAll(): void {
    const { ladder, model } = this
    if (this.pays) {
      zq.module.open(UIID.BeastSoulCopySweepWin, ladder)
    } else if (model.freeTimes > 0) {
      // Spends all free tries in one request and no tickets: with fight_num 3 and 1 used, num is
      // 2. Without free tries nothing is sent.
      this.reqModuleAction(SWEEP, { type: ladder, num: model.freeTimes })
    }
  }
}

/** by ladder: colours for a floor's number, and for the text about its awards */
const OUTLINES = ['', '#A23E24', '#294C81', '#815A23', '#593774', '#266443'] as const
/**
 * The first entry is blank because ladders count from 1, so a row's type can serve as the index.
 */
const NOTES = ['', '#6A2A1D', '#375874', '#6A491D', '#376839', '#593774'] as const
const FIRST = { colour: '#FFEF94', outline: '#4a1a08', outlineWidth: 2 } as const

/** A floor. */
export class BeastSoulCopyItem extends LadderItem<SoulFloorRow> {
  private get model(): BeastSoulCopyModel {
    return BeastSoulCopyModel.ins
  }

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnAwards', () => zq.module.open(UIID.BeastSoulCopySweepAwardWin, this.data.row))
  }

  override dataChanged(): void {
    super.dataChanged()
    const { row } = this.data
    this.updateImg('imgBg', `picture@soularea/img_liebiao${row.type}`)
    this.updateLabel('labIndex', { colour: '#fff8e4', outline: OUTLINES[row.type], outlineWidth: 3 })
    // Progress is the id of the next floor to win, so only floors beyond it get this button: at
    // progress 5, floor 6 has it, while 5 and 4 do not.
    this.setShown('btnAwards', this.progress < row.id)
  }

  protected override showAwards(isPassed: boolean): void {
    const { type, award, award_1, show_award_1, award_saodang, show_award_saodang_2 } = this.data.row
    if (isPassed) {
      this.updateLabel('labAward', {
        text: this.localized('copy.gailvhuode'),
        colour: NOTES[type] ?? NOTES[1],
        outlineWidth: 0,
      })
      this.showThings(award_saodang, show_award_saodang_2)
    } else {
      this.updateLabel('labAward', { text: this.localized('copy.shoutongjiangli'), ...FIRST })
      // The extra list is shown if award_1 exists or if there is no award at all; a floor with
      // only award shows just that.
      this.showThings(award, award_1 || !award ? show_award_1 : [])
    }
  }

  protected override note(_isPassed: boolean, isOffered: boolean): string {
    const { freeTimes, config } = this.model
    return isOffered && freeTimes > 0 ? `${this.localized('copy.mfcs')}${freeTimes}/${config.fight_num}` : ''
  }

  protected override offer(isNext: boolean): Offer {
    const { freeTimes, config } = this.model
    // The next floor offers a fight and the others a sweep. Either one is free while tries remain
    // and costs one fight_item after that.
    return {
      words: this.localized(isNext ? 'copy.tz' : freeTimes > 0 ? 'copy.mfsd' : 'copy.sd'),
      isFight: isNext,
      costs: freeTimes > 0 ? [] : [[config.fight_item, 1]],
      isRed: freeTimes > 0,
    }
  }

  /** Whether the player has a free try or a ticket; otherwise the ways to get tickets are shown. */
  private get canTry(): boolean {
    const { freeTimes, config } = this.model
    // The item check is skipped while free tries remain, so the ways to get tickets do not pop up
    // needlessly.
    return freeTimes > 0 || GameUtils.isEnoughItem(config.fight_item, 1, true, true)
  }

  protected override fight(): void {
    const { row, page } = this.data
    if (this.canTry) {
      models.FormModel.startFormat(FormConst.PASS, {
        sureText: this.localized('copy.tz'),
        enemies: CfgUtils.getTeamInFightCfg(row.fight_id),
        // Runs once the line-up is confirmed. It holds the row and page taken at the press, so it
        // still starts this floor if the item has since been given other data.
        succession: () => (page as BeastSoulCopyPage).enter(row),
      })
    }
  }

  protected override sweep(): void {
    if (this.canTry) {
      // The request names the ladder and a single try, not the floor of this row.
      this.reqModuleAction(SWEEP, { type: this.data.page.ladder, num: 1 })
    }
  }
}

register('BeastSoulCopyItem', BeastSoulCopyItem)
