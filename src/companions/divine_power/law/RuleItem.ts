/*
 * Draws a row of law levels. `RuleItem` hands each of its child nodes the step at the same place,
 * and `RuleNode` compares the level's id with `rule_level` to choose pictures, skill icon and
 * attributes. The step stays on the node as its view data, where taps and `drawGains` read it. The
 * panel above uses `next` and `rise` to play the effect on levels just won.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { zq } from '../../../app/zq'
import { type Node, register } from '../../../engine'
import { SkillIcon } from '../../../items/widgets/SkillIcon'
import { RoleModel } from '../../../role/RoleModel'
import { BaseViewComp, XListItem } from '../../../ui'
import { BeautyModel } from '../../BeautyModel'
import type { BeautyVO } from '../../BeautyVO'
import type { LawLvRow } from '../../tables'
import { lessonOf } from './lessons'

/** A law level of a stage. With `isBreak` it is the one that leads to the next stage. */
export interface RuleStep {
  readonly cfg: LawLvRow
  readonly vo: BeautyVO
  readonly isBreak: boolean
}

/**
 * Scale of the selection ring around a skill icon; around a plain picture it is 1.
 */
const LESSON = 1.25
const RISES = 51000921

/** Shows a law level: whether it is reached, its attributes, and its skill. */
export class RuleNode extends BaseViewComp<RuleStep> {
  /**
   * A node without a step is hidden, which happens when a stage has fewer steps than the row has
   * nodes.
   */
  show(step: RuleStep | undefined): void {
    this.node.active = step !== undefined
    if (step) {
      this.setViewData(step)
      this.drawStep(step)
    }
  }

  private drawStep({ cfg, vo, isBreak }: RuleStep): void {
    // With a `rule_level` of 7, the ids up to 7 are reached, 8 is next, and 9 is neither.
    const isReached = vo.rule_level >= cfg.id
    const isNext = vo.rule_level + 1 === cfg.id
    const lesson = isBreak ? lessonOf(vo, cfg) : 0
    // A break level takes picture 5 when reached and 4 before; other levels take 2 and 1. The
    // picture gives way to the skill icon if the level teaches a skill.
    const picture = isBreak ? (isReached ? 5 : 4) : isReached ? 2 : 1
    this.updateImg('imgIcon', lesson > 0 ? '' : `faze#img_jn0${picture}`, false)
    this.updateImg('imgSelect', `faze#img_jn0${isBreak ? 6 : 3}`, false)
    this.setShown('imgSelect', isNext)?.setScale(lesson > 0 ? LESSON : 1)
    this.setShown('img_xian', !isBreak)
    this.updateImg('img_xian', `faze#img_xian0${isReached ? 1 : 2}`, false)
    this.drawLesson(lesson, isReached)
    // Levels beyond the next one keep their attributes hidden.
    this.drawGains(isReached || isNext)
  }

  private drawLesson(lesson: number, isReached: boolean): void {
    this.setShown('SkillIcon', lesson > 0)
    if (lesson > 0) {
      this.get('SkillIcon', SkillIcon, { canClick: false })?.setData({
        cfg: CfgUtils.getSkillEffByCode(lesson, 1),
        owner: RoleModel.ins.vo,
        level: 1,
        showLevel: false,
        showType: true,
        isGray: !isReached,
      })
    }
  }

  private drawGains(isShown: boolean): void {
    const { cfg, vo } = this._vdata
    // There is room for two attributes, and further ones aren't drawn. Without `vo.cfg` both
    // places are hidden.
    const lines = vo.cfg ? BeautyModel.ins.getLevelAttributes(cfg, vo.cfg).toDescriptions() : []
    for (const place of [1, 2]) {
      const line = lines[place - 1]
      this.setShown(`boxAttr${place}`, isShown && line !== undefined)
      this.updateRichText(`lbAttr${place}`, [
        { text: line?.name ?? '', textColor: '5e3a28' },
        { text: `+${line?.showValue ?? ''}`, textColor: '188d1b' },
      ])
    }
  }

  rise(): void {
    zq.display.addSkeleton(RISES, this.get('effNode'), { actName: 'effect', isAutoPlay: true })
  }
}

/** The law levels of a stage beside each other. */
export class RuleItem extends XListItem<readonly RuleStep[]> {
  private get nodes(): readonly (RuleNode | null)[] {
    return this.node.children.map((node: Node) => node.getComponent(RuleNode))
  }

  override dataChanged(): void {
    for (const [place, node] of this.nodes.entries()) {
      node?.show(this.data[place])
    }
  }

  /** Place of the next law level; -1 when the stage has none. */
  get next(): number {
    return this.data?.findIndex(({ cfg, vo }) => vo.rule_level + 1 === cfg.id) ?? -1
  }

  /** Plays the effect on a level. Places after the last one continue with the first. */
  rise(place: number): void {
    // With five nodes, place 6 plays on the node at index 1.
    this.nodes[place % this.nodes.length]?.rise()
  }

  /**
   * The step is read from the node at the time of the tap, so one call is enough even when the row
   * is later given other steps.
   */
  onTap(listener: (step: RuleStep) => void): void {
    for (const node of this.nodes) {
      node?.setOnClickButton('btnNode', () => listener(node._vdata))
    }
  }
}

register('RuleNode', RuleNode)
register('RuleItem', RuleItem)
