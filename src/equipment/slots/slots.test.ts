/*
 * Checks how an empty equipment place looks and reacts to a tap. Each row of the table gets a gear
 * object from a partner's card, finds its kind through slotKindOf, and compares the cover picture
 * and the reaction to fill with the expected values. A second test checks that places which are
 * only shown do not invite the player to fill them.
 */
import { expect, test } from 'vitest'
import { CardModel } from '../../partners/CardModel'
import type { CardVO } from '../../partners/CardVO'
import { CODE, own, partnerGame } from '../../partners/testing'
import { type Gear, type SlotOptions, slotKindOf } from './slotKinds'

type Place = (card: CardVO) => Gear | null

const soul: Place = (card) => card.getSoul(1, true)
const plaid: Place = (card) => card.getPlaid(1, true)
const beast: Place = (card) => card.getBeastSoul(1, true)
const artifact: Place = (card) => card.getTreasured(true)
const relic: Place = (card) => card.getRelic(true)

/** an empty place: whether a tap opens a view, and the picture over the place */
const CASES: readonly (readonly [name: string, place: Place, options: SlotOptions, leads: boolean, cover: string])[] = [
  ['a soul', soul, {}, true, 'common1#btn_add1'],
  ["another player's soul", soul, { noSend: true }, false, ''],
  ['a plaid', plaid, { btnVisible: true }, true, ''],
  ['a plaid that is only shown', plaid, { justShow: true }, false, ''],
  ['a beast soul', beast, { btnVisible: true, type: 1 }, true, ''],
  ['an artifact', artifact, {}, true, 'common1#btn_add1'],
  ["somebody else's artifact", artifact, { noWear: true }, false, ''],
  ['a relic', relic, {}, true, 'common1#btn_add1'],
]

test.each(CASES)('the empty place of %s', (_, place, options, leads, cover) => {
  const { toasts, opened } = partnerGame()
  own(CODE.qilin)
  const gear = place(CardModel.ins.getCard(CODE.qilin) as CardVO) as Gear
  const kind = slotKindOf(gear)
  expect([kind.isFilled(gear), kind.cover(gear, options)]).toEqual([false, cover])
  kind.fill(gear, options)
  // The reaction may be a toast or an opened view, and either one counts. With leads false both
  // lists must therefore stay empty.
  expect(toasts.length + opened.length > 0).toBe(leads)
})

test("an empty slot on another player's card has no plus", () => {
  partnerGame()
  own(CODE.qilin)
  const card = CardModel.ins.getCard(CODE.qilin) as CardVO
  for (const place of [plaid, beast]) {
    // The optional call gives undefined for a kind without invites, so toBe(false) also fails if a
    // kind loses that method.
    expect(slotKindOf(place(card) as Gear).invites?.({ justShow: true })).toBe(false)
  }
})
