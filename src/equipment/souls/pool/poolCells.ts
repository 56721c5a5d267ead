/*
 * Fills the list `listPool` with the skills of one quality and draws its cells. The groups become
 * one flat row of entries, in which a title stands before the skills of its group. Each entry
 * carries the view, so a cell can report taps to it and ask it which skill is chosen.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { register } from '../../../engine'
import { type BaseViewComp, ComHolderItem, ComScrollAdapter, WrapMode } from '../../../ui'
import { poolGroups, type SoulSkill, skillColour, skillRow } from '../skills'

/** Taps on the skills of the pool, handled by the view. */
export interface PoolView {
  tapSkill(skill: SoulSkill): void
  /** called after a long press */
  holdSkill?(skill: SoulSkill): void
  /**
   * Without this method no skill gets a ring.
   */
  isChosen?(skill: SoulSkill): boolean
}

/** A skill of the pool, or the title of a group of skills. */
interface PoolEntry {
  readonly type: number
  /**
   * Null marks a title; the template, the wrapping and the taps all depend on it.
   */
  readonly skill: SoulSkill | null
  readonly view: PoolView
}

const PICTURES: { readonly [type: number]: string } = { 1: 'gongji', 2: 'fangyu', 3: 'gongneng', 4: 'hunhuo2' }
const Template = { title: 0, skill: 1 } as const

/** Shows all skills of a quality in their groups. */
export function showPool(
  screen: BaseViewComp & PoolView,
  quality: number,
  drawers: readonly number[],
): ComScrollAdapter<PoolEntry> | null {
  const list = screen.get('listPool', ComScrollAdapter) as ComScrollAdapter<PoolEntry> | null
  // Two groups such as [1, [a, b]] and [3, [c]] become title 1, a, b, title 3, c.
  const entries = poolGroups(quality, drawers).flatMap(([type, skills]): PoolEntry[] => [
    { type, skill: null, view: screen },
    ...skills.map((skill) => ({ type, skill, view: screen })),
  ])
  list
    ?.setTempletSelector(null, ({ skill }: PoolEntry) => (skill ? Template.skill : Template.title))
    .setElementIniter(null, ({ skill }: PoolEntry) => {
      // A title wraps before and after itself and so has a line of its own, while skills flow on
      // as long as there is room.
      const mode = skill ? WrapMode.Auto : WrapMode.Wrap
      return { wrapBeforeMode: mode, wrapAfterMode: mode }
    })
    .replaceAll(entries)
  return list
}

export class PoolTitleItem extends ComHolderItem<PoolEntry> {
  override dataChanged(): void {
    this.updateImg('imgTitle', `equip5#img_${PICTURES[this.data.type]}`)
  }
}

export class PoolSkillItem extends ComHolderItem<PoolEntry> {
  override initEvents(): void {
    const { view } = this.data
    // The skill is read at the tap, not here, because a cell may have been given another entry
    // since. The view can be kept, as `showPool` puts the same one into all entries.
    this.setOnClickButton(this.node, () => this.data.skill && view.tapSkill(this.data.skill), undefined, false, true)
    if (view.holdSkill) {
      this.setOnClickButton(this.node, () => this.data.skill && view.holdSkill?.(this.data.skill), undefined, true)
    }
  }

  override dataChanged(): void {
    const { skill, view } = this.data
    if (skill) {
      this.updateImg('imgSkill', CfgUtils.getIconByCode(skill[0]))
      this.updateLabel('labName', { text: skillRow(skill)?.name ?? '', colour: skillColour(skill[0]) })
      this.setShown('imgSelect', view.isChosen?.(skill) ?? false)
    }
  }
}

register('PoolTitleItem', PoolTitleItem)
register('PoolSkillItem', PoolSkillItem)
