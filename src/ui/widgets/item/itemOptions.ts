import type { Handler } from '../../../app/Handler'
import { MathUtls } from '../../../app/utils/MathUtls'
import { Label } from '../../../engine'
import type { BaseItem } from './BaseItem'

/** How a cell shows its item. Only keys that are there change anything. */
export interface ItemOptions {
  countVisible?: boolean
  lvVisible?: boolean
  starVisible?: boolean
  grayscale?: boolean
  /** a tick: already taken */
  getImgVisible?: boolean
  canClick?: boolean
  effectId?: number
  /** also a count of 1 is written */
  isShowSingleNum?: boolean
  lvNumSize?: number
  isShowNum?: boolean
  /** no count */
  HideCount?: boolean
  hideNum?: boolean
  isLock?: boolean
  /** run by a tap instead of the item's tip */
  extraHandler?: Handler
  /** forgets the handler of an earlier use of the cell */
  removeExtraHandler?: boolean
  /** the head of the item's owner */
  head?: unknown
  /** true: the view lays a flag over the upper right corner, so that no medal hangs there */
  hasFlag?: boolean
  /** false: partners of the wild-card race shine no more than others */
  showCreateEffect?: boolean
  /** when a look was granted, in seconds */
  send_time?: number
  /** true: how long a look lasts is told elsewhere */
  hideTime?: boolean
  [more: string]: unknown
}

/** options that many screens use; copy one to add to it */
export const COMMON_OPTIONS = {
  HideCount: { HideCount: true },
  hideNum: { hideNum: true },
  GetImgVisible: { getImgVisible: true },
} as const satisfies { [name: string]: ItemOptions }

type Effect = (cell: BaseItem, value: never) => void

/** in this order, so that the later of two options about one part wins */
const EFFECTS: readonly (readonly [key: keyof ItemOptions, effect: Effect, onlyWhenSet?: boolean])[] = [
  ['countVisible', (cell, isShown: boolean) => cell.face.show('labNum', isShown === true)],
  ['lvVisible', (cell, isShown: boolean) => cell.face.show('labelLv', isShown === true)],
  ['starVisible', (cell, isShown: boolean) => cell.face.show('stars', !!isShown)],
  ['grayscale', (cell, isGrey: boolean) => cell.useGrayscale(isGrey)],
  ['getImgVisible', (cell, isShown: boolean) => cell.marks.show('imgGou', isShown)],
  [
    'canClick',
    (cell, canClick: boolean) => {
      cell.canClick = canClick
    },
  ],
  ['effectId', (cell, id: number) => cell.addEff(id)],
  ['isShowSingleNum', (cell) => cell.face.text('labNum', countText(cell, 0))],
  [
    'lvNumSize',
    (cell, size: number) => {
      const label = cell.partNode('labNum')?.getComponent(Label)
      if (label) {
        label.size = size
      }
    },
  ],
  ['isShowNum', (cell, isShown: boolean) => cell.face.show('labNum', !!isShown)],
  ['HideCount', (cell) => cell.face.show('labNum', false), true],
  ['hideNum', (cell) => cell.face.show('labNum', false), true],
  ['isLock', (cell, isLocked: boolean) => cell.marks.show('imgLock', isLocked)],
  ['extraHandler', (cell, handler: Handler) => cell.setExtraHandler(handler)],
  ['removeExtraHandler', (cell) => cell.setExtraHandler(null), true],
  ['head', (cell, head: unknown) => cell.setRoleIcon(head), true],
]

/** the count when it is above `least`, else nothing */
export function countText(cell: BaseItem, least: number): string {
  const count = cell.vo?.count ?? 0
  return count > least ? MathUtls.toOneSimple(count) : ''
}

export function applyOptions(cell: BaseItem, options: ItemOptions): void {
  for (const [key, effect, onlyWhenSet = false] of EFFECTS) {
    const value = options[key]
    if (value !== undefined && value !== null && (!onlyWhenSet || value)) {
      effect(cell, value as never)
    }
  }
}
