import type { Message } from '../../proto'
import { velmora } from '../../proto'
import { ChatBubbleVal } from '../../src/social/chat/ChatBubbleModel'
import { ChatSerTypeEnum, ClassTypeEnum } from '../../src/social/chat/channels'
import { whoWould } from '../cast/cast'
import { isOfCast } from '../cast/people'
import { cfg } from '../config'
import { faceOf } from '../faces'
import { lineUpOf } from '../lineUps'
import { neighbours } from '../neighbours'
import { stageOf } from '../openings'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { ANSWERS, GOSSIP, GREETINGS, ON_SHARE } from '../tables/chat/talk'
import type { World } from '../World'
import { toldPartner } from './partnerRanks'

type Line = Message<'Chat_Info'>
type Entry = Message<'Res_Chat'>
type Saying = Message<'Req_Chat_Send'>

declare module '../Commons' {
  interface Commons {
    /** channel -> its last lines, on one server or among all */
    chat: { lines: { [channel: number]: Entry[] }; last: number; told: number }
  }
}
declare module '../Player' {
  interface State {
    /** partner -> what he and the player have said last */
    talks?: { [partner: number]: Entry[] }
    /** what others are about to say to him, or because of him */
    replies?: { at: number; role: number; channel: number; content: string }[]
    /** day on which somebody has begun to talk with him */
    greeted?: number
  }
}

const { system, world: WORLD, friend, cross, dianfeng } = ChatSerTypeEnum
const { text, partner, lineUp, battle, dianfeng: duel } = ClassTypeEnum
const [CHAT, BUBBLES] = [93, 204]
const KEPT = 50
/** stage after which the player may talk */
const NEEDS = { charge: 0, passage: 3, voucher: 0 }
const REFUSED = 900149
const LONGEST = 30
const BIG_EMOTES = /#(605000\d{1,2})#/g
/** seconds until others answer */
const [SOON, LATER] = [3, 8]

const isCross = (channel: number): boolean => channel === cross || channel === dianfeng
/** Lines of this channel are kept for one server, or for all that play together. */
const keeperOf = (world: World, nid: number, channel: number) =>
  world.common('chat', isCross(channel) ? (neighbours(world, nid)[0] ?? nid) : nid)

const isAmong = (world: World, one: Player, nid: number, channel: number): boolean =>
  isCross(channel) ? neighbours(world, nid).includes(one.state.nid) : one.state.nid === nid

export const mayTalk = (player: Player): boolean => stageOf(player) > NEEDS.passage

const pick = <T>(world: World, list: readonly T[]): T => list[Math.floor(world.random() * list.length)] as T

// ---------------------------------------------------------------- lines

function newLine(world: World, line: Partial<Line>): Line {
  const numbers = world.common('chat')
  numbers.last++
  return velmora.decode(
    'Chat_Info',
    velmora.encode('Chat_Info', { use_chat_id: '0', ...line, id: String(numbers.last), send_time: world.now() }),
  )
}

function lineOf(role: Player, line: Partial<Line>): Line {
  const { role_id, name, head, head_frame, refining_id, title, vip, show_vip, job } = faceOf(role)
  const face = { name, head, head_frame, refining_id, title, vip, show_vip: show_vip === 1 }
  const qipao = role.get(BUBBLES, ChatBubbleVal.Keys.worn)
  return newLine(role.world, { ...face, ...(job && { job }), role_id: String(role_id), qipao, ...line })
}

/** Puts a line into a channel: everybody there hears it, and who comes later reads it. */
export function announce(world: World, nid: number, channel: number, class_type: number, chat_info: Line): void {
  const { lines } = keeperOf(world, nid, channel)
  const entry = { type: channel, class_type, chat_info }
  lines[channel] = [...(lines[channel] ?? []), entry].slice(-KEPT)
  for (const one of world.players.values()) {
    if (one.isOnline && isAmong(world, one, nid, channel)) {
      one.push(32401, entry)
    }
  }
}

/** A line without a speaker, out of the tables. */
export function proclaim(world: World, nid: number, tip: number, params: readonly (string | number)[]): void {
  const line = newLine(world, { content: String(tip), params: params.map(String) })
  announce(world, nid, WORLD, ClassTypeEnum.tip, line)
}

const say = (role: Player, channel: number, content: string, class_type: number = text, more: Partial<Line> = {}) =>
  announce(role.world, role.state.nid, channel, class_type, lineOf(role, { content, ...more }))

function whisper(from: Player, to: Player, content: string, class_type: number = text, more: Partial<Line> = {}): void {
  const ids = { to_id: String(to.state.role_id), to_name: to.state.name }
  const entry = { type: friend, class_type, chat_info: lineOf(from, { content, ...ids, ...more }) }
  for (const [own, other] of [
    [from, to],
    [to, from],
  ] as const) {
    const talks = own.state.talks ?? {}
    const { role_id } = other.state
    own.state.talks = { ...talks, [role_id]: [...(talks[role_id] ?? []), entry].slice(-KEPT) }
    own.push(32401, entry)
  }
}

// ---------------------------------------------------------------- what players send

/** What a share carries is made here: nobody can say that he has what he hasn't. */
const SHARES: { readonly [kind: number]: ((player: Player, saying: Saying) => string) | undefined } = {
  [text]: checkWords,
  [duel]: checkWords,
  [partner]: (player, { partner_code }) => JSON.stringify(toldPartner(player, partner_code)),
  [lineUp]: (player) => [...velmora.encode('Battle_Report_Team', lineUpOf(player))].join(),
}

