/*
 * Checks which controls the finger leads to when the player has a given amount of spirit energy.
 * withEnergy prepares the player's state and opens the home page; follow then triggers the quest's
 * way, notes the control of each step and taps it. The resulting list shows which steps were
 * replaced because the player couldn't pay.
 */
import { afterEach, expect, test } from 'vitest'
import { Ask } from '../../../proto'
import { GOALS, wayTo } from '../../../world/tables/home/goals'
import { newcomer, type Visitor } from '../../../world/testing'
import { LING_QI } from '../../app/items/things'
import { LayerType, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { Node } from '../../engine'
import { tap } from '../../engine/testing'
import { pass, play } from '../../playing'
import { ExplorePage } from '../explore/ExplorePage'
import { MainTabLayer } from '../frame/MainTabLayer'

// The page is held in a static field and would otherwise carry over into the next test.
afterEach(() => {
  ExplorePage.ins = null
})

const HERO = 'PartnerPageRoleItem.btnUp'
/**
 * The page counts its buttons from the hero on, so the partner at place 0 has button 2 and the one
 * at place 1 has button 3.
 */
const [FIRST, SECOND] = ['PartnerPageItem.btnUp2', 'PartnerPageItem.btnUp3']
const [QILIN, TURTLE] = [12000100, 12000300]
const [HOME, PARTNERS, CHEST] = ['MainTabBar.btn#1', 'MainTabBar.btn#3', 'ExplorePage.btnAward']

/** A player on the home page with this amount of spirit energy. */
async function withEnergy(energy: number, level = 1, prepare = (_: Visitor) => {}): Promise<void> {
  await play(() => {
    const { visitor } = newcomer()
    const { player, state } = visitor
    state.hero.level = level
    state.guide.isSkipped = true
    prepare(visitor)
    // Pays away everything above the wanted amount: with 1000 in hand and 60 wanted, 940 go. It
    // comes after prepare, so what that gives or spends is evened out too.
    player.pay([[LING_QI, player.count(LING_QI) - energy]])
    return { visitor, told: visitor.reconnect() }
  })
  zq.layerMgr.getLayer(LayerType.Tab).addChild(new Node('frame')).addComponent(MainTabLayer).init()
  zq.guide.init()
  await zq.module.openAsync(UIID.ExplorePage)
  await pass(1)
}

/** The controls at which the finger points, tap by tap, until the quest's goal. */
async function follow(goal: 'heroLevel' | 'levels', taps: number): Promise<(string | undefined)[]> {
  zq.guide.triggerGuide(wayTo(GOALS[goal]))
  const seen: (string | undefined)[] = []
  // Runs once more than it taps: the last control is noted but not pressed. A way of three
  // controls needs two taps.
  for (let tapped = 0; tapped <= taps; tapped++) {
    await pass(1.5)
    const { control } = zq.guide.getGuideCfg(zq.guide.currGuideId) ?? {}
    const node = zq.guide.findControl(control)
    seen.push(node && control)
    if (node && tapped < taps) {
      tap(node)
    }
  }
  return seen
}

// a level of the hero costs 50, then 60; a level of the first partner costs 36
test.each([
  ['who can pay is led to the level', 60, 1, 'heroLevel', [PARTNERS, HERO]],
  ['an empty purse leads to the chest that fills it', 10, 1, 'heroLevel', [CHEST]],
  ['a partner who can still rise comes before the chest', 40, 2, 'levels', [PARTNERS, FIRST]],
  ['a partner who may rise comes before the hero', 300, 6, 'levels', [PARTNERS, FIRST]],
  ['who has spent all on the hero is led home', 55, 1, 'levels', [PARTNERS, HERO, HOME]],
] as const)('%s', async (_, energy, level, goal, way) => {
  await withEnergy(energy, level)
  // With 55 energy the tap on the hero's button costs 50. The remaining 5 pay for neither the
  // hero's next level at 60 nor the partner's at 36, so the way ends at home.
  expect(await follow(goal, way.length - 1)).toEqual(way)
})

test('a player whose first partner is too expensive is led to another one', async () => {
  await withEnergy(300, 60, (visitor) => {
    visitor.player.attempt(() => visitor.player.give([[TURTLE, 1]]))
    visitor.ask(Ask.addPartner, { formation_id: 1, index: 2, code: TURTLE })
    // At level 42 the first partner's next level costs more than that of the newly added one, so
    // the finger must choose button 3.
    Object.assign(visitor.state.partners[QILIN] ?? {}, { level: 42, break_level: 4 })
  })
  expect(await follow('levels', 1)).toEqual([PARTNERS, SECOND])
})
