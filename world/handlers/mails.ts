/*
 * Keeps the mailbox in the player's state and tells the client about each change. New mails are
 * appended by `sendMail`; later changes of flag, date or attachments go through `change`, which
 * stores the mail, drops it if deleted, and pushes it. The daily step ends old mails or renews
 * those from an absence. Ids of deleted mails are noted, so that the next login can report them.
 */
import type { Draft, Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import { JADE, LING_QI } from '../../src/app/items/things'
import { DAY } from '../../src/app/spans'
import { MailAction, ReadFlag } from '../../src/social/mail/MailModel'
import { cfg } from '../config'
import { dayOf } from '../days'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { together } from '../rewards'
import { CONTESTS, MAILS } from '../tables/social/mails'

type Mail = Draft<Message<'Mail'>> & { id: number; code: number; flag: number; send_time: number }

declare module '../Player' {
  interface State {
    mailbox?: { last: number; mails: Mail[] }
  }
}

const KIND = 'mails'
/**
 * Actions of the request for all mails, which has its own numbers; the request for a single mail
 * uses `MailAction`.
 */
const All = { claim: 1, remove: 2 } as const

export const keptFor = (): number => cfg.get('Mail').get('Config').mail_expire_time * DAY
/**
 * The empty box isn't stored here, so whoever changes it must assign `state.mailbox`.
 */
const boxOf = ({ state }: Player) => state.mailbox ?? { last: 0, mails: [] }
/**
 * A claimed mail keeps its attachments for display; only the flag tells that they are gone.
 */
const hasThings = ({ attachments = [], flag }: Mail): boolean => attachments.length > 0 && flag !== ReadFlag.Get
const typeOf = ({ code }: Mail): number => cfg.get('Mail').get('MailConfig').get(code)?.type ?? 0

/** The mailbox without the daily letters of an absence that end before the player can read them. */
function lasting({ facts, isOnline, world }: Player, mails: Mail[]): Mail[] {
  // Only letters sent after the player was last seen can go silently. The client may still show
  // older ones, so these are left to the daily step, which notes their ids.
  const ends = ({ code, send_time }: Mail) =>
    code === MAILS.places && send_time > facts.seen && world.now() - send_time > keptFor()
  return isOnline ? mails : mails.filter((mail) => !ends(mail))
}

/** Sends a mail to the player. */
export function sendMail(
  player: Player,
  words: Omit<Draft<Message<'Mail'>>, 'id' | 'flag' | 'send_time'> & { code: number },
): void {
  const { last, mails } = boxOf(player)
  // Counts on from `last` and not from the mails present: if mail 3 is deleted, the next one is
  // still 4, and a noted deletion can't hit a new mail.
  const mail = { ...words, id: last + 1, flag: ReadFlag.Unread, send_time: player.world.now() }
  player.state.mailbox = { last: mail.id, mails: [...lasting(player, mails), mail] }
  player.push(Tell.mail, mail)
}

/** The prize mail of the same contest from an earlier day, if the player hasn't seen it yet. */
function unseenPrize(player: Player, name: string): Mail | undefined {
  // Only mails of earlier days match, so two prizes of the same contest on one day stay apart.
  // Claimed mails are passed over, as things added to them could not be claimed.
  const { seen } = player.facts
  return boxOf(player).mails.find(
    (mail) =>
      mail.code === MAILS.prize &&
      mail.title_placeholder?.[0] === name &&
      mail.send_time > seen &&
      dayOf(mail.send_time) < player.world.today() &&
      hasThings(mail),
  )
}

/** Sends the prizes of a contest by mail. Prizes of several days for an absent player are put into one mail. */
export function sendPrize(player: Player, contest: keyof typeof CONTESTS, things: readonly Reward[]): void {
  if (things.length === 0) {
    return
  }
  const name = CONTESTS[contest]
  const before = player.isOnline ? undefined : unseenPrize(player, name)
  const held = (before?.attachments ?? []).map(({ key = 0, value = 0 }): Reward => [key, value])
  const attachments = together([...held, ...things]).map(([key, value]) => ({ key, value }))
  if (before) {
    // Keeps the id and flag but takes today's date: 5 jade held and 5 new ones become one mail
    // with 10, whose time starts again.
    change(player, { ...before, attachments, send_time: player.world.now() }, before.flag)
  } else {
    sendMail(player, { code: MAILS.prize, title_placeholder: [name], content_placeholder: [name], attachments })
  }
}

function change(player: Player, mail: Mail, flag: number): void {
  const { last, mails } = boxOf(player)
  const changed = { ...mail, flag }
  const rest = mails.map((one) => (one.id === mail.id ? changed : one))
  // A deleted mail leaves the box here, but is still pushed below so that the client removes it
  // too.
  player.state.mailbox = { last, mails: rest.filter((one) => one.flag !== ReadFlag.Delete) }
  if (flag === ReadFlag.Delete) {
    player.lose(KIND, mail.id)
  }
  player.push(Tell.mail, changed)
}

/** Claims the attachments of mails as one award. */
function claim(player: Player, mails: readonly Mail[]): void {
  // All flags are set before the award is given, so that the same mails can't be claimed again.
  // Mails with 5 and 7 jade give one award of 12.
  for (const mail of mails) {
    change(player, mail, ReadFlag.Get)
  }
  const things = mails.flatMap(({ attachments = [] }) =>
    attachments.map(({ key = 0, value = 0 }): Reward => [key, value]),
  )
  player.award(0, together(things))
}

/** The mailboxes of players. */
export const mails = part({
  name: 'mails',
  isOnlyShown: true,
  begin(player) {
    sendMail(player, { code: MAILS.notice })
    sendMail(player, { code: MAILS.tidings })
    sendMail(player, {
      code: MAILS.welcome,
      attachments: [
        { key: JADE, value: 100 },
        { key: LING_QI, value: 1000 },
      ],
    })
  },
  day(player) {
    const { world, state } = player
    const now = world.now()
    // `change` puts a new array into the state, so this loop goes on over the old one undisturbed.
    for (const mail of boxOf(player).mails) {
      const age = now - mail.send_time
      // mails that came during an absence are kept from now on; only the daily ones end with their own date
      if (mail.code !== MAILS.places && mail.send_time > state.seen && age > DAY) {
        // Comes before the check for the end: a mail 30 days old from an absence gets a new date
        // instead of being deleted.
        change(player, { ...mail, send_time: now }, mail.flag)
      } else if (age > keptFor()) {
        change(player, mail, ReadFlag.Delete)
      }
    }
  },
  login(player) {
    // a client that was away still shows mails that were deleted
    for (const id of player.lost(KIND)) {
      player.push(Tell.mail, { id: Number(id), flag: ReadFlag.Delete })
    }
    for (const mail of boxOf(player).mails) {
      player.push(Tell.mail, mail)
    }
  },
  requests: {
    [Ask.handleMail](player, { action, mail_id }) {
      const mail = boxOf(player).mails.find(({ id }) => id === mail_id) ?? player.refuse(Tip.unknownRequest)
      if (action === MailAction.claim) {
        claim(player, hasThings(mail) ? [mail] : player.refuse(Tip.alreadyTaken))
      } else if (mail.flag === ReadFlag.Unread) {
        // Only unread mails become read. Setting a claimed one to read would make its attachments
        // claimable again.
        change(player, mail, ReadFlag.Read)
      }
    },
    [Ask.handleMails](player, { action, type }) {
      const own = boxOf(player).mails.filter((mail) => typeOf(mail) === type)
      if (action === All.claim) {
        // Mails without attachments have nothing to claim and are just marked as read, which lets
        // a later request delete them.
        const waiting = own.filter(hasThings)
        for (const mail of own.filter((one) => !hasThings(one) && one.flag === ReadFlag.Unread)) {
          change(player, mail, ReadFlag.Read)
        }
        if (waiting.length > 0) {
          claim(player, waiting)
        }
        // Without this return, mails that had been read before would be deleted by a request to
        // claim.
        return
      }
      // Claimed mails count as having no things, so they go as well; read mails with open
      // attachments stay.
      for (const mail of own.filter((one) => one.flag !== ReadFlag.Unread && !hasThings(one))) {
        change(player, mail, ReadFlag.Delete)
      }
    },
  },
})
