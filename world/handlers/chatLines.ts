// Lines of the chat, and the players that read them.

import { type Message, Tell, velmora } from '../../proto'
import { ChatBubbleVal } from '../../src/social/chat/ChatBubbleModel'
import { ChatSerTypeEnum, ClassTypeEnum } from '../../src/social/chat/channels'
import { faceOf } from '../faces'
import { ModuleId } from '../modules'
import { hostOf, neighbours } from '../neighbours'
import { isOpen } from '../openings'
import type { Player } from '../Player'
import { uiidOf } from '../views'
import type { World } from '../World'
import { hasBanned } from './friends/records'

type Line = Message<'Chat_Info'>
type Entry = Message<'Res_Chat'>

declare module '../Commons' {
  interface Commons {
    /** the last lines of a server's channels; those of guilds by the guild's id */
    chat: { lines: { [place: number]: Entry[] }; last: number }
  }
}
declare module '../Player' {
  interface State {
    /** partner -> the last lines between the partner and the player */
    talks?: { [partner: number]: Entry[] }
  }
}

const { world: WORLD, guild, friend, cross, dianfeng, trans, ziroduv, fishing } = ChatSerTypeEnum
const BUBBLES = ModuleId.ChatBubbleModel
const KEPT = 50

/** Channels that several servers share. */
const SHARED: readonly number[] = [cross, dianfeng, trans, ziroduv, fishing]

/** The id of a role's guild; 0 without a guild. */
export const guildIdOf = (role: Player): number => role.state.guild ?? 0

function linesAt(world: World, nid: number, channel: number) {
  return world.common('chat', SHARED.includes(channel) ? hostOf(world, nid) : nid).lines
}

function hears(one: Player, nid: number, channel: number, place: number): boolean {
  const servers = SHARED.includes(channel) ? neighbours(one.world, nid) : [nid]
  return one.isOnline && servers.includes(one.state.nid) && (channel !== guild || guildIdOf(one) === place)
}

/** Leaves out calls to a page that isn't open to the player yet. */
function concerns(player: Player, { class_type }: Entry): boolean {
  return class_type !== ClassTypeEnum.help2 || isOpen(player, uiidOf('DivinityPage'))
}

/** The last lines of a channel that a player can read. */
export const linesFor = (player: Player, channel: number): readonly Entry[] =>
  linesAt(player.world, player.state.nid, channel)[channel === guild ? guildIdOf(player) : channel] ?? []

/** Sends the last lines of a channel to a player who joins it. */
export function hearAgain(player: Player, channel: number): void {
  for (const entry of linesFor(player, channel).filter((one) => concerns(player, one))) {
    player.push(Tell.chat, entry)
  }
}

/** Leaves out words that were said lately. */
export function unsaid(speaker: Player, channel: number, words: readonly string[]): readonly string[] {
  const heard = linesFor(speaker, channel)
    .slice(-words.length / 2)
    .map(({ chat_info }) => chat_info.content)
  return words.filter((one) => !heard.includes(one))
}

function newLine(world: World, line: Partial<Line>): Line {
  const numbers = world.common('chat')
  numbers.last++
  const own = { use_chat_id: '0', ...line, id: String(numbers.last), send_time: world.now() }
  return velmora.decode('Chat_Info', velmora.encode('Chat_Info', own))
}

function speaker(role: Player): Partial<Line> {
  const { role_id, name, head, head_frame, refining_id, title, vip, show_vip, job } = faceOf(role)
  const face = { name, head, head_frame, refining_id, title, vip, show_vip: show_vip === 1 }
  return { ...face, ...(job && { job }), role_id: String(role_id) }
}

export const lineOf = (role: Player, line: Partial<Line>): Line =>
  newLine(role.world, { ...speaker(role), qipao: role.get(BUBBLES, ChatBubbleVal.Keys.worn), ...line })

/** Sends all private talks, with the present names of the other players. */
export function tellTalks(player: Player): void {
  const { players } = player.world
  for (const { chat_info, ...entry } of Object.values(player.facts.talks ?? {}).flat()) {
    const [role, to] = [chat_info.role_id, chat_info.to_id].map((id) => players.get(Number(id)))
    const names = { ...(role && speaker(role)), ...(to && { to_name: to.facts.name }) }
    player.push(Tell.chat, { ...entry, chat_info: { ...chat_info, ...names } as Line })
  }
}

/** Adds a line to a channel and sends it to the players that read the channel. */
function announce(world: World, nid: number, channel: number, class_type: number, chat_info: Line, place = channel) {
  const lines = linesAt(world, nid, channel)
  const entry = { type: channel, class_type, chat_info }
  lines[place] = [...(lines[place] ?? []), entry].slice(-KEPT)
  for (const one of world.players.values()) {
    if (hears(one, nid, channel, place) && concerns(one, entry)) {
      one.push(Tell.chat, entry)
    }
  }
}

/** Sends a tip to the whole server, or to the readers of another channel. */
export function proclaim(
  world: World,
  nid: number,
  tip: number,
  params: readonly (string | number)[],
  channel: number = WORLD,
): void {
  const line = newLine(world, { content: String(tip), params: params.map(String) })
  announce(world, nid, channel, ClassTypeEnum.tip, line)
}

export function say(role: Player, channel: number, content: string, kind = 0, more: Partial<Line> = {}): void {
  const place = channel === guild ? guildIdOf(role) : channel
  announce(role.world, role.state.nid, channel, kind, lineOf(role, { content, ...more }), place)
}

export function whisper(from: Player, to: Player, content: string, class_type = 0, more: Partial<Line> = {}): void {
  if (hasBanned(to, from)) {
    return
  }
  const ids = { to_id: String(to.state.role_id), to_name: to.state.name }
  const entry = { type: friend, class_type, chat_info: lineOf(from, { content, ...ids, ...more }) }
  for (const [own, other] of [
    [from, to],
    [to, from],
  ] as const) {
    const talks = own.state.talks ?? {}
    const { role_id } = other.state
    own.state.talks = { ...talks, [role_id]: [...(talks[role_id] ?? []), entry].slice(-KEPT) }
    own.push(Tell.chat, entry)
  }
}
