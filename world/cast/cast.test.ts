import { expect, test } from 'vitest'
import { Ask, type Message, Tell } from '../../proto'
import { HOUR } from '../../src/app/spans'
import { ALL_STARS } from '../../src/dungeons/trials/stars'
import { RankEnum } from '../../src/ranks/RankEnum'
import { fightAgain } from '../battles'
import { cfg } from '../config'
import { faceOf } from '../faces'
import { lineUpOf } from '../lineUps'
import { stageOf } from '../openings'
import { placeOf, rankingOf } from '../ranks'
import { newest } from '../servers'
import { companionStages } from '../tables/companions/road'
import { heights } from '../tables/dungeons/climbs'
import { partnersBy } from '../tables/explore/stages'
import { collector, newcomer, stranger, type Visitor, visit } from '../testing'
import { castOf, knownCast, updatedCast, willingCast } from './cast'
import { companionsOf } from './companions'
import { isUp } from './people'

const FRIENDLY = 43300001
const ARENA = 10500001

const stagesOf = (roles: ReturnType<typeof castOf>) => roles.map((role) => faceOf(role).passage)

test('the cast of a server has forty roles, and no player can log in with their accounts', () => {
  const visitor = visit({ gm: true })
  const { world } = visitor
  visitor.reconnect()
  expect(knownCast(world, newest.id)).toEqual([])
  const cast = castOf(world, newest.id)
  expect(new Set(cast.map(({ state }) => state.name)).size).toBe(40)
  expect(castOf(world, newest.id)).toEqual(cast)
  expect(castOf(world, 1)[0]).not.toBe(cast[0])
  const thief = stranger({ world, uid: cast[0]?.state.uid })
  expect(thief.login().map(({ id }) => id)).toContain(Tell.tip)
})

test('the leaders of two neighbouring servers, who stand side by side in rankings, wear different robes', () => {
  const { visitor } = collector()
  const leaders = [newest.id, newest.id - 1].flatMap((nid) => {
    const cast = updatedCast(visitor.world, nid)
    return [0, 10, 20].map((number) => cast[number])
  })
  expect(new Set(leaders.map((role) => role?.state.hero.dresses?.[0]?.key)).size).toBe(leaders.length)
})

test('the cast follows the players along the road, each role at its own pace, and never goes back', () => {
  const visitor = visit({ gm: true })
  const { world } = visitor
  const first = stagesOf(castOf(world, newest.id))
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  expect(stagesOf(castOf(world, newest.id))).toEqual(first)
  visitor.wait(HOUR)
  const later = stagesOf(castOf(world, newest.id))
  expect([Math.max(...later), Math.min(...later)]).toEqual([42, 4])
  visitor.ask(Ask.gmCommand, { command: 'stage 2' })
  visitor.wait(HOUR)
  expect(stagesOf(castOf(world, newest.id))).toEqual(later)
})

test.each([
  ['a newcomer', newcomer],
  ['a collector', collector],
])('%s gets the old and the new place after an absence; the new one includes the progress of the cast', (_, make) => {
  const { visitor } = make({ gm: true })
  const { player, world } = visitor
  updatedCast(world, newest.id)
  const place = () => placeOf(player, RankEnum.Type.Explore)
  const left = place()
  visitor.close()
  visitor.wait(9 * HOUR)
  const told = visitor.reconnect().find(({ id }) => id === Tell.awayBattle)?.body as Message<'Res_Explore_Offline_Ret'>
  // also if the player opens the ranking at once
  const found = place()
  updatedCast(world, newest.id)
  expect([told.after, told.before_order, told.after_order, found]).toEqual([stageOf(player), left, place(), place()])
})

test('roles of the cast replace one partner at a time', () => {
  const visitor = visit({ gm: true })
  const teamsAt = (stage: number) => {
    visitor.ask(Ask.gmCommand, { command: `stage ${stage}` })
    visitor.wait(HOUR)
    return castOf(visitor.world, newest.id).map(({ state }) => Object.keys(state.partners))
  }
  const before = teamsAt(200)
  const changes = teamsAt(208).map((team, at) => team.filter((code) => !before[at]?.includes(code)).length)
  expect(Math.max(...changes)).toBeGreaterThan(0)
  expect(Math.max(...changes)).toBeLessThan(3)
})

