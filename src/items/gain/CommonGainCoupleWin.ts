/*
 * Fills a full-screen window with one thing: its name in the quality's colour, a skeleton, a sound
 * and one or two columns of attributes. `initView` takes the thing from the window's data, finds
 * the `Beauty` row for it and hands the row's attributes to `drawAttributes`. When the window is
 * disposed of, an event reports the thing's code.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType, SystemType } from '../../app/items/GameEnum'
import type { ItemObject } from '../../app/items/itemKinds'
import { GameEvent, UIID } from '../../app/registry'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { Layout, TouchEventName } from '../../engine'
import { BaseWinComp } from '../../ui'

interface Power {
  readonly id: number
  readonly name?: string
  readonly quality?: number
  readonly voice?: string
  readonly attribute?: { readonly [id: string]: number }
}

/**
 * How many attributes the left column takes; the rest go right, so five are split into 2 and 3.
 */
const LEFT = 2
/** a single column stands in the middle */
const ALONE = { labLeftName: 254, labLeftValue: 378 } as const

/** Presents a divine power with its portrait and its attributes. */
export class CommonGainCoupleWin extends BaseWinComp<ItemObject> {
  override _darkAlpha = 0.84

  override initEvents(): void {
    // it fills the screen: there is nothing beside it
    this.get('nodeMask')?.on(TouchEventName.End, this.onClickClose, this)
  }

  override initView(): void {
    const { _vdata: thing } = this
    const isPower = CfgUtils.getCodeType(thing.code) === SystemType.Beauty
    // A thing of another type points to its power through `image`; the resulting code serves both
    // the row and the skeleton.
    const code = isPower ? thing.code : (thing.cfg?.image ?? 0)
    const power = (isPower ? thing.cfg : zq.cfg.get('Beauty').get('Beauty').get(code)) as Power | null
    this.scheduleOnce(() => power?.voice && zq.sound.playEffect(power.voice))
    const label = this.updateLabel('labName', power?.name ?? '')
    if (label) {
      label.colour = CfgUtils.getQualityColor(power?.quality ?? 0, QualityType.Drak)
    }
    // Object.entries yields integer-like ids in ascending order, so the order in which the row was
    // written doesn't decide which attributes come first.
    this.drawAttributes(Object.entries(power?.attribute ?? {}))
    const tag = UIID.CommonGainCoupleWin
    zq.display.addSkeleton(code, this.get('nodeModel'), { suffix: 'ui', tag, isAutoPlay: true, loop: true, y: -10 })
  }

  private drawAttributes(attributes: readonly (readonly [id: string, value: number])[]): void {
    const columns = { Left: attributes.slice(0, LEFT), Right: attributes.slice(LEFT) }
    for (const [side, lines] of Object.entries(columns)) {
      const names = lines.map(([id, value]) => CfgUtils.getAttr(Number(id), value).name)
      this.updateLabel(`lab${side}Name`, names.join('\n'))
      this.updateLabel(`lab${side}Value`, lines.map(([, value]) => StringUtils.formatNum(value)).join('\n'))
    }
    // With two attributes or fewer the right labels get empty texts, and the left ones are pinned
    // anew so that the column doesn't stand off to one side.
    if (columns.Right.length === 0) {
      for (const [name, left] of Object.entries(ALONE)) {
        this.get(name, Layout, { pin: { left, top: 20 } })
      }
    }
  }

  override onDispose(): void {
    // Reports the code that the window was opened with, which for an ordinary item differs from
    // the `image` code that was drawn.
    this.dispatchEvent(GameEvent.CloseGainPartnerWin, this._vdata.code)
  }
}
