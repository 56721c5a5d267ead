/*
 * Prepares two guild pages, one with 500 fight records and one with 50 defenders. The records come
 * as an answer: `own` wraps `sendMsg`, so that a request for them is followed by the notices and
 * the event of success. The defenders go straight into the model, anew before each timed round of
 * the war page.
 */
import { Ask, Tell } from '../../proto'
import { models } from '../../src/app/registry'
import { zq } from '../../src/app/zq'
import { game } from '../../src/engine'
import { advance } from '../../src/engine/testing'
import { GuildWarModel } from '../../src/guild/war/GuildWarModel'
import { GuildWarPage, GuildWarState } from '../../src/guild/war/GuildWarPage'
import type { Plenty } from '.'

const [NOTICES, DEFENDERS] = [500, 50]
const RECORDS = Ask.meleeNotices
const GUILD = 12_582_913
const LINE = [12000500, 12035200, 12000700, 12025100, 12013100]
const FRAME = 1 / 60
const FRAMES = 6
const ROUNDS = 5

/** Sends the server's answer, entry by entry. */
function tellNotices(): void {
  for (let at = 0; at < NOTICES; at++) {
    const who = { role_id: 8_500_000 + at, name: `第${at}人`, head: 60010001, guild_id: 0, guild_name: '' }
    const what = { challenge_type: 1 + (at % 3), win: at % 2 === 0, win_times: 10, time: 1_750_000_000 + at }
    receive(Tell.meleeNotice, { ...who, ...what, forbid: false, challenge_guild_id: GUILD })
  }
  // Comes after the loop, so that whatever waits for the answer runs when all notices have been
  // received.
  zq.gms.dispatchEvent(`ResUserActionSuc_${RECORDS}`, undefined as never)
}

/**
 * The cast reaches a method that the type of `zq.net` does not offer in this form; calling it on
 * the object keeps its `this`.
 */
const receive = (id: number, body: object): void =>
  (zq.net as unknown as { receive(id: number, body: object): void }).receive(id, body)

/**
 * Each defender has the same five partners in places 1 to 5; the power falls from 9000 to 8951 and
 * `star` cycles through 0 to 3.
 */
function tellDefenders(): void {
  for (let at = 0; at < DEFENDERS; at++) {
    const stance = LINE.map((code, place) => ({
      code,
      pos: place + 1,
      star: 4,
      level: 40,
      attribute: [{ key: 1001, value: '5000' }],
    }))
    const team_list = { lead: { name: `第${at}人` }, stance, power: String(9000 - at) }
    GuildWarModel.ins.setMembers({
      guild_id: GUILD,
      role_id: at,
      team_list: team_list as never,
      star: at % 4,
      defense: 0,
    })
  }
  const base = { flag: 101, flag_sign: 201, star: 1, score: 1, sum_score: 1, win_count: 1, fail_count: 1 }
  GuildWarModel.ins.setBases({ ...base, guild_id: GUILD, attack_guild_id: 0, guild_name: '万人宗' })
}

/** Measures the time from the tap on the button until the figures are visible. */
function timeToShow(): number {
  const [page] = game.root.getComponentsInChildren(GuildWarPage)
  let spent = 0
  for (let round = 0; round < ROUNDS; round++) {
    // Stays outside the clock, as do the closing and its frame below; only showing the state and
    // the six frames after it count.
    tellDefenders()
    const start = performance.now()
    page?.showState(GuildWarState.place)
    for (let frame = 0; frame < FRAMES; frame++) {
      advance(FRAME)
    }
    spent += performance.now() - start
    page?.onClickClose()
    advance(FRAME)
  }
  return spent / ROUNDS
}

export const plenty: Plenty = {
  own() {
    const { sendMsg } = zq.net
    // The real `sendMsg` runs first and needs `zq.net` as its `this`, which the detached function
    // has lost. The notices then arrive before the call returns.
    zq.net.sendMsg = (id, body) => {
      sendMsg.call(zq.net, id, body)
      if (id === RECORDS) {
        tellNotices()
      }
    }
    // Keeps a guild id that is already set and replaces only an empty one such as 0.
    models.GuildModel.guild_id ||= GUILD
  },
  pages: [
    { name: 'guild.records', view: 'GuildFreePkClientSelectWin' },
    { name: 'guild.war.page', view: 'GuildWarPage', also: { 'guild.war': timeToShow } },
  ],
}
