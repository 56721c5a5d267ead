// Rectangles that cut off everything outside. Upright ones cost nothing; turned or inverted ones go through the stencil.
import type { Placement } from '../render'
import type { Clip } from './calls'

export type Soft = readonly [top: number, right: number, bottom: number, left: number]

const FAR = 1e6
const EVERYTHING: Clip = {
  left: -FAR,
  bottom: -FAR,
  right: FAR,
  top: FAR,
  softLeft: 0,
  softBottom: 0,
  softRight: 0,
  softTop: 0,
}

interface Level {
  clip: Clip | null
  depth: number
}

export const isUpright = (at: Placement): boolean => Math.abs(at.b) + Math.abs(at.c) < 1e-5

export class Masks {
  clip: Clip | null = null
  depth = 0
  private readonly levels: Level[] = []

  reset(): void {
    this.clip = null
    this.depth = 0
    this.levels.length = 0
  }

  /** narrows the window to an upright rectangle; soft: how far things fade at the top, right, bottom and left */
  narrow(at: Placement, left: number, bottom: number, right: number, top: number, soft: Soft): void {
    this.levels.push({ clip: this.clip, depth: this.depth })
    const x0 = at.a * left + at.tx
    const x1 = at.a * right + at.tx
    const y0 = at.d * bottom + at.ty
    const y1 = at.d * top + at.ty
    const outer = this.clip ?? EVERYTHING
    const own = { left: Math.min(x0, x1), bottom: Math.min(y0, y1), right: Math.max(x0, x1), top: Math.max(y0, y1) }
    const clip: Clip = {
      left: Math.max(outer.left, own.left),
      bottom: Math.max(outer.bottom, own.bottom),
      right: Math.min(outer.right, own.right),
      top: Math.min(outer.top, own.top),
      softTop: own.top < outer.top ? soft[0] * Math.abs(at.d) : outer.softTop,
      softRight: own.right < outer.right ? soft[1] * Math.abs(at.a) : outer.softRight,
      softBottom: own.bottom > outer.bottom ? soft[2] * Math.abs(at.d) : outer.softBottom,
      softLeft: own.left > outer.left ? soft[3] * Math.abs(at.a) : outer.softLeft,
    }
    clip.right = Math.max(clip.left, clip.right)
    clip.top = Math.max(clip.bottom, clip.top)
    this.clip = clip
  }

  deepen(): void {
    this.levels.push({ clip: this.clip, depth: this.depth })
    this.depth += 1
  }

  /** whether the mask that ends now lies in the stencil, from where it has to be taken out */
  leave(): boolean {
    const { depth } = this
    const level = this.levels.pop()
    this.clip = level?.clip ?? null
    this.depth = level?.depth ?? 0
    return this.depth !== depth
  }
}
