import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import type { ItemObject } from '../../app/items/itemKinds'
import type { SkeletonOptions } from '../../app/services'
import { zq } from '../../app/zq'
import { TouchEventName } from '../../engine'
import { BaseWinComp } from '../../ui'
import { drawSupportSkills, type Support } from '../skills'

const BELOW = -60

export interface ShownCompanion {
  /** the item that was won; its picture is the companion */
  readonly vo: ItemObject
  readonly type?: number
}

/** Presents a fairy or matrix that the player has drawn. The window of the awards waits until he has closed this one. */
export abstract class CompanionShowcase<V extends Support> extends BaseWinComp<ShownCompanion> {
  /** folder of the portraits */
  protected abstract readonly folder: string
  /** event after the player has closed the window */
  protected abstract readonly seen: 'CloseNewFairyWin' | 'CloseNewMatrixWin'

  protected readonly figure: SkeletonOptions = {}

  protected abstract make(code: number): V

  override initEvents(): void {
    this.get('boxMask')?.on(TouchEventName.Start, this.close, this)
  }

  override initView(): void {
    const { code, cfg } = this._vdata.vo
    const vo = this.make(cfg?.image ?? code)
    const { quality, skeletonId } = vo
    this.updateLabel('labName', { text: vo.name, colour: CfgUtils.getQualityColor(quality, QualityType.Drak) })
    this.updateImg('imgBg', `fairy5#bg_${quality}`, false)
    this.updateImg('imgCard', `fairy5#db_${quality}`, false)
    this.updateImg('imgQuality', `fairy5#img_${quality}`, false)
    this.updateImg('imgFull', `picture@${this.folder}/${vo.code}_l`, false)
    zq.display.addSkeleton(skeletonId, this.get('skeModel'), {
      actName: 'stand',
      loop: true,
      isAutoPlay: true,
      y: BELOW,
      tag: this._uiid,
      ...this.figure,
    })
    drawSupportSkills(this, vo)
  }

  override onDispose(): void {
    this.dispatchEvent(this.seen, this._vdata.vo.code)
  }
}
