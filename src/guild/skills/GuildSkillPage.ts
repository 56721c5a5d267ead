/*
 * Shows the guild skills of one class at a time, in a low and a high kind, and lets the player
 * raise the selected one. A tab chooses the class, which leads through chooseJob and showKind to
 * drawAll; a tap on an icon goes through choose to the same drawing. Levels, costs and locks come
 * from GuildSkillModel, which also remembers the last selection beyond the life of the page.
 * Raising is only requested here, through the guild proxy.
 */
import { AttributesVO } from '../../app/attributes/AttributesVO'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BaseWinComp, ComBuyButton, TabBar } from '../../ui'
import { GuildSkillIcon } from './GuildSkillIcon'
import { GuildSkillModel } from './GuildSkillModel'
import './skillRows'
import { type GuildSkill, SkillType } from './skillRules'

/**
 * These values also serve as indices into GROUPS and chosen and as the numbers of the tabs, so
 * they have to match the order there.
 */
const { low: LOW, high: HIGH } = SkillType
/** places for icons of each kind */
const GROUPS = [
  { name: 'iconNode', slots: 8, last: 'id0' },
  { name: 'iconNode1', slots: 4, last: 'id1' },
] as const
const Tone = { unlearnt: '#838383', learnt: '#DCF4F5' } as const
const QUESTION = { textColor: '4B3734', props: { size: 26 } }

/** Lets the player learn the guild's skills for each class of partners. */
export class GuildSkillPage extends BaseWinComp<undefined> {
  private job = 1
  private type: SkillType = LOW
  /** the selected skill of each kind */
  private chosen: (GuildSkill | undefined)[] = []

  private get skill(): GuildSkill | undefined {
    return this.chosen[this.type]
  }

  private listOf(type: SkillType): GuildSkill[] {
    // The order of the map decides which skill stands at which place.
    return [...GuildSkillModel.ins.getSkillsByJob(this.job, type).values()]
  }

  override initEvents(): void {
    this.get('tabBar', TabBar)?.setSelectHandler((_: unknown, place: number) => this.chooseJob(place))
    this.setOnClickButton('tab0', () => this.showKind(LOW))
    this.setOnClickButton('tab1', () => this.showKind(HIGH))
    for (const [type, { name, slots }] of GROUPS.entries()) {
      for (let slot = 0; slot < slots; slot++) {
        // The list is read at the time of the tap, so one handler serves whichever class is shown
        // then. A place without a skill yields undefined, which choose ignores.
        this.setOnClickButton(`${name}.SkillIcon${slot + 1}`, () => this.choose(this.listOf(type as SkillType)[slot]))
      }
    }
    this.setOnClickButton('btnLv', this.onLevel)
    this.setOnClickButton('btnQuickLv', this.onQuickLevel)
    this.setOnClickButton('btnReset', () => this.openFor('GuildSkillResetWin'))
    this.setOnClickButton('btnChakan', () => this.openFor('GuildSkillShowWin'))
  }

  override initView(): void {
    const model = GuildSkillModel.ins
    model.isEnterView = true
    // The tabs must exist before one of them is selected. Nothing is drawn here directly: the
    // skills appear once the tab bar's handler calls chooseJob.
    this.updateList('tabBar', model.jobs.map(CfgUtils.getJobName))
    this.get('tabBar', TabBar, { selectedId: model.selectObj.tabIdx ?? 0 })
    this.registerGuide('GuildSkillPage.btnClose', 'btnClose')
    this.registerGuide('GuildSkillPage.btnLv', 'btnLv')
  }

  private openFor(view: 'GuildSkillResetWin' | 'GuildSkillShowWin'): void {
    if (this.skill) {
      zq.module.open(UIID[view], this.skill)
    }
  }

  // ---------------------------------------------------------------- the shown skills

  /** Keeps the selected place of the chain when the class changes. */
  private chooseJob(place: number): void {
    const { jobs, selectObj } = GuildSkillModel.ins
    // Has to run before the job changes, because listOf reads it. If the third low skill was
    // selected, its place is 2, and the third skill of the new class is selected below. A kind
    // without a selection gives -1 and so undefined, which leaves the choice to showKind.
    const places = this.chosen.map((skill, type) =>
      this.listOf(type as SkillType).findIndex(({ id }) => id === skill?.id),
    )
    selectObj.tabIdx = place
    this.job = jobs[place] ?? 1
    this.chosen = places.map((at, type) => this.listOf(type as SkillType)[at])
    this.updateLabel('labJob', CfgUtils.getJobName(this.job))
    this.showKind(LOW)
  }

  private showKind(type: SkillType): void {
    const model = GuildSkillModel.ins
    const skills = this.listOf(type)
    const last = model.selectObj[GROUPS[type].last]
    this.type = type
    // A skill already chosen for this kind is kept. Otherwise the last remembered one is taken,
    // then the first that can be raised now, then the first of all. With an empty list it stays
    // undefined.
    this.chosen[type] ??=
      skills.find(({ id }) => id === last) ?? skills.find((skill) => model.canLvUpOne(skill)) ?? skills[0]
    this.keepDrawn(this.drawAll)
  }

  private choose(skill: GuildSkill | undefined): void {
    if (skill) {
      this.chosen[skill.type] = skill
      // Stored in the model, so that the page finds it again when it is next opened.
      GuildSkillModel.ins.selectObj[GROUPS[skill.type].last] = skill.id
      this.keepDrawn(this.drawAll)
    }
  }

