/*
 * Shows the attributes of one spirit and leads on from there: to the window of its hole, to taking
 * it out, or to the forge that suits its cost. Whether the spirit has an owner decides which
 * buttons appear and where they lead.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { drawAttributeLines, drawGearHead } from '../../equipment/tips/gearTips'
import { PieceTip } from '../../equipment/tips/PieceTip'
import { XButton } from '../../ui'
import type { SpiritVO } from '../SpiritVO'
import { openForge } from './openForge'
import { spiritTwinOf } from './spiritTwins'

/**
 * Artifact and relic requests stand side by side, because the same tips serve spirits of both.
 */
const PUT_IN = [Ask.setArtifactSpirit, Ask.setRelicSpirit] as const
const TAKE_OUT = [Ask.takeOutArtifactSpirit, Ask.takeOutRelicSpirit] as const

export interface SpiritTips {
  readonly vo: SpiritVO
  readonly other?: unknown
}

/** The attributes of a spirit, and the buttons for it. */
export class EquipSpiritTipsWin extends PieceTip<SpiritTips> {
  private get spirit(): SpiritVO {
    return this._vdata.vo
  }

  override initEvents(): void {
    this.offer('btnWear', () => this.goToHole())
    this.offer('btnTaskOff', () => this.takeOut())
    this.offer('btnForge', () => openForge(this.spirit))
    this.closeAfter(PUT_IN, TAKE_OUT)
  }

  /** A free one is set in where gear is worn. */
  private goToHole(): void {
    const { owner, hole } = this.spirit
    if (owner) {
      // The owner's tag picks the artifact or the relic window, and the hole number travels as
      // `type`.
      zq.module.open(UIID[spiritTwinOf(owner).fitWin], { vo: owner, other: { type: hole } })
    } else {
      zq.module.open(UIID.EquipPage)
    }
  }

  private takeOut(): void {
    const { owner, hole } = this.spirit
    if (owner) {
      GameUtils.reqSpiritTrick(hole, owner)
    }
  }

  override initView(): void {
    const { spirit } = this
    const options = spirit.options as { readonly btnVisible?: boolean } | null | undefined
    drawGearHead(this, spirit, this.localized('equip.qiling'))
    drawAttributeLines(this, spirit.getAttributes().toDescriptions())
    // Without options the buttons of a real spirit are shown; options that lack btnVisible hide
    // them, so a caller that passes options has to ask for the buttons.
    this.setShown('btnNode', spirit.isReal && (!options || !!options.btnVisible))
    this.setShown('btnTaskOff', spirit.owner !== null)
    this.get('btnWear', XButton)?.setBtnLabel(this.localized(spirit.owner ? 'equip.quzhuangpei' : 'equip.zhuangpei1'))
  }
}
