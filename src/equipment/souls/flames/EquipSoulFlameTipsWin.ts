/*
 * Explains a flame with its skill, its wearer and its description, and offers buttons that depend
 * on where the flame is. A flame in a soul can be taken out or exchanged, while a loose one leads
 * to the flame tab of the forge page. The buttons are wired once and then shown or hidden by
 * initView.
 */
import { Ask } from '../../../../proto'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { type FormatUnit, PartnerFormatItem } from '../../../partners/cells/PartnerFormatItem'
import type { FlameVO } from '../../FlameVO'
import { drawSkill } from '../../tips/drawSkill'
import { drawDescription, drawGearHead, ON_DARK } from '../../tips/gearTips'
import { PieceTip } from '../../tips/PieceTip'
import { Tab } from '../forge/choice'
import { type GearTip, UNROLLED } from '../tips/EquipSoulTipsWin'
import { drawExclusive } from '../tips/exclusive'

const SET = Ask.wearFlame
const TAKE_OUT = Ask.takeOffFlame
const FLAME_DRAWER = 5

/** Explains a flame and its skill, with buttons for its soul. */
export class EquipSoulFlameTipsWin extends PieceTip<GearTip<FlameVO>> {
  override initEvents(): void {
    const { vo: flame } = this._vdata
    // A loose flame has no owner, so the callbacks for taking out and exchanging do nothing;
    // initView hides their buttons too.
    const soul = flame.owner
    this.offer('btnUnwear', () => soul && zq.proxy.partner.reqTakeOffSoulFire(soul.soul_id))
    this.offer('btnWear', () => soul && zq.module.open(UIID.SoulFlameBagWin, { vo: soul }))
    this.offer('btnDress', () => zq.module.open(UIID.SoulForgePage, { other: { tabIdx: Tab.flame } }))
    this.offer('btnForge', () => zq.module.open(UIID.SoulFlameRecastWin, { vo: flame }))
    this.setOnClickButton('btnSkill', () => zq.module.open(UIID.SoulSkillsWin, { tabIdx: FLAME_DRAWER }))
    this.closeAfter([SET], [TAKE_OUT])
  }

  override initView(): void {
    const { vo: flame, other } = this._vdata
    const soul = flame.owner
    drawGearHead(this, flame, this.localized('bag.flame'))
    this.setShown('skillNode', (flame.cfg?.skill_id ?? []).length > 0)
    drawSkill(this, '', flame.getSkills()[0], flame, UNROLLED)
    drawExclusive(this, flame)
    this.setShown('wearerNode', soul !== null)
    // The cell shows the partner who wears the soul, or the soul itself if nobody does. A loose
    // flame passes null.
    this.get('PartnerFormatItem', PartnerFormatItem, {
      data: soul && { vo: (soul.owner ?? soul) as FormatUnit, other: ON_DARK },
    })
    drawDescription(this, flame.cfg?.dec)
    // An opener that leaves out other or from_bag gets this node hidden.
    this.setShown('btnNode', other?.from_bag === true)
    this.setShown('btnUnwear', soul !== null)
    this.setShown('btnWear', soul !== null)
    this.setShown('btnDress', soul === null)
  }
}
