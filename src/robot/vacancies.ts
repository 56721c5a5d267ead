import type { Visitor } from '../../world/testing'
import { GameUtils } from '../app/items/GameUtils'
import { LayerType, UIConfigData, type UIConfigRow } from '../app/registry'
import { zq } from '../app/zq'
import { samples } from '../samples'
import { XList } from '../ui/lists/XList'
import { atHome } from './home'
import { Walker } from './Walker'

/** what he has not done yet fills these: he has no guild, no contest, no foe and no servant */
const BY_DEEDS =
  /^(Guild|PeakDuelRecord|DivinityRob|Friend(Revenge|Servant)|SpiritTreasureRecord|FusangTreeOnlineAward)/
/** lists within their cells wait for a thing that is chosen, or hold nothing where nothing is free */
const WITHIN_CELLS = ['TujianDetailtWin', 'EquipPage', 'SevenGoalOrderWin']

const mayOpen = ({ uiid, name, layer }: UIConfigRow): boolean =>
  (layer === LayerType.UI || layer === LayerType.PopUp) &&
  !(name in samples || BY_DEEDS.test(name) || WITHIN_CELLS.includes(name)) &&
  GameUtils.checkOpenLimit(uiid, false)

/** Opens all that the player can open, and names the views in which a list has not a single row. */
export async function emptyViews(visitor: Visitor): Promise<string[]> {
  const robot = await atHome(() => ({ visitor, told: visitor.reconnect() }))
  const walker = new Walker(robot)
  // the client hears what time it is
  robot.own.wait(60)
  await walker.leaveUntil()
  const found: string[] = []
  for (const row of Object.values(UIConfigData).filter(mayOpen)) {
    zq.module.open(row.uiid)
    await robot.wait(1.5)
    const lists = robot.view(row.uiid)?.getComponentsInChildren(XList) ?? []
    if (lists.some(({ node, data }) => node.activeInHierarchy && data.length === 0)) {
      found.push(row.name)
    }
    await walker.leaveUntil()
  }
  return found
}