test('a player who joins an old server finds roles on the same stage', () => {
  const friend = visit({ gm: true })
  friend.ask(Ask.gmCommand, { command: 'stage 299' })
  const stages = stagesOf(castOf(friend.world, newest.id))
  const near = (from: number, to: number) => stages.filter((stage) => stage >= from && stage <= to).length
  expect([near(2, 15), near(16, 60), near(200, 350)].every((count) => count >= 5)).toBe(true)
})

test('the rivals of a player who is stuck at a stage grow no faster than the player', () => {
  const visitor = visit({ gm: true })
  visitor.ask(Ask.gmCommand, { command: 'stage 299' })
  const bestWhen = (power: number): number => {
    visitor.state.power = String(power)
    visitor.wait(HOUR)
    return Math.max(...castOf(visitor.world, newest.id).map(({ facts }) => Number(facts.power))) / power
  }
  const [before = 0, after] = [200_000, 300_000].map(bestWhen)
  expect(before).toBeGreaterThan(1)
  expect(after).toBeCloseTo(before, 2)
})

test('the ranking of tempered equipment has roles of the cast', () => {
  const visitor = visit({ gm: true })
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  const rows = visitor.ask(Ask.ranking, { type: RankEnum.Type.Cuilian }).filter(({ id }) => id === Tell.playerRank)
  expect(rows.length).toBeGreaterThan(5)
  expect(new Set(rows.map(({ body }) => body.value)).size).toBeGreaterThan(1)
  // a temper adds as much for the cast as for a player
  const gain = cfg.get('Equip').get('Config').quench_extra_att?.[1] ?? 0
  const gains = castOf(visitor.world, newest.id)
    .flatMap(({ state }) => Object.values(state.partners))
    .flatMap(({ sub_equipments: [sword] = [] }) =>
      sword?.quench_count ? [Number(sword.permanent_attribute?.[0]?.value) / sword.quench_count] : [],
    )
  expect(new Set(gains)).toEqual(new Set([gain]))
})

test('roles fight with their own partners, the weaker role loses, and temper and hour decide when roles act', () => {
  const visitor = visit({ gm: true })
  const { world } = visitor
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  const cast = castOf(world, newest.id)
  const [strong, weak] = [cast[0], cast[9]].map((role) => lineUpOf(role as (typeof cast)[number]))
  expect(strong?.lead?.name).toBe(cast[0]?.state.name)
  expect(fightAgain(null, { fightId: FRIENDLY, seed: 5, own: strong, rival: weak })?.result).toBe(1)
  expect(fightAgain(null, { fightId: FRIENDLY, seed: 5, own: weak, rival: strong })?.result).toBe(2)
  expect(cast.filter(isUp).length).toBeGreaterThan(5)
  visitor.wait(9 * HOUR)
  const [fierce, kind] = [willingCast(world, newest.id, 'fierce'), willingCast(world, newest.id, 'kind')]
  expect(fierce.length).toBeGreaterThan(5)
  expect(kind).not.toEqual(fierce)
})

test('the cards of the cast show the same partners, companions and robes to each player', () => {
  const { visitor } = collector()
  visitor.ask(Ask.gmCommand, { command: 'stage 300' })
  visitor.wait(HOUR)
  const cast = castOf(visitor.world, newest.id)
  const cards = () =>
    cast.map((role) => {
      const { stance, couple_stance, beauty_stance, matrix_stance } = lineUpOf(role)
      const beside = [couple_stance, beauty_stance, matrix_stance].map((units) =>
        units.map(({ code, star }) => `${code} ${star}`).join(),
      )
      return { partners: stance.length, beside: beside.join(' | ') }
    })
  const before = cards()
  const [main] = Object.values(visitor.state.formations)
  const alone = { formation_data: main?.formation_data.slice(0, 1), beauties_data: [], fairies_data: [] }
  Object.assign(main ?? {}, { ...alone, matrixs_data: [] })
  expect(cards()).toEqual(before)
  expect(new Set(before.map(({ beside }) => beside)).size).toBeGreaterThan(30)
  const faces = cast.map(faceOf)
  for (const [at, { passage, dresses }] of faces.entries()) {
    expect(before[at]?.partners).toBe(passage < 12 ? partnersBy(passage) : 5)
    expect(before[at]?.beside === ' |  | ').toBe(passage <= companionStages.power)
    expect(new Set(dresses.map(({ key }) => key)).size).toBe(dresses.length)
  }
  // the first role has the usual growth of its stage in all things
  const [{ job, title, vip, head_frame, break_level } = {}] = faces
  expect([job, title, vip, break_level].every((one) => Number(one) > 0)).toBe(true)
  expect(head_frame).not.toBe(faces.at(-1)?.head_frame)
})

