/*
 * Draws the cells of the realm's pages: a realm on the road, a step of a stage, and a skill that
 * the next break may raise. The cells read the hero's progress from RoleModel as they are drawn. A
 * realm cell that becomes selected sends ShowBreakInfos with its first stage and the offset of the
 * stage to show, so it needs no knowledge of who draws the stages. The sizes and nameOf() are
 * exported for code that has to agree with these cells.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { StringUtils } from '../../app/utils/StringUtils'
import { Layout, register, stopTweens, tween } from '../../engine'
import { type SkillData, SkillIcon } from '../../items/widgets/SkillIcon'
import { SelectedMode, XListItem } from '../../ui'
import { RoleModel } from '../RoleModel'
import type { RewardsRow } from '../tables'
import { RoleRealmModel } from './RoleRealmModel'
import { hasStages, LAST_STAGE, type RealmStep, StepKind } from './steps'

/**
 * Offsets from a realm's first stage: dot 1 stands for realm_id + 1.
 */
const DOTS = [0, 1, 2] as const
const DIM = 110
const FULL = 255
const Arrow = { fall: -10, seconds: 0.5 } as const

/**
 * `isFirst` is the one field that changes: onSelected() clears it in this very object, so an
 * object built anew counts as not chosen yet.
 */
export interface RealmTitle {
  readonly row: RewardsRow
  /** the stage that is chosen with it; -1 for the first */
  readonly offset: number
  /** it has not been chosen yet */
  isFirst: boolean
}

/** A realm on the road. */
export class RoleRealmTitleItem extends XListItem<RealmTitle> {
  override selectedMode: SelectedMode = SelectedMode.TOGGLE

  override dataChanged(): void {
    const { row } = this.data
    const reached = RoleModel.ins.vo.refining_break_level
    this.updateLabel('labName', row.name)
    this.setShown('imgLine', row.realm_id !== LAST_STAGE)
    for (const dot of DOTS) {
      // A realm without stages keeps just its first dot.
      const node = this.get(`imgDot${dot}`, hasStages(row.realm_id) || dot === 0)
      if (node) {
        // With realm_id 4 and stage 5 reached, dots 0 and 1 are bright and dot 2 is dim.
        node.opacity = reached < row.realm_id + dot ? DIM : FULL
      }
    }
    this.drawChoice()
  }

  override onSelected(isSelected: boolean, byTouch = false): void {
    this.drawChoice()
    const { data } = this
    if (isSelected && data) {
      // Taken out before the flag is cleared, so that the event still carries true for the first
      // choice. An offset of -1 goes out as 0.
      const { row, offset, isFirst } = data
      data.isFirst = false
      this.dispatchEvent('ShowBreakInfos', [row.realm_id, Math.max(offset, 0), isFirst, byTouch])
    }
  }

  private drawChoice(): void {
    const { data, selected } = this
    const arrow = this.setShown('imgArrow', selected)
    if (!data || !arrow) {
      return
    }
    const { realm_id, tips } = data.row
    this.setShown('imgMask', RoleModel.ins.vo.refining_break_level < realm_id)
    this.setShown('imgSelect', selected)
    this.setShown('boxTips', !!tips && selected)
    this.updateLabel('labTips', tips ?? '')
    // This method runs on new data as well as on a choice. Without the stop, a further endless
    // tween would be added to the arrow each time, and without the reset it would start from
    // wherever it had got to.
    stopTweens(arrow)
    arrow.y = 0
    if (selected) {
      tween(arrow).to(Arrow.seconds, { y: Arrow.fall }).to(Arrow.seconds, { y: 0 }).repeatForever().start()
    }
  }
}

/** the words of an attribute that the realm gives */
export const nameOf = (id: number): string =>
  GameUtils.localized(RoleRealmModel.ins.attTitle[id as keyof typeof RoleRealmModel.ins.attTitle])

/** from the hero's seat to the middle of the page, where he moves for the lightning */
export const ASIDE = 150
export const ROW_HEIGHT = 43
/** with more than two attributes it has a second line */
const TALL_ROW = 68
/**
 * Has to agree with dataChanged() of RoleRealmInfoItem, which breaks the line before the third
 * gain: two gains give 43, three give 68.
 */
export const heightOf = ({ gains }: RealmStep): number => (gains.length > 2 ? TALL_ROW : ROW_HEIGHT)

const FADE = 0.1
const Colour = { lit: '#4a3023', dim: '#9a8a70' } as const

/** A step of a stage. */
export class RoleRealmInfoItem extends XListItem<RealmStep> {
  private isFilled = false

  override dataChanged(): void {
    const { data: step } = this
    const { row, gains, isFirst, isLast } = step
    const { refining_level } = RoleModel.ins.vo
    const isReached = refining_level >= row.id
    const state = (isLit: boolean): string => (isLit ? '1' : '2')
    this.get(Layout, { height: heightOf(step) })
    this.setShown('imgUp', !isFirst)
    this.setShown('imgDown', !isLast)
    this.updateImg('imgPoint', `role5#icon_step_${state(isReached)}`, false)
    this.updateImg('imgUp', `role5#line_step_${state(isReached)}`, false)
    // The lower line leads on to the next step, so it is lit once the hero is past this one. At
    // level 5, row 5 has its point and upper line lit and its lower line dim.
    this.updateImg('imgDown', `role5#line_step_${state(refining_level > row.id)}`, false)
    const colour = isReached ? Colour.lit : Colour.dim
    // The third gain brings its own line break. join() puts a space before that break, which the
    // replace() below takes out again.
    const words = gains.map(({ key, showValue }, at) => `${at === 2 ? '\n' : ''}${nameOf(key)}+${showValue}`)
    this.updateLabel('labStep', { text: `${this.nameOfStep(step)}：`, colour })
    this.updateLabel('labGains', { text: words.join(' ').replace(' \n', '\n'), colour })
    this.fadeIn()
  }

  private nameOfStep({ kind, row }: RealmStep): string {
    // Plain steps are named by their number within the stage; the other two kinds have a fixed
    // word each.
    if (kind === StepKind.plain) {
      return this.localized('common.level', StringUtils.translateNumber(row.level ?? 0))
    }
    return this.localized(kind === StepKind.stage ? 'role.pojing' : 'role.break')
  }

  private fadeIn(): void {
    // Data may arrive on the same cell many times; the flag keeps the fade to the first time, so
    // that later changes do not make the row blink.
    if (!this.isFilled) {
      this.isFilled = true
      this.node.opacity = 0
      tween(this.node).to(FADE, { opacity: FULL }).start()
    }
  }
}

export interface RealmSkill {
  readonly skillData: SkillData
  /** the skill that the next break raises: [skill, level, next level] */
  readonly nextSkill?: readonly [skill: number, level: number, next: number] | undefined
}

/** A skill of the hero, and whether the next break lifts it. */
export class RoleSkillIcon extends XListItem<RealmSkill> {
  override dataChanged(): void {
    const { skillData, nextSkill } = this.data
    this.get('SkillIcon', SkillIcon)?.setData(skillData)
    // The same triple can be given to several icons, and the one whose skill matches shows it: [7,
    // 2, 3] puts the level 3 on the icon of skill 7.
    const isNext = !!nextSkill && nextSkill[0] === skillData.cfg?.id
    this.setShown('img_wenzidi', isNext)
    this.updateLabel('labNext', isNext ? this.localized('role.shengjijineng', nextSkill[2]) : '')
  }
}

register('RoleRealmTitleItem', RoleRealmTitleItem)
register('RoleRealmInfoItem', RoleRealmInfoItem)
register('RoleSkillIcon', RoleSkillIcon)
