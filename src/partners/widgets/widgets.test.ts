import { beforeAll, expect, test } from 'vitest'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { LayerType } from '../../app/registry'
import { zq } from '../../app/zq'
import { Node, Sprite } from '../../engine'
import { resources } from '../../framework/resources'
import { pass, play } from '../../playing'
import { CardModel } from '../CardModel'
import type { CardVO } from '../CardVO'
import '../skills/SkillLvDesc'
import { PartnerRaceSelector } from '../../items/widgets/PartnerRaceSelector'
import { SkillIcon } from '../../items/widgets/SkillIcon'

const LATE_SKILL = 2

let icon: SkillIcon
let owner: CardVO

beforeAll(async () => {
  await play()
  const tips = await new Promise<Node>((resolve) => resources.loadPrefabNode('gui/common/SkillInfoWin', resolve))
  zq.layerMgr.getLayer(LayerType.UI).addChild(tips)
  icon = tips.getComponentInChildren(SkillIcon) as SkillIcon
  owner = (CardModel.ins.getAllCards()[0] as CardVO).clone()
  await pass(0.2)
})

const skillOf = (place: number) => CfgUtils.getSkillEffByCode(owner.getCommonSkills()[place]?.[0] ?? 0, 1)
const isGrey = (): boolean => icon.get('imgSkillIcon', Sprite)?.grey === true

test.each([
  ['below the break that teaches it', 1, {}, true],
  ['from that break on', 2, {}, false],
  ['as a preview', 1, { isPreview: true }, false],
  ['when it is said to be bright', 1, { isGray: false }, false],
  ['when it is said to be grey', 2, { isGray: true }, true],
])('a skill is grey or not: %s', (_, break_level, more, expected) => {
  owner.update({ break_level }, true)
  icon.setData({ cfg: skillOf(LATE_SKILL), owner, ...more })
  expect(isGrey()).toBe(expected)
})

test.each([
  [5, { showLevel: false }, false],
  [0, {}, false],
  [1, {}, true],
  [0, { showLevel: true }, true],
])('the badge of level %i with %o', (level, more, expected) => {
  icon.setData({ cfg: skillOf(0), owner, level, ...more })
  expect(icon.get('icon_dengjidi')?.active).toBe(expected)
})

test('a skill that no table has hides its cell', () => {
  icon.setData({ cfg: null, owner })
  expect(icon.node.active).toBe(false)
  icon.setData({ cfg: skillOf(0), owner })
  expect(icon.node.active).toBe(true)
})

test('a race is told once, unless it is asked for again; none is told, too', async () => {
  const row = zq.layerMgr.getLayer(LayerType.UI).addChild(new Node('races'))
  const races = row.addChild(new Node('nodeRaces'))
  const buttons = [0, 1, 2].map((race) => races.addChild(new Node(`race${race}`)))
  const mark = buttons[0]?.addChild(new Node('imgSelect')) as Node
  const selector = row.addComponent(PartnerRaceSelector)
  await pass(0.1)
  const told: unknown[] = []
  selector.addClick(null, (...given: unknown[]) => told.push(given), ['races'])
  selector.selectedIndex = 1
  selector.selectedIndex = 1
  expect([mark.parent, mark.active]).toEqual([buttons[1], true])
  selector.setSelectedIndex(1, true)
  selector.selectedIndex = -1
  expect(told).toEqual([
    ['races', 1],
    ['races', 1],
    ['races', -1],
  ])
  expect(mark.active).toBe(false)
  row.destroy()
})
