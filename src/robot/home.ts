// The whole game as it is after a login: the idle battle, the bars and every dot.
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
 * There is one home page in a process: whoever was here before leaves. Another one would never come, and as long as a view
 * is on its way many controls do nothing.
 */
function leaveHome(): void {
  ExplorePage.ins?.node.destroy()
  advance(0.1)
}

/** Somebody for whom single views are opened: no idle battle, bars or dots. */
export async function inGame(who?: Parameters<typeof play>[0]): Promise<Robot> {
  leaveHome()
  const robot = await Robot.start(who)
  // what opens without a touch would keep away from a newcomer in his first hour
  models.RoleModel.registTime -= HOUR
  // clouds hide the way from one page to the next
  zq.gameMgr.initEvents()
  // touches keep the screen awake: after five minutes without one a clock would cover what he looks at
  addClickEffect()
  return robot
}

/**
 * Somebody at his home page, where the idle battle goes on, without the steps for new players. `pays` tells whether he
 * gives money for that charge.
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
  // the idle battle would begin its next wave before the last one has ended
  robot.own.answersAfter = 0.05
  game.words = (key) => language.t(key)
  zq.gameMgr.init()
  zq.module.open(UIID.ExplorePage)
  // whoever plays for developers pays nothing and gets it all
  const { test } = zq.proxy
  const charge = test.reqGmCharge.bind(test)
  test.reqGmCharge = (id) => pays(id) && charge(id)
  await robot.wait(3)
  return robot
}
