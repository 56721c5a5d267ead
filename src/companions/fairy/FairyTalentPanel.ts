/*
 * Draws a fairy's talents as points joined by lines, with the details of the chosen one beside a
 * button to raise it. Activation draws the tree, then `goOn` picks a talent and `select` draws its
 * details. A tap on a point enters at `select`. Raising only sends a request, and its success
 * leads back to `goOn`, which stays on the talent or moves to the next. Points and lines are nodes
 * of the layout, matched to the data by index.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { AttributeList, AttributeMap } from '../../app/cfg/rows'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { Layout, type Node, register } from '../../engine'
import { SkillIcon } from '../../items/widgets/SkillIcon'
import { BasePanelComp, ComBuyButton } from '../../ui'
import type { FairyVO } from '../FairyVO'
import type { FairyTalentRow } from '../tables'
import type { TalentGain } from './FairyTalentAttrItem'
import { FairyTalentPoint } from './FairyTalentPoint'
import { TalentType } from './talents'
import './FairyTalentAttrItem'

const Request = { one: Ask.raiseFairyTalent, all: Ask.raiseFairyTalents } as const

interface Link {
  readonly from: FairyTalentRow
  readonly to: FairyTalentRow
}

/** The talents of a fairy as a tree, and the chosen one. */
export class FairyTalentPanel extends BasePanelComp<FairyVO> {
  private chosen: FairyTalentRow | null = null
  private points: readonly Node[] = []
  private lines: readonly Node[] = []

  override initEvents(): void {
    this.setOnClickButton('btnUp', this.onUp)
    this.setOnClickButton('btnOneKey', this.onOneKey)
    this.onResActionSuc(Request.one, this.goOn)
    this.onResActionSuc(Request.all, this.goOn)
  }

  override initShow(): void {
    // Copies of the child lists, taken before the first drawing. Their order decides which node
    // shows which talent.
    this.points = this.get('boxPoints')?.children.slice() ?? []
    this.lines = this.get('boxLines')?.children.slice() ?? []
    this.onActive()
  }

  override setData(fairy: FairyVO): this {
    // A talent of the previous fairy must not stay chosen, as `candidate` would look up its level
    // on the new one.
    this.chosen = null
    return super.setData(fairy)
  }

  override onActive(): void {
    if (this._vdata) {
      this.keepDrawn(this.drawTree)
      this.goOn()
    }
  }

  /**
   * If no talent can be raised, the first of the tree is chosen. An empty tree leaves everything
   * as it is.
   */
  private goOn(): void {
    const talents = this._vdata.getTalentPointList()
    const next = this.candidate(talents) ?? talents[0]
    if (next) {
      this.select(next)
    }
  }

  /** Gives the chosen talent while it is below its highest level, otherwise the first one that the player can raise. */
  private candidate(talents: readonly FairyTalentRow[]): FairyTalentRow | undefined {
    const { chosen, _vdata: fairy } = this
    // A talent at level 3 of 5 stays chosen even if it can't be raised right now. At 5 of 5 the
    // search moves on.
    const grows = chosen && fairy.getTalentLv(chosen.id) < fairy.getTalentPointMaxLv(chosen.id)
    return grows ? chosen : talents.find(({ id }) => fairy.talentIsCanUp(id).can)
  }

  // ---------------------------------------------------------------- the tree

  private drawTree(): void {
    const talents = this._vdata.getTalentPointList()
    this.drawPoints(talents)
    this.drawLinks(talents)
  }

  private drawPoints(talents: readonly FairyTalentRow[]): void {
    for (const [at, node] of this.points.entries()) {
      const talent = talents[at]
      // Nodes without a talent are hidden. Talents beyond the number of nodes get no point.
      node.active = talent !== undefined
      if (talent) {
        node.name = String(talent.id)
        node.setPosition(...talent.position)
        const point = node.getComponent(FairyTalentPoint)
        point?.setData({ fairyVo: this._vdata, pointCfg: talent })
        point?.setClick(Handler.create(this, () => this.select(talent)))
      }
    }
  }

  private drawLinks(talents: readonly FairyTalentRow[]): void {
    const byId = new Map(talents.map((talent) => [talent.id, talent]))
    // Each link runs from a talent to one that it names in `father_id`. An id that isn't in this
    // tree is dropped, and so are links beyond the number of line nodes.
    const links = talents.flatMap((from) =>
      (from.father_id ?? []).flatMap((id): Link[] => {
        const to = byId.get(id)
        return to ? [{ from, to }] : []
      }),
    )
    for (const [at, node] of this.lines.entries()) {
      const link = links[at]
      node.active = link !== undefined
      if (link) {
        this.drawLink(node, link)
      }
    }
  }

