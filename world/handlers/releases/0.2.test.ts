/*
 * Checks what a release does once for players who were there before it. Each test takes the
 * release's name out of `begun`, builds an older state and reconnects, which makes the release run
 * for that player. The results show in what can be bought and in the mailbox.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { WASH_DEW } from '../../../src/app/items/things'
import { DAY } from '../../../src/app/spans'
import { ExploreVal } from '../../../src/home/ExploreVal'
import { ModuleId } from '../../modules'
import { MAILS } from '../../tables/social/mails'
import { soulCode } from '../../tables/souls/kinds'
import { visit } from '../../testing'
import { purchasesOf } from '../counts'
import { goTo } from '../explore'
import { release } from './0.2'

const PASS = 210_730
/** a look that belongs to one of the claimed awards */
const OWNED = 60_610_005

test('a player who bought the last run of a pass can buy this one', () => {
  const visitor = visit()
  const { player } = visitor
  const [module, key] = purchasesOf(PASS)
  // These purchases use up the limit, so buying fails until the release has run.
  player.set(module, { [key]: 3 })
  player.state.begun = player.state.begun.filter((name) => name !== release.name)
  const buy = () => visitor.ask(Ask.gmCharge, { id: PASS }).some(({ id }) => id === Tell.done)
  expect(buy()).toBe(false)
  visitor.reconnect()
  // The first purchase works again and the second is refused: the count was cleared, but the limit
  // still holds.
  expect([buy(), buy()]).toEqual([true, false])
})

test('players with worn souls get a mail about the changed skills, with free washes', () => {
  const visitor = visit()
  const { player } = visitor
  const [partner] = Object.values(player.state.partners)
  const letters = () => player.state.mailbox?.mails.filter(({ code }) => code === MAILS.relearnt)
  expect(letters()).toEqual([])
  player.state.begun = player.state.begun.filter((name) => name !== release.name)
  // `partner` is the object in the player's state, so the soul is worn at once. Without a partner
  // there would be no mail, and the last check would fail.
  if (partner) {
    partner.souls = [{ index: 1, soul: { code: soulCode(2), soul_id: 1, skills: [] } }]
  }
  visitor.reconnect()
  expect(letters()).toMatchObject([{ attachments: [{ key: WASH_DEW, value: 3 }] }])
})

test('players get by mail the partners and looks that were added to stages and awards behind them', () => {
  const visitor = visit()
  const { player } = visitor
  const sent = () => player.state.mailbox?.mails.find(({ code }) => code === MAILS.due)?.attachments
  goTo(player, 760)
  player.set(ModuleId.ExploreModel, { [ExploreVal.Keys.pass_awards]: '30,34' })
  player.set(ModuleId.RoleRealmModel, { 18: 1 })
  // The player has this look already, entered with a time one day ahead, so the mail isn't
  // expected to bring it.
  player.state.looks[OWNED] = player.world.now() + DAY
  player.state.begun = player.state.begun.filter((name) => name !== release.name)
  visitor.reconnect()
  const phoenixAndDragon = [12_055_300, 12_055_100]
  const [card, robe] = [20_720_007, 20_701_011]
  // The whole list is compared, so an extra, missing or doubled gift fails, and so does another
  // order.
  expect(sent()).toEqual([...phoenixAndDragon, card, robe].map((key) => ({ key, value: 1 })))
})
