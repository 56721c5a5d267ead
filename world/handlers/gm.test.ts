/*
 * Runs the developers' text commands through `Ask.gmCommand`, as the client sends them, and checks
 * the replies and the player's state. All tests share one developer and one world, so clock, hero
 * and modules keep what earlier tests did to them.
 */
import { expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../proto'
import { cfg } from '../config'
import { ModuleId } from '../modules'
import { Tip } from '../Player'
import { visit } from '../testing'

const DONE = Tell.done
const TIP = Tell.tip

const developer = visit({ gm: true })
const order = (command: string) => developer.ask(Ask.gmCommand, { command })
/**
 * Undefined if the command brought no tip.
 */
const tipOf = (command: string) => order(command).find(({ id }) => id === TIP)?.body.tip_id

test('the clock goes to the time that the client writes, but never back', () => {
  const { world } = developer
  // The world counts in seconds, `Date` in milliseconds.
  const later = new Date((world.now() + 100_000) * 1000)
  const fields = [later.getFullYear(), later.getMonth() + 1, later.getDate(), later.getHours(), later.getMinutes(), 7]
  const told = order(`setwztime ${fields.map((field) => String(field).padStart(2, '0')).join(' ')}`)
  // The command was sent with 7 as its seconds, so the expected time gets them too.
  later.setSeconds(7)
  expect(world.now()).toBe(later.getTime() / 1000)
  expect(told.find(({ id }) => id === Tell.heartbeat)?.body.server_time).toBe(world.now())
  expect(tipOf('setwztime 2020 01 01 00 00 00')).toBe(Tip.notBack)
  // A word gives no valid date, and the difference to the clock is NaN: neither ahead nor behind,
  // hence another tip than for an earlier time.
  expect(tipOf('setwztime soon')).toBe(Tip.unknownRequest)
})

test("the hero's level comes with the breaks that it needs, up to the highest level", () => {
  const raised = (command: string) => {
    order(command)
    return developer.state.hero
  }
  expect(raised('userlead level 45')).toMatchObject({ level: 45, break_level: 2 })
  expect(raised('userlead refining_level 9')).toMatchObject({ refining_level: 9, refining_break_level: 2 })
  // A level beyond the table ends at its last row.
  expect(raised('userlead level 99999').level).toBe(cfg.get('Role').get('Practice').getLast()?.id)
  expect(tipOf('userlead wings 3')).toBe(Tip.unknownRequest)
  expect(tipOf('userlead level high')).toBe(Tip.unknownRequest)
})

test('another stage of the idle battle comes with its waves', () => {
  // This key isn't simply set: `setmodule` hands it to the `stage` command, which is why messages
  // about fights and waves are expected. Module 21 below takes the plain way.
  const told = order('setmodule 1 data 1 30').map(({ id }) => id)
  expect(told).toEqual(expect.arrayContaining([Tell.stageFights, Tell.stageWave, DONE]))
  expect(developer.player.get(ModuleId.ExploreModel, 1)).toBe(30)
  order('setmodule 21 data 2 5')
  expect(developer.player.get(ModuleId.JulingModel, 2)).toBe(5)
  // The value is missing, which counts as NaN and not as 0.
  expect(tipOf('setmodule 21 data 2')).toBe(Tip.unknownRequest)
})

test('the command for new tables is confirmed, and an unknown command is refused', () => {
  expect(order('upcfg').map(({ id }) => id)).toContain(DONE)
  expect(tipOf('upcfg')).toBe(Tip.newestTables)
  expect(tipOf('nobody knows')).toBe(Tip.unknownRequest)
})

test('a test battle is simulated, and the terminal prints its result', () => {
  // Keeps the terminal quiet and records what would be printed.
  const print = vi.spyOn(console, 'log').mockImplementation(() => {})
  order('battle 49900001 49900002 77')
  // Only the form is checked; winner, round and end seed are left open.
  expect(print.mock.lastCall?.[0]).toMatch(
    /^49900001 against 49900002, seed 77: (won|lost) in round \d+, end seed \d+$/,
  )
  expect(tipOf('battle 49900001 5 77')).toBe(Tip.unknownRequest)
  expect(tipOf('battle')).toBe(Tip.unknownRequest)
  print.mockRestore()
})