  /**
   * Puts the line halfway between its ends, as long as their distance and turned towards `to`.
   * From (0, 0) to (60, 80) it sits at (30, 40), is 100 wide and has an angle of about 53 degrees.
   * One end at level 0 is enough to grey it.
   */
  private drawLink(node: Node, { from, to }: Link): void {
    const [[x, y], [toX, toY]] = [from.position, to.position]
    const isGrey = [from, to].some(({ id }) => this._vdata.getTalentLv(id) === 0)
    const isOfSkill = [from, to].some(({ type }) => type === TalentType.skill)
    node.name = `${from.id}-${to.id}`
    node.setPosition((x + toX) / 2, (y + toY) / 2)
    // The width goes to the `Layout` component if the node has one, otherwise to the node itself.
    Object.assign(node.getComponent(Layout) ?? node, { width: Math.hypot(toX - x, toY - y) })
    node.angle = (Math.atan2(toY - y, toX - x) * 180) / Math.PI
    this.updateImg(node, `fairy1#line_0${isOfSkill && !isGrey ? 2 : 1}_g3`, false)
    this.updateImg(node, { grey: isGrey })
  }

  // ---------------------------------------------------------------- the chosen talent

  private select(talent: FairyTalentRow): void {
    this.chosen = talent
    this.keepDrawn(this.drawChosen)
  }

  /**
   * Relies on `select` having set `chosen`. The mark takes its scale from the point, so it fits
   * the larger talents too.
   */
  private drawChosen(): void {
    const talent = this.chosen as FairyTalentRow
    const at = this._vdata.getTalentPointList().findIndex(({ id }) => id === talent.id)
    const point = this.points[at]?.getComponent(FairyTalentPoint)
    this.updateImg('imgChosen', `fairy1#img_xz${talent.type === TalentType.great ? 2 : ''}`, false)
    this.get('imgChosen')
      ?.setPosition(...talent.position)
      .setScale(point?.getScale() ?? 1)
    this.drawGain(talent)
    this.drawButton(talent)
  }

  private drawGain({ id, type, attribute = {} }: FairyTalentRow): void {
    const isSkill = type === TalentType.skill
    this.setShown('boxSkill', isSkill)
    this.setShown('boxAttr', !isSkill)
    if (isSkill) {
      this.drawSkill()
      return
    }
    const level = this._vdata.getTalentLv(id)
    // Index 0 is the state before learning. `worths` turns a missing level into an empty map.
    const [now, next] = [attribute[level], attribute[level + 1]].map(worths)
    // The attributes come from the current level, or from the next while the current has none. At
    // level 0 with 50 to come, the row reads 0 and 50. At the top the next worth is 0, which hides
    // the arrow in the row.
    const gains = [...(now?.size ? now : (next ?? new Map<number, number>())).keys()].map(
      (key): TalentGain => ({ id: key, now: now?.get(key) ?? 0, next: next?.get(key) ?? 0 }),
    )
    this.updateXList('listAttr', gains)
  }

  private drawSkill(): void {
    const [[skill, level] = [0, 0]] = this._vdata.getAssitSkills()
    // An unlearnt skill is described as at level 1, while the icon still gets level 0.
    const cfg = CfgUtils.getSkillEffByCode(skill, Math.max(level, 1))
    this.get('SkillIcon', SkillIcon)?.setData({ cfg, owner: this._vdata, level, showType: true })
    this.updateLabel('lbSkillName', cfg?.name ?? '')
    this.updateLabel('lbSkillDec', CfgUtils.transferCfgDesc(cfg?.dec))
  }

  private drawButton({ id, talent_cost }: FairyTalentRow): void {
    const fairy = this._vdata
    const level = fairy.getTalentLv(id)
    const isTop = level >= fairy.getTalentPointMaxLv(id)
    const { can } = fairy.talentIsCanUp(id)
    // Costs are stored under the level they lead to: at level 3 the button shows entry 4, and at
    // the top an empty cost. The text tells level 0, a higher level and the top apart.
    this.get('btnUp', ComBuyButton)
      ?.setCost(isTop ? [] : talent_cost?.[level + 1])
      .setActionText(this.localized(isTop ? 'fairy.yimanji' : level > 0 ? 'fairy.shengji' : 'fairy.jihuo'))
      .setGray(!can)
      .showRed(can)
  }

  // ---------------------------------------------------------------- taps

  private onUp(): void {
    const { chosen, _vdata: fairy } = this
    if (!chosen) {
      return
    }
    const { tips } = fairy.talentIsCanUp(chosen.id)
    const cost = chosen.talent_cost?.[fairy.getTalentLv(chosen.id) + 1] ?? []
    // A reason from `talentIsCanUp` comes first and ends the attempt. Items are checked just when
    // there is none, and the request goes out only if they suffice.
    if (tips) {
      zq.module.toast(tips)
    } else if (GameUtils.isEnoughItem(cost, true)) {
      zq.proxy.fairy.reqFairyTalentUpgrade(chosen.id)
    }
  }

  private onOneKey(): void {
    zq.proxy.fairy.reqFairyTalentAllUpgrade(this._vdata.code)
  }
}

/** Gives the attributes by id. The tables have them as a list or as a map. */
function worths(attributes: AttributeList | AttributeMap | undefined): Map<number, number> {
  // A list [[7, 50]] and a map { 7: 50 } both give 7 → 50. `Number` is needed because the keys of
  // an object are texts. If a list repeats an id, the last worth wins.
  const entries = Array.isArray(attributes) ? attributes : Object.entries(attributes ?? {})
  return new Map(entries.map(([id, worth]) => [Number(id), Number(worth)]))
}

register('FairyTalentPanel', FairyTalentPanel)
