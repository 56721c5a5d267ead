// The first minutes of a player: he meets login and role, stands at home, looks at each page and follows the dots.
import { newcomer } from '../../world/testing'
import { UIID } from '../app/registry'
import { zq } from '../app/zq'
import { dice } from '../engine/testing'
import { asked } from '../ui/testing'
import { DotWalk } from './dots'
import { atHome } from './home'
import { Walker } from './Walker'

const BEFORE = ['LoginPage', 'CreateRolePage'] as const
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
const MINUTES = 10

/** since the last time */
function justAsked(): string[] {
  const files = [...asked]
  asked.clear()
  return files
}

/** The files for which his game asks, in their order. */
export async function firstAsked(): Promise<string[]> {
  const robot = await atHome(() => newcomer({ random: dice(1) }))
  const walker = new Walker(robot)
  const look = async (views: readonly (keyof typeof UIID)[]) => {
    for (const view of views) {
      zq.module.open(UIID[view])
      await robot.wait(1)
      await walker.leaveUntil()
    }
    return justAsked()
  }
  const home = justAsked()
  const files = [...(await look(BEFORE)), ...home, ...(await look(PAGES))]
  await new DotWalk(walker, false).visit(robot.seconds + 60 * MINUTES)
  return [...new Set([...files, ...justAsked()])]
}
