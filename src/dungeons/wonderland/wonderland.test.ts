/*
 * Plays the wonderland as a player would, by opening pages and pressing nodes by name, and then
 * checks the cells on show, the model, the requests sent and the toasts. The callback of setOut
 * fetches the model that the tests share. Cells are picked by their hidden contents through
 * cellsWith, so the tests don't depend on where a floor has its bombs, boxes or lord.
 */
import { expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { DAY } from '../../app/spans'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { inFront, open, pass, sent, until } from '../../playing'
import { slowFiles } from '../../ui/testing'
import { isOpen, press, setOut, skipTo } from '../testing'
import { CELLS, WonderLandBoxstate as State } from './board'
import { WonderLandCell } from './WonderLandCell'
import { WonderLandChess } from './WonderLandChess'
import { WonderLandModel } from './WonderLandModel'

let model: WonderLandModel
const keys = Array.from({ length: CELLS }, (_, at) => at + 1)
/**
 * Searches the floor's hidden contents, not what the player has uncovered; without a floor the
 * list is empty.
 */
const cellsWith = (thing: number) => keys.filter((key) => model.getPassCfg()?.[key] === thing)

const traveller = setOut(() => {
  model = WonderLandModel.ins
  storage.set(StorageKey.FirstInWonderLand, 1)
})
const { toasts } = traveller

/**
 * Reads the state from the cell on the screen, which the tests can compare with the model;
 * undefined when no such cell is in front.
 */
const shownAt = (key: number) => inFront(`itemCell${key}`)?.getComponent(WonderLandCell)?.value

test('the player opens the line-up and the board, and a bomb costs a unit HP', async () => {
  await open('WonderLandPage')
  await press('btnEnter')
  await press('btnSave')
  await press('btnSure')
  expect([isOpen('WonderLandPage'), model.getData('map')?.length, model.checkTeamLive()]).toEqual([true, CELLS, true])
  const [bomb = 0, other = 0] = cellsWith(State.Boom)
  await press(`itemCell${bomb}`)
  await pass(3)
  // A lowest rate of 7500 after a single bomb shows that at least one unit was hit.
  expect([shownAt(bomb), Math.min(...Object.values(model.getHpsRate()))]).toEqual([State.BoomOpen, 7500])
  // the player can do nothing there, and no request is waiting
  await press(`itemCell${bomb}`)
  // With this tool a tap sets a mark and a second tap on the same cell takes it away again, which
  // sends unmarkCell.
  await press('tagSelectedNode')
  await press(`itemCell${other}`)
  expect([shownAt(other), model.getCell(other)?.value]).toEqual([State.Mark, State.Mark])
  await press(`itemCell${other}`)
  expect([shownAt(other), sent(Ask.unmarkCell), traveller.player.faults]).toEqual([
    State.UnOpen,
    [{ index: other }],
    [],
  ])
})

test('the lord falls, ring by ring the board uncovers, also when no effect loads, and boxes come before the exit', async () => {
  await open('WonderLandPage')
  const [boss = 0] = cellsWith(State.Boss)
  // The lord takes two taps: after the first the test waits until BossIntroWin has gone, and the
  // second leads to the window with btnGo.
  await press(`itemCell${boss}`)
  await until(() => isOpen('WonderLandPage') && !isOpen('BossIntroWin'))
  await press(`itemCell${boss}`)
  await press('btnGo')
  await skipTo('WonderLandSuccWin')
  // Files are held back from here until the board has had time to uncover, so the rings must not
  // wait for an effect to load.
  slowFiles.hold()
  await press('btnBlank')
  await pass(10)
  slowFiles.letCome()
  expect(keys.filter((key) => shownAt(key) === State.UnOpen)).toEqual([])
  // The board must accept taps again afterwards, or the next steps could not work.
  expect(inFront('nodeChess')?.getComponent(WonderLandChess)?.unClick).toBe(false)
  // While boxes are left, the tap brings a toast; once they are taken, the same tap leads to floor
  // 2.
  await press(`itemCell${boss}`)
  expect(toasts).toEqual(['wonderland.baoxiangweilingqu'])
  for (const key of cellsWith(State.Box)) {
    await press(`itemCell${key}`)
  }
  await press(`itemCell${boss}`)
  expect([model.level, traveller.player.faults]).toEqual([2, []])
})

test('when all units have fallen, only open things can be taken; a unit is revived at its place', async () => {
  // This empties the HP in the client's model alone, not on the server.
  model.updateHp(Object.keys(model.getHpsRate()).map((code) => ({ key: Number(code), value: 0 })))
  await open('WonderLandPage')
  const [bomb = 0] = cellsWith(State.Boom)
  await press(`itemCell${bomb}`)
  expect(toasts).toEqual(['wonderland.siwang'])
  const revived = vi.fn()
  zq.gms.on('PartnerRevive', (_, place) => revived(place))
  await press('partnerItemNode2')
  expect(isOpen('WonderLandRebirthWin')).toBe(true)
  // the unit lives by now, so the server refuses
  await press('btnSure')
  // The request went out with the tapped place, yet PartnerRevive was not raised, as the server
  // refused.
  expect([sent(Ask.reviveInWonderland), revived.mock.calls]).toEqual([[{ pos: 2 }], []])
})

test('behind the last lord nobody is revived', async () => {
  const level = model.lastLevel
  const layout = { key: level, value: 10 * level + 1 }
  model.updatePass({ residue_time: DAY, type: 1, level, history_pass: level, pass: [layout] })
  // Every cell is Opened, the lord's too, a state that isLordBeaten accepts as fallen.
  model.setWonderLandData(
    'map',
    keys.map((key) => ({ key, value: State.Opened })),
  )
  model.updateHp(Object.keys(model.getHpsRate()).map((code) => ({ key: Number(code), value: 0 })))
  await open('WonderLandPage')
  await press('partnerItemNode2')
  expect([toasts, isOpen('WonderLandRebirthWin')]).toEqual([[Tip.wayIsOver], false])
})

test('a player with progress in an earlier season skips floors, gets their awards, and chooses a line-up', async () => {
  // With a best floor of 8 the new tour is expected to begin on floor 6.
  traveller.player.visitor.player.state.wonderlandBest = 8
  zq.module.open(UIID.WonderLandChallengeWin, { key: 1, value: State.Boss })
  await pass(1)
  // Seven days pass while the lord's window is open, which ends the tour.
  traveller.player.wait(7 * 86_400)
  await pass(1)
  // the window of the lord closes together with the board
  expect(isOpen('WonderLandChallengeWin')).toBe(false)
  // the client's clock has run on since the message
  zq.proxy.wonderLand.reqEnter()
  zq.module.clear(true)
  await open('WonderLandPage')
  // The entrance is shown, and the marking tool is not.
  expect([inFront('btnEnter') !== null, inFront('tagSelectedNode')]).toEqual([true, null])
  await press('btnEnter')
  await press('btnSure')
  expect(isOpen('CommonGainWin')).toBe(true)
  await press('btnBlank')
  expect([model.level, isOpen('PartnerFormatWonderPage'), traveller.player.faults]).toEqual([6, true, []])
})

test('without a tour there is no board, and the season ends by itself', () => {
  // Type 0 with an empty pass list means no tour, yet the remaining time is still kept.
  model.updatePass({ residue_time: 100, type: 0, level: 1, history_pass: 0, pass: [] })
  expect([model.getData('map'), model.getResidueeTime()]).toEqual([null, 100])
})
