/*
 * Follows one row of four slots through three updates, feeding the result of one call into the
 * next, and reads it as ids, with 0 for an empty slot.
 */
import { expect, test } from 'vitest'
import { placeServants, type Slots } from './slots'

const told = (...ids: number[]) => ids.map((role_id) => ({ role_id }))
const ids = (slots: Slots) => slots.map((servant) => servant?.getMeta('role_id') ?? 0)

test('a servant keeps the slot, and a new one takes the first empty slot', () => {
  const first = placeServants([], told(1, 2, 3), 4)
  expect(ids(first)).toEqual([1, 2, 3, 0])
  const left = placeServants(first, told(3, 1), 4)
  expect(ids(left)).toEqual([1, 0, 3, 0])
  expect(ids(placeServants(left, told(3, 4, 5, 1), 4))).toEqual([1, 4, 3, 5])
})
