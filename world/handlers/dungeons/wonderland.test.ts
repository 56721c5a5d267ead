/*
 * Tests the wonderland through the requests of a visitor, and looks at his state and at the
 * messages he gets. Each test starts on the first floor with a full line-up, because saving the
 * line-up enters the floor. The helpers read the hidden layout from the tables, so a test can pick
 * a cell by what lies under it whichever layout was drawn. Where play would take too long, tests
 * write HP, cells or line-ups straight into the state.
 */
import { beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { AdType } from '../../../src/app/items/AdVal'
import { FormConst } from '../../../src/app/items/teams/FormConst'
import { DAY } from '../../../src/app/spans'
import { Tip } from '../../../src/app/tips'
import { CELLS, getAroundCell, WonderLandBoxstate as State } from '../../../src/dungeons/wonderland/board'
import { fightAgain } from '../../battles'
import { cfg } from '../../config'
import { boxOf } from '../../tables/dungeons/wonderland'
import { collector, isRefused, tipOf, type Visitor } from '../../testing'

const { WonderLand } = FormConst
const NOBODY = { beauties_data: [], fairies_data: [], matrixs_data: [] }
const PILL = 20110065
/**
 * Cells are numbered from 1, while `map` is an array from 0; hence the `key - 1` in `stateAt`.
 */
const keys = Array.from({ length: CELLS }, (_, at) => at + 1)

let player: Visitor
const visit = () => player.state.wonderland as NonNullable<Visitor['state']['wonderland']>
/**
 * What lies under the cells of the current floor. It has to be read again after the floor changes.
 */
const hidden = () =>
  cfg
    .get('Demon')
    .get('LevelConfig')
    .get(visit().layouts[visit().level] ?? 0)?.coordinate ?? {}
const cellsWith = (thing: number) => keys.filter((key) => hidden()[key] === thing)
const stateAt = (key: number) => visit().map[key - 1]

// Saving this line-up begins the visit, so afterwards there is a board and each member has 10000
// HP.
beforeEach(() => {
  player = collector().visitor
  const formation_data = player.state.formations[1]?.formation_data ?? []
  player.ask(Ask.saveWonderFormation, { formation_id: WonderLand, role: 6, formation_data, ...NOBODY })
})

// Cell 1 touches 2, 6 and 7, so a row has five cells. The rings around cell 13 leave out 13
// itself, which is why it is added to the set.
test('a corner has three neighbours, a cell in the middle eight, and five rings cover the board', () => {
  expect([getAroundCell(1)[0], getAroundCell(13)[0]?.length]).toEqual([[6, 7, 2], 8])
  expect(new Set([13, ...getAroundCell(13, 5).flat()]).size).toBe(CELLS)
})

test('a bomb wounds a partner, and the new HP come before the bomb', () => {
  const [bomb = 0] = cellsWith(State.Boom)
  const answer = player.ask(Ask.uncoverCell, { index: bomb })
  const code = answer.find(({ id }) => id === Tell.wonderCell)?.body.code
  // The range of ids drops other messages of the answer, so that only the order of these two
  // counts.
  expect(answer.map(({ id }) => id).filter((id) => id > 33500 && id < 33510)).toEqual([Tell.wonderHp, Tell.wonderCell])
  // One bomb takes 2500 of 10000 HP. The cell is then open, and a second try is refused.
  expect([visit().hps[code], stateAt(bomb), isRefused(player.ask(Ask.uncoverCell, { index: bomb }))]).toEqual([
    7500,
    State.BoomOpen,
    true,
  ])
})

test('empty cells open up to the next bomb; marked cells stay closed', () => {
  // Nothing was uncovered by the test yet: these cells opened when the floor was entered.
  const opened = keys.filter((key) => stateAt(key) === State.Opened)
  expect(opened.length).toBeGreaterThan(3)
  const [bomb = 0] = cellsWith(State.Boom)
  player.ask(Ask.markCell, { index: bomb })
  expect([stateAt(bomb), isRefused(player.ask(Ask.uncoverCell, { index: bomb }))]).toEqual([State.Mark, true])
  // Without this the bomb would still use up one of the eight marks that are counted below.
  player.ask(Ask.unmarkCell, { index: bomb })
  const covered = keys.filter((key) => stateAt(key) === State.UnOpen)
  const marked = covered.map((index) => isRefused(player.ask(Ask.markCell, { index })))
  expect(marked.filter((refused) => !refused)).toHaveLength(8)
})

test('the line-up fights the lord with its wounds; then the board is open, and boxes must be opened before the exit', () => {
  const [boss = 0] = cellsWith(State.Boss)
  // Must describe the same fight that the server sets up for this floor, with the same HP, or the
  // result and the last seed wouldn't belong to it.
  const order = { fightId: 10_400_001, lineUp: WonderLand, shares: { left_hps: { ...visit().hps } } }
  const outcome = fightAgain(player.player, { ...order, seed: 7 })
  const verify_data = { result: Number(outcome?.result), begin_seed: 7, last_seed: Number(outcome?.endSeed) }
  // The lord is still covered here, so his cell isn't in the state that a fight needs.
  expect(isRefused(player.ask(Ask.endWonderFight, { index: boss, verify_data }))).toBe(true)
  player.ask(Ask.uncoverCell, { index: boss })
  const answer = player.ask(Ask.endWonderFight, { index: boss, verify_data })
  // There is a second floor, so the lord's cell turns into the exit.
  expect([answer.some(({ id }) => id === Tell.wonderAward), stateAt(boss)]).toEqual([true, State.Enter])
  expect(visit().map).not.toContain(State.UnOpen)
  // The victory has uncovered the boxes, but they are still closed, and that blocks the exit.
  expect(isRefused(player.ask(Ask.leaveWonderFloor, { index: boss }))).toBe(true)
  for (const index of cellsWith(State.Box)) {
    player.ask(Ask.openWonderBox, { index })
  }
  player.ask(Ask.leaveWonderFloor, { index: boss })
  expect([visit().level, visit().map.includes(State.UnOpen)]).toEqual([2, true])
})

test('a fallen partner returns for a pill or a watched ad', () => {
  const code = player.state.formations[WonderLand]?.formation_data[0]?.value ?? 0
  player.state.items[PILL] = 1
  // The member is unhurt, so the revival is refused and the pill must still be there, although the
  // request pays before it checks.
  expect([isRefused(player.ask(Ask.reviveInWonderland, { pos: 1 })), player.state.items[PILL]]).toEqual([true, 1])
  visit().hps[code] = 0
  player.ask(Ask.reviveInWonderland, { pos: 1 })
  expect([visit().hps[code], player.state.items[PILL] ?? 0]).toEqual([10_000, 0])
  // The key of the first parameter is the member's place in the line-up.
  const ad = { type: AdType.TianMoRebirth, params: [{ key: 1, value: 1 }] }
  expect(isRefused(player.ask(Ask.noteWatchedAd, ad))).toBe(true)
  visit().hps[code] = 0
  player.ask(Ask.noteWatchedAd, ad)
  expect(visit().hps[code]).toBe(10_000)
})

test("a pill isn't taken after the last lord has fallen", () => {
  const last = cfg.get('Demon').get('Maze').getLast()?.id ?? 0
  // Begins a new visit on the last floor, which sets all HP to full.
  player.ask(Ask.gmCommand, { command: `wonderland ${last}` })
  const code = player.state.formations[WonderLand]?.formation_data[0]?.value ?? 0
  player.state.items[PILL] = 2
  // Strikes the member down again each time, so that only the state of the lord can decide the
  // answer.
  const use = () => {
    visit().hps[code] = 0
    return tipOf(player.ask(Ask.reviveInWonderland, { pos: 1 }))
  }
  const before = use()
  // On the last floor a beaten lord leaves an opened cell instead of an exit; this writes that
  // state without a fight.
  visit().map[(cellsWith(State.Boss)[0] ?? 0) - 1] = State.Opened
  // Of two pills the first is used while the lord stands. The second use is refused and leaves 1.
  expect([before, use(), player.state.items[PILL]]).toEqual([undefined, Tip.wayIsOver, 1])
})

test('only the end of a tour closes the page: neither midnight nor a login does so at the entrance', () => {
  const types = (told: ReturnType<Visitor['take']>) =>
    told.filter(({ id }) => id === Tell.wonderPass).map(({ body }) => body.type)
  // Seven days hold exactly one change of season, and type 0 tells the client to close the page.
  // Afterwards there is no visit, so the next midnight and the login send type 1.
  expect(new Set(types(player.wait(7 * DAY)))).toContain(0)
  expect([types(player.wait(DAY)), types(player.reconnect())]).toEqual([[1], [1]])
})

test("a partner without wounds can't join on the way", () => {
  const { formation_data = [] } = player.state.formations[WonderLand] ?? {}
  const others = Object.keys(player.state.partners).map(Number)
  const value = others.find((code) => !formation_data.some((one) => one.value === code)) ?? 0
  const save = (members: typeof formation_data) =>
    isRefused(
      player.ask(Ask.saveWonderFormation, { formation_id: WonderLand, role: 6, formation_data: members, ...NOBODY }),
    )
  const [first, ...rest] = formation_data
  // Putting a stranger in the first place is refused; leaving that place empty isn't, since the
  // other members all have HP on record.
  expect([save([{ key: first?.key ?? 1, value }, ...rest]), save(rest)]).toEqual([true, false])
})

test("a partner that takes over a member's growth gets its place and wounds", () => {
  const team = () => player.state.formations[WonderLand]?.formation_data ?? []
  const [{ key, value: old } = { key: 1, value: 0 }, friend] = team()
  const others = Object.keys(player.state.partners).map(Number)
  const heir = others.find((code) => !team().some(({ value }) => value === code)) ?? 0
  // An odd value shows that the wounds move along and aren't set anew.
  visit().hps[old] = 4000
  player.ask(Ask.replacePartner, { formation_id: 1, index: key, code: heir })
  expect([team()[0], visit().hps[heir], visit().hps[old]]).toEqual([{ key, value: heir }, 4000, undefined])
  // two members exchange growth and wounds
  player.ask(Ask.replacePartner, { formation_id: 1, index: key, code: friend?.value ?? 0 })
  // The heir had 4000 and the friend 10000. Both are members, so the HP change sides and nobody
  // drops out.
  expect([visit().hps[heir], visit().hps[friend?.value ?? 0], team()]).toEqual([
    10_000,
    4000,
    expect.arrayContaining([{ key, value: friend?.value }]),
  ])
})

test('a member with more growth than before leaves its place to the partner that has its old growth', () => {
  const main = player.state.formations[1]?.formation_data ?? []
  const [{ key, value: strong } = { key: 1, value: 0 }] = main
  const isIn = (code: number) => main.some(({ value }) => value === code)
  const weak =
    Object.keys(player.state.partners)
      .map(Number)
      .find((code) => !isIn(code)) ?? 0
  // Puts the weak partner in the place of the strong one, in this line-up only; the main line-up
  // keeps the strong one.
  const team = player.state.formations[WonderLand] as { formation_data: typeof main }
  Object.assign(player.state.partners[weak] as object, { level: 1 })
  team.formation_data = main.map((one) => (one.value === strong ? { key, value: weak } : one))
  visit().hps = Object.fromEntries(team.formation_data.map(({ value }) => [value, 4000]))
  expect(isRefused(player.ask(Ask.replacePartner, { formation_id: 1, index: key, code: weak }))).toBe(false)
  // After the exchange the strong partner has the growth that the weak one had, so it takes over
  // the place and the 4000 HP.
  expect([player.state.formations[WonderLand]?.formation_data[0], visit().hps[strong], visit().hps[weak]]).toEqual([
    { key, value: strong },
    4000,
    undefined,
  ])
})

test('boxes that were found and not opened are sent by mail at the end of the season', () => {
  const [found = 0, ...others] = cellsWith(State.Box)
  player.ask(Ask.uncoverCell, { index: found })
  // Worked out now, because the visit and its floor are gone once the season has ended.
  const things = boxOf(visit().level, found)
  // Makes sure that there are boxes that weren't found, so that the letter proves they aren't
  // paid.
  expect(others.length).toBeGreaterThan(0)
  player.close()
  player.wait(7 * 86_400)
  player.reconnect()
  const letter = player.state.mailbox?.mails.find(({ title_placeholder = [] }) =>
    title_placeholder[0]?.includes('洞天'),
  )
  expect(letter?.attachments).toEqual(things.map(([key, value]) => ({ key, value })))
})

test('a season ends for all players; one who was deep below begins the next season near there', () => {
  player.player.state.wonderlandBest = 8
  // A board is in play, and a jump is possible only before a floor is entered.
  expect(isRefused(player.ask(Ask.jumpInWonderland, {}))).toBe(true)
  const told = player.wait(7 * 86_400).filter(({ id }) => id === Tell.wonderPass)
  expect([told.at(-1)?.body.type, player.state.formations[WonderLand]]).toEqual([0, undefined])
  // The first jump succeeds; the second is refused, as there is one in a season.
  expect([player.ask(Ask.jumpInWonderland, {}), player.ask(Ask.jumpInWonderland, {})].map(isRefused)).toEqual([
    false,
    true,
  ])
  const formation_data = player.state.formations[1]?.formation_data ?? []
  player.ask(Ask.saveWonderFormation, { formation_id: WonderLand, role: 6, formation_data, ...NOBODY })
  // The best floor was 8 and the jump leads two floors above it, to 6. The board appears only now
  // that the line-up is saved.
  expect([visit().level, visit().map.length]).toEqual([6, CELLS])
})
