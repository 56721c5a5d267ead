/*
 * Drives the line-up requests through a simulated client and checks both the messages that come
 * back and the state that they leave. A test starts from a visitor made by visit(), mostly through
 * leader(), which adds two partners to the line-up that a new player has. Requests go out with
 * ask, and team() then picks one message out of the answer by its id. Refusals are recognised by a
 * tip message or through isRefused. The expected positions and levels depend on the order of the
 * requests, since later steps build on earlier ones.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { cfg } from '../config'
import { lineUpOf } from '../lineUps'
import { isRefused, visit } from '../testing'

/**
 * Positions count from 1, so places(QILIN, TURTLE) gives key 1 with 12000100 and key 2 with
 * 12000300.
 */
const places = (...codes: number[]) => codes.map((value, at) => ({ key: at + 1, value }))
/**
 * The first code is the partner that a new player already has at position 1, which is why leader()
 * gives and adds just the other two.
 */
const [QILIN, TURTLE, SUE] = [12000100, 12000300, 12013100]

/** a player with three partners in the main line-up */
function leader() {
  const visitor = visit()
  const { player } = visitor
  player.attempt(() => {
    player.give([
      [TURTLE, 1],
      [SUE, 1],
    ])
  })
  // These answers aren't checked here. The first test confirms that the three partners end up at
  // positions 1, 2 and 3.
  visitor.ask(Ask.addPartner, { formation_id: 1, index: 2, code: TURTLE })
  visitor.ask(Ask.addPartner, { formation_id: 1, index: 3, code: SUE })
  return visitor
}

/**
 * Takes the first message with the wanted id. Without such a message the result is undefined, and
 * toMatchObject then fails.
 */
function team(answer: { id: number; body: unknown }[], push: number = Tell.formation) {
  return answer.find(({ id }) => id === push)?.body
}

test('a new player has a line-up, in which single partners can be replaced', () => {
  const main = { formation_id: 1, role: 6 }
  expect(team(visit().reconnect())).toMatchObject({ ...main, formation_data: places(QILIN) })
  const player = leader()
  expect(team(player.reconnect())).toMatchObject({ ...main, formation_data: places(QILIN, TURTLE, SUE) })
  // toMatchObject compares arrays with their length, so these two entries also prove that nothing
  // is left at position 2.
  expect(team(player.ask(Ask.removePartner, { formation_id: 1, index: 2 }))).toMatchObject({
    formation_data: [{ key: 1 }, { key: 3 }],
  })
  expect(team(player.ask(Ask.addPartner, { formation_id: 1, index: 5, code: TURTLE }))).toMatchObject({
    formation_data: [{ key: 1 }, { key: 3 }, { key: 5, value: TURTLE }],
  })
  // The hero stands at 6 and TURTLE at 5, so the swap moves the hero's role to 5 and the partner
  // to 6.
  expect(team(player.ask(Ask.swapPartners, { formation_id: 1, first_index: 6, second_index: 5 }))).toMatchObject({
    role: 5,
    formation_data: [{ key: 1 }, { key: 3 }, { key: 6 }],
  })
})

// The rows are built to break one rule at a time. In the row for another race, the loan names the
// member and an owned partner, so what remains to refuse it is the race: 32 % 10 is 2, and QILIN
// doesn't belong to it.
test.each([
  ['a place that is taken', Ask.addPartner, { formation_id: 1, index: 1, code: TURTLE }],
  ['a partner twice', Ask.addPartner, { formation_id: 1, index: 4, code: TURTLE }],
  ["a partner that the player doesn't have", Ask.addPartner, { formation_id: 1, index: 4, code: 12000500 }],
  ['an unknown place', Ask.addPartner, { formation_id: 1, index: 7, code: TURTLE }],
  ['an unknown line-up', Ask.addPartner, { formation_id: 999, index: 1, code: TURTLE }],
  [
    'another race',
    Ask.saveVibes,
    { formation_id: 32, formation_data: places(QILIN), resonance: [{ key: QILIN, value: TURTLE }] },
  ],
  ['an empty line-up', Ask.saveWonderFormation, { formation_id: 101 }],
] as const)('refuses %s', (_, id, body) => {
  const player = leader()
  // Line-ups are changed in place, so a kept reference would be equal to itself whatever happened.
  // The JSON text keeps the earlier values.
  const before = JSON.stringify(player.state.formations)
  expect(player.ask(id, body as never).map((one) => one.id)).toContain(Tell.tip)
  expect(JSON.stringify(player.state.formations)).toBe(before)
})

