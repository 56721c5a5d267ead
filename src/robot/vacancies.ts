import { GameUtils } from '../app/items/GameUtils'
import { LayerType, UIConfigData, type UIConfigRow } from '../app/registry'
import { zq } from '../app/zq'
import { samples } from '../samples'
import { XList } from '../ui/lists/XList'
import type { Robot } from './Robot'
import type { Walker } from './Walker'

/** Views that a player can open, but finds a list without a single row in them. */
export async function emptyViews(robot: Robot, walker: Walker): Promise<string[]> {
  const found: string[] = []
  const isPlain = ({ name, layer }: UIConfigRow): boolean =>
    !(name in samples) && (layer === LayerType.UI || layer === LayerType.PopUp)
  for (const { uiid, name } of Object.values(UIConfigData).filter(isPlain)) {
    if (!GameUtils.checkOpenLimit(uiid, false)) {
      continue
    }
    zq.module.open(uiid)
    await robot.wait(1.5)
    const lists = robot.view(uiid)?.getComponentsInChildren(XList) ?? []
    const empty = lists.filter(({ node, empty }) => node.activeInHierarchy && empty?.active)
    if (empty.length > 0) {
      found.push(`${name}: ${empty.map(({ node }) => node.name)}`)
    }
    await walker.leaveUntil()
  }
  return found
}
