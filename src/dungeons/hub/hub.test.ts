/*
 * Tests the dungeons' page and list by the nodes they show, and the sweep lines as plain
 * functions. Before each test `play` supplies a player, and `toast` is replaced so that messages
 * land in `toasts`. The tests of the page then open it, change a model or a table, and read the
 * cells by name.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { Label, RichText } from '../../engine'
import { named, tap } from '../../engine/testing'
import { open, type Playing, pass, play } from '../../playing'
import { PeakDuelStage } from '../../pvp/peak_duel/PeakDuelVal'
import { CopyPageItem } from './CopyPageItem'
import { getSweepText, leftLine } from './lines'
import type { CopyRow } from './tables'

const ARENA = 'N1003'
/**
 * Reads a label of either kind within one cell. A label that isn't found gives an empty text
 * instead of an error.
 */
const text = (cell: string, label: string) => {
  const node = named(label, named(cell) ?? undefined)
  return node?.getComponent(Label)?.text ?? node?.getComponent(RichText)?.text ?? ''
}
/** of the arenas' cell */
const isShown = (part: string): boolean => named(part, named(ARENA) ?? undefined) !== null

let player: Playing
let toasts: unknown[]

beforeEach(async () => {
  player = await play()
  toasts = []
  zq.layerMgr.toast = (content: unknown) => void toasts.push(content)
})

describe('the page of the dungeons', () => {
  test('every dungeon shows whether it is open, and can be opened', async () => {
    await open('CopyPage')
    expect([isShown('imgLock'), text(ARENA, 'labName')]).toEqual([false, '斗法'])
    tap(ARENA)
    await pass(1)
    expect(zq.module.has(UIID.ArenaMainWin)).toBe(true)
    expect(player.faults).toEqual([])
  })

  test('a locked dungeon has no badge until its stage is passed', () => {
    const [TAB, DIVINITY] = [7005, 70051601]
    zq.rd.init()
    const stage = vi.spyOn(models.ExploreModel, 'guanka', 'get').mockReturnValue(12)
    // The badge is set on one id and read on another, so a count of 1 also proves that it reaches
    // `TAB`. At stage 12 nothing arrives, at 29 it does.
    const isLit = () => {
      zq.rd.setRdTimes(DIVINITY, 1)
      return zq.rd.checkRedTimes(TAB)
    }
    expect(isLit()).toBe(0)
    stage.mockReturnValue(29)
    expect(isLit()).toBe(1)
    stage.mockRestore()
  })

  test('a dungeon that the server has closed shows only its lock', async () => {
    // The cell passes the row's `jump`, which is a string, while the ids in `UIID` are numbers;
    // hence the conversion.
    models.CommonModel.isBeingBan = (target) => Number(target) === UIID.ArenaMainWin
    // without badges the dungeons keep the order of the table
    zq.rd.init()
    await open('CopyPage')
    expect(isShown('imgLock')).toBe(true)
    expect(isShown('infoBox')).toBe(false)
    tap(ARENA)
    await pass(1)
    expect([zq.module.has(UIID.ArenaMainWin), toasts]).toEqual([false, ['common.ban_module']])
  })

  test('a lock with two conditions has two lines; other times are told on a tap', async () => {
    await open('CopyPage')
    const cell = named(ARENA)?.getComponent(CopyPageItem) as CopyPageItem
    const row: CopyRow = { id: 1003, name: '斗法', jump: String(UIID.ArenaMainWin) }
    // An empty list is truthy, so the opening times are checked and none fits. The card still
    // looks open, because its lock does not depend on `time_1`.
    cell.setConfig({ ...row, time_1: [], time: '每日午时开启' })
    expect(isShown('imgLock')).toBe(false)
    tap(ARENA)
    const rows = zq.cfg.get('Systemopen').get('SystemOpen')
    const { get } = rows
    // Just the arena's row is replaced, and `get.call` keeps the table as `this` for the others.
    // The real `get` returns right after `setConfig` has drawn the lock.
    rows.get = ((id: string) =>
      id === row.jump ? { id, open_lv: 9999, open_prompt: '通关9关且达到50级' } : get.call(rows, id)) as typeof get
    cell.setConfig(row)
    rows.get = get
    expect(toasts).toEqual(['每日午时开启'])
    expect(text(ARENA, 'labInfo')).toContain('通关9关<br/>且达到50级')
  })

  test('the duel calls players until they have signed up, also while others have their matches', async () => {
    const calls = async (data: object) => {
      models.PeakDuelModel.setPeakDuelData(data)
      await pass(0.5)
      return named('imgTag', named('N1016') ?? undefined) !== null
    }
    await open('CopyPage')
    const { apply, identity, guess } = PeakDuelStage
    // With `order` 0 the tag shows at `apply` and remains at `identity`. It goes with `order` 9,
    // and at `guess` it is absent even with 0.
    expect([
      await calls({ stage: apply, order: 0 }),
      await calls({ stage: identity }),
      await calls({ order: 9 }),
      await calls({ stage: guess, order: 0 }),
    ]).toEqual([true, true, false, false])
  })

  test('a list tells the same modes', async () => {
    await open('CopyListWin')
    expect(player.faults).toEqual([])
  })
})

test('sweeps of several types are counted together, and not at all while none can be done', () => {
  // Types count from 1, and as many are open as `used` has entries. For [3, 2] with 3 sweeps a
  // day, two types allow 6, of which 5 are used, so 1 is left. The types 3 and 4 add nothing to
  // either number.
  const model = (used: number[]) => ({
    checkOpenAndPassOne: (type: number) => type <= used.length,
    getSweep: (type: number) => used[type - 1] ?? 0,
  })
  expect(getSweepText(model([]), 4, 3)).toEqual([])
  const [, left, of] = getSweepText(model([3, 2]), 4, 3, ' ')
  expect([left, of]).toMatchObject([{ text: '1 ', textColor: '#8aff92' }, { text: '/ 6' }])
  expect(leftLine('', 0, 6)[1]).toMatchObject({ textColor: '#C24649' })
})