test('a line-up that is saved as a whole is sent back with the message of its kind', () => {
  const player = leader()
  const formation_data = places(QILIN, TURTLE)
  expect(
    team(player.ask(Ask.saveWonderFormation, { formation_id: 101, role: 6, formation_data }), Tell.wonderFormation),
  ).toMatchObject({
    formation_data,
  })
  // The member QILIN fights with SUE's growth. SUE has no place in the line-up and is therefore
  // expected among the others.
  const operation = [{ key: QILIN, value: SUE }]
  expect(
    team(
      player.ask(Ask.saveFormationCopy, { formation_id: 21, role: 6, formation_data, operation }),
      Tell.formationCopy,
    ),
  ).toMatchObject({
    role: { pos: 6, lead: { name: player.state.name } },
    formation_data: [{ index: 1, partner: { code: QILIN, remaining_hp: '10000' } }, { index: 2 }],
    others: [{ code: SUE }],
  })
  // QILIN joins line-up 41 first, so line-up 42, which contains QILIN as well, has to be refused.
  player.ask(Ask.saveGroupMember, { formation_id: 41, role: 6, formation_data: places(QILIN) })
  expect(player.ask(Ask.saveGroupMember, { formation_id: 42, role: 6, formation_data }).map(({ id }) => id)).toContain(
    Tell.tip,
  )
  // A login sends the stored line-ups again, with one kind of message for the main line-up, the
  // wonder line-up, the copy and the group.
  expect(player.reconnect().map(({ id }) => id)).toEqual(
    expect.arrayContaining([Tell.formation, Tell.wonderFormation, Tell.formationCopy, Tell.formationGroup]),
  )
})

test.each([
  ['the main line-up', 1, 6],
  ['a line-up of copies', 21, 2],
  ['a line-up that the player has not made', 91, 6],
])('others see the hero at his place in %s', (_, id, place) => {
  const player = leader()
  const formation_data = places(QILIN)
  // The copy puts the hero at 2 while he stays at 6 in the main line-up, so the two places can be
  // told apart. Line-up 91 is never saved and is expected to show 6, as the main one does.
  player.ask(Ask.saveFormationCopy, { formation_id: 21, role: 2, formation_data })
  expect(lineUpOf(player.player, id).lead?.pos).toBe(place)
})

test('after exchanges in a ring each partner has the growth of exactly one partner', () => {
  const player = leader()
  const codes = [QILIN, TURTLE, SUE]
  // The levels become 10, 20 and 30, so a level in the result tells whose growth it is.
  for (const [at, code] of codes.entries()) {
    Object.assign(player.state.partners[code] ?? {}, { level: 10 * (at + 1) })
  }
  // the tortoise has replaced the unicorn, which then replaced the third partner
  const operation = [
    { key: TURTLE, value: QILIN },
    { key: QILIN, value: SUE },
  ]
  const order = { formation_id: 21, role: 6, formation_data: places(TURTLE, QILIN), operation }
  player.ask(Ask.saveFormationCopy, order)
  const { partners = {} } = player.state.copies[21]?.taken ?? {}
  // QILIN takes SUE's 30 and TURTLE takes QILIN's 10. SUE gave its growth to QILIN, which gave its
  // own to TURTLE, so SUE is left with TURTLE's 20.
  expect(codes.map((code) => partners[code]?.level)).toEqual([30, 10, 20])
})

