/*
 * Checks how a requested player's record is converted for the friend lists, and how FriendInfoVO
 * copies and updates its fields.
 */
import { expect, test } from 'vitest'
import { GameUtils } from '../../app/items/GameUtils'
import '../../features'
import { FriendInfoVO } from './FriendInfoVO'

test("the record of a requested player becomes an entry of the friends' lists", () => {
  // Three fields change their names on the way: role_id to uid, refining to refining_id and
  // passage to explore.
  const info = { role_id: 83886085, role_name: '清玄', refining: 3, passage: 120, power: '900', head: 60010001 }
  const friend = GameUtils.transFormPlayerData(info)
  expect(friend?.getMeta()).toEqual({
    uid: 83886085,
    name: '清玄',
    refining_id: 3,
    explore: 120,
    power: '900',
    head: 60010001,
  })
})

test('a record is a copy, which takes single fields, or all anew', () => {
  const told = { uid: 1, name: '甲' }
  const friend = new FriendInfoVO(told)
  friend.update('name', '乙').update({ explore: 5 })
  expect([told.name, friend.getMeta()]).toEqual(['甲', { uid: 1, name: '乙', explore: 5 }])
  // Replacing drops name and explore; null changes nothing but still returns the record for
  // chaining.
  expect(friend.update({ uid: 2 }, true).update(null).getMeta()).toEqual({ uid: 2 })
})
