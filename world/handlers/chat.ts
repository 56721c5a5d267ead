import { Ask, type Message, Tell, velmora } from '../../proto'
import { hasBreaks } from '../../src/app/items/texts'
import { DAY, HOUR, MINUTE } from '../../src/app/spans'
import { DateUtils } from '../../src/app/utils/DateUtils'
import { ChatSerTypeEnum, ClassTypeEnum } from '../../src/social/chat/channels'
import { MOST_LETTERS } from '../../src/social/chat/rules'
import { CARD_DAYS } from '../../src/welfare/WelfareVal'
import { willingCast } from '../cast/cast'
import { isOfCast } from '../cast/people'
import { cfg } from '../config'
import { hourOf, midnightOf } from '../days'
import { faceOf } from '../faces'
import { lineUpOf } from '../lineUps'
import { ModuleId } from '../modules'
import { stageOf } from '../openings'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { CARDS, CHARM, FAR } from '../tables/chat'
import { ANSWERS, GOSSIP, GREETINGS, GUILD_GOSSIP, gossipAt, ON_SHARE, SMALL_TALK } from '../tables/chat/talk'
import { FriendTip } from '../tables/social/friends'
import type { World } from '../World'
import { guildIdOf, hearAgain, linesFor, proclaim, say, tellTalks, unsaid, whisper } from './chatLines'
import { hasBanned } from './friends/records'
import { toldPartner } from './partnerRanks'

type Saying = Message<'Req_Chat_Send'>

declare module '../Player' {
  interface State {
    /** answers to the player that roles of the cast will give soon */
    replies?: { at: number; role: number; channel: number; content: string }[]
    /** day on which a role of the cast has last begun a private talk with the player */
    greeted?: number
    /** successes of a role of the cast that were announced: its highest stage, and charge -> time of the purchase */
    announced?: { stage: number; cards: { [charge: number]: number } }
  }
}

const { system, world: WORLD, guild, friend, cross, dianfeng, trans, ziroduv, fishing } = ChatSerTypeEnum
const { text, partner, lineUp, purchase, battle, dianfeng: duel } = ClassTypeEnum
const CHAT = ModuleId.ChatModel
/** number of lines in a channel before the player joins it */
const FIRST_LINES = 6
/** chance that the cast talks in the channels of all */
const GOSSIP_CHANCE = 0.7
/** chance that the cast talks in the guild's channel */
const GUILD_GOSSIP_CHANCE = 0.1
/** stage after which the player may talk */
const NEEDS = { charge: 0, passage: 3, voucher: 0 }
const BIG_EMOTES = /#(605000\d{1,2})#/g
/** seconds until others answer */
const [SOON, LATER] = [3, 8]

export const mayTalk = (player: Player): boolean => stageOf(player) > NEEDS.passage

const pick = <T>(world: World, list: readonly T[]): T => list[Math.floor(world.random() * list.length)] as T

// ---------------------------------------------------------------- lines of players

/** Contents of shares. The server makes them, so that no client can share a thing that its player doesn't have. */
const SHARES: { readonly [kind: number]: ((player: Player, saying: Saying) => string) | undefined } = {
  [text]: checkWords,
  [duel]: checkWords,
  [partner]: (player, { partner_code }) => JSON.stringify(toldPartner(player, partner_code)),
  [lineUp]: (player) => [...velmora.encode('Battle_Report_Team', lineUpOf(player))].join(),
}

