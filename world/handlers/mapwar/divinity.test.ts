/*
 * Plays the war for places through a visitor's requests, and compares the stored values, the war's
 * seats and roles, the mails and the refusal tips with what the rules must give. Before each test
 * a new visitor opens the map, which prepares the war and tells the player about the places;
 * fights depend on that, because they are refused when the player's knowledge of a place is out of
 * date. Time passes through the visitor's waits and the world's clock. Some tests write to the war
 * directly or call the deeds without a request, to reach states that a client could not bring
 * about alone.
 */
import { beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { JADE } from '../../../src/app/items/things'
import { DivinityEnum, DivinityVar } from '../../../src/mapwar/divinity/DivinityVar'
import { progressKey } from '../../../src/mapwar/divinity/order/DivinityOrderVar'
import { castOf } from '../../cast/cast'
import { cfg } from '../../config'
import { ModuleId } from '../../modules'
import type { Player, Reward } from '../../Player'
import { together } from '../../rewards'
import { CRYSTAL, MERIT } from '../../tables/mapwar/divinity'
import { DIVINITY_ORDER } from '../../tables/mapwar/divinityOrder'
import { collector, tipOf, type Visitor } from '../../testing'
import { collect, occupy, win } from './deeds'
import { harvestAt } from './harvest'
import { allPositions, buildAt, DIVINITY, levelOf, placeOf, standingOf, warOf } from './war'

const { FightType: Fight } = DivinityEnum
/** the module of the pass for these fights */
const ORDER = ModuleId.DivinityOrderModel
const { Keys } = DivinityVar

let visitor: Visitor
const ids = (all: readonly { readonly id: number }[]) => all.map(({ id }) => id)
const at = (key: number) => visitor.player.get(DIVINITY, key)
const war = () => warOf(visitor.player)
/**
 * Reads the seats at the moment of the call, so after the visitor has taken a free place the next
 * call gives a different one.
 */
const free = () => allPositions().filter((position) => !war().seats[position] && levelOf(position) === 1)[0] as number
const fight = (pos_id: number, type: number, seed = 7) =>
  visitor.ask(Ask.fightForPlace, { pos_id, type, verify_data: { result: 1, begin_seed: seed, last_seed: 0 } })

beforeEach(() => {
  visitor = collector().visitor
  visitor.ask(Ask.divinityMap, { type: 1 })
})

test('most places have holders at the beginning, and some of the low ones are free', () => {
  const held = allPositions().filter((position) => war().seats[position])
  expect(held.length).toBeGreaterThan(30)
  expect(free()).toBeGreaterThan(0)
  // As many different roles as held places: no role holds two of them.
  expect(new Set(held.map((position) => war().seats[position]?.role)).size).toBe(held.length)
})

test('a free place is won from its guardians, gives a harvest, and can be changed for another one', () => {
  const position = free()
  const told = fight(position, Fight.Occupy)
  expect(ids(told)).toContain(Tell.divinityFightAwards)
  // Energy begins at its limit, and one fight takes the cost of a fight from it, which leaves 25.
  expect([at(Keys.Position), at(Keys.Energy)]).toEqual([position, 25])
  // No time has passed since the place was taken, so there is nothing to collect and the claim is
  // refused.
  expect(tipOf(visitor.ask(Ask.claimPlaceAwards, {}))).toBe(901719)
  visitor.wait(1300)
  visitor.ask(Ask.claimPlaceAwards, {})
  // Of the 1300 seconds 1200 are counted as whole periods. The other 100 stay open and count
  // towards the next claim.
  expect(at(Keys.Last_Awards_Time)).toBe(visitor.world.now() - 100)
  // Taking another place empties the old one, since a role holds one place at a time.
  fight(free(), Fight.Occupy)
  expect(war().seats[position]).toBeUndefined()
})

test('refuses fights without energy, at protected places, or without any gain', () => {
  const position = free()
  expect(tipOf(fight(position, Fight.Rob))).toBe(901701)
  expect(tipOf(fight(9999, Fight.Occupy))).toBeDefined()
  fight(position, Fight.Occupy)
  expect(tipOf(fight(position, Fight.Occupy))).toBe(901174)
  // Too little for a fight: the refusal comes before energy is written, so the 4 points must still
  // be there afterwards.
  visitor.player.set(DIVINITY, { [Keys.Energy]: 4 })
  expect(tipOf(fight(free(), Fight.Occupy))).toBe(901176)
  expect(at(Keys.Energy)).toBe(4)
})

/** The weakest holder whose place can be attacked. */
function prey(): number {
  const powerAt = (position: number) =>
    Number(visitor.world.players.get(war().seats[position]?.role ?? 0)?.state.power ?? 0)
  // Holders that already have a master are left out. After a holder has been made a guard, the
  // next call therefore finds somebody else.
  return allPositions()
    .filter((position) => war().seats[position] && !war().roles[war().seats[position]?.role ?? 0]?.master)
    .sort((a, b) => powerAt(a) - powerAt(b))[0] as number
}

test('a beaten player becomes the guard of the winner, who gets tribute; both read it in the log', () => {
  const position = prey()
  const guard = war().seats[position]?.role
  fight(free(), Fight.Occupy)
  const told = fight(position, Fight.Dominate)
  expect(war().roles[visitor.state.role_id]?.guard).toBe(guard)
  expect(told.find(({ id }) => id === Tell.ownDivinityPlace)?.body.slave_info.role_id).toBe(String(guard))
  // The target is a new holder, so the refusal comes from the guard that the player already has.
  expect(tipOf(fight(prey(), Fight.Dominate))).toBe(901713)
  const logs = visitor.ask(Ask.divinityLog, {}).find(({ id }) => id === Tell.divinityLog)?.body.logs
  expect(logs.at(-1)?.type).toBe(Fight.Dominate)
  visitor.wait(1300)
  const own = visitor.ask(Ask.claimPlaceAwards, {}).find(({ id }) => id === Tell.award)
  // When a guard has paid, the award names that, even if the player's own harvest is part of the
  // same claim.
  expect(own?.body.params).toEqual(['901725'])
  visitor.ask(Ask.leavePlace, {})
  expect(war().roles[visitor.state.role_id]?.guard).toBe(0)
})

test("the player's own actions never lose a harvest", () => {
  const { player } = visitor
  const crystals = () => player.count(CRYSTAL)
  const mailed = () => visitor.state.mailbox?.mails.at(-1)?.attachments?.find(({ key }) => key === CRYSTAL)?.value ?? 0
  const held = free()
  // The amount in the first entry of the building's harvest, or 0 without one; it serves as the
  // measure for the sums below.
  const [[, each = 0] = []] = buildAt(held)?.harvest ?? []
  fight(held, Fight.Occupy)
  fight(prey(), Fight.Dominate)
  visitor.wait(3600)
  // the player has a master only now, so the last hour's harvest isn't shared
  const own = () => harvestAt(visitor.world, war(), at(Keys.Position)).find(([code]) => code === CRYSTAL)?.[1]
  const before = own()
  expect(before).toBeGreaterThanOrEqual(6 * each)
  // The master is written straight into the standing, and its service starts now. Periods before
  // that moment must not be shared, so the harvest has to stay as it was.
  standingOf(war(), visitor.state.role_id).master = 1
  standingOf(war(), visitor.state.role_id).serves = visitor.world.now()
  expect(own()).toBe(before)
  standingOf(war(), visitor.state.role_id).master = 0
  // the player takes another place
  let had = crystals()
  // The winner collects the old place's harvest and the guard's tribute before moving, and the
  // spoils of the fight come on top.
  fight(free(), Fight.Occupy)
  expect(crystals() - had).toBeGreaterThan(6 * each)
  // the player releases the guard
  visitor.wait(3600)
  had = crystals()
  // Releasing the guard must still pay out what it has yielded up to now.
  visitor.ask(Ask.leavePlace, {})
  expect(crystals()).toBeGreaterThan(had)
  // at the end of the season the merit that has gathered counts for its pass
  const merit = player.count(MERIT)
  visitor.ask(Ask.gmCommand, { command: 'divinity next' })
  expect(Number(mailed()) % 20).toBeGreaterThan(0)
  expect(player.count(MERIT)).toBeGreaterThan(merit)
})

test('a place and a guard give the same to a player who claims often, also after a change of place', () => {
  fight(free(), Fight.Occupy)
  fight(prey(), Fight.Dominate)
  const begun = visitor.world.now()
  // Adds up what eight hours bring when the player claims every so many seconds. Each run has its
  // own twin of the visitor, so one run's claims don't reduce the next one's. Up to the time given
  // by moves, the player also changes between two places after a claim.
  const sumOf = (seconds: number, moves = 0) => {
    const { player, world } = visitor.twin()
    const things: Reward[] = []
    const claimAt = (time: number) =>
      world.clock.makeUp(begun + time, () => {
        const { own, tribute } = collect(player)
        things.push(...own, ...tribute)
        if (time < moves) {
          occupy(world, warOf(player), player, placeOf(warOf(player), player.state.role_id) === first ? second : first)
        }
      })
    // Stops short of the eighth hour, because the last claim is made separately at exactly that
    // time. Runs with different steps thus cover the same span; a step of eight hours skips the
    // loop and claims once.
    for (let time = seconds; time < 8 * 3600; time += seconds) {
      claimAt(time)
    }
    claimAt(8 * 3600)
    return together(things).sort(([one], [other]) => one - other)
  }
  // The function above reads these two when it is called, so they must be set before its first
  // call. Both are free here, as the visitor already sits elsewhere.
  const [first = 0, second = 0] = allPositions().filter((one) => !war().seats[one] && levelOf(one) === 1)
  const once = sumOf(8 * 3600)
  expect(once.length).toBeGreaterThan(3)
  // Steps of 3300 seconds give 8 claims in the loop and steps of 1170 give 24, each with one more
  // at 28800. Losing the open seconds at a claim would make these sums smaller than the single
  // one.
  expect([55 * 60, 1170].map((seconds) => sumOf(seconds))).toEqual([once, once])
  // links between places change the rest
  const rare = (all: readonly Reward[]) => all.filter(([code]) => code !== CRYSTAL && code !== MERIT)
  // The claims at 3300, 6600 and 9900 seconds lie before 10800, so this run moves three times.
  expect(rare(sumOf(55 * 60, 3 * 3600))).toEqual(rare(once))
})

test('a player who is driven away keeps the uncollected harvest, and hears only of a loss that still stands', () => {
  const { player, world } = visitor
  // Lets a member of the cast expel the visitor by calling the deed itself, without a fight or its
  // energy.
  const lose = () => {
    const position = at(Keys.Position)
    const striker = castOf(world, player.state.nid)[0] as Player
    world.attempts.run(() => void win(world, { type: Fight.Expel, striker, position, uuid: '1' }))
  }
  fight(free(), Fight.Occupy)
  visitor.wait(3600)
  const merit = player.count(MERIT)
  const letters = () =>
    player.state.mailbox?.mails.filter(({ title_placeholder: [title] = [] }) => title === '神位所存') ?? []
  const broughtBy = (letter: number) => letters()[letter]?.attachments?.map(({ key }) => key)
  lose()
  // Merit reaches the player at once, while the rest of the harvest waits in a letter and no award
  // is shown.
  expect(player.count(MERIT)).toBeGreaterThan(merit)
  expect([ids(visitor.take()).includes(Tell.award), broughtBy(0)]).toEqual([false, expect.arrayContaining([CRYSTAL])])
  fight(free(), Fight.Occupy)
  // Taking a new place has cleared the mark of the loss, so the login has nothing to report.
  expect(ids(visitor.reconnect())).not.toContain(Tell.placeLost)
  visitor.wait(3600)
  visitor.close()
  // Now the loss happens while the visitor is away. The mark stays, and the next login tells of
  // it.
  lose()
  expect(ids(visitor.reconnect())).toContain(Tell.placeLost)
  expect(broughtBy(1)).toContain(CRYSTAL)
})

test('a robber takes a part of the harvest', () => {
  const position = prey()
  const loot = visitor.ask(Ask.placeAwards, { type: 2, pos_id: position }).find(({ id }) => id === Tell.placeAwards)
    ?.body.awards
  expect(loot.length).toBeGreaterThan(0)
  const before = war().seats[position]?.got ?? 0
  fight(position, Fight.Rob)
  // A robbery moves the holder's counted time forward, so the holder can no longer collect that
  // part.
  expect(war().seats[position]?.got).toBeGreaterThan(before)
  fight(position, Fight.Rob)
  fight(position, Fight.Rob)
  fight(position, Fight.Rob)
  expect(tipOf(fight(position, Fight.Rob))).toBe(901717)
})

test('a season ends with prizes by mail, and the next one begins with free places', () => {
  fight(free(), Fight.Occupy)
  visitor.wait(3600)
  const { season } = war()
  visitor.ask(Ask.gmCommand, { command: 'divinity next' })
  expect(visitor.state.mailbox?.mails.length).toBeGreaterThan(0)
  expect(tipOf(fight(free(), Fight.Occupy))).toBe(901727)
  expect(war().history.at(-1)?.season).toBe(season)
  // The first command closed the season, with prizes and an entry in the history; the second one
  // begins a new season, still without seats.
  visitor.ask(Ask.gmCommand, { command: 'divinity next' })
  expect([war().season, at(Keys.Position), Object.keys(war().seats).length]).toEqual([season + 1, 0, 0])
  // Opening the map is what fills the new season's places with holders.
  visitor.ask(Ask.divinityMap, { type: 1 })
  expect(Object.keys(war().seats).length).toBeGreaterThan(30)
})

test('unclaimed quests of a season count for the pass that was bought, and their jade is sent by mail', () => {
  const { player } = visitor
  visitor.ask(Ask.gmCharge, { id: DIVINITY_ORDER })
  fight(free(), Fight.Occupy)
  // Takes away all merit that the fight has given.
  player.give([[MERIT, -player.count(MERIT)]])
  const quests = cfg.get('Privilege').get('DivinityQuest').values
  // Sets each quest's progress to its target, so all are complete but none is claimed.
  player.set(ORDER, Object.fromEntries(quests.map((quest) => [progressKey(quest), quest.target])))
  visitor.ask(Ask.gmCommand, { command: 'divinity next' })
  visitor.ask(Ask.gmCommand, { command: 'divinity next' })
  visitor.ask(Ask.divinityMap, { type: 1 })
  const letter = player.state.mailbox?.mails.find(({ title_placeholder: [title] = [] }) => title?.includes('神域战令'))
  const codes = letter?.attachments?.map(({ key }) => key)
  expect(codes).toEqual(expect.arrayContaining([JADE, CRYSTAL]))
  expect(codes).not.toContain(MERIT)
})

test('energy comes back point by point, also during an absence', () => {
  fight(free(), Fight.Occupy)
  expect(at(Keys.Energy)).toBe(25)
  visitor.wait(361)
  expect(at(Keys.Energy)).toBe(26)
  visitor.close()
  visitor.world.clock.moveOn(5 * 360)
  visitor.reconnect()
  // With 360 seconds for a point, five are due since the last one, but from 26 the limit leaves
  // room for four.
  expect(at(Keys.Energy)).toBe(30)
})

test('attacks on a player are spread over the day', () => {
  fight(free(), Fight.Occupy)
  // Every random draw gives the lowest value, which makes the attacks of the cast repeatable.
  Object.assign(visitor.world, { random: () => 0 })
  for (let hour = 0; hour < 6; hour++) {
    visitor.wait(3600)
    // the player frees himself each time
    standingOf(war(), visitor.state.role_id).master = 0
  }
  // it is nine in the morning
  expect(standingOf(war(), visitor.state.role_id).struck).toBe(3)
})
