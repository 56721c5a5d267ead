/*
 * Runs release 0.3 on saves made to look older. Names are struck from the list of begun parts, so
 * that a reconnect runs the first steps of those parts on a player who already has progress. The
 * tests then read shop answers, or what is attached to the letters about dues.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { ShopEnum } from '../../../src/app/items/ShopEnum'
import { JADE, LING_QI } from '../../../src/app/items/things'
import { ModuleId } from '../../modules'
import { PACK, PACK_JADE } from '../../tables/egg'
import { MAILS } from '../../tables/social/mails'
import { returning, type Visitor, visit } from '../../testing'
import { goTo } from '../explore'
import { release as before } from './0.2'
import { release } from './0.3'

const MARKS = 9_002_006

/** A player of an older version, which knew neither the later parts nor this release. */
function veteran(unknown: readonly string[]): Visitor {
  const { player, state } = visit()
  // The stage has to lie beyond that of a late joiner, or the release would have no partner to
  // send.
  goTo(player, 600)
  player.give([[JADE, 1000]])
  // Far above the weekly limit of 60, so no purchase succeeds until the release has forgotten this
  // count.
  player.set(ModuleId.ShopModel, { [MARKS]: 500 })
  state.begun = state.begun.filter((name) => !unknown.includes(name))
  return returning(state)
}
/**
 * The letter about washes has another code and stays out.
 */
const lettersOf = ({ state }: Visitor) =>
  state.mailbox?.mails.flatMap(({ code, attachments }) => (code === MAILS.due ? (attachments ?? []) : [])) ?? []

test('goods that were unlimited are for sale again, each week anew', () => {
  const visitor = veteran([release.name])
  const buy = (num: number) =>
    visitor.ask(Ask.buyInShop, { shop_id: ShopEnum.ID.Common, goods_id: MARKS, num }).some(({ id }) => id === Tell.done)
  expect([buy(60), buy(1)]).toEqual([true, false])
  visitor.reconnect()
  expect(buy(1)).toBe(false)
  visitor.wait(7 * 86_400)
  expect(buy(1)).toBe(true)
})

// In the first case 0.2 stays in the list and keptThings is added behind it, so 0.3 sends the
// partner. In the second 0.2 runs anew and sends it itself; 0.3 must not repeat that.
test.each([
  ['who ran only the first steps of the last release', [release.name, 'keptThings']],
  ['who skipped the last release', [release.name, before.name, 'keptThings']],
])('players %s get the partners that joined behind them once', (_, unknown) => {
  const visitor = veteran(unknown)
  const phoenix = [{ key: 12_055_300, value: 1 }]
  expect(lettersOf(visitor)).toEqual(phoenix)
  visitor.reconnect()
  expect(lettersOf(visitor)).toEqual(phoenix)
})

test('players get what dearer levels and the dearer hammer have cost them more, also after the egg was opened', () => {
  const visitor = visit()
  const { player, state } = visitor
  const [partner] = Object.values(state.partners)
  const letters = (level: number, packs: number) => {
    Object.assign(partner ?? {}, { level })
    player.set(ModuleId.JinDanModel, { [PACK]: packs })
    // An empty mailbox makes each call see its own letters alone.
    state.mailbox = undefined
    state.begun = state.begun.filter((name) => name !== release.name)
    visitor.reconnect()
    return lettersOf(visitor)
  }
  expect(letters(149, 0)).toEqual([])
  // Level 165 is halfway between 1 and 3.2 million: 1 + 2.2 * 0.5 = 2.1.
  expect(letters(165, 0)).toEqual([{ key: LING_QI, value: 2_100_000 }])
  expect(letters(1, 1)).toEqual([{ key: JADE, value: PACK_JADE }])
})
