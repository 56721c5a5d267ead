/*
 * Checks when the passing notice (`labContent`) and the notice of an activity's start (`labTime`)
 * appear and go. Each test asks for notices through `zq.display`, lets time pass and reads labels
 * by name; undefined means that no such notice is on the screen. A fight is imitated by a spy that
 * makes `zq.module.has` true for every id, so it must be restored before a real window can be
 * asked about.
 */
import { expect, test, vi } from 'vitest'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { type Node, RichText } from '../../../engine'
import { named, tap, textOf } from '../../../engine/testing'
import { pass, play } from '../../../playing'

/**
 * `time` holds hours, minutes and seconds as digits: 0 to 235_959 is the whole day, so the
 * activity is on at any hour.
 */
const ROW = { id: 2, name: '天阙篝火', type: 1, time: [0, 235_959], module: UIID.BagWin, day: [] } as const
const told = () => named('labContent')?.getComponent(RichText)?.text

test('notices appear one after the other, each for its time, and open their activity', async () => {
  const { faults } = await play()
  const handler = vi.fn()
  for (const content of ['一', '二']) {
    zq.display.showSysProceedTips({ data: { content, handler } })
  }
  await pass(0.5)
  expect(told()).toBe('一')
  tap('box')
  expect(handler).toHaveBeenCalledTimes(1)
  await pass(4)
  expect(told()).toBe('二')
  await pass(4.5)
  expect([told(), faults]).toEqual([undefined, []])
})

test('no notice appears during a fight; the start of an activity stays until it is closed, opened or over', async () => {
  const { faults } = await play()
  const fight = vi.spyOn(zq.module, 'has').mockReturnValue(true)
  zq.display.showSysStartTips(ROW)
  await pass(1)
  expect(textOf('labTime')).toBeUndefined()
  fight.mockRestore()
  await pass(0.8)
  expect([textOf('labTitle'), textOf('labTime')]).toEqual(['天阙篝火开始了', '活动时间 00:00:00-23:59:59'])
  zq.gms.dispatchEvent('GlobalOpenUI', [UIID.FightSence, null])
  await pass(5)
  tap('btnGo')
  await pass(0.5)
  expect([textOf('labTime'), zq.module.has(UIID.BagWin)]).toEqual([undefined, true])
  // With an end at 00:00:01 the notice still appears, but goes within 1.3 seconds without a tap.
  zq.display.showSysStartTips({ ...ROW, time: [0, 1] })
  await pass(0.3)
  expect(textOf('labTime')).toBeDefined()
  await pass(1)
  expect([textOf('labTime'), faults]).toEqual([undefined, []])
})

test('a passing notice never covers one that stays', async () => {
  await play()
  const overlap = () => {
    // Both prefabs call their inner node `box`, so the search starts inside the passing notice.
    const [upper, lower] = [named('SysStartTips'), named('box', named('SysProceedTips') as Node)].map((one) =>
      one?.worldBox(),
    )
    // y grows upwards, so this compares a lower edge with an upper edge. If a notice is missing
    // the result isn't false, and the test fails.
    return upper && lower && upper.y < lower.y + lower.height
  }
  zq.display.showSysStartTips(ROW)
  await pass(1)
  zq.display.showSysProceedTips({ data: { content: '一' } })
  await pass(1)
  expect(overlap()).toBe(false)
  tap('btnClose')
  zq.display.showSysStartTips(ROW)
  await pass(1)
  // it waits until the passing one has gone
  expect([told(), textOf('labTime')]).toEqual(['一', undefined])
  await pass(5)
  expect(textOf('labTime')).toBeDefined()
  tap('btnClose')
})

test('after a long fight only the newest notice of a kind appears, and none about past events', async () => {
  await play()
  const fight = vi.spyOn(zq.module, 'has').mockReturnValue(true)
  zq.display.showSysProceedTips({ data: { content: '旧闻' } })
  await pass(200, 1)
  for (const content of ['第3题', '第4题']) {
    zq.display.showSysProceedTips({ kind: 'quiz', data: { content } })
  }
  fight.mockRestore()
  await pass(0.8)
  expect(told()).toBe('第4题')
  // An older notice still waiting would follow now, so undefined shows that both were dropped.
  await pass(4.5)
  expect(told()).toBeUndefined()
})

test('the announcement of an activity disappears on the next day', async () => {
  const player = await play()
  zq.display.showSysStartTips(ROW)
  await pass(1)
  expect(textOf('labTime')).toBeDefined()
  // A full day later the hour is the same and within `time`, so the hours alone wouldn't end the
  // notice.
  player.leaveFor(86_400)
  await pass(2)
  expect(textOf('labTime')).toBeUndefined()
  // it also doesn't appear late, after a fight that was open all night
  const fight = vi.spyOn(zq.module, 'has').mockReturnValue(true)
  zq.display.showSysStartTips(ROW)
  await pass(1)
  player.leaveFor(86_400)
  fight.mockRestore()
  await pass(1)
  expect(textOf('labTime')).toBeUndefined()
})
