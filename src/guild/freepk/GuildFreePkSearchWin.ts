/*
 * Plays the search for an opponent after the match is already known. Both sides are filled in at
 * the start, but the rival's name and server stay hidden while flags roll past. When the last
 * flag, the real one, stops in the centre, they are revealed, an effect plays, and after a short
 * delay the camp opens in place of this window.
 */
import type { Message } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { Layout, type Node, tween } from '../../engine'
import { RoleImage } from '../../role/widgets/RoleImage'
import { BaseWinComp, playEffect } from '../../ui'
import { GuildFlagIcon } from '../GuildFlagIcon'

const FLASH = 51011101
/** number of flags that roll by, and their distance */
const [STEPS, EDGE] = [5, 250]
const SECONDS = { each: 0.24, last: 0.4, after: 0.5 } as const

/** Lets flags roll by until the flag of the opposing guild stops. */
export class GuildFreePkSearchWin extends BaseWinComp<Message<'Melee_Match'>> {
  override clickDarkClose = true

  override initView(): void {
    const { guild_id, name } = this._vdata
    const { RoleModel } = models
    this.updateLabel('labName2', name)
    this.showServer('labServer2', guild_id)
    this.updateLabel('labName1', RoleModel.vo.name)
    this.showServer('labServer1', RoleModel.role_id)
    this.get('RoleImage', RoleImage)?.setViewData({ role_id: RoleModel.role_id, tag: this._uiid })
    this.showRival(false)
    this.roll()
  }

  private showServer(label: string, id: number | string): void {
    const show = (name: string) => this.updateLabel(label, name && `[${name}]`)
    // Writes the name known now, and again through the same function if it arrives later; an empty
    // name leaves the label empty.
    show(this.getServerNameById(id, show))
  }

  private showRival(isShown: boolean): void {
    this.setShown('labName2', isShown)
    this.setShown('labServer2', isShown)
  }

  private roll(): void {
    const node = this.get('flagIcon') as Node
    const rules = this.get('flagIcon', Layout)
    // The tween moves this plain object, and place carries its x over to the layout.
    const at = { x: 0 }
    const place = () => {
      // The node may be destroyed while the tween is still running.
      if (rules && node.isValid) {
        rules.pin = { centreX: at.x, centreY: 0 }
      }
    }
    const rolling = tween(at)
    // Four passes of 0.24 seconds and a last one of 0.4 take 1.36 seconds in all.
    for (let step = 1; step <= STEPS; step++) {
      const isLast = step === STEPS
      rolling.call(() => this.setFlag(step))
      // The first flag starts at 0 and leaves at 250; the following ones enter at -250. The last
      // one goes from -250 to 0 and stays there.
      rolling.to(isLast ? SECONDS.last : SECONDS.each, { x: isLast ? 0 : EDGE }, { onUpdate: place })
      rolling.call(() => {
        at.x = isLast ? 0 : -EDGE
      })
    }
    rolling.call(() => this.found()).start()
  }

  private setFlag(step: number): void {
    const { flag, flag_sign } = this._vdata
    // Steps 1 to 4 use their own number as flag and sign; step 5 shows the opponent's.
    const shown = step === STEPS ? { flag, flag_sign } : { flag: step, flag_sign: step }
    this.get('flag', GuildFlagIcon)?.setData(shown)
  }

  private found(): void {
    // The player can close the window by a click on the dark area before the rolling ends.
    if (!this.isValid) {
      return
    }
    this.showRival(true)
    playEffect(this, [FLASH, this.get('effNode')], () => this.scheduleOnce(() => this.enter(), SECONDS.after))
  }

  private enter(): void {
    zq.module.open(UIID.GuildFreePkSelectWin)
    this.close()
  }
}
