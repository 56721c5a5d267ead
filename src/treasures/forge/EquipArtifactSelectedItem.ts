/*
 * Draws one artifact of the forge's list and tells a tap from a long press. Pressing starts a
 * timer that marks the press as long after half a second, and releasing decides by that mark
 * between showing tips and choosing the artifact. An empty entry leads to places that give
 * artifacts.
 */
import { zq } from '../../app/zq'
import { register, TouchEventName } from '../../engine'
import { goToFirst, waysOf } from '../../equipment/wayLinks'
import { headOf } from '../../items/headOf'
import { BaseItem, XListItem } from '../../ui'
import type { TreasuredVO } from '../TreasuredVO'

/** a longer press tells about the artifact */
const LONG_PRESS = 0.5

/** rides on the artifact that the forge raises */
export const CHOSEN = { isChosen: true }

export const goForArtifacts = (): void => goToFirst(waysOf(zq.cfg.get('Equip').get('Config').skip_module))

/** An artifact of the forge's list; none leads to where there are more. */
export class EquipArtifactSelectedItem extends XListItem<TreasuredVO | null> {
  private isLong = false
  /**
   * Kept as a field because scheduleOnce and unschedule must be given the same function; a new
   * arrow would leave the timer running.
   */
  private readonly onLong = () => {
    this.isLong = true
  }

  override initEvents(): void {
    this.node.on(TouchEventName.Start, this.onPress, this)
    // Moving the finger stops the timer, so a drag does not grow into a long press.
    this.node.on(TouchEventName.Move, () => this.unschedule(this.onLong), this)
    this.node.on(TouchEventName.End, this.onRelease, this)
    this.node.on(TouchEventName.Cancel, () => this.unschedule(this.onLong), this)
  }

  override dataChanged(): void {
    const { data: artifact } = this
    const head = headOf(artifact?.owner)
    this.get('BaseItem', BaseItem, { data: artifact?.clone().carry({ head, canClick: false }) ?? null })
    // Compares by identity: the list must carry the CHOSEN object itself, and another object with
    // the same field would not count.
    this.setShown('imgSelect', artifact?.options === CHOSEN)
    this.setShown('addNode', !artifact)
  }

  private onPress(): void {
    this.isLong = false
    this.scheduleOnce(this.onLong, LONG_PRESS)
  }

  private onRelease(): void {
    const { data: artifact } = this
    // Stops the timer first, so it cannot fire after the finger has left.
    this.unschedule(this.onLong)
    if (!artifact) {
      goForArtifacts()
    } else if (this.isLong) {
      zq.display.openTips(artifact)
    } else {
      this.dispatchEvent('ArtifactSelected', artifact)
    }
  }
}

register('EquipArtifactSelectedItem', EquipArtifactSelectedItem)