function checkWords(player: Player, { content }: Saying): string {
  const needs = (emote: number) => cfg.get('Image').get('Emoji').get(emote)?.condition
  const locked = [...content.matchAll(BIG_EMOTES)].some(([, id]) => needs(Number(id)) && !player.get(CHAT, Number(id)))
  if (content.trim() === '' || [...content].length > MOST_LETTERS || hasBreaks(content) || locked) {
    player.refuse(Tip.wordsAreUnfit)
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

/** seconds after which a talk between players is over */
const TALK = 3 * MINUTE

/** Tells whether another player has spoken in the channel lately: the two players may be in a talk. */
function isTalk(player: Player, channel: number): boolean {
  const { world, state } = player
  return linesFor(player, channel).some(({ chat_info: { role_id, send_time } }) => {
    const other = Number(role_id) === state.role_id ? undefined : world.players.get(Number(role_id))
    return other && !isOfCast(other) && world.now() - Number(send_time) < TALK
  })
}

export function speak(player: Player, channel: number, saying: Saying): void {
  const isAmongPlayers = isTalk(player, channel)
  say(player, channel, contentOf(player, saying), saying.class_type, { use_chat_id: saying.use_id || '0' })
  if (isAmongPlayers) {
    return
  }
  const { nid } = player.state
  const isNear = (one: Player) => channel !== guild || guildIdOf(one) === guildIdOf(player)
  const others = willingCast(player.world, nid, 'chatty').filter(isNear)
  if (others.length > 0) {
    answerSoon(player, pick(player.world, others), channel, saying)
  }
}

// ---------------------------------------------------------------- answers of the cast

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

/** Lets a role of the cast begin a private talk with the player, once a day, with words that the player hasn't read lately. */
function greet(player: Player): void {
  const { world, state } = player
  const [who] = willingCast(world, state.nid, 'chatty')
  if (who && state.greeted !== world.today()) {
    state.greeted = world.today()
    const { talks = {} } = state
    const words = talks[who.facts.role_id] ? SMALL_TALK : GREETINGS
    const read = Object.values(talks).flatMap((lines) => lines.map(({ chat_info }) => chat_info.content))
    const fresh = words.filter((one) => !read.includes(one))
    whisper(who, player, pick(world, fresh.length > 0 ? fresh : words))
  }
}

/** the first stages aren't announced */
const WORTH_TELLING = 10

/** Tells whether a card that was bought then has ended; some cards last for good. */
const hasEnded = (world: World, charge: number, bought: number): boolean =>
  bought + (CARD_DAYS[charge] ?? Number.POSITIVE_INFINITY) * DAY <= world.now()

/**
 * Announces a success of a role of the cast: a stage or the purchase of a card. Returns false when the players have heard of
 * both.
 */
function announceSuccess(who: Player): boolean {
  const { world, state } = who
  const { stage: told, cards } = state.announced ?? { stage: WORTH_TELLING - 1, cards: {} }
  const stage = stageOf(who)
  const [charge] = pick(world, CARDS)
  const bought = cards[charge]
  const isNewCard = bought === undefined || hasEnded(world, charge, bought)
  const tellsStage = stage > told && (!isNewCard || world.random() < 0.5)
  if (tellsStage) {
    state.announced = { stage, cards }
    proclaim(world, state.nid, FAR, [state.name, stage])
  } else if (isNewCard) {
    state.announced = { stage: told, cards: { ...cards, [charge]: world.now() } }
    tellPurchase(who, charge)
  }
  return tellsStage || isNewCard
}

/** Announces the purchase of a rare charge to the server. */
function tellPurchase(who: Player, charge: number): void {
  if (cfg.get('Charge').get('ChargeConfig').get(charge)?.broadcast_id) {
    say(who, WORLD, String(charge), purchase, { params: [who.state.name] })
  }
}

/** Lets the cast talk in channels in which a player can read. */
function gossip(world: World): void {
  const listeners = [...world.players.values()].filter((one) => one.isOnline && !isOfCast(one) && mayTalk(one))
  for (const nid of new Set(listeners.map(({ state }) => state.nid))) {
    const [who, ...others] = willingCast(world, nid, 'chatty')
    if (who && linesFor(who, cross).length === 0) {
      others.slice(0, FIRST_LINES).forEach((one, at) => void say(one, cross, GOSSIP[at % GOSSIP.length] ?? ''))
    }
    if (who && (world.random() < GOSSIP_CHANCE || !announceSuccess(who))) {
      say(who, cross, pick(world, unsaid(who, cross, gossipAt(hourOf(world.now())))))
    }
  }
  const members = new Map(listeners.map((one) => [guildIdOf(one), one]))
  members.forEach(gossipInGuild)
  listeners.forEach(greet)
}

/** Lets members of the player's guild talk. */
function gossipInGuild({ world, state }: Player, guildId: number): void {
  const others = guildId ? willingCast(world, state.nid, 'chatty').filter((one) => guildIdOf(one) === guildId) : []
  const [who] = others
  if (who && world.random() < GUILD_GOSSIP_CHANCE) {
    say(who, guild, pick(world, unsaid(who, guild, GUILD_GOSSIP)))
  }
}

// ---------------------------------------------------------------- the part

/** Shares a battle of the gallery. The player is told so only if others can read it. */
function shareBattles(player: Player, uuids: string, channel: number): void {
  const params = uuids.match(/[\w-]+/g) ?? []
  const isHeard = mayTalk(player) && (channel === cross || (channel === guild && guildIdOf(player) > 0))
  if (params.length > 0) {
    isHeard ? say(player, channel, params[0] ?? '', battle, { params }) : player.refuse(Tip.notOpen)
  }
}

/** Sends a guild's search for members to the whole server. */
function recruit(player: Player, words: string): void {
  const { guild_id, guild_name } = faceOf(player)
  if (guild_id && mayTalk(player)) {
    // the client ends the last field at the bar, and the guild's words may contain one
    const fields = [guild_name, '', words, String(guild_id)].map((field) => field.replace(/[|^]/g, ''))
    say(player, WORLD, `${fields.join('^~{*')}|`, text, { system_id: 1 })
  }
}

/** Trades charms beyond those that unlock emotes. */
function tradeCharms(player: Player): void {
  const spare = player.count(CHARM)
  const locked = cfg.get('Image').get('Emoji').getByMap({ condition: CHARM })
  const [coin, worth] = cfg.get('Prop').get('Prop').get(CHARM)?.return_prop ?? [0, 0]
  if (spare > 0 && locked.every(({ id }) => player.get(CHAT, id))) {
    player.give([[CHARM, -spare]])
    player.award(0, [[coin, worth * spare]])
  }
}

/** Whether the channel of a contest is open: from the full hour in which the contest begins. */
function isHourOf(world: World, begins: string): boolean {
  const time = world.now() - midnightOf(world.today())
  const ends = DateUtils.getTimeByHHMMSS(cfg.get('Tips').get('ChatConfig').impose_end_time)
  return time >= HOUR * Number(begins.slice(0, 2)) && time < ends
}

export const chat = part({
  name: 'chat',
  isOnlyShown: true,
  // the first two ids belong to the welcome lines that the client shows by itself
  commons: { chat: () => ({ lines: {}, last: 2 }) },
  login(player) {
    player.push(Tell.chatRules, NEEDS)
    for (const channel of [system, WORLD, guild, cross, dianfeng, trans, ziroduv, fishing]) {
      hearAgain(player, channel)
    }
    tellTalks(player)
  },
  second: answerNow,
  changed: tradeCharms,
  clock: { minute: gossip },
  did(player, deed) {
    if (deed.id === Ask.shareVideo || deed.id === Ask.shareFight) {
      shareBattles(player, deed.body.uuids, deed.body.chat_type)
    } else if (deed.id === Ask.recruit) {
      recruit(player, deed.body.dec)
    }
  },
  sold: (player, { row }) => tellPurchase(player, row.id),
  requests: {
    [Ask.sayToWorld]: (player, saying) => speak(player, WORLD, saying),
    [Ask.sayAcrossServers]: (player, saying) => speak(player, cross, saying),
    [Ask.sayAtTopDuel]: (player, saying) => speak(player, dianfeng, saying),
    [Ask.sayInRealms]: (player, saying) =>
      isHourOf(player.world, cfg.get('GuildCarry').get('Config').start_time)
        ? speak(player, trans, saying)
        : player.refuse(Tip.notOpen),
    [Ask.sayInZiroDuv]: (player, saying) =>
      isHourOf(player.world, cfg.get('Vazoziz').get('Config').challenge_start_time)
        ? speak(player, ziroduv, saying)
        : player.refuse(Tip.notOpen),
    [Ask.sayToGuild]: (player, saying) =>
      guildIdOf(player) ? speak(player, guild, saying) : player.refuse(Tip.notOpen),
    [Ask.sayToPlayer](player, saying) {
      const to = player.world.players.get(Number(saying.role_id)) ?? player.refuse(Tip.unknownRequest)
      if (to === player) {
        player.refuse(Tip.unknownRequest)
      }
      if (hasBanned(to, player)) {
        player.refuse(FriendTip.isBlack)
      }
      if (hasBanned(player, to)) {
        player.refuse(FriendTip.isShutOut)
      }
      whisper(player, to, contentOf(player, saying), saying.class_type, { use_chat_id: saying.use_id || '0' })
      if (isOfCast(to)) {
        answerSoon(player, to, friend, saying)
      }
    },
    [Ask.unlockChatEmotes](player, { code }) {
      const { condition = 0 } = cfg.get('Image').get('Emoji').get(code) ?? player.refuse(Tip.unknownRequest)
      if (!condition || player.get(CHAT, code)) {
        player.refuse(Tip.alreadyTaken)
      }
      player.pay([[condition, 1]])
      player.set(CHAT, { [code]: 1 })
    },
  },
})
