import type { Message } from '../../../proto'
import { type AttrLine, getAttr } from '../../app/attributes/attrLine'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { zq } from '../../app/zq'
import type { EquipVO } from '../EquipVO'

export type TemperLine = Message<'Equipment_Line'>

/** A tempered line with its colour: that of its quality, or grey if the line has no effect yet. */
export interface ShownLine {
  readonly attr: { readonly key: number; readonly value: string | number }
  readonly color: string
}

/** colour of lines that have no effect yet */
export const ASLEEP = '#8d8c8b'

const config = () => zq.cfg.get('Equip').get('Config')

export const isAwake = (piece: EquipVO): boolean => piece.level >= config().quench_unlock

export const linesOf = (piece: EquipVO): readonly TemperLine[] => piece.getMeta('attribute_list') as TemperLine[]

/** Gives the lasting bonus of tempering. */
export const bonusOf = (piece: EquipVO): number => Number(piece.getMeta('permanent_attribute')[0]?.value ?? 0)

export const mostBonus = (piece: EquipVO): number => config().quench_extra_limit?.[piece.cfg?.part ?? 0] ?? 0

/** Gives the main attribute of a piece, without the bonus of tempering. */
export const mainAttribute = (piece: EquipVO): AttrLine | undefined =>
  piece.getAttributes({ noQuench: true }).toDescriptions()[0]

/** Gives the lines with their colours. `isDark`: for a dark background. */
export const shownLines = (piece: EquipVO, isDark = false): ShownLine[] =>
  linesOf(piece).map((attr) => {
    const colour = CfgUtils.getQualityColor(attr.quality, isDark ? QualityType.Drak : QualityType.None)
    return { attr, color: isAwake(piece) ? colour : ASLEEP }
  })

/** "name+value" */
export function lineWords({ key, value }: { readonly key: number; readonly value: string | number }): string {
  const { name, showValue } = getAttr(key, value)
  return `${name}+${showValue}`
}
