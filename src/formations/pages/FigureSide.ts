import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { Node, Vec2 } from '../../engine'
import { PartnerFormatImage, Side, type Standing } from '../cells/PartnerFormatImage'
import { partnerLimits } from '../FormationSlots'

/** where the units stand: alone on the page, or facing enemies */
export const Ground = { alone: 1, facing: 3 } as const
const EMPTY_ENEMY = 'g'

/** A point of the layout, counted from the lower left; enemies stand where the mirror shows it. */
export function groundPoint(layout: number, place: number, side: Side, width: number): Vec2 {
  const [x, y] = CfgUtils.getTeamPos(layout)[place] ?? [0, 0]
  return { x: side === Side.enemy ? width - x : x, y }
}

/** The figures of one side of the battlefield, one for each place, named by its number. */
export class FigureSide {
  private readonly figures: readonly Node[]

  /** `template`: the first figure, or one to copy */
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

  /** Everybody goes to his place; whoever stands lower is seen before the others. */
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

  /** The place whose figure stands nearest to a point of the area. */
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
