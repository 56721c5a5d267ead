/*
 * Drives the developers' window as a user would, by taps and typed text, and checks the messages
 * that leave the client. Each test begins with a new game, an empty record of sent messages and an
 * open window. Helpers find the cells of a list, type into boxes and press presets, so that the
 * tests can speak of item codes and preset ids. The last tests call `testFight` directly, with the
 * battle manager's methods replaced by mocks.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../proto'
import { Tip } from '../../world/Player'
import { UIID } from '../app/registry'
import { zq } from '../app/zq'
import { type EditBox, frameStats, type Node } from '../engine'
import { census, leaks, named, tap, textOf } from '../engine/testing'
import { log } from '../framework/log'
import { type Playing, pass, play, press } from '../playing'
import { XList } from '../ui'
import type { GmRow } from './GmListItem'
import { presets } from './presets'
import { testFight } from './testFight'

const GRANT = Ask.gmThings
const COMMAND = Ask.gmCommand

let playing: Playing
let win: Node

beforeEach(async () => {
  playing = await play()
  // Set before the record is emptied and the window opens, so that the tests look at requests
  // alone. The test of all item kinds turns it off again, because it needs the server's answers.
  playing.isUnanswered = true
  playing.net.sent.length = 0
  win = (await zq.module.openAsync(UIID.GmWin)) as Node
  await pass(0.5)
})

const listOf = (name: string) => named(name, win)?.getComponent(XList) as XList
const codes = () => (listOf('listGm').data as GmRow[]).map(({ code }) => code)
/**
 * Scrolls first, because the list reuses its cells and a row far outside the view has none.
 */
const cellOf = (code: number) => {
  const list = listOf('listGm')
  list.scrollTo(codes().indexOf(code))
  return list.getItemByListId(codes().indexOf(code)) as Node
}
/**
 * Follows a real edit: focus lets a cell remember its row, and closing the box hands over the
 * text. Without the close, neither the row nor `searchKey` would change.
 */
const write = (name: string, text: string, from = win) => {
  const box = named(name, from)?.getComponent<EditBox>('EditBox') as EditBox
  box.focus()
  box.typed(text)
  box.close()
}
const choose = async (tab: number) => {
  tap(listOf('listTab').getItemByListId(tab) as Node)
  await pass(0.1)
}
/**
 * Presets that come from features use their label as id, which is why a test below passes a
 * Chinese text.
 */
const pressPreset = async (id: string) => {
  const at = presets.findIndex((preset) => preset.id === id)
  listOf('listBtn').scrollTo(at)
  await press(listOf('listBtn').getItemByListId(at) as Node, 0.3)
}

test('items with a count are requested with their stars, and then the command is sent', async () => {
  await press('btnGm', 0.3)
  // All counts are 0 and the box is empty, so the button must send nothing.
  expect(playing.net.sent).toEqual([])
  await choose(1)
  write('edbStar', '5', cellOf(12010100))
  write('edbCount', '2', cellOf(12010100))
  // Text that isn't a number becomes 0, so this row must be missing from the request.
  write('edbCount', 'many', cellOf(12000100))
  await press(named('btnAdd', cellOf(12000500)) as Node, 0.3)
  write('edbSearch', 'upcfg')
  await press('btnGm', 0.3)
  // The items come in the order of the rows, not of typing. The button adds 10 to a count of 0,
  // and 5 stars turn 12010100 into 12010105.
  expect(playing.net.sent).toEqual([
    [
      GRANT,
      {
        items: [
          { key: 12000500, value: 10 },
          { key: 12010105, value: 2 },
        ],
      },
    ],
    [COMMAND, { command: 'upcfg' }],
  ])
})

test('a number goes to the right row, even if the row leaves the screen while a developer types', async () => {
  const [first = 0] = codes()
  const box = named('edbCount', cellOf(first))?.getComponent<EditBox>('EditBox') as EditBox
  box.focus()
  box.typed('7')
  // Scrolling gives the cell to another row while its box is still open. The number must reach the
  // row that was shown when the edit began.
  listOf('listGm').scrollToBottom()
  await pass(0.1)
  box.close()
  const counts = (listOf('listGm').data as GmRow[]).filter(({ count }) => count !== 0)
  expect(counts).toEqual([{ code: first, count: 7 }])
  // The cell now belongs to a row with count 0, so its box must not keep the typed 7.
  expect(box.text).toBe('0')
})

test('items are found by a part of their code or name; after another tab or search all counts are 0', async () => {
  const all = codes()
  // Raises a count to 10, so that the check for zeros below has something to disprove.
  await press(named('btnAdd', cellOf(20001002)) as Node, 0.3)
  write('edbSearch', '灵玉')
  await press('btnSearch', 0.3)
  expect(codes()).toContain(20001002)
  expect(codes().length).toBeLessThan(all.length)
  expect(textOf('labInfo')).toBe('[20001002]\n灵玉')
  write('edbSearch', '01002')
  await press('btnSearch', 0.3)
  // The expected codes are filtered from the whole tab, which shows that the earlier search for a
  // name no longer counts.
  expect(codes()).toEqual(all.filter((code) => String(code).includes('01002')))
  expect((listOf('listGm').data as GmRow[]).every(({ count }) => count === 0)).toBe(true)
  await choose(7)
  expect(codes()[0]).toBe(35100100)
  write('edbSearch', '')
  await choose(0)
  // An empty search text returns all codes of the tab.
  await press('btnSearch', 0.3)
  expect(codes()).toEqual(all)
})

