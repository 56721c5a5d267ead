import { WrapMode } from '../enums'
import { Manager } from './Manager'
import type { Model } from './Model'

/** A line of entries, counted along the way of the list. */
export interface Group {
  index: number
  first: number
  last: number
  start: number
  size: number
}

interface Line {
  models: Model[]
  /** across the way of the list, with gaps */
  taken: number
}

/** Puts entries side by side into lines, and lines one after the other. */
export class LayoutManager extends Manager {
  readonly groups: Group[] = []
  /** length of the whole */
  length = 0
  /** whether the layout says how large cells are */
  isControlMainAxisSize = false
  isControlCrossAxisSize = false
  controlScaleWidth = false
  controlScaleHeight = false

  measure(): void {
    const { adapter, groups } = this
    const { modelManager, mainGap, padding } = adapter
    groups.length = 0
    let at = adapter.isVertical ? padding[0] : padding[3]
    let line: Line = { models: [], taken: 0 }
    const end = () => {
      if (line.models.length > 0) {
        const size = this.placeLine(line, at)
        const [first, last] = [line.models[0] as Model, line.models[line.models.length - 1] as Model]
        groups.push({ index: groups.length, first: first.index, last: last.index, start: at, size })
        at += size + mainGap
      }
    }
    for (let index = 0; index < modelManager.length; index++) {
      const model = modelManager.get(index) as Model
      if (model.element.ignoreLayout) {
        continue
      }
      if (this.beginsLine(line, model)) {
        end()
        line = { models: [], taken: 0 }
      }
      line.taken += this.across(model) + (line.models.length > 0 ? adapter.crossGap : 0)
      line.models.push(model)
    }
    end()
    this.length = at - (groups.length > 0 ? mainGap : 0) + (adapter.isVertical ? padding[2] : padding[1])
  }

  private across({ size, scale }: Model): number {
    return this.adapter.isVertical ? size.width * scale.x : size.height * scale.y
  }

  private along({ size, scale }: Model): number {
    return this.adapter.isVertical ? size.height * scale.y : size.width * scale.x
  }

  private beginsLine({ models, taken }: Line, { element, ...model }: Model): boolean {
    const before = models[models.length - 1]
    if (before === undefined) {
      return false
    }
    const modes = [before.element.wrapAfterMode, element.wrapBeforeMode]
    if (modes.includes(WrapMode.Wrap)) {
      return true
    }
    const room = this.adapter.crossRoom
    const needs = taken + this.adapter.crossGap + this.across(model as Model)
    return !modes.includes(WrapMode.Nowrap) && needs > room + 0.5
  }

  /** Lines that can be filled up lie in the middle when they are full; the last one begins where they do. */
  private placeLine({ models, taken }: Line, start: number): number {
    const { adapter } = this
    const { crossGap, crossRoom, isVertical } = adapter
    const size = Math.max(...models.map((model) => this.along(model)))
    const first = models[0] as Model
    const each = this.across(first) + crossGap
    const isFlow = first.element.wrapBeforeMode === WrapMode.Auto
    const most = Math.max(1, Math.floor((crossRoom + crossGap + 0.5) / Math.max(1, each)))
    const full = isFlow ? Math.max(taken, most * each - crossGap) : taken
    let at = adapter.crossStart + Math.max(0, crossRoom - full) / 2
    for (const model of models) {
      const width = this.across(model)
      const middle = at + width / 2 - adapter.crossSize / 2
      model.layoutSize.width = isVertical ? width : size
      model.layoutSize.height = isVertical ? size : width
      model.position.x = isVertical ? middle : start + size / 2
      model.position.y = isVertical ? -start - size / 2 : -middle
      at += width + crossGap
    }
    return size
  }

  groupOf(modelIndex: number): Group | undefined {
    const at = this.find((group) => group.last >= modelIndex)
    return this.groups[at]
  }

  /** the first line that reaches beyond a distance from the start */
  groupAt(distance: number): number {
    return Math.min(
      this.groups.length - 1,
      this.find((group) => group.start + group.size > distance),
    )
  }

  /** the first group for which it is true; they are in order */
  private find(isBehind: (group: Group) => boolean): number {
    const { groups } = this
    let low = 0
    let high = groups.length
    while (low < high) {
      const middle = (low + high) >> 1
      if (isBehind(groups[middle] as Group)) {
        high = middle
      } else {
        low = middle + 1
      }
    }
    return low
  }
}
