/*
 * Offers the six faces of a die and hands the chosen one to the throwDie callback that the opener
 * passed in. Each row carries the choose function, so a tapped face reports back to the window.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { register } from '../../../engine'
import { XListItem } from '../../../ui'
import { DiceWin } from './DiceWin'

const FACES = [1, 2, 3, 4, 5, 6] as const

interface Face {
  readonly face: number
  choose(face: number): void
}

/** Lets the player choose the face of the high die. */
export class LabaDiceHighWin extends DiceWin {
  override initView(): void {
    const choose = (face: number) => this.choose(face)
    this.updateXList(
      'listFaces',
      FACES.map((face): Face => ({ face, choose })),
    )
  }

  /**
   * A tap while the window is closing is ignored, so it can't throw again; without the item the
   * window stays open.
   */
  private choose(face: number): void {
    if (!this.isClosing && GameUtils.isEnoughItem(this.model.config.prop_1 ?? 0, 1, true)) {
      this._vdata.throwDie?.(face)
      this.close()
    }
  }
}

export class LabaDiceFace extends XListItem<Face> {
  override initEvents(): void {
    this.makeButton(this.node, () => this.data.choose(this.data.face))
  }

  override dataChanged(): void {
    this.updateImg('imgFace', `yunying16_1#icon_touzi0${this.data.face}`)
  }
}

register('LabaDiceFace', LabaDiceFace)