test.each([
  ['evening', 34, 33_000, [1, 1, 1]],
  ['week', 273, 230_000, [3, 3, 2]],
])(
  'on the stage that players reach after one %s, roles of the cast have as many companions as these players',
  (_, stage, power, usual) => {
    visit()
    for (const role_id of [1, 2, 3, 4]) {
      const { couple_stance, beauty_stance, matrix_stance } = companionsOf({ role_id, stage, power })
      expect([couple_stance, beauty_stance, matrix_stance].map(({ length }) => length)).toEqual(usual)
    }
  },
)

/** The number of fights that the player wins against roles with the same power. */
function winsOf({ player, world }: Visitor, share = 1): number {
  const own = lineUpOf(player)
  const wins = castOf(world, newest.id).flatMap((role, at) => {
    if (at % 2 > 0) {
      return []
    }
    role.state.power = String(Math.round(share * Number(own.power)))
    const rival = lineUpOf(role)
    const fight = { fightId: ARENA, seed: 11 + at }
    const attack = fightAgain(null, { ...fight, own, rival })
    const defence = fightAgain(null, { ...fight, own: rival, rival: own })
    return [attack?.result === 1, defence?.result === 2]
  })
  return wins.filter(Boolean).length / wins.length
}

test.each([3, 4])('a new player with %i partners wins about half of the even fights', (count) => {
  const visitor = visit({ gm: true })
  for (const command of ['stage 12', 'partner_show']) {
    visitor.ask(Ask.gmCommand, { command })
  }
  const codes = Object.keys(visitor.state.partners).slice(0, count).map(Number)
  for (const partner of Object.values(visitor.state.partners)) {
    Object.assign(partner, { level: 15, star: 0, break_level: 1, refining: 0, god_level: 0, sub_equipments: [] })
  }
  Object.assign(visitor.state.formations[1] ?? {}, {
    formation_data: codes.map((value, at) => ({ key: at + 1, value })),
  })
  const wins = winsOf(visitor)
  expect(wins).toBeGreaterThan(0.2)
  expect(wins).toBeLessThan(0.8)
})

test('roles with the same power win equally often, and a role with much less power loses', () => {
  const { visitor } = collector()
  // line-ups have strengths against each other, so a little more power doesn't decide
  const [weaker, even, stronger] = [0.7, 1, 1.4].map((share) => winsOf(visitor, share))
  expect(weaker).toBeGreaterThan(0.75)
  expect(even).toBeGreaterThan(0.2)
  expect(even).toBeLessThan(0.8)
  expect(stronger).toBeLessThan(0.25)
})

test('partners of the cast are ranked by their power in a fight, and companions of weaker roles are less developed', () => {
  const { visitor } = collector()
  const { player } = visitor
  const own = lineUpOf(player)
  const levelsOf = ({ couple_stance, beauty_stance }: typeof own) =>
    [...couple_stance.map(({ level_id }) => level_id), ...beauty_stance.map(({ level }) => level)].join()
  const role = castOf(visitor.world, newest.id)[0] as ReturnType<typeof castOf>[number]
  const rankedAt = (power: number): number => {
    role.state.power = String(power)
    const worths = Object.keys(role.state.partners).map((code) => {
      const rows = visitor.ask(Ask.rankedPartners, { code: Number(code) }).filter(({ id }) => id === Tell.rankedPartner)
      return rows.find(({ body }) => body.role_info.role_id === role.state.role_id)?.body.value
    })
    return worths.reduce((sum, worth) => sum + Number(worth), 0) / power
  }
  const power = Number(own.power)
  expect([rankedAt(power), rankedAt(10 * power)].every((share) => share > 0.6 && share < 1.5)).toBe(true)
  role.state.power = String(power / 50)
  expect(levelsOf(lineUpOf(role))).not.toBe(levelsOf(own))
})