function checkWords(player: Player, { content }: Saying): string {
  const locked = [...content.matchAll(BIG_EMOTES)].some(([, id]) => {
    const row = cfg.get('Image').get('Emoji').get(Number(id))
    return !row || (!!row.condition && !player.get(CHAT, Number(id)))
  })
  if (content.trim() === '' || [...content].length > LONGEST || locked) {
    player.refuse(REFUSED)
  }
  return content
}

function contentOf(player: Player, saying: Saying): string {
  if (!mayTalk(player)) {
    player.refuse(Tip.notOpen)
  }
  const make = SHARES[saying.class_type] ?? player.refuse(Tip.unknownRequest)
  return make(player, saying)
}

function speak(player: Player, channel: number, saying: Saying): void {
  say(player, channel, contentOf(player, saying), saying.class_type, { use_chat_id: saying.use_id || '0' })
  const { nid } = player.state
  const others = whoWould(player.world, nid, 'chatty')
  if (others.length > 0) {
    answerSoon(player, pick(player.world, others), channel, saying)
  }
}

// ---------------------------------------------------------------- what others answer

function answerSoon(player: Player, who: Player, channel: number, { content, class_type }: Saying): void {
  const { world, state } = player
  const row = ANSWERS.find(([words]) => words.test(content)) ?? ANSWERS[ANSWERS.length - 1]
  const answers = class_type === text ? (row?.[1] ?? []) : ON_SHARE
  const at = world.now() + SOON + Math.floor(world.random() * (LATER - SOON))
  state.replies = [...(state.replies ?? []), { at, role: who.state.role_id, channel, content: pick(world, answers) }]
}

function answerNow(player: Player): void {
  const { world, state } = player
  const due = (state.replies ?? []).filter(({ at }) => at <= world.now())
  if (due.length === 0) {
    return
  }
  state.replies = state.replies?.filter((reply) => !due.includes(reply))
  for (const { role, channel, content } of due) {
    const who = world.players.get(role)
    if (who && channel === friend) {
      whisper(who, player, content)
    } else if (who) {
      say(who, channel, content)
    }
  }
}

/** Once a day somebody wants to talk. */
function greet(player: Player): void {
  const { world, state } = player
  const [who] = whoWould(world, state.nid, 'chatty')
  if (who && state.greeted !== world.today()) {
    state.greeted = world.today()
    whisper(who, player, pick(world, GREETINGS))
  }
}

/** People talk while somebody listens. */
function gossip(world: World): void {
  const listeners = [...world.players.values()].filter((one) => one.isOnline && !isOfCast(one) && mayTalk(one))
  for (const nid of new Set(listeners.map(({ state }) => state.nid))) {
    const [who] = whoWould(world, nid, 'chatty')
    if (who && world.random() < 0.7) {
      say(who, cross, pick(world, GOSSIP))
    }
  }
  listeners.forEach(greet)
}

// ---------------------------------------------------------------- the part

/** Everybody hears of a battle that somebody shares from the gallery. */
function shareBattles(player: Player, uuids: string, channel: number): void {
  const params = uuids.match(/[\w-]+/g) ?? []
  if (params.length > 0 && channel === cross && mayTalk(player)) {
    say(player, cross, params[0] ?? '', battle, { params })
  }
}

export const chat = part({
  name: 'chat',
  commons: { chat: () => ({ lines: {}, last: 0, told: 0 }) },
  login(player) {
    const { world, state } = player
    player.push(32403, NEEDS)
    for (const channel of [system, WORLD, cross, dianfeng]) {
      for (const entry of keeperOf(world, state.nid, channel).lines[channel] ?? []) {
        player.push(32401, entry)
      }
    }
    for (const entry of Object.values(state.talks ?? {}).flat()) {
      player.push(32401, entry)
    }
  },
  second: answerNow,
  clock: { minute: gossip },
  did(player, deed) {
    if (deed.id === 17904 || deed.id === 17905) {
      shareBattles(player, deed.body.uuids, deed.body.chat_type)
    }
  },
  requests: {
    12401: (player, saying) => speak(player, WORLD, saying),
    12402: (player, saying) => speak(player, cross, saying),
    12408: (player, saying) => speak(player, dianfeng, saying),
    // nobody has a guild yet
    12403: (player) => player.refuse(Tip.notOpen),
    12404(player, saying) {
      const to = player.world.players.get(Number(saying.role_id)) ?? player.refuse(Tip.unknownRequest)
      if (to === player) {
        player.refuse(Tip.unknownRequest)
      }
      whisper(player, to, contentOf(player, saying), saying.class_type, { use_chat_id: saying.use_id || '0' })
      if (isOfCast(to)) {
        answerSoon(player, to, friend, saying)
      }
    },
    12405(player, { code }) {
      const { condition = 0 } = cfg.get('Image').get('Emoji').get(code) ?? player.refuse(Tip.unknownRequest)
      if (!condition || player.get(CHAT, code)) {
        player.refuse(Tip.alreadyTaken)
      }
      player.pay([[condition, 1]])
      player.set(CHAT, { [code]: 1 })
    },
  },
})
