/*
 * Draws the tip of a soul with its attributes, skills, flame and wearer, and sends the player on
 * to the windows that change them. `initEvents` swaps a copy for the player's own object and
 * stores it in `_vdata`, from which the drawing methods read, so it has to run before `initView`.
 * `own` stays null when the player has no such soul, and this withholds the forge and the choice
 * of a flame.
 */
import { Ask } from '../../../../proto'
import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { openOther } from '../../../items/otherViews'
import type { CardVO } from '../../../partners/CardVO'
import { PartnerFormatItem } from '../../../partners/cells/PartnerFormatItem'
import { XButton } from '../../../ui'
import type { SoulVO } from '../../SoulVO'
import type { SlotOptions } from '../../slots/slotKinds'
import { drawSkill } from '../../tips/drawSkill'
import { drawAttributeLines, drawDescription, drawGearHead, ON_DARK } from '../../tips/gearTips'
import { PieceTip } from '../../tips/PieceTip'
import { soulConfig } from '../forge/choice'
import { repeatMark, soulsBeside } from '../repeats'
import type { SoulSkill } from '../skills'
import { drawExclusive } from './exclusive'

const WEAR = Ask.wearSoul
const TAKE_OFF = Ask.takeOffSoul
const SKILLS = [1, 2, 3] as const
/**
 * The flame's skill is drawn by the same `drawSkill` as the soul's own, as the place after their
 * three.
 */
const FLAME = 4
const FLAME_DRAWER = 5

export const UNROLLED = { name: 'equip.unrolled', about: 'equip.unrolledHint' } as const
const NO_FLAME = { name: 'equip.flameless', about: 'equip.noFlameHint' } as const

export interface GearTip<Gear> {
  readonly vo: Gear
  readonly other?: { readonly from_bag?: boolean } | null
}

/** Gives the player's own object of the soul, since a page may show a copy; null for the soul of another player. */
function ownOf(soul: SoulVO): SoulVO | null {
  const { isOthers } = (soul.options ?? {}) as SlotOptions
  // A soul that is not real has no entry in the bag, so no search is made.
  const own = isOthers || !soul.isReal ? null : models.BagModel.getSoul(soul.soul_id)
  // Forging keeps the id but changes the code. If a copy shows 35000500 and the soul is 35000600
  // by now, they no longer match, and the tip goes on showing the copy.
  return own?.code === soul.code ? own : null
}

/** Explains a soul and its skills, with buttons for its growth and its wearer. */
export class EquipSoulTipsWin extends PieceTip<GearTip<SoulVO>> {
  private own: SoulVO | null = null

  override initEvents(): void {
    this.own = ownOf(this._vdata.vo)
    const soul = this.own ?? this._vdata.vo
    // Makes a new object, so the data of the caller is left as it was.
    this._vdata = { ...this._vdata, vo: soul }
    const owner = soul.owner as CardVO | null
    // The owner is the one at opening, and without one the tap does nothing; the place is read at
    // the tap.
    this.offer('btnTakeOff', () => owner && zq.proxy.partner.reqSoulTakeOff(owner, soul.index))
    this.offer('btnChange', () => owner && zq.module.open(UIID.SoulBagWin, { vo: owner, other: { index: soul.index } }))
    this.offer('btnFit', () => openOther('EquipPage'))
    this.offer('btnForge', () => zq.module.open(UIID.SoulForgePage, { vo: soul }))
    this.setOnClickButton('btnSkills', () => zq.module.open(UIID.SoulSkillsWin))
    this.setOnClickButton('btnFlameSkills', () => zq.module.open(UIID.SoulSkillsWin, { tabIdx: FLAME_DRAWER }))
    // The picture of the empty flame place serves as a button to choose a flame.
    this.makeButton(`imgNoSkill${FLAME}`, this.chooseFlame)
    this.closeAfter([WEAR], [TAKE_OFF])
  }

  private chooseFlame(): void {
    if (this.own) {
      zq.module.open(UIID.SoulFlameBagWin, { vo: this.own })
    }
  }

