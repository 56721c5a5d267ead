/*
 * Clears and compares the placement of a widget, so that callers can leave an unchanged one alone.
 */
import type { Widget } from '../../../engine'

const FREE = {
  left: undefined,
  right: undefined,
  top: undefined,
  bottom: undefined,
  centreX: undefined,
  centreY: undefined,
  mode: 'resize',
} as const

export const Helper = {
  /** holds on to no edge */
  resetWidget(widget: Widget): Widget {
    return Object.assign(widget, FREE)
  },

  checkEqual<T extends object>(target: T, values: Partial<T>): boolean {
    // Fields that values doesn't name aren't compared.
    return (Object.keys(values) as (keyof T)[]).every((key) => target[key] === values[key])
  },
}
