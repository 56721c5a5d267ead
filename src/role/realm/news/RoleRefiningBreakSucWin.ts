/*
 * Tells the player what a new stage of the realm has brought. realmChanges() sets the given hero
 * against the same hero one level lower; initView() then plays a headline, lists the differences
 * and sizes the panel by the number of rows and by whether drawSkill() found a raised skill. On
 * disposal the window sends RoleBreakSucc, which the realm's panel listens for.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { zq } from '../../../app/zq'
import { Layout, register, TouchEventName } from '../../../engine'
import { SkillIcon } from '../../../items/widgets/SkillIcon'
import { BEHIND_NEWS, playHeadline } from '../../../partners/growth/headline'
import { BaseWinComp, XListItem } from '../../../ui'
import type { RoleVO } from '../../RoleVO'
import { nameOf } from '../cells'
import { changedSkill, realmValues, StageType, stageRow } from '../steps'

const Headline = { stage: 50000103, tribulation: 50000094 } as const
/** rows that are no attributes */
const Key = { realm: 1, gift: 3 } as const
/** of the panel with one row, with two, and so on */
const HEIGHTS = [300, 300, 380, 430, 480, 550, 600] as const
const SKILL_HEIGHT = 180
/** of a row with the gap below it, and of the list beyond its rows */
const Row = { height: 84, edges: -32 } as const

export interface RealmChange {
  readonly key: number
  readonly name: string
  readonly before: string
  readonly after: string
}

/** The differences between the hero and the hero one level earlier; the trial object is read at once. */
export function realmChanges(hero: RoleVO, localized: (key: string) => string): RealmChange[] {
  // What is needed of this object is copied into `earlier` straight away. Code added below should
  // read `earlier`, not `before`.
  const before = hero.getTempByRefine(-1)
  const earlier = {
    realm: before.getRefiningNameNoLevel(),
    gift: stageRow(hero.refining_break_level - 1)?.aptitude ?? 0,
    values: realmValues(before),
  }
  const { qualification: gift } = hero
  // The realm's row is there even if its name is the same, so the list is not empty; the other
  // rows join when their values differ. Attributes are paired by their place, not by key, so
  // realmValues() has to give both heroes the same order. One that had no earlier value counts
  // from 0.
  return [
    { key: Key.realm, name: localized('role.jingjie'), before: earlier.realm, after: hero.getRefiningNameNoLevel() },
    ...(gift === earlier.gift
      ? []
      : [{ key: Key.gift, name: localized('role.zizhi'), before: String(earlier.gift), after: String(gift) }]),
    ...realmValues(hero)
      .map(({ key, showValue }, at) => ({
        key,
        name: nameOf(key),
        before: earlier.values[at]?.showValue ?? '0',
        after: showValue,
      }))
      .filter((row) => row.before !== row.after),
  ]
}

/** A new stage of the realm, and its gains. */
export class RoleRefiningBreakSucWin extends BaseWinComp<RoleVO> {
  override _darkAlpha = BEHIND_NEWS

  override initEvents(): void {
    this.get('effNode')?.on(TouchEventName.End, this.onClickClose, this)
    // Stops the tap here, so that a touch on the panel is not passed on to the nodes around it.
    this.get('panelNode')?.on(TouchEventName.End, (event) => event.stop(), this)
  }

  override initView(): void {
    const { _vdata: hero } = this
    const rows = realmChanges(hero, (key) => this.localized(key))
    const stage = hero.refining_break_level
    // The tribulation's headline belongs to the move from a pass to a plain stage, so both rows
    // are needed.
    const isTribulation = stageRow(stage)?.type === StageType.plain && stageRow(stage - 1)?.type === StageType.pass
    playHeadline(this.get('effNode'), isTribulation ? Headline.tribulation : Headline.stage)
    this.updateXList('listRow', rows)
    // Three rows give 3 * 84 - 32 = 220.
    this.get('listRow', Layout, { height: rows.length * Row.height + Row.edges })
    // The table begins with one row at place 0: three rows give 380, and more than seven take the
    // last height.
    const height = HEIGHTS[Math.min(rows.length, HEIGHTS.length) - 1] ?? 0
    const hasSkill = this.drawSkill(hero)
    this.get('panelNode', Layout, { height: height + (hasSkill ? SKILL_HEIGHT : 0) })
  }

  private drawSkill(hero: RoleVO): boolean {
    const stage = hero.refining_break_level
    const change = changedSkill(stageRow(stage - 1), stageRow(stage))
    this.setShown('boxSkill', change !== null)
    if (!change) {
      return false
    }
    // The first number is the skill's place among the common skills. The levels after it go to
    // SkillIcon1 and SkillIcon2 in their order.
    const [place, ...levels] = change
    const skill = hero.getCommonSkills(undefined, true)[place]?.[0] ?? 0
    for (const [at, level] of levels.entries()) {
      // A level of 0 is looked up as 1 to have something to draw, while the label keeps the real
      // number, Lv.0.
      const cfg = CfgUtils.getSkillEffByCode(skill, Math.max(level, 1))
      this.get(`SkillIcon${at + 1}`, SkillIcon)?.setData({ cfg, owner: hero, isPreview: true, isGray: false })
      this.updateLabel(`labSkill${at + 1}`, `Lv.${level} ${cfg?.name ?? ''}`)
    }
    return true
  }

  override onDispose(): void {
    // Tied to disposal and not to a button, so it does not matter which way the window was closed.
    zq.gms.dispatchEvent('RoleBreakSucc')
  }
}

/** Something that the new stage has changed. */
export class RoleRealmChangeItem extends XListItem<RealmChange> {
  override dataChanged(): void {
    const { name, before, after } = this.data
    this.updateLabel('lbAttrName', name)
    this.updateLabel('lbNowVal', before)
    this.updateLabel('lbNextVal', after)
  }
}

register('RoleRealmChangeItem', RoleRealmChangeItem)
