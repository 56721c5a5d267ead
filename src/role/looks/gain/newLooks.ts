/*
 * Presents one gained look with its moving figure, name and attributes, and leads on to the page
 * where it can be worn. The abstract window does all the work, while a subclass says which shelf
 * the look belongs to and which field of the opening data holds its code. The figure and the texts
 * are drawn once; the button's words are kept up to date for as long as the window is open.
 */
import { AttributesVO } from '../../../app/attributes/AttributesVO'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { TouchEventName } from '../../../engine'
import { BaseWinComp, XButton } from '../../../ui'
import { RoleModel } from '../../RoleModel'
import { RIDERS, type Shelf, SKINS, WARDROBE, WINGS } from '../shelves'

/**
 * The same field names are used by the looks page, so `onGo` can pass the code on under the key it
 * came with.
 */
type Field = 'skinId' | 'riderId' | 'backDecId'
type Data = { readonly [field in Field]?: number }

/** Presents a look that the hero has just got. */
abstract class NewLookWin extends BaseWinComp<Data> {
  /**
   * Subclass initialisers fill these fields after the base constructor has run, so that
   * constructor must not read them.
   */
  protected abstract readonly shelf: Shelf
  protected abstract readonly field: Field

  /**
   * The panel lies inside `contentNode`, so its touches would bubble up and close the window if
   * they were not stopped here.
   */
  override initEvents(): void {
    this.setOnClickButton('btnGo', this.onGo)
    this.get('contentNode')?.on(
      TouchEventName.End,
      (event) => {
        event.stop()
        this.close()
      },
      this,
    )
    this.get('panelNode')?.on(TouchEventName.End, (event) => event.stop(), this)
  }

  /**
   * Gives 0 when the opener left the field out; the readers of `row` cope with a code that has no
   * row.
   */
  private get code(): number {
    return this._vdata[this.field] ?? 0
  }

  private get row() {
    return zq.cfg.get('Image').get(this.shelf.table).get(this.code)
  }

  /**
   * A skin is drawn by a figure id that depends on the hero's sex, the other looks by their own
   * code. The index of an attribute picks its row: the second one, index 1, fills `boxAttr1`.
   */
  override initView(): void {
    const { row } = this
    const figure = this.shelf === SKINS ? RoleModel.ins.vo.getSkinSpineId(this.code, RoleModel.ins.sex) : this.code
    const options = { actName: 'stand', y: 0, isAutoPlay: true, loop: true, tag: this._uiid }
    zq.display.addSkeleton(figure, this.get('skeNode'), options)
    this.updateLabel('labName', row?.name ?? '')
    for (const [place, { name, showValue }] of AttributesVO.create(row?.attribute).toDescriptions().entries()) {
      this.setShown(`boxAttr${place}`, true)
      this.updateLabel(`labAttrName${place}`, `${this.localized('role.quanti')}${name}：`)
      this.updateLabel(`labAttr${place}`, showValue)
    }
    this.keepDrawn(this.drawButton)
  }

  /** The item that has become the look leaves the bag only after this window has opened. */
  private drawButton(): void {
    const canRise = models.BagModel.getItemCount(this.row?.condition ?? 0) > 0
    this.get('btnGo', XButton)?.setBtnLabel(
      this.localized(canRise ? 'role.qianwangshengxing' : 'role.qianwangchuandfai'),
    )
  }

  /**
   * The place of the shelf in `WARDROBE` becomes the inner tab of the page, so reordering that
   * list changes where the button leads.
   */
  private onGo(): void {
    const sumTabIdx = WARDROBE.indexOf(this.shelf)
    zq.module.open(UIID.RoleImagePage, { tabIdx: 0, sumTabIdx, [this.field]: this.code })
    this.close()
  }
}

export class RoleNewSkinWin extends NewLookWin {
  protected readonly shelf = SKINS
  protected readonly field = 'skinId'
}

export class RoleNewRiderWin extends NewLookWin {
  protected readonly shelf = RIDERS
  protected readonly field = 'riderId'
}

export class RoleNewBackDecWin extends NewLookWin {
  protected readonly shelf = WINGS
  protected readonly field = 'backDecId'
}
