import type { AttributesVO } from '../../app/attributes/AttributesVO'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { type Holder, headOf } from '../../items/headOf'
import type { PropVO } from '../../items/PropVO'
import { BaseItem, type BaseViewComp } from '../../ui'

/** Gear that is raised with pieces of the same kind and fits one sort of slot: immortal stones, spirits. */
// biome-ignore lint/suspicious/noExplicitAny: each kind of gear has members of its own
export interface LevelledPiece extends PropVO<any> {
  readonly level: number
  readonly isReal: boolean
  /** partner whose head is shown, if it isn't the owner */
  readonly seenWith?: Holder | null
  getTempByLevel(offset?: number): this
  getAttributes(): AttributesVO
}

/** Draws the icon of the piece with its wearer's head, or a plus if there is none. */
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
