/*
 * Adds the conditions of a stronghold to the line-up page: it lists them, marks those that the
 * current line-up meets, and can apply a plan for them. The list is redrawn with each
 * `updateMyTeam`, so the marks follow the line-up.
 */
import { replaceText } from '../../app/items/texts'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { type DoomConditions, doomPlan, isMet, type Task, tasksOf } from './doomPlan'
import type { LineUpOptions } from './options'
import { PartnerFormatPage } from './PartnerFormatPage'

const Tone = { met: '#3b8591', open: '#4b433c' } as const

export interface DoomOptions extends LineUpOptions {
  readonly doom_condition?: DoomConditions
}

/** The page for the line-up of the nine trials, whose strongholds have conditions. */
export class PartnerFormatDoomPage extends PartnerFormatPage<DoomOptions> {
  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnDoom', this.onPlan)
  }

  override updateMyTeam(): void {
    super.updateMyTeam()
    this.keepDrawn(this.drawTasks)
  }

  private drawTasks(): void {
    const tasks = tasksOf(this._vdata.doom_condition)
    this.setShown('listDoom', tasks.length > 0)
    this.updateSimpleList('listDoom', tasks, ({ node, data }: { node: Node; data: Task }) => this.drawTask(node, data))
  }

  private drawTask(node: Node, task: Task): void {
    const hasMet = !!this.formation && isMet(this.formation, task)
    // The value of the task is put into the text of its configuration row; a row without text
    // gives an empty label.
    const label = this.updateLabel(node.children[0], replaceText(task.row.desc ?? '', [task.value]))
    if (label) {
      label.colour = hasMet ? Tone.met : Tone.open
    }
    const tick = node.children[1]
    if (tick) {
      tick.active = hasMet
    }
  }

  private onPlan(): void {
    const { formation } = this
    const { partner } = zq.proxy
    // Each step names a place and a partner; a step without a partner empties its place. The
    // requests go out in the order of the plan. Without a line-up there are no steps.
    for (const { place, partner: code } of formation ? doomPlan(formation, this._vdata.doom_condition ?? {}) : []) {
      if (code) {
        partner.reqJoinBattle(formation?.code ?? 0, place, code)
      } else {
        partner.reqExitBattle(formation?.code ?? 0, place)
      }
    }
  }
}
