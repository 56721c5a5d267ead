/*
 * Draws a star task as a line of text with a star. The words come from the task's row in the Nine
 * tables and get their numbers from replaceText, while isMet and isLight choose the colour.
 * Importing the module registers the item, which is all that NineBattleSunWin needs from it.
 */
import { replaceText } from '../../app/items/texts'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { XListItem } from '../../ui'
import { COLOUR } from '../../ui/theme'
import type { StarTask } from './tables'

export interface TaskLine {
  readonly task: StarTask
  readonly isMet: boolean
  /** on the dark ground of a result */
  readonly isLight?: boolean
}

const TONES = {
  paper: { met: COLOUR.good, open: COLOUR.ink },
  dark: { met: COLOUR.lightGood, open: COLOUR.light },
} as const

/** The task for a star, with a mark if it is done. */
export class StarTaskItem extends XListItem<TaskLine> {
  override dataChanged(): void {
    const { task, isMet, isLight } = this.data
    // [4, 30, 2] splits into id 4 and the numbers 30 and 2.
    const [id, ...numbers] = task
    const words = zq.cfg.get('Nine').get('Task').get(id)?.desc ?? ''
    const tones = TONES[isLight ? 'dark' : 'paper']
    this.updateLabel('labTask', { text: replaceText(words, numbers), colour: tones[isMet ? 'met' : 'open'] })
    this.updateImg('imgStar', isMet ? 'skin#star' : 'skin#starEmpty')
  }
}

register('StarTaskItem', StarTaskItem)
