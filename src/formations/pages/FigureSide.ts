import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { Node, Vec2 } from '../../engine'
import { PartnerFormatImage, Side, type Standing } from '../cells/PartnerFormatImage'
import { partnerLimits } from '../FormationSlots'

/** layouts of the units: without enemies, and with enemies */
export const Ground = { alone: 1, facing: 3 } as const
const EMPTY_ENEMY = 'g'

/** Gives the point of a place, from the lower left corner. The points of enemies are mirrored. */
export function groundPoint(layout: number, place: number, side: Side, width: number): Vec2 {
  const [x, y] = CfgUtils.getTeamPos(layout)[place] ?? [0, 0]
  return { x: side === Side.enemy ? width - x : x, y }
}

/** The figures of one side of the battlefield. Each is named by the number of its place. */
export class FigureSide {
  private readonly figures: readonly Node[]

  /** `template`: the first figure, which is copied for the others */
  constructor(
    private readonly area: Node,
    template: Node,
    private readonly side: Side,
  ) {
    const [, last] = partnerLimits()
    this.figures = Array.from({ length: last }, (_, at) => {
      const isFirst = at === 0 && template.parent === area
      const figure = isFirst ? template : area.addChild(template.clone())
      figure.name = String(at + 1)
      return figure
    })
  }

  /** Puts all figures at their places. Figures further down are drawn above the others. */
  place(layout: number): void {
    for (const figure of this.figures) {
      figure.position = groundPoint(layout, Number(figure.name), this.side, this.area.width)
    }
    const order = [...this.figures].sort((a, b) => b.y - a.y || b.x - a.x)
    for (const [at, figure] of order.entries()) {
      figure.siblingIndex = at
    }
  }

  show(unitAt: (place: number) => Standing | null | undefined): void {
    for (const figure of this.figures) {
      const unit = unitAt(Number(figure.name))
      figure
        .getComponent(PartnerFormatImage)
        ?.updateImage(unit, this.side, this.side === Side.enemy ? EMPTY_ENEMY : undefined)
    }
  }

  /** Gives the place whose figure is nearest to a point of the area. */
  nearest({ x, y }: Vec2): number {
    const distance = (figure: Node) => Math.hypot(figure.x - x, figure.y - y)
    const [first] = [...this.figures].sort((a, b) => distance(a) - distance(b))
    return Number(first?.name ?? -1)
  }

  each<Figure extends PartnerFormatImage>(draw: (figure: Figure, place: number) => void): void {
    for (const figure of this.figures) {
      draw(figure.getComponent(PartnerFormatImage) as Figure, Number(figure.name))
    }
  }
}
