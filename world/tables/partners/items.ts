import type { PropRow } from '../../../src/app/cfg/rows'
import { Race } from '../../../src/app/items/GameEnum'
import { BAG_TYPE } from '../../../src/items/BagEnum'
import { table } from '../../table'
import { chipRows } from '../companions/chips'
import { colourOf } from '../names'
import { chipOf, roster } from './roster'
import { skinItems } from './skins'

export const SAGE_STONE = 20110011
export const GOD_SHARD = 20110012

/** the growth of partners beyond their stars, by its rows in the list of things to come */
export const GROWN = { sage: 901, awakening: 902, god: 903 } as const
/** A bare number would be a view, which its rule would close. */
export const grownSystem = (id: number): string => `${id}#grown`

/** the kind of surplus chips, which are exchanged, not opened like boxes */
const EXCHANGE = 4
const CHOICE = 3
const COMPOSE = 3

const thing = (id: number, name: string, quality: number, dec: string, more: Partial<PropRow> = {}): PropRow => ({
  id,
  name,
  quality,
  dec,
  icon: id,
  mark: BAG_TYPE.CONSUMABLE,
  ...more,
})

/** Chips that replace those of any partner: one for each quality, and one for the race that has no other. */
const wildChips = [
  { id: 20110021, name: `万能${colourOf(3)}碎片`, quality: 3, fits: 3 },
  { id: 20110022, name: `万能${colourOf(4)}碎片`, quality: 4, fits: 4 },
  { id: 20110023, name: `万能${colourOf(5)}碎片`, quality: 5, fits: 5 },
  { id: 20110024, name: '万能混元碎片', quality: 5, fits: 0 },
] as const
const choiceOf = (id: number): number => id + 100
/** Only the race of its own has chips of its own. */
const wildWords = ({ quality, fits }: (typeof wildChips)[number]): string =>
  fits === 0
    ? '可化作任意一只混元异兽的碎片。'
    : `可化作任意一只同品异兽的碎片${quality === 5 ? '，混元异兽除外' : ''}。`

const wildFor = (quality: number, camp: number): number =>
  camp === Race.Creation ? 20110024 : (wildChips.find(({ fits }) => fits === quality)?.id ?? 0)

/** The plain item for each quality, and for partners with one of their own. */
export const wildCosts = {
  omnipotent_cost: Object.fromEntries(wildChips.filter(({ fits }) => fits > 0).map(({ id, fits }) => [fits, id])),
  special_omnipotent_cost: Object.fromEntries(
    roster.filter(({ camp }) => camp === Race.Creation).map(({ id }) => [id, 20110024]),
  ),
}

export const partnerItemTables = [
  table('Prop', 'Prop', [
    thing(SAGE_STONE, '圣魂石', 5, '异兽化圣所需，石中有未散的古魂。', { system: grownSystem(GROWN.sage) }),
    thing(GOD_SHARD, '神格碎片', 5, '成神之路上遗落的残片。', { system: grownSystem(GROWN.god) }),
    ...wildChips.map((chip) =>
      thing(chip.id, chip.name, chip.quality, wildWords(chip), {
        use_type: 1,
        use_number: 1,
        use_id: [choiceOf(chip.id)],
      }),
    ),
    // surplus chips of a partner at its last star turn into the wild ones
    ...chipRows(BAG_TYPE.PARTNER, roster).map((row, at) => {
      const { quality, camp } = roster[at] as (typeof roster)[number]
      return { ...row, use_type: COMPOSE, use_number: 1, use_id: [wildFor(quality, camp)] }
    }),
    ...skinItems,
  ]),
  table('Prop', 'Drop', [
    ...wildChips.map(({ id }) => ({ id, drop_rule: EXCHANGE, drop_list_c: [id], drop_num: [1] })),
    ...wildChips.map(({ id }) => {
      const fitting = roster.filter(({ quality, camp }) => wildFor(quality, camp) === id).map((one) => chipOf(one.id))
      return { id: choiceOf(id), drop_rule: CHOICE, drop_list_c: fitting, drop_num: fitting.map(() => 1) }
    }),
  ]),
]
