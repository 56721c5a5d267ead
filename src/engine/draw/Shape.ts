/*
 * Collects outlines as lists of points and paints them into a drawing that the batch gets at each
 * draw. The methods for figures only add outlines; nothing shows until `fill()` or `stroke()`
 * copies them into paths with a colour. Later paths are added behind earlier ones, and `clear()`
 * empties both lists.
 */
import { packColour } from '../colour'
import { Component } from '../component'
import { register } from '../registry'
import type { Batch, Drawing, DrawnPath, Placement } from '../render'

const CORNER_STEPS = 6

/** Lines and areas in plain colours. `fill` and `stroke` paint the outlines that were added since the last call. */
export class Shape extends Component {
  private drawing: Drawing = { paths: [] }
  private outlines: { points: number[]; closed: boolean }[] = []
  private isColoured = false

  clear(): this {
    this.outlines = []
    return this.show([])
  }

  rect(x: number, y: number, width: number, height: number): this {
    return this.outline([x, y, x + width, y, x + width, y + height, x, y + height], true)
  }

  roundRect(x: number, y: number, width: number, height: number, radius: number): this {
    // At most half of the shorter side, or the corners would overlap: 100 by 40 with radius 50 is
    // drawn with 20.
    const round = Math.min(radius, width / 2, height / 2)
    const points: number[] = []
    const corners = [
      [x + width - round, y + height - round],
      [x + round, y + height - round],
      [x + round, y + round],
      [x + width - round, y + round],
    ] as const
    // The order of the corners has to match the angles: each takes the next quarter turn, starting
    // at 0, and gives 7 points.
    corners.forEach(([centreX, centreY], quarter) => {
      for (let step = 0; step <= CORNER_STEPS; step++) {
        const turn = ((quarter + step / CORNER_STEPS) * Math.PI) / 2
        points.push(centreX + Math.cos(turn) * round, centreY + Math.sin(turn) * round)
      }
    })
    return this.outline(points, true)
  }

  circle(x: number, y: number, radius: number): this {
    // About one point per unit of radius, within limits: radius 5 gives 12 points, 40 gives 40,
    // 200 gives 64.
    const steps = Math.max(12, Math.min(64, Math.round(radius)))
    const points: number[] = []
    for (let step = 0; step < steps; step++) {
      const turn = (step / steps) * Math.PI * 2
      points.push(x + Math.cos(turn) * radius, y + Math.sin(turn) * radius)
    }
    return this.outline(points, true)
  }

  /** x and y of each point */
  line(...points: number[]): this {
    return this.outline(points, false)
  }

  polygon(...points: number[]): this {
    return this.outline(points, true)
  }

  fill(colour: string): this {
    return this.colour({ fill: packColour(colour), width: 0 })
  }

  stroke(colour: string, width: number): this {
    return this.colour({ stroke: packColour(colour), width })
  }

  override draw(batch: Batch, at: Placement): void {
    if (this.drawing.paths.length > 0) {
      batch.shape(at, this.drawing)
    }
  }

  private outline(points: number[], closed: boolean): this {
    // Painted outlines stay until a new one is added, so `fill()` followed by `stroke()` paints
    // the same figure twice.
    if (this.isColoured) {
      this.outlines = []
      this.isColoured = false
    }
    this.outlines.push({ points, closed })
    return this
  }

  private colour(how: Pick<DrawnPath, 'fill' | 'stroke' | 'width'>): this {
    this.isColoured = true
    return this.show([...this.drawing.paths, ...this.outlines.map((outline) => ({ ...outline, ...how }))])
  }

  private show(paths: readonly DrawnPath[]): this {
    this.drawing = { paths }
    this.node.redraw()
    return this
  }
}

register('Shape', Shape)
