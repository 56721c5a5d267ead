// Draws all figures: the name of a partner or monster gives a picture, whole or head only.
import { type BeastDesign, beast, beastBust, beastHead } from './beast'
import { type CultivatorLook, cultivator, cultivatorBust, cultivatorHead } from './cultivator'

export interface FigureSpec {
  /** decides all features that aren't set below */
  name: string
  cultivator?: Partial<CultivatorLook>
  beast?: BeastDesign
}

export function figurePicture(spec: FigureSpec, height: number): string {
  if (spec.beast !== undefined) {
    return beast(spec.name, height, spec.beast)
  }
  return cultivator(spec.name, height, spec.cultivator)
}

export function portraitPicture(spec: FigureSpec, size: number): string {
  if (spec.beast !== undefined) {
    return beastHead(spec.name, size, spec.beast)
  }
  return cultivatorHead(spec.name, size, spec.cultivator)
}

export function bustPicture(spec: FigureSpec, width: number, height: number): string {
  if (spec.beast !== undefined) {
    return beastBust(spec.name, width, height, spec.beast)
  }
  return cultivatorBust(spec.name, width, height, spec.cultivator)
}

/** Returns the width of a whole figure for its height, so that a layout can be made before the picture is drawn. */
export function figureWidth(spec: FigureSpec, height: number): number {
  return Math.round(height * (spec.beast === undefined ? 488 / 712 : 480 / 546))
}
