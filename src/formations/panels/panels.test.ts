/*
 * Checks the team panels inside a running game. panel() loads a prefab, puts it on the UI layer
 * and returns its component, and words() and shown() read what it displays. The tests share the
 * game that beforeAll starts, so beforeEach empties the layer and the list of faults. Each test
 * lets some time pass before it reads a panel.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { AttributesVO } from '../../app/attributes/AttributesVO'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { LayerType, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { isTweened, Label, type Node } from '../../engine'
import { named, tap } from '../../engine/testing'
import { resources } from '../../framework/resources'
import { inFront, type Playing, pass, play } from '../../playing'
import { PartnerHalo } from '../bonuses/PartnerHalo'
import { FormModel } from '../FormModel'
import { TeamInfoPanel4, TeamInfoPanel6 } from './cellPanels'
import { TeamInfoPanel5, TeamInfoPanel8 } from './facingPanels'
import { TeamInfoPanel } from './TeamInfoPanel'
import type { TeamPanel } from './TeamPanel'

let player: Playing

beforeAll(async () => {
  player = await play()
})

beforeEach(() => {
  zq.layerMgr.getLayer(LayerType.UI).destroyAllChildren()
  player.faults.length = 0
})

/** A panel as a window holds it. */
async function panel<Panel extends TeamPanel>(Class: new () => Panel): Promise<Panel> {
  // The path comes from the class name: TeamInfoPanel4 loads gui/partner/TeamInfoPanel4. A renamed
  // class therefore needs a renamed prefab.
  const node = await new Promise<Node>((resolve) => resources.loadPrefabNode(`gui/partner/${Class.name}`, resolve))
  zq.layerMgr.getLayer(LayerType.UI).addChild(node)
  return node.getComponent(Class) as Panel
}
const main = () => FormModel.ins.getMain()
const words = ({ node }: TeamPanel, name: string) => named(name, node)?.getComponent(Label)?.text
const shown = ({ node }: TeamPanel, area: string) => named(area, node)?.children.filter(({ active }) => active).length

test('figures are at the places of their layout, with the offset of the window', async () => {
  const standing = await panel(TeamInfoPanel)
  standing.updateTeam(main(), 2, { x: 0, y: 80 })
  await pass(0.3)
  // Entry 3 belongs to place3, and the 80 from updateTeam() is added to its y alone.
  const [x, y] = CfgUtils.getTeamPos(2)[3] as readonly [number, number]
  expect(named('place3', standing.node)?.position).toEqual({ x, y: y + 80 })
  standing.showTitle(false)
  expect(named('titleNode', standing.node)).toBeNull()
})

test('a power that the view sets is shown with the next refresh', async () => {
  const cells = await panel(TeamInfoPanel4)
  cells.updateTeam(main())
  await pass(0.3)
  const own = words(cells, 'labPower')
  cells.setPowerText(null, 123)
  // setPowerText() only stores the text, so the label keeps the old power until updateTeam()
  // refreshes the panel.
  expect(words(cells, 'labPower')).toBe(own)
  cells.updateTeam(main())
  expect(words(cells, 'labPower')).toBe('推荐战力 123')
})

test.each([
  [0, '同族异兽尚少，未结成光环', 'centre'],
  [2, '甲+1\n乙+1', 'centre'],
  [3, '甲+1 乙+1\n丙+1', 'left'],
])('the gains from halos are shown in %i lines', async (count, text, align) => {
  const lines = ['甲', '乙', '丙'].slice(0, count).map((name) => ({ name, showValue: '1' }))
  // The prototype is patched so that the number of bonuses is known. The patch has to last until
  // the panel is drawn, and it is undone before the checks, so that a failed one can't leave it
  // for the next test.
  const { toDescriptions } = AttributesVO.prototype
  AttributesVO.prototype.toDescriptions = () => lines as never
  const cells = await panel(TeamInfoPanel6)
  cells.updateTeam(main())
  await pass(0.3)
  AttributesVO.prototype.toDescriptions = toDescriptions
  expect(named('labHalo', cells.node)?.getComponent(Label)).toMatchObject({ text, align })
  tap('compHalo')
  await pass(0.5)
  expect(zq.module.has(UIID.PartnerHaloWin)).toBe(true)
  zq.module.clear(true)
  await pass(0.3)
})

test('the badge pulses for a new halo, but not for an unchanged one', async () => {
  const cells = await panel(TeamInfoPanel6)
  await pass(0.3)
  const halo = named('compHalo', cells.node)?.getComponent(PartnerHalo) as PartnerHalo
  const partners = zq.cfg.get('Partner')
  const { fetter_limit: least } = partners.get('Config')
  const kin = partners.get('Partner').values.filter((one) => one.camp === 2 && (one.qualification ?? 0) >= least)
  const codes = kin.slice(0, 5).map(({ id }) => id)
  // Four of the five partners come first; the fifth joins at the end to change the halo.
  halo.updateHalos(codes.slice(1), true)
  await pass(1)
  const [rays, badge] = ['imgRays', 'imgRace'].map((name) => named(name, halo.node)) as [Node, Node]
  const { angle } = rays
  halo.updateHalos(codes.slice(1), true)
  // After the same four again, the rays keep the angle they had turned to, and the badge has no
  // running tween.
  expect([rays.angle, isTweened(badge)]).toEqual([angle, false])
  expect(angle).toBeGreaterThan(0)
  halo.updateHalos(codes, true)
  expect(isTweened(badge)).toBe(true)
})

test("the player's team is shown beside the enemies, and follows its changes", async () => {
  const facing = await panel(TeamInfoPanel5)
  await pass(0.3)
  // One unit at place 2 gives one visible enemy cell; the other five are hidden.
  const team = { lead: { name: '九霄' }, stance: [{ pos: 2, code: 12000500, level: 9 }] }
  facing.setData({ team, info: { name: '九霄', head: 60000100, power: 12345 } })
  expect([shown(facing, 'teamNode0'), shown(facing, 'teamNode1')]).toEqual([6, 1])
  expect([words(facing, 'labName1'), words(facing, 'labPower1')]).toEqual(['九霄', '战力 12345'])
  // a tap tells about this unit, and not about one with the highest level
  for (const [area, level] of [
    ['teamNode0', main().getMember(1)?.level],
    ['teamNode1', 9],
  ] as const) {
    // The first visible cell is tapped. Among the enemies this is place 2, as place 1 is empty.
    tap(named(area, facing.node)?.children.find(({ active }) => active) as Node)
    await pass(0.5)
    expect(named('labelLv', inFront('BaseItem') ?? undefined)?.getComponent(Label)?.text).toBe(String(level))
    zq.module.clear(true)
    await pass(0.3)
  }
  // One partner leaves without a new setData() or updateTeam(), so the count of 5 proves that the
  // panel redraws itself when the line-up changes.
  zq.proxy.partner.reqExitBattle(1, 5)
  await pass(0.3)
  expect(shown(facing, 'teamNode0')).toBe(5)
  expect(player.faults).toEqual([])
})

test('the panel shows the owner of a place on the map, or none', async () => {
  const facing = await panel(TeamInfoPanel8)
  await pass(0.3)
  // An empty player has no formation, so fillTeam() gets null and showFighter() isn't called for
  // side 1.
  facing.setData({ player: {}, info: { role_id: 1, pos_id: 1 } })
  expect([shown(facing, 'teamNode1'), words(facing, 'labName1')]).toEqual([0, ''])
  expect(player.faults).toEqual([])
})
