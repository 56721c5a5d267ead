// Plays the first minutes of a player: he logs in, creates his role, opens each page and follows the badges.
import { newcomer } from '../../world/testing'
import { UIID, type ViewName } from '../app/registry'
import { zq } from '../app/zq'
import { dice } from '../engine/testing'
import { samplesOf } from '../samples'
import { asked } from '../ui/testing'
import { DotWalk } from './dots'
import { atHome } from './home'
import { Walker } from './Walker'

const BEFORE = ['LoginPage', 'PrivacyAlertWin', 'CreateRolePage'] as const
/** the server offered at the login: these worlds have only one */
const OFFERED = 'resources/gui/login/img/login2/server_new.webp'
/** the way to the developers' window, which the home page of `npm start` has */
const DEVELOPERS = 'resources/gui/icon/img/icon/hammer.webp'
const PAGES = [
  'RoleMainWin',
  'PartnerPage',
  'EquipPage',
  'CopyPage',
  'TrialTowerPage',
  'BagWin',
  'ShopWin',
  'WelfarePage',
  'MailWin',
  'TaskWin',
] as const
/** windows of a won fight, which the robot may not see because it may lose all fights */
const WON = ['BossIntroWin', 'ComSucWin', 'ChapterFightSucWin'] as const
const MINUTES = 15

/** Returns the files loaded since the last call. */
function justAsked(): string[] {
  const files = [...asked]
  asked.clear()
  return files
}

/** Returns the files that the game loads for a newcomer, in their order. */
export async function firstAsked(): Promise<string[]> {
  const robot = await atHome(() => newcomer({ random: dice(1) }))
  const walker = new Walker(robot)
  const look = async (views: readonly ViewName[], dataOf = (_: ViewName): unknown => undefined) => {
    for (const view of views) {
      zq.module.open(UIID[view], dataOf(view) as never)
      await robot.wait(1)
      await walker.leaveUntil()
    }
    return justAsked()
  }
  const home = justAsked()
  const files = [...(await look(BEFORE)), OFFERED, DEVELOPERS, ...home, ...(await look(PAGES))]
  await new DotWalk(walker, false).visit(robot.seconds + 60 * MINUTES)
  return [...new Set([...files, ...justAsked(), ...(await look(WON, (view) => samplesOf(view)[0]))])]
}