test('roles have the usual levels, floors and damage against gods of their stage', () => {
  const { TrialTower, TowerCamp_Heaven, Kunlun, AncientGod } = RankEnum.Type
  const visitor = visit({ gm: true })
  const bestAt = (stage: number, power: number): number[] => {
    visitor.ask(Ask.gmCommand, { command: `stage ${stage}` })
    visitor.state.power = String(power)
    visitor.wait(HOUR)
    const [first] = castOf(visitor.world, newest.id)
    const ranked = [TrialTower, TowerCamp_Heaven, Kunlun].map((type) => rankingOf(visitor.world, newest.id, type)[0])
    const [god] = rankingOf(visitor.world, newest.id, AncientGod)
    const blow = Number(god?.value) / Number(god?.role.facts.power)
    const { level, refining_level = 0 } = first?.facts.hero ?? {}
    return [level ?? 0, refining_level, ...ranked.map((one) => (one?.value ?? 0) % 10_000), blow]
  }
  // the values of an active player on the seventh and on the ninetieth day
  const [week, months] = [bestAt(247, 205e3), bestAt(700, 2.1e6)]
  const near = (found: readonly number[], usual: readonly number[]) => found.map((one, at) => one / (usual[at] ?? 1))
  for (const share of [...near(week, [80, 125, 58, 30, 58, 24]), ...near(months, [160, 381, 190, 90, 190, 26])]) {
    // roles climb only floors that they win with any partners, which are fewer than a player's
    expect(share).toBeGreaterThan(0.7)
    expect(share).toBeLessThan(1.6)
  }
})

test('no role gets beyond the last row of a table, and a player who is there leads the rankings', () => {
  const { TrialTower, FusangTree, Kunlun, TrialRule, NineStarRank, WonderLand, TowerCamp_Hell } = RankEnum.Type
  const visitor = visit({ gm: true })
  const { world } = visitor
  // this creates the roles before the player
  castOf(world, newest.id)
  const player = stranger({ world })
  player.login()
  const floors = cfg.get('Forbidden').get('ForbiddenPoint').keys.length
  const climbs = [`tower ${heights.tower}`, `tree ${heights.tree}`, `设置昆仑禁地关卡 ${floors}`]
  for (const command of ['stage 3000', ...climbs, 'law 99', 'trials 99']) {
    player.ask(Ask.gmCommand, { command })
  }
  visitor.wait(HOUR)
  const [first] = castOf(world, newest.id)
  expect(first && stageOf(first)).toBeGreaterThan(1500)
  const partners = Object.values(first?.state.partners ?? {})
  const last = cfg.get('Role').get('Practice').getLast()?.id ?? 0
  expect(new Set([first?.state.hero.level, ...partners.map(({ level }) => level)])).toEqual(new Set([last]))
  expect(new Set(partners.map(({ star }) => star))).toEqual(
    new Set([cfg.get('Partner').get('PartnerStar').getLast()?.id]),
  )
  const places = [TrialTower, FusangTree, Kunlun, TrialRule].map((type) => placeOf(player.player, type))
  expect(places).toEqual([1, 1, 1, 1])
  const best = [NineStarRank, WonderLand, TowerCamp_Hell].map((type) => rankingOf(world, newest.id, type)[0]?.value)
  const [chapters, mazes, camps] = [
    cfg.get('Nine').get('Chapter'),
    cfg.get('Demon').get('Maze'),
    cfg.get('TowerCamp').get('Barrier'),
  ]
  expect(best).toEqual([chapters.keys.length * ALL_STARS, mazes.keys.length, camps.values.at(-1)?.id])
})
