// One door to all figures: a partner or monster name gives a picture, whole or head only.
import { type BeastDesign, beast, beastBust, beastHead } from './beast'
import { type CultivatorLook, cultivator, cultivatorBust, cultivatorHead } from './cultivator'

export interface FigureSpec {
  /** decides everything that is not fixed below */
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

/** width of a whole figure for its height, so a layout can be made before the picture is drawn */
export function figureWidth(spec: FigureSpec, height: number): number {
  return Math.round(height * (spec.beast === undefined ? 488 / 712 : 480 / 546))
}
