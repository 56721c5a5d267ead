// The whole game as it is after a login: the idle battle, the bars and every dot.
import { provide, WITH_FEATURES } from '../app/facade'
import { GlobalVar } from '../app/GlobalVar'
import { serviceRows, UIID } from '../app/registry'
import { zq } from '../app/zq'
import { framework } from '../framework'
import { LaunchQuery } from '../framework/launchQuery'
import type { play } from '../playing'
import { Robot } from './Robot'

/** Somebody for whom single views are opened: no idle battle, bars or dots. */
export async function inGame(): Promise<Robot> {
  const robot = await Robot.start()
  // clouds hide the way from one page to the next
  zq.gameMgr.initEvents()
  return robot
}

/** Somebody at his home page, where the idle battle goes on, without the steps for new players. */
export async function atHome(who?: Parameters<typeof play>[0]): Promise<Robot> {
  framework.query = new LaunchQuery('?nopl=1')
  const robot = await Robot.start(who, () => {
    zq.rd.init()
    GlobalVar.isLoadCfg = true
    for (const service of WITH_FEATURES.filter((one) => serviceRows[one])) {
      provide(service)
    }
  })
  zq.gameMgr.init()
  zq.module.open(UIID.ExplorePage)
  await robot.wait(3)
  return robot
}
