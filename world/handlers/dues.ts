// What a player would miss: awards while he is away, and what he has paid for and not claimed in time.
import { DAY } from '../../src/app/spans'
import { isOfCast } from '../cast/people'
import { cfg } from '../config'
import { type Player, Refusal, type Reward } from '../Player'
import { type Owed, part } from '../part'
import { MAILS } from '../tables/social/mails'
import { forget, type Place } from './counts'
import { sendMail } from './mails'

declare module '../Player' {
  interface State {
    /** by what it was for: a letter brings it at his next login */
    dues?: { readonly [what: string]: readonly Reward[] }
    /** what a letter says in place of that */
    reasons?: { readonly [what: string]: string }
    /** by module: passes and seasons of the last day, for money that comes after their end */
    concluded?: { readonly [module: number]: Concluded }
  }
}

/** What a module held when it was concluded. */
interface Concluded {
  readonly at: number
  readonly values: { readonly [key: number]: number | string }
  /** things that counted for its claims */
  readonly points: readonly Reward[]
}

const WHILE_AWAY = '外出时所得'

/** Sends things by letter, also to a player who is online. `reason` replaces `what` in the words of the letter. */
export function keep(player: Player, what: string, things: readonly Reward[], reason?: string): void {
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
  if (reason) {
    player.state.reasons = { ...player.state.reasons, [what]: reason }
  }
  if (player.isOnline) {
    send(player)
  }
}

function send(player: Player): void {
  const { dues, reasons } = player.state
  for (const [what, things] of Object.entries(dues ?? {})) {
    const attachments = things.map(([key, value]) => ({ key, value }))
    const content_placeholder = [reasons?.[what] ?? what]
    sendMail(player, { code: MAILS.due, title_placeholder: [what], content_placeholder, attachments })
  }
  player.state.dues = undefined
  player.state.reasons = undefined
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
  note(player, modules)
  const keys = modules.flatMap((module) =>
    Object.keys(player.state.modules[module] ?? {}).map((key): Place => [module, Number(key)]),
  )
  forget(player, [...keys, ...counts])
}

/** Remembers for a day what modules held. */
function note(player: Player, modules: readonly number[]): void {
  const at = player.world.now()
  const before = Object.entries(player.facts.concluded ?? {}).filter(([, one]) => at - one.at < DAY)
  const concluded = modules.map((module): [number, Concluded] => {
    const codes = player.world.parts.flatMap((part) => part.owes?.(player, module)?.points ?? [])
    const points = codes.map((code): Reward => [code, player.count(code)])
    return [module, { at, values: { ...player.facts.modules[module] }, points }]
  })
  player.state.concluded = Object.fromEntries([...before, ...concluded])
}

/** Puts values in place of all that a module holds. */
function replace(player: Player, module: number, values: { readonly [key: number]: number | string }): void {
  const zeros = Object.fromEntries(Object.keys(player.facts.modules[module] ?? {}).map((key) => [key, 0]))
  player.set(module, { ...zeros, ...values })
}

/**
 * Does something as if the modules that were concluded since then still held what they did. What they owe after it comes
 * by letter. Gives whether it concerned them; if not, nothing has happened.
 */
export function doBeforeEnd(player: Player, since: number, act: () => void): boolean {
  const ended = Object.entries(player.facts.concluded ?? {}).flatMap(([module, one]) =>
    one.at < since ? [] : { ...one, module: Number(module), present: { ...player.facts.modules[Number(module)] } },
  )
  const points = ended.flatMap((one) => one.points).map(([code, count]) => ({ code, more: count - player.count(code) }))
  const notConcerned = new Error('it concerns nothing that has ended')
  try {
    player.attempt(() => {
      ended.forEach(({ module, values }) => void replace(player, module, values))
      player.give(points.map(({ code, more }) => [code, more]))
      act()
      const concerned = ended.filter(({ module, values }) =>
        Object.entries(player.facts.modules[module] ?? {}).some(([key, value]) => (values[Number(key)] ?? 0) !== value),
      )
      if (concerned.length === 0) {
        throw notConcerned
      }
      concerned.forEach(({ module }) => void settle(player, module))
      player.give(points.map(({ code, more }) => [code, -more]))
      ended.forEach(({ module, present }) => void replace(player, module, present))
    })
    return true
  } catch (error) {
    if (error !== notConcerned && !(error instanceof Refusal)) {
      throw error
    }
    return false
  }
}

export const nameOfCharge = (charge: number): string => cfg.get('Charge').get('ChargeConfig').get(charge)?.name ?? ''

/** Things that wait for a player. */
export const dues = part({
  name: 'dues',
  login: send,
  absent: (player, things) => keep(player, WHILE_AWAY, things),
})
