/*
 * Shows the attributes of the reached sage stage in two lists, basic ones and the rest. The window
 * turns one table column into sorted lines and hands each line to an item as an icon and a text.
 */
import { AttrEnum } from '../../../app/attributes/AttrEnum'
import { AttributesVO } from '../../../app/attributes/AttributesVO'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { register } from '../../../engine'
import { BaseWinComp, XListItem } from '../../../ui'
import type { CardVO } from '../../CardVO'

/** All that the reached sage stage gives. */
export class PartnerHSAttrWin extends BaseWinComp<CardVO> {
  override initView(): void {
    const { _vdata: vo } = this
    // The column depends on the partner's orienta: 2 reads attribute_2, and a missing value reads
    // attribute_0.
    const lines = AttributesVO.create(vo.getRefiningCfg()?.[`attribute_${vo.cfg?.orienta ?? 0}`])
      .toDescriptions(AttrEnum.DescType.Filt)
      .sort(CfgUtils.sortAttrs)
    for (const [list, isBasic] of [['listAttr1', true] as const, ['listAttr2', false] as const]) {
      const shown = lines.filter(({ key }) => AttrEnum.checkIsBasic(key) === isBasic)
      this.updateXList(
        list,
        shown.map(({ key, name, showValue }) => ({ img: AttrEnum.getAttrIcon(key), dec: `${name}  +${showValue}` })),
      )
      // An empty list shows a node named after it instead, such as listAttr1None.
      this.setShown(`${list}None`, shown.length === 0)
    }
  }
}

/** An icon with a few words. */
export class PartnerHSAttrItem extends XListItem<{ readonly img: string; readonly dec: string }> {
  override dataChanged(): void {
    this.updateImg('imgAttr', this.data.img)
    this.updateRichText('lbDec', this.data.dec)
  }
}

register('PartnerHSAttrItem', PartnerHSAttrItem)
