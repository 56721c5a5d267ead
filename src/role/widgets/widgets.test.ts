/*
 * Checks the head icon and the whole figure of a player without drawing anything. A spy in place
 * of addSkeleton records which skeleton goes to which node and with which options, and the tests
 * compare these records. Messages to and from the server go through a test net, so a test can look
 * at the request and then play the answer. Several tests empty `shown` midway to see only what the
 * next step adds.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Ask, Tell, velmora } from '../../../proto'
import { cfg } from '../../../world/config'
import { GlobalVar } from '../../app/GlobalVar'
import { Handler } from '../../app/Handler'
import { models } from '../../app/registry'
import type { SkeletonOptions } from '../../app/services'
import type { TestNet } from '../../app/testing'
import { zq } from '../../app/zq'
import { game, instantiate, Label, Node, Prefab } from '../../engine'
import { advance, tap } from '../../engine/testing'
import '../../features'
import { log, resources } from '../../framework'
import { testScreens } from '../../ui/testing'
import { RoleVO } from '../RoleVO'
import { RoleIcon } from './RoleIcon'
import { type FigureData, RoleImage } from './RoleImage'

const SKIN = 60110010
const RIDER = 60410002
const TITLE = 60310001

/** [skeleton, name of the node that shows it] */
let shown: [id: unknown, place: string][]
let options: SkeletonOptions[]
let net: TestNet

beforeEach(async () => {
  net = await testScreens()
  zq.cfg = cfg
  zq.cache.initAllModule()
  GlobalVar.isEnterGame = true
  shown = []
  options = []
  // The spy never plays anything, so a movement does not end by itself: a test has to run the
  // completion callback by hand.
  vi.spyOn(zq.display, 'addSkeleton').mockImplementation((id, node, own) => {
    shown.push([id, (node as Node).name])
    options.push(own ?? {})
    return undefined
  })
})

/**
 * A line-up with only a hero. The companion lists are empty, so rows for partners, fairies and
 * beauties draw nothing.
 */
const lineUp = (meta: object) => {
  const hero = new RoleVO({ code: 12910001, sex: 2, ...meta } as never)
  return {
    getRole: () => hero,
    getRoleIndex: () => 1,
    getMembers: () => [],
    getFairies: () => [],
    getBeauties: () => [],
  }
}

function figure(data: FigureData): RoleImage {
  const widget = game.root.addChild(new Node('figure')).addComponent(RoleImage).setViewData(data)
  advance(0.1)
  return widget
}

test('a head shows title, office and server, and tells the last listener of a tap', async () => {
  const node = game.root.addChild(instantiate(await resources.load('gui/common/RoleIcon', Prefab)))
  node.setPosition(360, 640)
  const icon = node.getComponent(RoleIcon) as RoleIcon
  const taps: string[] = []
  // The second argument is a player id from which the icon reads the server: 3 times 8388608 plus
  // 5 gives the label '3服'.
  icon.setHead({ head: 60010001, title: TITLE, job: 2 }, 8388608 * 3 + 5)
  icon.setClickHandler(Handler.create(null, () => taps.push('first')))
  // Replaces the first handler, so one tap reports 'second' alone. After the removal the next tap
  // reports nothing.
  icon.setClickHandler(Handler.create(null, () => taps.push('second')))
  advance(0.1)
  const words = (name: string) => node.find(name)?.getComponent(Label)?.text
  expect([shown, words('lbServer'), words('jobNode/labelJob')]).toEqual([[[TITLE, 'title']], '3服', '仙吏'])
  tap(node)
  icon.removeClickHandler()
  tap(node)
  expect(taps).toEqual(['second'])
  shown.length = 0
  // Neither call may ask for a title skeleton, the second because of hideTitle although its title
  // is the one shown before. Without a job the office label is switched off.
  icon.setHead({ title: 60300100 }).setHead({ title: TITLE, hideTitle: true })
  expect([shown, node.find('jobNode/labelJob')?.active]).toEqual([[], false])
})

