/*
 * Gives the numbers of gear slots in two forms: fixed names for use in code, and lists read from
 * the config tables. Except for the soul slots, which are counted from 1 up to a configured
 * number, the lists hold the distinct numbers that occur in the rows, in ascending order.
 */
import { zq } from '../app/zq'
import { perConfig } from '../items/perConfig'

/**
 * Sorts by number, since the default sort would compare as text. For example, [10, undefined, 2,
 * 10] gives [2, 10].
 */
const ascending = (values: readonly (number | undefined)[]): number[] =>
  [...new Set(values.filter((value) => value !== undefined))].sort((a, b) => a - b)

/**
 * A function, so that the config is read when a list is needed and not when the module loads.
 */
const equip = () => zq.cfg.get('Equip')

/** Numbers of the slots for all kinds of gear. */
export const EquipEnum = {
  Part: { Weapon: 1, Helmet: 2, Suit: 3, Shoe: 4 },
  /** plaids */
  Slot: { Dragon: 1, Bird: 2, Tiger: 3, Basalt: 4 },
  /** souls */
  Index: { First: 1, Last: 2 },
  /** spirits */
  Hole: { First: 1, Second: 2, Third: 3, Fourth: 4 },
  /** beast souls */
  Beast: { First: 1, Second: 2, Third: 3, Fourth: 4 },
  /** colour of an essence's title, by its kind */
  EssenceQualityColor: { 1: 'cc332f', 2: '1e639d', 3: '188d1c' } as { readonly [kind: number]: string | undefined },

  getAllParts: perConfig(() =>
    ascending(
      equip()
        .get('Equip')
        .values.map(({ part }) => part),
    ),
  ),
  getAllSlots: perConfig(() =>
    ascending(
      equip()
        .get('EquipPlaid')
        .values.flatMap(({ values }) => values.map(({ type }) => type)),
    ),
  ),
  getAllBeasts: perConfig(() =>
    ascending(
      zq.cfg
        .get('MonsterSoul')
        .get('MonsterSoul')
        .values.map(({ hole }) => hole),
    ),
  ),
  getAllIndexes: perConfig(() => Array.from({ length: equip().get('Config').soul_slot }, (_, at) => at + 1)),
  getAllHoles: perConfig(() =>
    ascending(
      equip()
        .get('EquipSpirit')
        .values.flatMap(({ values }) => values.map(({ hole_type }) => hole_type)),
    ),
  ),
} as const
