/*
 * Plays the arena of one server and the ladder of two servers through the requests of a visitor,
 * and checks the answers, the saved state and the mails. Entering comes first in nearly every
 * test, because it brings the opponents that a fight needs. Where play alone would be slow or
 * random, tests write straight into the player's state or the world's common data. They then let
 * days pass with wait, so that the work of midnight and of a season's end runs.
 */
import { describe, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { JADE } from '../../../src/app/items/things'
import { DAY, HOUR } from '../../../src/app/spans'
import { Tip } from '../../../src/app/tips'
import { AreanType } from '../../../src/pvp/arena/AreanType'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { midnightOf } from '../../days'
import { hostOf } from '../../neighbours'
import { rankingOf } from '../../ranks'
import { ArenaTask, CHALLENGE, CROSS_CHALLENGE } from '../../tables/pvp/arena'
import { CONTESTS, MAILS } from '../../tables/social/mails'
import { isRefused, tipOf, type Visitor, visit } from '../../testing'

/**
 * Returns the bodies of the messages with one id, in the order of their arrival. Without such a
 * message the list is empty, so a destructured first element is undefined.
 */
const pushes = (received: ReturnType<Visitor['take']>, id: number) =>
  // biome-ignore lint/suspicious/noExplicitAny: bodies of any message
  received.filter((one) => one.id === id).map(({ body }) => body as any)

function guest(): Visitor {
  const player = visit({ gm: true })
  player.ask(Ask.gmCommand, { command: 'stage 30' })
  return player
}

describe('the arena of a server', () => {
  test('settles a fight before the client shows it', () => {
    const player = guest()
    const [{ match_list }] = pushes(player.ask(Ask.enterArena, { msg: 1 }), Tell.arenaRivals)
    expect(match_list).toHaveLength(5)
    const answer = player.ask(Ask.fightInArena, { player_id: match_list[4].id })
    // Other messages may come in between, so only these three kinds are compared. The equality
    // also proves that each of them comes exactly once.
    const order = answer
      .map(({ id }) => id)
      .filter((id) => ([Tell.arena, Tell.battleResult, Tell.arenaFight] as number[]).includes(id))
    expect(order).toEqual([Tell.arena, Tell.battleResult, Tell.arenaFight])
    const [fight] = pushes(answer, Tell.arenaFight)
    const [told] = pushes(answer, Tell.arena)
    // The list is built by settle: own score, own change, the opponent's score and change, both
    // places before the fight, and at index 6 the own place after it.
    const [own, change] = fight.extend
    // One of the five free fights is used, so four are left.
    expect([told.score, told.rank, told.free, told.last_rank]).toEqual([own, fight.extend[6], 4, 0])
    // A change is rounded to at least one point. Between equal scores the chance is 0.5, so a
    // victory gives 30 * 0.5 = 15 points, and a defeat costs 15 * 0.5 = 7.5, rounded to 8.
    expect(Math.sign(change)).toBe(pushes(answer, Tell.battleResult)[0].result === 1 ? 1 : -1)
    const [record] = pushes(player.ask(Ask.arenaRecords, { msg: 1 }), Tell.arenaRecord)
    expect(record).toMatchObject({
      is_attack: 1,
      change_score: change,
      uuid: pushes(answer, Tell.battleResult)[0].uuid,
    })
    expect(player.world.battleLogs.get(record.uuid)).toBeDefined()
  })

  test("refuses opponents that aren't offered, and fights without their price", () => {
    const player = guest()
    player.ask(Ask.enterArena, { msg: 1 })
    // Players are left out when their own opponents are chosen, so the own id can't be on the
    // list.
    expect(isRefused(player.ask(Ask.fightInArena, { player_id: String(player.state.role_id) }))).toBe(true)
    const seat = player.state.arenas?.[AreanType.arena]
    // A fight is paid with a free one or with a challenge from the bag. Both must be empty before
    // the refusal can be seen.
    Object.assign(seat ?? {}, { free: 0 })
    // Reads the list anew at each call, so that the test also holds if the opponents change after
    // a fight.
    const rival = () => String(Object.values(player.state.arenas?.[AreanType.arena]?.rivals ?? {})[0])
    player.state.items[CHALLENGE] = 0
    expect(isRefused(player.ask(Ask.fightInArena, { player_id: rival() }))).toBe(true)
    player.ask(Ask.buyArenaFights, { num: 1 })
    expect(isRefused(player.ask(Ask.fightInArena, { player_id: rival() }))).toBe(false)
    expect([player.player.count(CHALLENGE), isRefused(player.ask(Ask.claimArenaTask, { id: 104 }))]).toEqual([0, true])
    // at most ten challenges can be bought a day
    player.player.give([[JADE, 1000]])
    // One challenge was already bought above. Ten more would make 11 and are refused as a whole,
    // nine make exactly 10, and after that not even one is possible. The refused ten must not
    // count, or the nine would fail too.
    const buy = (num: number) => isRefused(player.ask(Ask.buyArenaFights, { num }))
    expect([buy(10), buy(9), buy(1)]).toEqual([true, false, true])
  })

  test('other opponents come for the price of a change', () => {
    const player = guest()
    player.ask(Ask.enterArena, { msg: 1 })
    // Pays for the change, whose cost is taken before new opponents are chosen.
    player.state.items[JADE] = 100
    const shown = () => Object.keys(player.state.arenas?.[AreanType.arena]?.rivals ?? {})
    const before = shown()
    player.ask(Ask.refreshArena, { msg: 1 })
    // The second list must be full again and share no role with the first, since choose skips the
    // roles that were shown.
    expect([shown().length, shown().filter((role) => before.includes(role))]).toEqual([5, []])
  })

  test("pays each task once, and yesterday's place once", () => {
    const player = guest()
    player.ask(Ask.enterArena, { msg: 1 })
    const rival = Object.values(player.state.arenas?.[AreanType.arena]?.rivals ?? {})[0]
    player.ask(Ask.fightInArena, { player_id: String(rival) })
    // The id of a task is a hundred times its kind plus its number within the kind. The first one
    // of this kind needs a single fight.
    const task = 100 * ArenaTask.fights + 1
    expect([1, 2].map(() => isRefused(player.ask(Ask.claimArenaTask, { id: task })))).toEqual([false, true])
    // Places of yesterday are saved at midnight, so on the first day there is nothing to claim.
    expect(isRefused(player.ask(Ask.claimArenaDay, { msg: 1 }))).toBe(true)
    // a player who is online at midnight gets the new state
    expect(pushes(player.wait(DAY), Tell.arena).at(-1)).toMatchObject({ day_rank_award: 1, free: 5 })
    // The claims run in order: the first one is paid, the second refused.
    expect([1, 2].map(() => isRefused(player.ask(Ask.claimArenaDay, { msg: 1 })))).toEqual([false, true])
  })

  test('pays for the places that were shown just before midnight', () => {
    const player = guest()
    player.ask(Ask.enterArena, { msg: 1 })
    const { world, state } = player
    // This is the live object of the arena, so the scores assigned below change the ranking at
    // once.
    const { scores } = world.common('arena', state.nid)
    const ranked = () => rankingOf(world, state.nid, RankEnum.Type.Arena).map(({ role }) => role.state.role_id)
    // Leaves out the second place and takes the last of the others as the worst.
    const [best = 0, , ...others] = ranked()
    const worst = others.at(-1) ?? 0
    // scores of the cast move towards its power at the beginning of a day
    Object.assign(scores, { [best]: 900, [worst]: 901 })
    // Stops one unit of time before midnight, so that the next wait crosses it and nothing else
    // can change the order in between.
    player.wait(midnightOf(world.today() + 1) - 1 - world.now())
    const seen = ranked()
    player.wait(1)
    // Must be read after midnight, because the end of the day puts a new object here instead of
    // filling the old one.
    const { yesterday } = world.common('arena', state.nid)
    expect(
      Object.keys(yesterday)
        .sort((a, b) => (yesterday[+a] ?? 0) - (yesterday[+b] ?? 0))
        .map(Number),
    ).toEqual(seen)
    // The stronger role was one point behind the weaker one, and the move towards the scores of
    // their power turns them round. A different order now shows that the places were saved before
    // that move.
    expect(ranked()).not.toEqual(seen)
  })

  test('a season ends after a week, with a prize and new tasks', () => {
    const player = guest()
    player.ask(Ask.enterArena, { msg: 1 })
    const rival = Object.values(player.state.arenas?.[AreanType.arena]?.rivals ?? {})[0]
    player.ask(Ask.fightInArena, { player_id: String(rival) })
    const before = player.world.common('arena', player.state.nid).season
    // other rankings that count these fights pay by the same kind of mail
    const prizes = () =>
      (player.state.mailbox?.mails ?? []).filter(
        ({ code, title_placeholder }) => code === MAILS.prize && title_placeholder?.[0] === '斗法台赛季',
      )
    // The end of a season changes the entries of this object in place, so the reference stays
    // valid over all the waiting.
    const { scores } = player.world.common('arena', player.state.nid)
    const spread = () => Math.max(...Object.values(scores)) - Math.min(...Object.values(scores))
    // The season lasts seven days from the first visit, so six days stop just short of its end.
    player.wait(6 * DAY)
    const far = spread()
    player.wait(DAY)
    // Halving the distance to the first score halves the spread. The limit is 0.7 instead of 0.5,
    // because the cast also moves by power and luck on that day.
    expect(spread() / far).toBeLessThan(0.7)
    // The lists must have the same length, so this also demands exactly one prize.
    expect(prizes()).toMatchObject([
      { attachments: expect.arrayContaining([{ key: 20001002, value: expect.any(Number) }]) },
    ])
    const answer = player.ask(Ask.enterArena, { msg: 1 })
    expect(player.world.common('arena', player.state.nid).season).toBe(before + 1)
    expect(pushes(answer, Tell.arena)[0].task_value).toContainEqual({ key: ArenaTask.fights, value: 0 })
    // Entering the new season must not pay the prize a second time, neither as a message nor as
    // another mail.
    expect([pushes(answer, Tell.award), prizes().length]).toEqual([[], 1])
  })

  test('a player who is attacked gets the new score at once', () => {
    const player = guest()
    const other = visit({ uid: 'other', world: player.world })
    for (const one of [player, other]) {
      one.ask(Ask.gmCommand, { command: 'stage 30' })
      one.ask(Ask.enterArena, { msg: 1 })
      const [rival] = Object.keys(one.state.arenas?.[AreanType.arena]?.rivals ?? {})
      one.ask(Ask.fightInArena, { player_id: String(rival) })
    }
    const own = other.state.role_id
    // Offers the other player as an opponent, whom the random choice might have left out.
    Object.assign(player.state.arenas?.[AreanType.arena]?.rivals ?? {}, { [own]: own })
    const before = player.world.common('arena', player.state.nid).scores[own]
    // Empties the messages received so far, so that the next take has only those caused by the
    // attack.
    other.take()
    player.ask(Ask.fightInArena, { player_id: String(own) })
    const [told] = pushes(other.take(), Tell.arena)
    expect(told.score).toBe(player.world.common('arena', player.state.nid).scores[own])
    expect(told.score).not.toBe(before)
  })

  test('a player who is away at the end of two seasons gets the prizes of both, and the awards of finished tasks', () => {
    const player = visit({ gm: true })
    player.ask(Ask.gmCommand, { command: 'stage 30' })
    player.ask(Ask.enterArena, { msg: 1 })
    player.ask(Ask.enterCrossArena, { msg: 1 })
    const { arenas } = player.state
    for (const { rivals } of Object.values(arenas ?? {})) {
      // Adds an opponent under the key 1, so that the fight below can name it without knowing a
      // role's id. The key is what the request sends, the value is the role.
      Object.assign(rivals, { 1: Object.values(rivals).at(-1) })
    }
    player.ask(Ask.fightInArena, { player_id: '1' })
    // Five fights finish the tasks for one and for five. They stay unclaimed, so their awards have
    // to come by mail.
    Object.assign(arenas?.[AreanType.arena]?.deeds ?? {}, { [ArenaTask.fights]: 5 })
    player.close()
    // Lets days pass and returns the jade in each mail of this arena, one number for each mail.
    const jadeAfter = (days: number) => {
      player.wait(days * DAY)
      return (player.state.mailbox?.mails ?? [])
        .filter(({ title_placeholder: [name] = [] }) => name === CONTESTS.arena)
        .map(({ attachments = [] }) => Number(attachments.find(({ key }) => key === JADE)?.value))
    }
    // Eight days pass the end of the first season, which comes after seven.
    const first = jadeAfter(8)
    // one fight and five: two tasks of the first season
    const place = Number(first[0]) - 20 - 40
    expect([place > 0, first.length]).toEqual([true, 1])
    // one mail has the prizes of both
    expect(jadeAfter(7)).toEqual([Number(first[0]) + place])
  })

  test('the cast attacks the player, up to a limit', () => {
    const player = guest()
    player.ask(Ask.enterArena, { msg: 1 })
    const rival = Object.values(player.state.arenas?.[AreanType.arena]?.rivals ?? {})[0]
    player.ask(Ask.fightInArena, { player_id: String(rival) })
    player.wait(3 * DAY)
    // Records of attacks by others have a zero here. The cast gets its chance every hour, 72 times
    // in three days, yet fewer than seven attacks may arrive.
    const defended = pushes(player.ask(Ask.arenaRecords, { msg: 1 }), Tell.arenaRecord).filter(
      (one) => one.is_attack === 0,
    )
    expect(defended.length).toBeGreaterThan(0)
    expect(defended.length).toBeLessThan(7)
  })
})

test('awards for places that the player has not claimed come by mail, also for days of absence', () => {
  const player = guest()
  const { world, state } = player
  player.ask(Ask.enterArena, { msg: 1 })
  player.ask(Ask.enterCrossArena, { msg: 1 })
  // Tells for each arena whether the claim was refused, so two times false means that both awards
  // were paid.
  const claim = () => [Ask.claimArenaDay, Ask.claimCrossArenaDay].map((id) => isRefused(player.ask(id, { msg: 1 })))
  /** the first place in both arenas */
  const lead = () =>
    world.attempts.run(() => {
      const ladder = world.common('ladder', hostOf(world, state.nid))
      world.common('arena', state.nid).scores[state.role_id] = 1e6
      // The old entry is removed, so that the role isn't on the ladder twice.
      ladder.order = [state.role_id, ...ladder.order.filter((id) => id !== state.role_id)]
    })
  // Takes the first places again before each midnight, because others may have won them during the
  // day. With zero days it only reads the mails. The result has one list of jade for each arena.
  const lettersAfter = (days: number) => {
    for (let day = 0; day < days; day++) {
      lead()
      player.wait(DAY)
    }
    return ['斗法台', '问仙梯'].map((name) =>
      (state.mailbox?.mails ?? [])
        .filter(({ title_placeholder: [title] = [] }) => title === `「${name}」未领奖励`)
        .map(({ attachments = [] }) => Number(attachments.find(({ key }) => key === JADE)?.value)),
    )
  }
  // The mails are read before the claim, as the elements are evaluated in order. The first
  // midnight opens an award, which is claimed at once, so the next midnight sends no mail.
  expect([lettersAfter(1), claim()]).toEqual([
    [[], []],
    [false, false],
  ])
  expect(lettersAfter(1)).toEqual([[], []])
  // the award of the second day wasn't claimed
  expect([lettersAfter(1), claim()]).toEqual([
    [[100], [100]],
    [false, false],
  ])
  player.close()
  // Three midnights save three places. The newest can still be claimed after the return, and the
  // other two come together in one mail with 2 * 100 = 200.
  lettersAfter(3)
  player.reconnect()
  expect([lettersAfter(0), claim()]).toEqual([
    [
      [100, 200],
      [100, 200],
    ],
    [false, false],
  ])
  // a place that nobody defends isn't paid for ever
  lead()
  player.close()
  player.wait(17 * DAY)
  player.reconnect()
  // Seventeen midnights have passed, but 1400 is the award of only fourteen days.
  expect(lettersAfter(0)[0]?.at(-1)).toBe(1400)
})

describe('the ladder of two servers', () => {
  test('bought challenges stay, and the free ones of each day are added', () => {
    const player = guest()
    player.ask(Ask.enterCrossArena, { msg: 1 })
    player.state.items[JADE] = 1000
    const { world, state } = player
    // Buys and uses challenges, then waits for the next day. The calls below begin with 5: buying
    // 10 makes 15 with nothing to renew; using 2 leaves 13, and both come back; using 8 leaves 7,
    // of which only 5 come back, so 12; buying 1 makes 13.
    const after = (fights: number, buys: number) => {
      player.ask(Ask.buyCrossArenaFights, { num: buys })
      world.attempts.run(() => {
        for (let fight = 0; fight < fights; fight++) {
          // Takes challenges directly instead of fighting, so the results of fights play no part
          // in the count.
          player.player.pay([[CROSS_CHALLENGE, 1]])
        }
      })
      player.wait(DAY)
      return state.items[CROSS_CHALLENGE]
    }
    // five free ones each day, of which only used ones are renewed
    expect([after(0, 10), after(2, 0), after(8, 0), after(0, 1)]).toEqual([15, 15, 12, 13])
    player.close()
    player.wait(3 * DAY)
    player.reconnect()
    // Nothing was used before the absence, so three more days add nothing.
    expect(state.items[CROSS_CHALLENGE]).toBe(13)
  })

  test("the first challenges are given before the player's first visit, and only once", () => {
    const player = guest()
    player.wait(2)
    expect(player.player.count(CROSS_CHALLENGE)).toBe(5)
    player.ask(Ask.enterCrossArena, { msg: 1 })
    // Entering must not give the five a second time.
    expect(player.player.count(CROSS_CHALLENGE)).toBe(5)
  })

  test("the winner takes the opponent's place", () => {
    const player = guest()
    const [{ match_list }] = pushes(player.ask(Ask.enterCrossArena, { msg: 1 }), Tell.crossArenaRivals)
    const target = match_list.at(-1)
    // The text begins with the place, followed by an underscore.
    const rank = Number(target.params.split('_')[0])
    expect(isRefused(player.ask(Ask.fightInCrossArena, { player_id: '1' }))).toBe(true)
    // Opponents on the ladder are named by their place here, while the arena of a server uses the
    // id of a role.
    const answer = player.ask(Ask.fightInCrossArena, { player_id: String(rank) })
    const [fight] = pushes(answer, Tell.crossArenaFight)
    const isWon = pushes(answer, Tell.battleResult)[0].result === 1
    // Zero stands for having no place, which is where a beginner stays after a defeat.
    expect(fight.extend).toEqual(isWon ? [rank, 0] : [0, 0])
    expect(pushes(answer, Tell.crossArena)[0].rank).toBe(isWon ? rank : 0)
  })

  test('the player fights the opponent that was chosen, or nobody', () => {
    const player = guest()
    const { world, state } = player
    const other = visit({ uid: 'other', world })
    const enter = (): { id: string; params: string }[] =>
      pushes(player.ask(Ask.enterCrossArena, { msg: 1 }), Tell.crossArenaRivals)[0].match_list
    enter()
    const ladder = world.common('ladder', hostOf(world, state.nid))
    // Moves a role to an exact place. It is taken out first, so that it isn't counted twice; for
    // place 40, 39 others go before it.
    const put = (role: number, place: number) => {
      const rest = ladder.order.filter((id) => id !== role)
      ladder.order = [...rest.slice(0, place - 1), role, ...rest.slice(place - 1)]
    }
    put(state.role_id, 40)
    enter()
    // the player comes back after hours, in which others have climbed
    put(other.state.role_id, 54)
    put(state.role_id, 60)
    player.ask(Ask.watchCrossArena, { action: 1 })
    const list = enter()
    const places = list.map(({ params }) => Number.parseInt(params, 10))
    // Each place on the list must belong to the role that holds it now, which a list kept from the
    // earlier visit would fail.
    expect(places.map((place) => String(ladder.order[place - 1]))).toEqual(list.map(({ id }) => id))
    expect([places.includes(60), Math.max(...places) > 60]).toEqual([true, true])
    // Both sources of fights are compared, so that a refused fight can be shown to cost nothing.
    const chances = () => [state.arenas?.[AreanType.arena_cross]?.free, state.items[CROSS_CHALLENGE]]
    const before = chances()
    const chosen = String(other.state.role_id)
    player.ask(Ask.crossArenaTeam, { player_id: chosen })
    // the cast takes this player's place, and then the other's, while this one looks at a line-up
    const told = player.wait(HOUR)
    put(ladder.order[58] ?? 0, 54)
    const own = ladder.order.indexOf(state.role_id) + 1
    expect([own > 60, pushes(told, Tell.crossArena).at(-1)?.rank]).toEqual([true, own])
    const fight = (place: number) => tipOf(player.ask(Ask.fightInCrossArena, { player_id: String(place) }))
    // The fight runs before the chances are read again, as the elements are evaluated in order.
    expect([fight(54), chances()]).toEqual([Tip.rivalHasMoved, before])
    const { id, params } = enter()[4] ?? { id: '', params: '' }
    player.ask(Ask.crossArenaTeam, { player_id: id })
    expect(fight(Number.parseInt(params, 10))).toBeUndefined()
    const [{ rival_info }] = pushes(player.ask(Ask.crossArenaRecords, { msg: 1 }), Tell.crossArenaRecord).slice(-1)
    // The newest record is the last one, and it must name the role that was picked from the list.
    expect(String(rival_info.role_id)).toBe(id)
  })

  test('quick fights need a place, a lower opponent, and challenges', () => {
    const player = guest()
    player.ask(Ask.enterCrossArena, { msg: 1 })
    expect(isRefused(player.ask(Ask.fightCrossArenaQuickly, { count: 1 }))).toBe(true)
    player.player.give([[CROSS_CHALLENGE, 1]])
    const ladder = player.world.common('ladder', 9)
    // Puts the player behind 40 others, at place 41, so that there are opponents on both sides.
    ladder.order = [...ladder.order.slice(0, 40), player.state.role_id, ...ladder.order.slice(40)]
    player.ask(Ask.refreshCrossArena, { msg: 1 })
    // one is free, six are in the bag, and at most five are possible at once
    expect([6, 5, 3, 1].map((count) => isRefused(player.ask(Ask.fightCrossArenaQuickly, { count })))).toEqual([
      true,
      false,
      true,
      false,
    ])
    // Only the accepted requests count: 5 + 1. After the five, two of the seven challenges were
    // left, too few for three but enough for one.
    expect(player.state.deeds?.duels).toBe(6)
  })
})
