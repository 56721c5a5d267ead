/*
 * Shows one piece of news as a strip that slides in from the left, stays for a while, fades and
 * destroys its own node. setViewData writes the text and starts this, and play first removes the
 * strips that are still shown under the same parent.
 */
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { game, register, tween } from '../../engine'
import { BaseViewComp } from '../../ui'
import { COLOUR } from '../../ui/theme'

interface Rolling {
  readonly cfg: { readonly id: number; readonly dec?: string; readonly tips_type?: number | readonly number[] }
  readonly params?: readonly unknown[]
}

/** `tips_type` of good news */
const GOLDEN = 7
const MARGIN = 25
const [SLIDE, READ, FADE] = [0.3, 3.4, 0.4]

/** Shows news of the guild's treasure on other pages; a tap opens the territory. */
export class GuildTransRollTip extends BaseViewComp<Rolling> {
  override initEvents(): void {
    this.setOnClickButton('btnTip', () => zq.module.open(UIID.GuildTransPage))
  }

  override setViewData(data: Rolling): this {
    super.setViewData(data)
    const { cfg, params = [] } = data
    // tips_type may be one number, a list or missing; flat() makes a list of each. 7 and [3, 7]
    // are golden, a missing value is not.
    const isGolden = [cfg.tips_type].flat().includes(GOLDEN)
    this.updateImg('imgBg', `guild_bg#finish_tips${isGolden ? 1 : 2}`)
    // The replacement is a function so that a "$" in the inserted text is taken literally. A
    // missing first parameter leaves nothing in its place.
    const text = (cfg.dec ?? '').replace(/\{\d\}/, () => String(params[0] ?? ''))
    this.updateLabel('labTip', { text, colour: isGolden ? COLOUR.ink : COLOUR.power })
    this.play()
    return this
  }

  private play(): void {
    const { node } = this
    // the latest news replaces older ones that are still shown
    const others = [...(node.parent?.children ?? [])].filter(
      (one) => one !== node && one.getComponent(GuildTransRollTip),
    )
    for (const other of others) {
      other.destroy()
    }
    const { width, height } = game.view
    // For a view 720 wide and a node 470 wide, x is -100, which leaves MARGIN at the left side
    // when positions count from the centres. The slide starts one view width further left, at
    // -820.
    const x = (node.width - width) / 2 + MARGIN
    node.setPosition(x - width, -height / 4)
    tween(node)
      .to(SLIDE, { x }, { easing: 'quintOut' })
      .delay(READ)
      .to(FADE, { opacity: 0 })
      .call(() => node.destroy())
      .start()
  }
}

register('GuildTransRollTip', GuildTransRollTip)
