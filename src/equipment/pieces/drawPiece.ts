import type { AttributesVO } from '../../app/attributes/AttributesVO'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { type Holder, headOf } from '../../items/headOf'
import type { PropVO } from '../../items/PropVO'
import { BaseItem, type BaseViewComp } from '../../ui'

/** Gear that grows by its like and fits one sort of place: immortal stones, spirits. */
// biome-ignore lint/suspicious/noExplicitAny: each kind of gear has members of its own
export interface LevelledPiece extends PropVO<any> {
  readonly level: number
  readonly isReal: boolean
  /** who is seen with it, if that isn't its owner */
  readonly seenWith?: Holder | null
  getTempByLevel(offset?: number): this
  getAttributes(): AttributesVO
}

/** The piece as an icon with its wearer's head, or a sign that invites to choose one. */
export function drawPiece(
  view: BaseViewComp,
  piece: LevelledPiece | null,
  item = 'BaseItem',
  invites = 'imgAdd',
  options: object = {},
): void {
  const shown = piece?.getValid() ?? null
  const head = shown && headOf(shown.seenWith ?? (shown.owner as Holder | null))
  view.get(item, BaseItem, { data: shown?.clone().carry({ canClick: false, head, ...options }) ?? null })
  view.setShown(invites, shown === null)
}

export function drawPieceName(view: BaseViewComp, piece: LevelledPiece | null, place = 'labName'): void {
  view.updateLabel(place, { text: piece?.name ?? '', colour: CfgUtils.getQualityColor(piece?.quality ?? 0) })
}
