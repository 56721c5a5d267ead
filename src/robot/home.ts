// Starts the whole game as after a login: with the idle battle, the bars and all badges.
import { provide, WITH_FEATURES } from '../app/facade'
import { GlobalVar } from '../app/GlobalVar'
import { addClickEffect } from '../app/homeLayers'
import { models, serviceRows, UIID } from '../app/registry'
import { HOUR } from '../app/spans'
import { zq } from '../app/zq'
import { game } from '../engine'
import { advance } from '../engine/testing'
import { framework } from '../framework'
import { language } from '../framework/language'
import { LaunchQuery } from '../framework/launchQuery'
import { ExplorePage } from '../home/explore/ExplorePage'
import { MainTabBar } from '../home/frame/MainTabBar'
import type { play } from '../playing'
import { Robot } from './Robot'

/**
 * Removes the home page of the last player. A process can have only one: a second one would never open, and many controls do
 * nothing while a view is opening.
 */
function leaveHome(): void {
  ExplorePage.ins?.node.destroy()
  advance(0.1)
}

/** Starts a player for tests of single views: without idle battle, bars and badges. */
export async function inGame(who?: Parameters<typeof play>[0]): Promise<Robot> {
  leaveHome()
  const robot = await Robot.start(who)
  // windows that open by themselves stay closed for a newcomer in his first hour
  models.RoleModel.registTime -= HOUR
  // the cloud covers the change from one page to the next
  zq.gameMgr.initEvents()
  // touches keep the screen awake: after five minutes without one a clock would cover the view
  addClickEffect()
  return robot
}

/**
 * Starts a player at the home page with the idle battle and without the guide for new players. `pays` tells whether the player
 * pays for a charge.
 */
export async function atHome(who?: Parameters<typeof play>[0], pays = (_charge: number) => false): Promise<Robot> {
  framework.query = new LaunchQuery('?nopl=1')
  MainTabBar.preSelectedID = 0
  leaveHome()
  const robot = await Robot.start(who, () => {
    GlobalVar.isLoadCfg = true
    for (const service of WITH_FEATURES.filter((one) => serviceRows[one])) {
      provide(service)
    }
  })
  // with slower answers the idle battle would begin its next wave before the last one has ended
  robot.own.answersAfter = 0.05
  game.words = (key) => language.t(key)
  zq.gameMgr.init()
  zq.module.open(UIID.ExplorePage)
  // a developer's player would get every charge for free
  const { test } = zq.proxy
  const charge = test.reqGmCharge.bind(test)
  test.reqGmCharge = (id) => pays(id) && charge(id)
  await robot.wait(3)
  return robot
}
