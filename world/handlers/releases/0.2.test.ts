import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { MAILS } from '../../tables/social/mails'
import { soulCode, WASH_DEW } from '../../tables/souls/kinds'
import { visit } from '../../testing'
import { purchasesOf } from '../counts'
import { release } from './0.2'

const PASS = 210_730

test('a player who bought the last run of a pass can buy this one', () => {
  const visitor = visit()
  const { player } = visitor
  const [module, key] = purchasesOf(PASS)
  player.set(module, { [key]: 3 })
  player.state.begun = player.state.begun.filter((name) => name !== release.name)
  const buy = () => visitor.ask(Ask.gmCharge, { id: PASS }).some(({ id }) => id === Tell.done)
  expect(buy()).toBe(false)
  visitor.reconnect()
  expect([buy(), buy()]).toEqual([true, false])
})

test('players with worn souls get a mail about the changed skills, with free washes', () => {
  const visitor = visit()
  const { player } = visitor
  const [partner] = Object.values(player.state.partners)
  const letters = () => player.state.mailbox?.mails.filter(({ code }) => code === MAILS.relearnt)
  expect(letters()).toEqual([])
  player.state.begun = player.state.begun.filter((name) => name !== release.name)
  if (partner) {
    partner.souls = [{ index: 1, soul: { code: soulCode(2), soul_id: 1, skills: [] } }]
  }
  visitor.reconnect()
  expect(letters()).toMatchObject([{ attachments: [{ key: WASH_DEW, value: 3 }] }])
})