test('a figure is put together from what the hero wears, or from looks to try on', () => {
  const formation = lineUp({ dresses: [{ key: SKIN, value: 0 }], horses: [{ key: RIDER, value: 0 }] }) as never
  const widget = figure({ formation })
  expect(shown).toEqual([
    [RIDER, '604'],
    [SKIN + 2, '129'],
  ])
  shown.length = 0
  widget.setViewData({ formation, code_list: [60110020, 60110030, TITLE] })
  // The mount still comes from the line-up, as no code of its type is tried on. Of the two skins
  // the later one wins and gives 60110032. The title appears only because its code is in the list.
  expect(shown.map(([id]) => id)).toEqual([RIDER, 60110032, TITLE])
  shown.length = 0
  widget.setViewData({ formation: lineUp({ dresses: [{ key: SKIN, value: 0 }] }) as never })
  // without a mount the hero takes its node, and the other nodes show nothing
  expect(shown).toEqual([[SKIN + 2, '129']])
})

test('a movement is played once, then the figure stands as before', () => {
  const lines: unknown[] = []
  log.sink = (_level, _tag, [line]) => lines.push(line)
  const widget = figure({ formation: lineUp({ dresses: [{ key: SKIN, value: 0 }] }) as never })
  const ends: string[] = []
  // Drops the record of the first drawing, so that the count below covers just the movement and
  // the return to the loop.
  shown.length = 0
  widget.playAction(129, { actName: 'attack', playCompeletCall: Handler.create(null, () => ends.push('own')) })
  // Stands for the end of the movement. The callback is the wrapper made by playAction, which runs
  // the caller's own handler and then starts the loop.
  options.at(-1)?.playCompeletCall?.runWith(['attack'])
  expect([ends, options.at(-1)?.loop, shown.length]).toEqual([['own'], true, 2])
  // The hero has no mount, so kind 604 was not drawn and the call ends with a warning.
  widget.playAction(604, { actName: 'attack' })
  expect(lines).toEqual(['RoleImage-Warning => module 604 has no data'])
})

test('another player is asked for, and drawn when the answer comes', () => {
  // Makes the user player 5, so that the figure below belongs to somebody else and has to be
  // requested.
  models.RoleModel.updateInfo({ info: { role_id: 5 } })
  const widget = figure({ role_id: '83886085', nid: 10 })
  expect([net.sent, shown]).toEqual([[[Ask.player, { role_id: '83886085', server_nid: 10 }]], []])
  const formation = lineUp({ dresses: [{ key: SKIN, value: 0 }] })
  // An answer about player 1 must leave the figure alone. The next one carries the id as a number
  // and still matches the text given above.
  net.receive(Tell.player, { role_id: 1, formation })
  net.receive(Tell.player, { role_id: 83886085, formation })
  expect(shown).toEqual([[SKIN + 2, '129']])
  // The same player with the flag set: the new data are dropped, so nid is still 10 and no second
  // request goes out.
  widget.setViewData({ role_id: 83886085 }, true)
  expect([net.sent.length, widget.data.nid]).toEqual([1, 10])
})

test('a player of a battle report stands in what he wore there', () => {
  // A battle report lists mounts and titles as plain codes, unlike the key and value pairs of the
  // hero in the other tests.
  const looks = { dresses: [{ key: SKIN, value: 1 }], riders: [RIDER], titles: [TITLE] }
  const lead = { ...velmora.create('Battle_Report_Lead'), code: 12910001, sex: 2, ...looks }
  figure({ formation: { ...velmora.create('Battle_Report_Team'), lead } as never })
  // Both sides are sorted because only the set of skeletons matters here, not their order.
  expect(shown.map(([id]) => id).sort()).toEqual([SKIN + 2, RIDER, TITLE].sort())
})
