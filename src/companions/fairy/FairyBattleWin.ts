/*
 * Draws the skills of a fairy line-up and lets the player reorder those of the main fairy. Each
 * redraw runs the base class first, then fills the main skill places and the two helper places.
 * Taps and drops come in through `SlotTouches`, and a drop ends in a request to the server. The
 * order of skills isn't stored here: it is read from the main fairy each time.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { SkillConfigRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { FormType } from '../../app/items/teams/FormConst'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { SkillIcon } from '../../items/widgets/SkillIcon'
import { FairyEnum } from '../FairyEnum'
import type { FairyVO } from '../FairyVO'
import { CompanionBattleItem } from '../lineUp/CompanionBattleItem'
import { CompanionBattleWin } from '../lineUp/CompanionBattleWin'
import { FAIRIES } from '../lineUp/rules'
import { SlotTouches } from '../lineUp/SlotTouches'
import { skillFace } from '../screens'
import { FAIRY } from './screens'

const { MAIN, ASSIT1, ASSIT2 } = FairyEnum.STANCE
/**
 * The order matters: the first helper is drawn into `skillAss1`, the second into `skillAss2`.
 */
const HELPERS = [ASSIT1, ASSIT2] as const

/**
 * Shows the three fairies of a line-up. The first one uses her skills in the player's order, the others use their support
 * skill at times.
 */
export class FairyBattleWin extends CompanionBattleWin<FairyVO> {
  protected override readonly screens = FAIRY
  protected override readonly marksNext = true
  protected override readonly rules = FAIRIES

  override initEvents(): void {
    super.initEvents()
    const area = this.get('boxSkill')
    if (area) {
      new SlotTouches(area, {
        word: 'skill',
        // Each skill place counts as open, and `isTaken` alone tells the filled ones from the
        // empty ones.
        isOpen: () => true,
        isTaken: (place) => this.skillAt(place) !== undefined,
        onTap: (place) => GameUtils.openSkillInfo(this.get(`skill${place}`, SkillIcon)?.data ?? {}),
        onDrop: (place, other) => this.swapSkills(place, other),
      })
    }
  }

  protected override redraw(): void {
    super.redraw()
    this.drawSkills()
  }

  private get main(): FairyVO | null {
    return this.unitIn(MAIN)
  }

  /**
   * Gives undefined both for an empty place and when there is no main fairy.
   */
  private skillAt(place: number) {
    return this.main?.getSkillSort()[place]
  }

  /** Swaps two skills of the main fairy. A locked line-up of copies keeps the order of skills that it was saved with. */
  private swapSkills(place: number, other: number): void {
    const { isLock, cfg } = this.team as typeof this.team & { readonly isLock?: boolean }
    // The lock holds just for the types Copy and Mutex. A locked team of another type can still
    // swap.
    const isFixed = isLock === true && (cfg?.type === FormType.Copy || cfg?.type === FormType.Mutex)
    if (this.main && !isFixed) {
      // Places count from 0 here and from 1 in the request, so a drop of place 0 on place 2 sends
      // 1 and 3. Nothing is swapped locally.
      zq.proxy.fairy.reqExchangeSkillOrder(this.main.code, place + 1, other + 1)
    }
  }

  private drawSkills(): void {
    const { main } = this
    for (const place of FairyEnum.getMainSlots().keys()) {
      const skill = this.skillAt(place)
      // With a main fairy the places stay visible even when they hold no skill, their icon then
      // gets null. Without one they are all hidden and `labNoMain` shows instead.
      this.setShown(`skill${place}`, main !== null)
      this.get(`skill${place}`, SkillIcon)?.setData(
        main && skill ? skillFace(main, [skill[0], skill[1]], { showType: true }) : null,
      )
    }
    this.setShown('labNoMain', main === null)
    for (const [at, slot] of HELPERS.entries()) {
      this.drawHelp(at + 1, this.unitIn(slot))
    }
  }

  private drawHelp(number: number, helper: FairyVO | null): void {
    // Just the first support skill counts. No helper or no skill gives code 0, which skips the
    // lookup and leaves `row` null, so icon and text are hidden.
    const [[skill, level] = [0, 0]] = helper?.getAssitSkills() ?? []
    const row = (skill ? CfgUtils.getSkillByCode(skill) : null) as (SkillConfigRow & HelpingRow) | null
    this.get(`skillAss${number}`, SkillIcon)?.setData(
      helper && row ? skillFace(helper, [skill, level], { showType: true }) : null,
    )
    this.setShown(`skillAss${number}`, row !== null)
    // Levels count from 1 and the list from 0. Thousandths become whole percent, rounded down: 255
    // at the skill's level shows 25.
    const rate = Math.floor((row?.help_rate?.[level - 1] ?? 0) / 10)
    this.setShown(`labSkillAssDec${number}`, row !== null)
    this.updateLabel(`labSkillAssDec${number}`, this.localized('fairy.gailvshifang', [rate]))
  }
}

/** chance of a support skill by its level, in thousandths */
interface HelpingRow {
  readonly help_rate?: readonly number[]
}

export class FairyBattleItem extends CompanionBattleItem<FairyVO> {
  protected override readonly screens = FAIRY
  protected override readonly rules = FAIRIES
}

register('FairyBattleItem', FairyBattleItem)
