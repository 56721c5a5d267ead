/*
 * Lists the law levels marked for preview, with what each one brings. `RuleTipsWin` pairs the
 * chosen rows with the divine power, and `RuleAttrItem` turns each pair into a heading and one
 * rich text. That text is joined from the gains, the skill and, for a level not yet reached, its
 * condition. Whether the level is reached decides the colours throughout.
 */
import { getAttr } from '../../../app/attributes/attrLine'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { QualityType } from '../../../app/items/GameEnum'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseWinComp, type RichSegment, XListItem } from '../../../ui'
import type { BeautyVO } from '../../BeautyVO'
import type { LawLvRow } from '../../tables'
import { lessonOf } from './lessons'

interface PreviewRow {
  readonly cfg: LawLvRow
  readonly vo: BeautyVO
}

const Colour = { reached: 'd1aa7b', gain: '9bdc85', ahead: '7a7162', condition: 'c45959' } as const

/** Shows the attributes and skills of all law levels. */
export class RuleTipsWin extends BaseWinComp<BeautyVO> {
  override _darkAlpha = 0

  override initView(): void {
    const { _vdata: vo } = this
    this.updateImg('imgBg', `common1_bg#tips${vo.newQuality}_g3`, false)
    this.updateLabel('labelName', { text: vo.name, colour: vo.colour(QualityType.TipsName) })
    // The row with id 0 is left out even if it is marked for preview.
    const rows = zq.cfg
      .get('Beauty')
      .get('LawLv')
      .values.filter(({ id, preview }) => id !== 0 && preview === 1)
    this.updateXList(
      'list',
      rows.map((cfg): PreviewRow => ({ cfg, vo })),
    )
  }
}

/** Shows a law level: its gain over the previous one, and its skill. */
export class RuleAttrItem extends XListItem<PreviewRow> {
  override dataChanged(): void {
    const { cfg, vo } = this.data
    const isReached = vo.rule_level >= cfg.id
    const name = cfg.lv_dec ?? ''
    const words = isReached ? Colour.reached : Colour.ahead
    this.updateLabel('lbDec', { text: this.localized('beauty.jfz', name), colour: `#${words}` })
    const lines = [...this.gains(isReached), ...this.lesson(isReached)]
    if (!isReached) {
      lines.push([{ text: this.localized('beauty.jjs', name), textColor: Colour.condition }])
    }
    this.updateRichText(
      'lbDecAttr',
      lines.flatMap((line, at) => (at === 0 ? line : [{ text: '\n' }, ...line])),
    )
  }

  private gains(isReached: boolean): RichSegment[][] {
    const { cfg, vo } = this.data
    // The attributes depend on the quality: a quality of 5 reads the column `attribute5`.
    const column = `attribute${vo.quality}` as const
    const valuesOf = (row: LawLvRow | null) => new Map(Object.entries((row?.[column] ?? {}) as object))
    const rowBefore = zq.cfg.get('Beauty').get('LawLv').get(cfg.id, -1)
    const before = valuesOf(rowBefore)
    return [...valuesOf(cfg)].flatMap(([key, value]) => {
      // 300 after 200 gives a gain of 100. Without a row before, the full value counts; a key that
      // the row before lacks gives 0 and thus no line.
      const more = Number(value) - Number(before.get(key) ?? (rowBefore ? value : 0))
      const { name, showValue } = getAttr(Number(key), more)
      const line: RichSegment[] = [
        { text: name, textColor: isReached ? Colour.reached : Colour.ahead },
        { text: `+${showValue}`, textColor: isReached ? Colour.gain : Colour.ahead },
      ]
      return more > 0 ? [line] : []
    })
  }

  private lesson(isReached: boolean): RichSegment[][] {
    const { cfg, vo } = this.data
    const skill = lessonOf(vo, cfg)
    const words = CfgUtils.transferCfgDesc(CfgUtils.getSkillEffByCode(skill, 1)?.dec)
    // 0 means that the level teaches no skill, and the text gets no line for it.
    if (skill === 0) {
      return []
    }
    return [
      [
        isReached
          ? { text: words, textColor: Colour.reached }
          : { text: CfgUtils.setDescColor(words, Colour.ahead), textColor: Colour.ahead },
      ],
    ]
  }
}

register('RuleAttrItem', RuleAttrItem)