  override initView(): void {
    const { vo: soul } = this._vdata
    drawGearHead(this, soul, this.localized('bag.soul'))
    const stars = zq.cfg.get('Equip').get('EquipSoul').get(soul.code)?.keys.length ?? 0
    // Shown from two rows of stars on; with a single row, or none in the table, there is nothing
    // to grow.
    this.setShown('labStar', stars > 1)
    this.updateLabel('labStar', this.localized('tips.xianlvjingjie', soul.star))
    drawAttributeLines(this, soul.getAttributes().toDescriptions())
    this.drawSkills()
    this.keepDrawn(this.drawFlame)
    drawDescription(this, soul.cfg?.dec)
    this.setShown('wearerNode', soul.owner !== null)
    this.get('PartnerFormatItem', PartnerFormatItem, {
      data: soul.owner && { vo: soul.owner as CardVO, other: ON_DARK },
    })
    this.drawButtons()
  }

  private drawButtons(): void {
    const { vo: soul, other } = this._vdata
    const isWorn = soul.owner !== null
    // The whole group of buttons depends on this, whichever of them are shown inside it.
    this.setShown('btnNode', other?.from_bag === true)
    this.setShown('btnTakeOff', isWorn)
    this.setShown('btnChange', isWorn)
    this.setShown('btnFit', !isWorn)
    this.setShown('btnForge', this.own !== null)
    const { showRd } = (soul.options ?? {}) as { readonly showRd?: boolean }
    // The bag is asked about possible growth just when the options want the mark.
    this.get('btnForge', XButton)?.showGrowth(!!showRd && models.BagModel.checkSoulCanUp(soul))
  }

  private drawSkills(): void {
    const { vo: soul } = this._vdata
    const places = soul.cfg?.skills ?? 0
    // A soul that is not real has no rolled skills yet, so its places are drawn with the text for
    // `UNROLLED`.
    const skills = soul.isReal ? soul.getSkills() : []
    this.setShown('skillsNode', places > 0)
    for (const at of SKILLS) {
      // Places count from 1 and the array from 0. With 2 places in the table, 1 and 2 are shown
      // and 3 is hidden.
      this.setShown(`skillNode${at}`, at <= places)
      drawSkill(this, at, skills[at - 1], soul, UNROLLED, this.markOf(skills[at - 1]))
    }
  }

  private markOf(skill: SoulSkill | undefined): string {
    return skill ? repeatMark(skill[0], soulsBeside(this._vdata.vo)) : ''
  }

  private drawFlame(): void {
    const { vo: soul } = this._vdata
    const isOpen = GameUtils.checkOpenLimit(UIID.SoulFlamePlane, false)
    const flame = soul.getFlame()
    this.setShown('flameNode', isOpen && soul.quality >= soulConfig().flame_limit)
    // Without a flame the skill is undefined, and the place shows `NO_FLAME`.
    const [skill] = flame?.getSkills() ?? []
    drawSkill(this, FLAME, skill, flame, NO_FLAME, this.markOf(skill))
    drawExclusive(this, flame)
    this.setShown('labTwins', flame !== null && hasTwins(soul))
  }
}

/** Tells whether two different skills belong to the same family. Both count. */
function hasTwins(soul: SoulVO): boolean {
  // A soul without a wearer is compared with itself alone.
  const souls = (soul.owner?.getSouls?.() as readonly SoulVO[] | undefined) ?? [soul]
  // The set drops repeats first, so one skill taught twice is no pair. If skills 11 and 12 both
  // have the family 7, the families are [7, 7]; their set has size 1, less than 2, and the result
  // is true. A skill without `common_id` is a family of its own.
  const skills = new Set(souls.flatMap((one) => one.getSkills()).map(([skill]) => skill))
  const families = [...skills].map((skill) => zq.cfg.get('Skill').get('SkillConfig').get(skill)?.common_id ?? skill)
  return new Set(families).size < families.length
}
