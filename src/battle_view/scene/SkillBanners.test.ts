/*
 * Drives the skill banners on bare nodes to pin down two promises: a caller's flag is set as soon
 * as its banner ends or is replaced, and an old skill's picture is gone before the new one
 * arrives. Both tests start with useSteps(), which supplies the path table and the display that
 * sliding reads. The scene is a stub that finds nothing but the banner group.
 */
import { expect, test } from 'vitest'
import { useTables } from '../../app/cfg/testing'
import { zq } from '../../app/zq'
import { testFights } from '../../battle/testing/playback'
import { game, Node } from '../../engine'
import { advance } from '../../engine/testing'
import { DisplayUtils } from '../../ui/display/DisplayUtils'
import { SceneKind } from './BattleScene'
import { SkillBanners } from './SkillBanners'

/**
 * Steps of 200 and 300 ms make a slide of 0.5 s; the answer adds 0.1 s, hence the 0.6 expected
 * below.
 */
const steps = [
  [200, 0, 0],
  [300, 10, 0],
] as const

function useSteps(): void {
  testFights()
  zq.display = DisplayUtils
  const config = { Book_Skill_Word: { effectmy: steps, effectemy: steps } }
  useTables({ Fight: { FightDisplayConfig: config, FightPosConfig: { screen_center: 0 } } } as never)
}

test('both sides may announce a skill at once, and the fight does not wait for a banner that makes room for another', () => {
  useSteps()
  const group = game.root.addChild(new Node('stongSkillgroup'))
  const [own, rival] = ['letSTSkill', 'rightSTSkill'].map((name) => group.addChild(new Node(name))) as [Node, Node]
  const get = (name: string) => (name === group.name ? group : null)
  const banners = new SkillBanners({ get: get as never, senceType: SceneKind.FIGHT, fightType: '499', updateImg() {} })
  const flags = [{ value: false }, { value: false }, { value: false }]
  const waiting = () => flags.map(({ value }) => value)

  expect(banners.showShenTongSkillWord('1', 6, flags[0])).toBeCloseTo(0.6)
  banners.showShenTongSkillWord('2', 106, flags[1])
  expect([own.active, rival.active, waiting()]).toEqual([true, true, [false, false, false]])
  advance(0.3)
  // The first own banner is still sliding at 0.3 s. The new skill takes over its node, so the
  // first flag must be set now and not at the end of a slide that was stopped.
  banners.showShenTongSkillWord('3', 6, flags[2])
  expect(waiting()).toEqual([true, false, false])
  advance(0.3)
  // At 0.6 s the rival's slide is over, while the own one, begun anew at 0.3 s, has 0.2 s left and
  // keeps the group visible.
  expect([own.active, rival.active, group.active, waiting()]).toEqual([true, false, true, [true, true, false]])
  advance(0.3)
  expect([own.active, group.active, waiting()]).toEqual([false, false, [true, true, true]])
})

test('a banner never shows the name of the last skill while that of the next one is loading', () => {
  useSteps()
  const group = game.root.addChild(new Node('stongSkillgroup'))
  const banner = group.addChild(new Node('letSTSkill'))
  banner.addChild(new Node('skillsticon'))
  banner.addChild(new Node('skillstname'))
  const loaded = new Set(['picture@skillword/1', 'picture@skillword/1_n'])
  const shown = new Map<string, string>()
  // Acts like a loader: an empty name clears the place at once, a picture that isn't loaded leaves
  // it as it was.
  const updateImg = ({ name }: Node, image: string) => {
    if (!image || loaded.has(image)) {
      shown.set(name, image)
    }
  }
  const get = (name: string) => (name === group.name ? group : null)
  const scene = { get, senceType: SceneKind.FIGHT, fightType: '499', updateImg }
  const banners = new SkillBanners(scene as never)
  banners.showShenTongSkillWord('1', 6)
  expect([...shown.values()]).toEqual([...loaded])
  banners.showShenTongSkillWord('2', 6)
  expect([...shown.values()]).toEqual(['', ''])
})