test('all kinds of items have names, and the server knows all items', async () => {
  playing.isUnanswered = false
  for (let tab = 0; tab < 8; tab++) {
    await choose(tab)
    const wanted = codes()
    expect(wanted.length, `tab ${tab}`).toBeGreaterThan(3)
    // Eight digits in brackets, then at least one character of a name on the second line. An item
    // without a configured name would lack that line.
    expect(textOf('labInfo'), `tab ${tab}`).toMatch(/^\[\d{8}\]\n./)
    const told = playing.visitor.ask(GRANT, { items: wanted.map((key) => ({ key, value: 1 })) })
    // A tip as last answer means that the server refused the request. No answer at all counts as 0
    // and passes.
    expect(told.at(-1)?.id ?? 0, `tab ${tab}`).not.toBe(Tell.tip)
  }
})

test('presets write a command into the text box, or act with the number in the box', async () => {
  await pressPreset('eggLv')
  expect(named('edbSearch', win)?.getComponent<EditBox>('EditBox')?.text).toBe('setmodule 2 data 1 10')
  await pressPreset('time')
  await press('btnGm', 0.3)
  expect(playing.net.sent.at(-1)?.[1]).toEqual({ command: expect.stringMatching(/^setwztime \d{4}( \d\d){5}$/) })
  await pressPreset('全部异兽')
  await press('btnGm', 0.3)
  expect(playing.net.sent.at(-1)?.[1]).toEqual({ command: 'partner_show' })
  const begin = vi.spyOn(zq.guide, 'triggerGuide')
  write('edbSearch', '')
  // The empty box gives step 0, for which the preset does nothing and leaves the window open. With
  // 1 it closes the window and then begins the guide.
  await pressPreset('guide')
  expect([begin.mock.calls, zq.module.has(UIID.GmWin)]).toEqual([[], true])
  write('edbSearch', '1')
  await pressPreset('guide')
  expect([begin.mock.calls[0], zq.module.has(UIID.GmWin)]).toEqual([[1], false])
})

test('the world understands every command that a preset writes', () => {
  // Calls the fills that are functions, and drops presets without a fill through the empty array.
  const commands = presets.flatMap(({ fill }) => (typeof fill === 'function' ? fill() : (fill ?? [])))
  const unknown = commands.filter((command) =>
    playing.visitor
      .ask(COMMAND, { command })
      .some(({ body }) => Reflect.get(body ?? {}, 'tip_id') === Tip.unknownRequest),
  )
  expect([commands.length > 20, unknown]).toEqual([true, []])
})

test('the display of frame times disappears completely', async () => {
  // Taken before the display opens, so that anything it leaves behind shows up as a leak.
  const before = census()
  await press('btnFPS', 0.3)
  await pass(1)
  expect(frameStats.isShown).toBe(true)
  expect(textOf('frame statistics')).toMatch(/^60 fps\n/)
  await press('btnFPS', 0.3)
  expect([frameStats.isShown, leaks(before)]).toEqual([false, []])
})

// Each row holds the typed text and the expected own side, rival and seed. Without "#" the own
// side is also the rival, as in "3&8"; without "&" a new seed is drawn, so any number is accepted.
test.each([
  ['1#2&77', [1, 2, 77]],
  [' 10100101#10100102&5 ', [10100101, 10100102, 5]],
  ['3&8', [3, 3, 8]],
  ['', [1, 1, expect.any(Number)]],
  ['2#49900002', [2, 49900002, expect.any(Number)]],
])('"%s" starts the fight %j, in the client and on the server', (text, order) => {
  const testBattle = vi.fn()
  Object.assign(zq.battleMgr, { testBattle })
  testFight(text)
  const [fought = []] = testBattle.mock.calls
  expect(fought).toEqual(order)
  expect(fought[2]).toBeGreaterThan(0)
  // The server must get the same three numbers as the client, including a drawn seed, or the two
  // results couldn't be compared.
  expect(playing.net.sent).toEqual([[COMMAND, { command: `battle ${fought.join(' ')}` }]])
})

test('"@" replays a stored battle', () => {
  const checkVideo = vi.fn()
  const error = vi.spyOn(log.business, 'error').mockImplementation(() => {})
  Object.assign(zq.battleMgr, { checkVideo })
  // Splitting at "@" gives "", "8388609-1" and "", and the second part is the id. A lone "@" has
  // an empty id, which is only logged as an error.
  testFight('@8388609-1@')
  testFight('@')
  expect([checkVideo.mock.calls, error.mock.calls, playing.net.sent]).toEqual([
    [['8388609-1']],
    [['no  has battle uuid']],
    [],
  ])
})
