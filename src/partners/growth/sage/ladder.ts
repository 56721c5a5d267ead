import type { ItemPair } from '../../../app/cfg/rows'
import { zq } from '../../../app/zq'
import { CardModel } from '../../CardModel'
import type { CardVO } from '../../CardVO'
import type { PartnerGodRow, PartnerSageRow } from '../../tables'

const ROW = 5
/** height of a row, and where its stages stand from its middle */
const ROW_HEIGHT = 598
const STAGES = [-255, -165, -59, 44, 149] as const
const ROW_BEGIN = -400

/** Up to five stages, side by side on the ladder. */
export interface LadderRow {
  readonly cfgs: readonly PartnerSageRow[]
  readonly vo: CardVO
  readonly isLast: boolean
  /** from the lowest, which is 0 */
  readonly idx: number
  /** stages up to here shine */
  readonly level: number
  readonly allLevel: number
}

const tables = () => zq.cfg.get('Partner')

function rowsOf(
  stages: readonly PartnerSageRow[],
  common: Pick<LadderRow, 'vo' | 'level' | 'allLevel'>,
  first: number,
) {
  // the one with id 0 stands for a partner that has reached none
  const real = stages.filter(({ id }) => id !== 0)
  const count = Math.ceil(real.length / ROW)
  return Array.from(
    { length: count },
    (_, at): LadderRow => ({
      ...common,
      cfgs: real.slice(at * ROW, (at + 1) * ROW),
      isLast: at === count - 1,
      idx: first + at,
    }),
  )
}

/** The highest stages first. God stages follow once all sage stages are reached. */
export function ladderOf(vo: CardVO): LadderRow[] {
  const { refining_level, god_level } = vo
  const sage = rowsOf(tables().get('PartnerSage').values, { vo, level: refining_level, allLevel: refining_level }, 0)
  const isOver = !vo.getRefiningCfg(1) && CardModel.ins.checkOpenGodByCode(vo.code)
  const god = isOver
    ? rowsOf(
        tables().get('PartnerGod').values,
        { vo, level: god_level, allLevel: refining_level + god_level },
        sage.length,
      )
    : []
  return [...sage, ...god].reverse()
}

/** Where the partner stands, counted from the lowest place: god stages begin a row of their own. */
export const placeOf = ({ refining_level, god_level }: CardVO): number =>
  god_level > 0 ? Math.ceil(refining_level / ROW) * ROW + god_level : refining_level

/** How far the ladder is scrolled when that place is in view. */
export function offsetOf(stage: number, rows: number): number {
  const place = stage % ROW
  const inRow = place === 0 ? ROW_BEGIN : (STAGES[place - 1] ?? 0)
  return (rows - 1 - Math.floor(stage / ROW)) * ROW_HEIGHT - inRow
}

/** Some partners pay god stages with things of their own. */
export function godCost(card: CardVO, row: PartnerGodRow | null): readonly ItemPair[] {
  return row?.[tables().get('Config').god_cost_group?.[card.code] ?? 'cost'] ?? []
}

/** Place of the skill that awakens at the stage; -1 for none. */
export function awakenSkillIdx({ id, skills_lv }: PartnerSageRow): number {
  const before = tables().get('PartnerSage').get(id, -1)?.skills_lv
  return (skills_lv ?? []).findIndex((level, place) => level > 0 && !before?.[place])
}
