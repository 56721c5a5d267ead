// What a player would miss: awards while he is away, and what he has paid for and not claimed in time.
import { isOfCast } from '../cast/people'
import { cfg } from '../config'
import type { Player, Reward } from '../Player'
import { type Owed, part } from '../part'
import { MAILS } from '../tables/social/mails'
import { forget, type Place } from './counts'
import { sendMail } from './mails'

declare module '../Player' {
  interface State {
    /** by what it was for: a letter brings it at his next login */
    dues?: { readonly [what: string]: readonly Reward[] }
  }
}

const WHILE_AWAY = '外出时所得'

/** A letter brings it, also to who is there. */
export function keep(player: Player, what: string, things: readonly Reward[]): void {
  if (isOfCast(player)) {
    player.give(things)
    return
  }
  const { dues } = player.state
  const all = new Map(dues?.[what])
  for (const [code, count] of things) {
    all.set(code, (all.get(code) ?? 0) + count)
  }
  player.state.dues = { ...dues, [what]: [...all] }
  if (player.isOnline) {
    send(player)
  }
}

function send(player: Player): void {
  for (const [what, things] of Object.entries(player.state.dues ?? {})) {
    const attachments = things.map(([key, value]) => ({ key, value }))
    sendMail(player, { code: MAILS.due, title_placeholder: [what], content_placeholder: [what], attachments })
  }
  player.state.dues = undefined
}

/** What he has brought about himself he sees at once; all else comes by letter, whatever he is doing. */
export function handOver(player: Player, what: string, things: readonly Reward[]): void {
  if (player.isOnline) {
    player.award(0, things)
  } else {
    keep(player, what, things)
  }
}

/** One claim after the other: what it brings in points counts for the next ones. */
function gather(player: Player, { claims, points }: Owed): readonly Reward[] {
  return claims.flatMap((claim) => {
    const things = player.gather([claim])
    player.give(things.filter(([code]) => code === points))
    return things.filter(([code]) => code !== points)
  })
}

/** What he has earned comes by mail, now that he can't claim it any more. */
export function keepOwed(player: Player, owed: Owed): void {
  const things = gather(player, owed)
  if (things.length > 0) {
    keep(player, `「${owed.name}」未领奖励`, things)
  }
}

/** The same for all that a module holds. */
export function settle(player: Player, module: number): void {
  for (const part of player.world.parts) {
    const owed = part.owes?.(player, module)
    if (owed) {
      keepOwed(player, owed)
    }
  }
}

/** Something has ended: its modules pay what they owe, and then nothing of them is left, nor of these counts. */
export function conclude(player: Player, modules: readonly number[], counts: readonly Place[] = []): void {
  for (const module of modules) {
    settle(player, module)
  }
  const keys = modules.flatMap((module) =>
    Object.keys(player.state.modules[module] ?? {}).map((key): Place => [module, Number(key)]),
  )
  forget(player, [...keys, ...counts])
}

export const nameOfCharge = (charge: number): string => cfg.get('Charge').get('ChargeConfig').get(charge)?.name ?? ''

/** Things that wait for a player. */
export const dues = part({
  name: 'dues',
  login: send,
  absent: (player, things) => keep(player, WHILE_AWAY, things),
})
