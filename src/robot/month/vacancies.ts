import type { Visitor } from '../../../world/testing'
import { GameUtils } from '../../app/items/GameUtils'
import { LayerType, UIConfigData, type UIConfigRow } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { samples } from '../../samples'
import { XList } from '../../ui/lists/XList'
import { atHome } from '../home'
import { Walker } from '../Walker'

/** views that are empty because the player has no guild, contest, foe, servant or unused piece */
const BY_DEEDS =
  /^(Guild|EquipArtifactsUpStar|PeakDuelRecord|DivinityRob|Friend(Revenge|Servant)|SpiritTreasureRecord|FusangTreeOnlineAward)/
/** views of an item that is chosen elsewhere */
const OF_CHOSEN = ['TujianDetailtWin', 'EquipPage']

const mayOpen = ({ uiid, name, layer }: UIConfigRow): boolean =>
  (layer === LayerType.UI || layer === LayerType.PopUp) &&
  !(name in samples || BY_DEEDS.test(name) || OF_CHOSEN.includes(name)) &&
  GameUtils.checkOpenLimit(uiid, false)

/** Tells whether a list stands in a row of another list: it may be empty, as for a level of a pass without a free award. */
const isInRow = ({ parent }: Node): boolean => parent !== null && (!!parent.getComponent(XList) || isInRow(parent))

/** Opens every view that the player can open and returns those with an empty list. */
export async function emptyViews(visitor: Visitor): Promise<string[]> {
  const robot = await atHome(() => ({ visitor, told: visitor.reconnect() }))
  const walker = new Walker(robot)
  // the client learns the time
  robot.own.wait(60)
  await walker.leaveUntil()
  const found: string[] = []
  for (const row of Object.values(UIConfigData).filter(mayOpen)) {
    zq.module.open(row.uiid)
    await robot.wait(1.5)
    const lists = robot.view(row.uiid)?.getComponentsInChildren(XList) ?? []
    if (lists.some(({ node, data }) => node.activeInHierarchy && data.length === 0 && !isInRow(node))) {
      found.push(row.name)
    }
    await walker.leaveUntil()
  }
  return found
}
