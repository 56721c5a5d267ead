import type { AttrLine } from '../../app/attributes/attrLine'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import type { Node } from '../../engine'
import type { PropVO } from '../../items/PropVO'
import { drawWords } from '../../items/tips/tipHead'
import { BaseItem, type BaseViewComp, TipsColor } from '../../ui'

// biome-ignore lint/suspicious/noExplicitAny: each kind of gear has members of its own
type Gear = PropVO<any>

/** colour of the wearer's name on a dark background */
export const ON_DARK = { textType: QualityType.TipsName } as const

const PLAIN = { lvVisible: false, canClick: false } as const

/** Draws the upper part of a gear tip: icon, name, kind and quality. */
export function drawGearHead(view: BaseViewComp, gear: Gear, kind: string): void {
  const quality = gear.cfg?.quality ?? 0
  view.get('BaseItem', BaseItem, { data: gear.clone().carry(PLAIN) })
  view.updateImg('imgBg', `gui/common/img/common1_bg/tips${quality}_g3`, false)
  view.updateLabel('labName', { text: gear.name, colour: CfgUtils.getQualityColor(quality, QualityType.TipsName) })
  view.updateLabel('labType', `${view.localized('common.leixing')}：${kind}`)
  view.updateLabel('labQuality', `${view.localized('common.quality1')}${CfgUtils.getQualityName(quality)}`)
}

export const attributeWords = ({ name, showValue }: Pick<AttrLine, 'name' | 'showValue'>): string =>
  `${name}：${showValue}`

/** Lists attributes below each other, and hides the block if there are none. */
export function drawAttributeLines(view: BaseViewComp, lines: readonly AttrLine[], block = 'attrNode'): void {
  view.setShown(block, lines.length > 0)
  view.updateSimpleList('listAttr', lines, ({ node, data }: { readonly node: Node; readonly data: AttrLine }) => {
    view.updateLabel(node, attributeWords(data))
  })
}

export const drawDescription = (view: BaseViewComp, dec: string | undefined): void =>
  drawWords(view, 'richDesc', dec, TipsColor.tipsRule)
