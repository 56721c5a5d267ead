/*
 * Checks mailboxes from the client's side: mails are sent directly or come as days pass, then the
 * stored mails and the messages pushed to the client are compared with what is expected. Closing
 * and reconnecting a visitor shows what differs for an absent player. One test is about invitation
 * codes instead.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { JADE } from '../../src/app/items/things'
import { DAY } from '../../src/app/spans'
import { ReadFlag } from '../../src/social/mail/MailModel'
import { ModuleId } from '../modules'
import { MAILS } from '../tables/social/mails'
import { type Visitor, visit } from '../testing'
import { sendMail, sendPrize } from './mails'

const mailsOf = ({ player }: Visitor) => player.state.mailbox?.mails ?? []
const withThings = (visitor: Visitor) => mailsOf(visitor).filter(({ attachments = [] }) => attachments.length > 0)

test('the attachments of a mail are claimed once, alone or with all others', () => {
  const visitor = visit()
  sendMail(visitor.player, { code: 1, attachments: [{ key: JADE, value: 7 }] })
  const [first] = withThings(visitor)
  // Sums the jade of all mails, not just the one sent above, because the requests below empty the
  // whole mailbox.
  const total = withThings(visitor)
    .flatMap(({ attachments = [] }) => attachments)
    .filter(({ key }) => key === JADE)
    .reduce((sum, { value = 0 }) => sum + value, 0)
  const before = visitor.player.count(JADE)
  visitor.ask(Ask.handleMail, { action: 2, mail_id: first?.id ?? 0 })
  // The mail still has its attachments after the first claim, but its flag has changed, so this
  // request must be refused.
  visitor.ask(Ask.handleMail, { action: 2, mail_id: first?.id ?? 0 })
  visitor.ask(Ask.handleMails, { action: 1, type: 1 })
  visitor.ask(Ask.handleMails, { action: 1, type: 1 })
  expect(visitor.player.count(JADE)).toBe(before + total)
})

test('the request to delete all mails keeps unread ones and those with attachments', () => {
  const visitor = visit()
  const plain = mailsOf(visitor).find(({ attachments = [], code }) => attachments.length === 0 && code === 2)
  // Nothing has been read yet, so this must leave the plain mail in place; otherwise its deletion
  // couldn't show up in `gone` later.
  visitor.ask(Ask.handleMails, { action: 2, type: 1 })
  const all = mailsOf(visitor).length
  visitor.ask(Ask.handleMail, { action: 1, mail_id: plain?.id ?? 0 })
  // Reads a mail without claiming it: being read isn't enough for deletion while attachments wait.
  visitor.ask(Ask.handleMail, { action: 1, mail_id: withThings(visitor)[0]?.id ?? 0 })
  const gone = visitor.ask(Ask.handleMails, { action: 2, type: 1 }).filter(({ id }) => id === Tell.mail)
  expect(gone.map(({ body }) => [body.id, body.flag])).toEqual([[plain?.id, ReadFlag.Delete]])
  expect(mailsOf(visitor)).toHaveLength(all - 1)
})

test('every day has a mail with the places of the day before, and old mails are deleted', () => {
  const visitor = visit()
  const count = () => mailsOf(visitor).filter(({ rank_data = [] }) => rank_data.length > 0).length
  const before = count()
  visitor.wait(DAY)
  expect(count()).toBe(before + 1)
  const old = mailsOf(visitor).map(({ id }) => id)
  const told = Array.from({ length: 17 }, () => visitor.wait(DAY)).flat()
  const gone = told.flatMap(({ id, body }) => (id === Tell.mail && body.flag === ReadFlag.Delete ? [body.id] : []))
  expect(gone).toEqual(expect.arrayContaining(old))
  // Mails are deleted in the daily step and not at the moment they end, so the bound leaves a day
  // more than the time for which they are kept.
  expect(mailsOf(visitor).every(({ send_time }) => send_time >= visitor.world.now() - 16 * DAY)).toBe(true)
})

test('a client that was away gets the mails that were deleted in the meantime', () => {
  const visitor = visit()
  const old = mailsOf(visitor).map(({ id }) => id)
  visitor.close()
  for (let day = 0; day < 17; day++) {
    visitor.wait(DAY)
  }
  // The deletions happened while no client listened, so the login has to report them from the ids
  // that were noted.
  const gone = visitor
    .reconnect()
    .flatMap(({ id, body }) => (id === Tell.mail && body.flag === ReadFlag.Delete ? [body.id] : []))
  expect(gone).toEqual(expect.arrayContaining(old))
})

test("an invitation code counts for its owner: once, not for the player's own code, and not for an unknown one", () => {
  const host = visit()
  const guest = visit({ world: host.world, uid: 'guest' })
  const [code, own] = [host, guest].map(({ player }) => player.text(ModuleId.InviteModel, 1))
  const invited = () => host.player.get(ModuleId.InviteModel, 2)
  const before = invited()
  for (const one of ['', 'nobody', own ?? '']) {
    guest.ask(Ask.useInviteCode, { code: one })
  }
  expect(invited()).toBe(before)
  // Spaces around the code and lower case must not matter. The second request has the exact code,
  // but the guest has already been counted.
  guest.ask(Ask.useInviteCode, { code: ` ${code?.toLowerCase()} ` })
  guest.ask(Ask.useInviteCode, { code: code ?? '' })
  expect(invited()).toBe(before + 1)
  const taken = () => host.player.get(ModuleId.InviteModel, 3)
  // Asks five times, but the awards taken must end up equal to the invitations, not to the
  // requests.
  for (let award = 0; award < 5; award++) {
    host.ask(Ask.claimInviteAward, { msg: 1 })
  }
  expect(taken()).toBe(invited())
})

test('during and after a long absence the mailbox has the places of each day for which mails are kept', () => {
  const visitor = visit()
  const ages = () =>
    mailsOf(visitor).flatMap(({ code, send_time }) =>
      code === MAILS.places ? [Math.ceil((visitor.world.now() - send_time) / DAY)] : [],
    )
  visitor.close()
  // One long wait and then single days, so that both a jump over many days and ordinary changes of
  // day are covered.
  for (const days of [60, 1, 1, 1]) {
    visitor.wait(days * DAY)
  }
  // a letter ends when the next one comes
  expect(ages()).toHaveLength(16)
  visitor.reconnect()
  // Rounding up makes a letter from earlier today 1 day old. The sixteenth letter, held during the
  // absence, is gone after the return, and the rest run from oldest to newest because mails are
  // appended.
  expect(ages()).toEqual(Array.from({ length: 15 }, (_, at) => 15 - at))
})

test('the prizes of a contest on several days are in one mail for an absent winner', () => {
  const visitor = visit()
  const prizes = () =>
    mailsOf(visitor).flatMap(({ code, attachments }) => (code === MAILS.prize ? [attachments?.[0]?.value] : []))
  const win = () => {
    visitor.wait(DAY)
    sendPrize(visitor.player, 'escortGuild', [[JADE, 5]])
    sendPrize(visitor.player, 'freePkGuild', [[JADE, 7]])
  }
  visitor.close()
  win()
  win()
  win()
  // Three days of 5 and three of 7 jade: each contest adds up in its own mail, since mails are
  // joined only under the same contest name.
  expect(prizes()).toEqual([15, 21])
  visitor.reconnect()
  // The player is online now, so the new prizes come as separate mails and the joined ones stay as
  // they are.
  win()
  expect(prizes()).toEqual([15, 21, 5, 7])
})

// After 14.9 days the mails are just short of their end, and after 30 days well past it; in both
// cases the time must start again at the return.
test.each([14.9, 30])('mails from an absence of %d days are kept for their full time from the return on', (days) => {
  const visitor = visit()
  const letters = () =>
    mailsOf(visitor).flatMap(({ code }) =>
      [MAILS.prize, MAILS.boss, MAILS.guild].some((one) => one === code) ? [code] : [],
    )
  visitor.close()
  visitor.wait(DAY)
  sendPrize(visitor.player, 'arena', [[JADE, 5]])
  sendMail(visitor.player, { code: MAILS.boss, attachments: [{ key: JADE, value: 5 }] })
  sendMail(visitor.player, { code: MAILS.guild, content_placeholder: ['你已被请出宗门'] })
  visitor.wait(days * DAY)
  visitor.reconnect()
  expect(letters()).toHaveLength(3)
  visitor.wait(14 * DAY)
  expect(letters()).toHaveLength(3)
  // Makes 16 days since the return, which is past the time for which mails are kept, while the 14
  // days above are within it.
  visitor.wait(2 * DAY)
  expect(letters()).toEqual([])
})