test("a partner can't be in two line-ups of a group", () => {
  const player = leader()
  // Returns whether the request was refused, so false means that the line-up was saved.
  const save = (formation_id: number, ...codes: number[]) =>
    isRefused(player.ask(Ask.saveWonderFormation, { formation_id, role: 6, formation_data: places(...codes) }))
  const standing = (id: number) => player.state.formations[id]?.formation_data.map(({ value }) => value)
  // Line-ups 104 and 105 share a group, so TURTLE leaves 104 when it joins 105. Line-up 101 isn't
  // in that group, and saving QILIN there leaves 104 alone.
  expect([save(104, QILIN, TURTLE), save(105, TURTLE, SUE), save(101, QILIN)]).toEqual([false, false, false])
  expect([standing(104), standing(105)]).toEqual([[QILIN], [TURTLE, SUE]])
  // the last member can't leave
  expect([save(105, QILIN), standing(104)]).toEqual([true, [QILIN]])
})

test("a partner that replaces a member gets the member's growth", () => {
  const player = leader()
  const { partners } = player.state
  Object.assign(partners[QILIN] as object, { level: 40, break_level: 3, star: 2, refining: 1 })
  // TURTLE has to leave first. As a member it would swap places with QILIN instead of replacing
  // it.
  player.ask(Ask.removePartner, { formation_id: 1, index: 2 })
  const answer = player.ask(Ask.replacePartner, { formation_id: 1, index: 1, code: TURTLE })
  expect(answer.map(({ id }) => id)).toEqual(expect.arrayContaining([Tell.partner, Tell.formation]))
  expect(player.state.partners[TURTLE]).toMatchObject({ level: 40, break_level: 3, star: 0, refining: 0 })
  // sage stages stay with partners that can reach them
  expect(player.state.partners[QILIN]).toMatchObject({ level: 1, break_level: 0, star: 2, refining: 1 })
  expect(team(answer)).toMatchObject({ formation_data: [{ key: 1, value: TURTLE }, { key: 3 }] })
  // a member that is chosen swaps places
  expect(team(player.ask(Ask.replacePartner, { formation_id: 1, index: 3, code: TURTLE }))).toMatchObject({
    formation_data: [
      { key: 1, value: SUE },
      { key: 3, value: TURTLE },
    ],
  })
  // The second exchange passes level 40 on from TURTLE to SUE, the member that was replaced.
  expect(player.state.partners[SUE]?.level).toBe(40)
})

test("a partner that replaces a member also replaces it in other modes, if it isn't there already", () => {
  const [FOX, CROWER] = [12000500, 12055100]
  const player = leader()
  const { formations, partners, vibes } = player.state
  player.player.attempt(() => {
    player.player.give([
      [FOX, 1],
      [CROWER, 1],
    ])
  })
  for (const [at, code] of [QILIN, SUE].entries()) {
    player.ask(Ask.addPartner, { formation_id: 3, index: at + 1, code })
  }
  const save = (formation_id: number, ...codes: number[]) =>
    player.ask(Ask.saveWonderFormation, { formation_id, role: 6, formation_data: places(...codes) })
  save(101, QILIN, TURTLE)
  save(102, SUE, FOX)
  save(104, FOX, QILIN)
  // The last digit of the line-up's id has to match the race of its members, so the id is 30 plus
  // SUE's race.
  const race = cfg.get('Partner').get('Partner').get(SUE)?.camp ?? 0
  const lent = { formation_id: 30 + race, formation_data: places(SUE), resonance: [{ key: SUE, value: QILIN }] }
  player.ask(Ask.saveVibes, lent)
  // Raised after the line-ups are saved, so that QILIN is clearly the stronger partner when the
  // exchange begins.
  Object.assign(partners[QILIN] as object, { level: 40 })
  const standing = (id: number) => formations[id]?.formation_data.map(({ value }) => value)
  const all = () => [1, 3, 101, 102, 104].map(standing)

  // FOX gets level 40 and takes QILIN's place in 3 and 101. It stood in 102, which can't share it
  // with 101, so QILIN goes there. Line-up 104 has both already and stays as it is.
  const told = player.ask(Ask.replacePartner, { formation_id: 1, index: 1, code: FOX })
  expect(all()).toEqual([
    [FOX, TURTLE, SUE],
    [FOX, SUE],
    [FOX, TURTLE],
    // a partner can't be in two line-ups of a match
    [SUE, QILIN],
    [FOX, QILIN],
  ])
  expect(vibes[30 + race]?.resonance).toEqual([{ key: SUE, value: FOX }])
  // The two messages are for 101 and 102; the unchanged 104 isn't sent.
  expect(told.filter(({ id }) => id === Tell.wonderFormation)).toHaveLength(2)

  // the main line-up doesn't change with other ones
  player.ask(Ask.replacePartner, { formation_id: 3, index: 1, code: CROWER })
  expect([standing(1), standing(3), standing(101)]).toEqual([
    [FOX, TURTLE, SUE],
    [CROWER, SUE],
    [CROWER, TURTLE],
  ])

  // the partner gives its growth to a member, which takes its place there
  player.ask(Ask.replacePartner, { formation_id: 1, index: 2, code: CROWER })
  // TURTLE receives level 40 from CROWER, so here the replaced member is the stronger one and
  // takes CROWER's place in 3. Line-up 101 has both partners and doesn't change.
  expect([standing(1), standing(3), standing(101)]).toEqual([
    [FOX, CROWER, SUE],
    [TURTLE, SUE],
    [CROWER, TURTLE],
  ])
})

