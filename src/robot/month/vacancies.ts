import type { Visitor } from '../../../world/testing'
import { GameUtils } from '../../app/items/GameUtils'
import { LayerType, UIConfigData, type UIConfigRow } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { samples } from '../../samples'
import { XList } from '../../ui/lists/XList'
import { atHome } from '../home'
import { Walker } from '../Walker'

/** what he has not done yet fills these: he has no guild, no contest, no foe, no servant, and no piece that he has not used */
const BY_DEEDS =
  /^(Guild|EquipArtifactsUpStar|PeakDuelRecord|DivinityRob|Friend(Revenge|Servant)|SpiritTreasureRecord|FusangTreeOnlineAward)/
/** they show a thing that is chosen elsewhere */
const OF_CHOSEN = ['TujianDetailtWin', 'EquipPage']

const mayOpen = ({ uiid, name, layer }: UIConfigRow): boolean =>
  (layer === LayerType.UI || layer === LayerType.PopUp) &&
  !(name in samples || BY_DEEDS.test(name) || OF_CHOSEN.includes(name)) &&
  GameUtils.checkOpenLimit(uiid, false)

/** A list in a row of another one may hold nothing, as where a level of a pass has no free award. */
const isInRow = ({ parent }: Node): boolean => parent !== null && (!!parent.getComponent(XList) || isInRow(parent))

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
    if (lists.some(({ node, data }) => node.activeInHierarchy && data.length === 0 && !isInRow(node))) {
      found.push(row.name)
    }
    await walker.leaveUntil()
  }
  return found
}