  private drawAll(): void {
    const { RES } = GuildSkillModel.ins
    // Both tabs are drawn each time, as the mark on the hidden kind tells the player that
    // something can be learned there.
    for (const type of [LOW, HIGH]) {
      this.updateImg(`tab${type}.xbg`, `${RES}icom_${type === this.type ? 1 : 2}`, false)
      this.showRed(GuildSkillModel.ins.canLvUpByJob(this.job, [type]), undefined, `tab${type}`)
      this.setShown(GROUPS[type].name, type === this.type)
    }
    this.setShown('imgYuan', this.type === HIGH)
    this.updateImg('imgSkillBg', `guild_skill#zhiye_${this.job}`, false)
    this.drawIcons()
    this.drawSum()
    this.drawSkill()
  }

  private drawIcons(): void {
    const { name, slots } = GROUPS[this.type]
    const skills = this.listOf(this.type)
    // Goes over the places and not the skills, so that icons left from a class with more skills
    // are hidden.
    for (let slot = 0; slot < slots; slot++) {
      const place = `${name}.SkillIcon${slot + 1}`
      const data = skills[slot]
      this.setShown(place, !!data)
      if (data) {
        // the data are set last, because they draw the icon
        this.get(place, GuildSkillIcon, { isChosen: data === this.skill, data })
      }
    }
  }

  /** Shows the sum of all shown skills. */
  private drawSum(): void {
    // Starts from nothing at each drawing, and adds what each skill of the shown kind gives at its
    // present level.
    const sum = AttributesVO.create()
    for (const skill of this.listOf(this.type)) {
      sum.merge(GuildSkillModel.ins.getAttr(skill))
    }
    const gains = sum.toArray(true)
    this.updateXList('listAttr', gains)
    this.setShown('labNone', gains.length === 0)
  }

  // ---------------------------------------------------------------- the selected skill

  private drawSkill(): void {
    const model = GuildSkillModel.ins
    const { skill } = this
    const isOpen = !!skill && model.isCanActive(skill)
    const isFull = !!skill && model.isFullLv(skill)
    this.updateLabel('labTip', isOpen || !skill ? '' : this.lockOf(skill))
    // The level buttons need an unlocked skill below its last level; a full one gets btnFull
    // instead.
    this.setShown('btnLv', isOpen && !isFull)
    this.setShown('btnQuickLv', isOpen && !isFull)
    this.setShown('btnFull', isFull)
    // The quick price covers as many levels as can be paid, so it equals the single price if that
    // is one level or none. A full skill has no next cost, hence the empty list.
    for (const [name, cost] of [
      ['btnLv', skill && model.getCost(skill)],
      ['btnQuickLv', skill && !isFull ? model.getQuickLvCost(skill) : []],
    ] as const) {
      this.get(name, ComBuyButton)
        ?.setCost(cost)
        .setGray(!GameUtils.isEnoughItem(cost ?? []))
    }
    // Depends on the first low skill of the class alone, even while the high kind is shown.
    this.setShown('btnReset', model.get(this.listOf(LOW)[0]?.id ?? 0) > 0)
    const label = this.updateLabel('labAttrF', isFull ? this.localized('guild.skillFull') : this.nextOf(skill))
    if (label) {
      label.colour = skill && model.get(skill.id) > 0 ? Tone.learnt : Tone.unlearnt
    }
  }

  private lockOf({ type, preLimit }: GuildSkill): string {
    // The text for a low skill names its own limit; the one for high skills is the same for all of
    // them.
    return type === LOW ? this.localized('guild.skillBefore', preLimit) : this.localized('guild.skillAll')
  }

  private nextOf(skill: GuildSkill | undefined): string {
    // Reads the row above the present level: a skill at level 3 shows what level 4 gives. Without
    // such a row the text is empty.
    const gains = skill && GuildSkillModel.ins.getAttr(skill, true)
    const lines = gains ? AttributesVO.create(gains).toDescriptions() : []
    return lines.map(({ name, showValue }) => `${name} +${showValue}`).join('\n')
  }

  /** The selected skill, if its next level can be learned. */
  private get rising(): GuildSkill | null {
    const { skill } = this
    const model = GuildSkillModel.ins
    return skill && model.isCanActive(skill) && !model.isFullLv(skill) ? skill : null
  }

  /**
   * Asks for a single level, marked by the 0; raiseFor sends 1 for as many as can be paid.
   */
  private onLevel(): void {
    const { rising } = this
    if (rising && GameUtils.isEnoughItem(GuildSkillModel.ins.getCost(rising) ?? [], true)) {
      zq.proxy.guild.reqSkillLv(rising.id, 0)
    }
  }

  private onQuickLevel(): void {
    const { rising } = this
    // The price shown in the question is kept and handed to raiseFor together with the skill, so a
    // later selection doesn't change what is confirmed.
    const cost = rising ? GuildSkillModel.ins.getQuickLvCost(rising) : []
    if (rising && GameUtils.isEnoughItem(cost, true)) {
      GameUtils.openAlertWin({
        content: [{ text: this.localized('guild.skillquick'), ...QUESTION }],
        awards: cost,
        sureObj: { func: () => this.raiseFor(rising, cost) },
      })
    }
  }

  /** Raises the skill as far as the player can pay. If the price has changed since it was shown, the player is asked again. */
  private raiseFor(skill: GuildSkill, told: readonly ItemPair[]): void {
    // Worked out anew, because the player's things or the level may have changed while the
    // question was open.
    if (String(GuildSkillModel.ins.getQuickLvCost(skill)) === String(told)) {
      zq.proxy.guild.reqSkillLv(skill.id, 1)
    } else {
      // Starts over with the skill selected now. If that one is full or can't be paid, no new
      // question appears.
      this.onQuickLevel()
    }
  }
}