test('of two partners with the same level, the one with better gear fights in other modes', () => {
  const player = leader()
  const { formations, partners } = player.state
  player.ask(Ask.saveWonderFormation, { formation_id: 101, role: 6, formation_data: places(QILIN) })
  // QILIN has the lower level but equipment at level 30, while TURTLE gets the plain level 40.
  // Comparing the levels 39 and 40 alone would favour the wrong partner after the exchange.
  Object.assign(partners[QILIN] as object, { level: 39, sub_equipments: [{ code: 31000101, level: 30 }] })
  Object.assign(partners[TURTLE] as object, { level: 40 })
  player.ask(Ask.replacePartner, { formation_id: 1, index: 1, code: TURTLE })
  expect(partners[TURTLE]).toMatchObject({ level: 39, sub_equipments: [{ level: 30 }] })
  expect(formations[101]?.formation_data).toEqual(places(TURTLE))
})

test('a reset refunds the price that was paid for godhood, also after exchanges of growth', () => {
  const [FOX, CROWER] = [12000500, 12055100]
  const player = leader()
  player.player.attempt(() => {
    player.player.give([
      [FOX, 1],
      [CROWER, 1],
    ])
  })
  const { partners, items } = player.state
  Object.assign(partners[FOX] as object, { star: 21, level: 40, refining: 12, god_level: 6 })
  Object.assign(partners[CROWER] as object, { star: 21 })
  player.ask(Ask.addPartner, { formation_id: 1, index: 4, code: FOX })
  player.ask(Ask.replacePartner, { formation_id: 1, index: 4, code: CROWER })
  // The level moves to CROWER, while FOX keeps its godhood and the refining stage 12 below it.
  expect([partners[CROWER], partners[FOX]]).toMatchObject([
    { level: 40, god_level: 0 },
    { level: 1, refining: 12, god_level: 6 },
  ])
  // The expected refund comes from the row for god level 6, the level that FOX still has, so the
  // test follows the tables.
  const shards = cfg.get('Partner').get('PartnerGod').get(6)?.reset_cost?.[0]?.[1]
  player.ask(Ask.resetSage, { code: FOX })
  // CROWER got the level but no godhood, and its reset is refused.
  expect([items[20110012], isRefused(player.ask(Ask.resetSage, { code: CROWER }))]).toEqual([shards, true])
})

test('a partner that gets the last sage stage from another one also gets the skin', () => {
  const [FOX, SEER] = [12000500, 12000800]
  const player = leader()
  player.player.attempt(() => {
    player.player.give([
      [FOX, 1],
      [SEER, 1],
    ])
  })
  const { partners } = player.state
  // Both partners have star 21, but just FOX has refining stage 12, so SEER can only have got it
  // through the exchange.
  Object.assign(partners[FOX] as object, { star: 21, refining: 12 })
  Object.assign(partners[SEER] as object, { star: 21 })
  player.ask(Ask.addPartner, { formation_id: 1, index: 4, code: FOX })
  player.ask(Ask.replacePartner, { formation_id: 1, index: 4, code: SEER })
  player.wait(1)
  const skin = cfg.get('Partner').get('Partner').get(SEER)?.sage_skin
  expect(partners[SEER]?.dresses).toContainEqual({ key: skin, value: 0 })
})
