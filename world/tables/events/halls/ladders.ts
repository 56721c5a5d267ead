// Gifts for the growth of the halls' partners and their gear.

import type { ItemPair } from '../../../../src/app/cfg/rows'
import { FRUIT, IRON, JADE, PILL, SAND } from '../../../../src/app/items/things'
import { AscendKind, type AscendRow } from '../../../../src/events/growth'
import { valueIn } from '../../../table'
import { uiidOf } from '../../../views'
import { DONE_IN } from '../../deedViews'
import { hourOr } from '../../items/hours'
import { chipOf, roster } from '../../partners/roster'
import { CRIMSON, GOLDEN } from '../../welfare/things'

/** a partner, with a suitable artifact and relic */
export interface Presented {
  readonly partner: number
  readonly artifact: number
  readonly relic: number
}

const LADDERS = {
  [AscendKind.star]: { name: '异兽升星', levels: [1, 2, 3, 5, 7], gift: FRUIT, says: '升至{0}星' },
  [AscendKind.artifact]: { name: '神器升星', levels: [1, 2, 3, 4, 6], gift: SAND, says: '升至{0}星' },
  [AscendKind.relic]: { name: '圣器升星', levels: [1, 2, 3, 4, 6], gift: IRON, says: '升至{0}星' },
  [AscendKind.refining]: { name: '异兽化圣', levels: [1, 3, 6, 9, 12], gift: GOLDEN, says: '化圣至{0}阶' },
} as const

/** the gear among them, and the table that has its name */
const TREASURES: {
  readonly [kind: number]: ((gear: Omit<Presented, 'partner'>) => [code: number, table: string]) | undefined
} = {
  [AscendKind.artifact]: ({ artifact }) => [artifact, 'Equip.EquipTreasure'],
  [AscendKind.relic]: ({ relic }) => [relic, 'Equip.EquipRelic'],
}

const nameOf = (partner: number): string => roster.find(({ id }) => id === partner)?.name ?? ''
const numbered = <Value>(values: readonly Value[]) => Object.fromEntries(values.map((value, at) => [at + 1, value]))

/** The chips of a partner stand for its ladders. */
export const laddersFor = ({ partner, artifact, relic }: Presented): readonly AscendRow[] =>
  Object.entries(LADDERS).map(([kind, { name, levels, gift, says }]) => {
    const cid = Number(kind)
    const [code, table] = TREASURES[cid]?.({ artifact, relic }) ?? [partner]
    const whose = table ? valueIn(`${table}.${code}.name`) : nameOf(partner)
    const gifts = levels.map((_, at): readonly ItemPair[] => [
      [chipOf(partner), 2 + 2 * at],
      hourOr(gift, 2 + at),
      at % 2 ? [CRIMSON, 1] : hourOr(at < 2 ? PILL : JADE, 30 + 20 * at),
    ])
    return {
      id: chipOf(partner),
      cid,
      name,
      pack: numbered(gifts),
      skip: String(uiidOf(table ? DONE_IN.artifactStar : DONE_IN.stars)),
      star: numbered(levels.map((level) => [code, level] as const)),
      text: numbered(levels.map((level) => `${whose}${says.replace('{0}', String(level))}`)),
    }
  })
