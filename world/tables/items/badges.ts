import { BagVal } from '../../../src/items/BagVal'
import { RoleVal } from '../../../src/role/RoleVal'
import { tablesOf } from '../../table'
import { uiidOf } from '../../views'

const BAG = 7004
const HERO = 7012
const PROFILE = 7015
const COMPANIONS = 7029

/** A badge hangs below the one whose id it begins with. */
export const hang = (root: number, ids: readonly number[]) => {
  const all = new Set([root, ...ids])
  const parentOf = (id: number): number => {
    const above = Math.floor(id / 100)
    return above <= root || all.has(above) ? Math.max(above, root) : parentOf(above)
  }
  return [...all].map((id) => (id === root ? { id } : { id, parent: [parentOf(id)] }))
}

/** gifts of VIP levels lie on the welfare page */
const heroBadges = (root: number) =>
  Object.values(RoleVal.Red).filter((id) => id !== RoleVal.Red.gift && String(id).startsWith(String(root)))

/** Badges of the bag, the hero and the companions. */
export const badgeTables = tablesOf({
  RedDot: {
    RedDot: [
      ...hang(BAG, Object.values(BagVal.Red)),
      ...hang(HERO, heroBadges(HERO)),
      ...hang(PROFILE, heroBadges(PROFILE)).map((row) => ({ ...row, system_id: uiidOf('MyInfoWin') })),
      // divine powers, fairies, matrices, precious treasures
      ...hang(
        COMPANIONS,
        [
          702902, 702903, 702906, 702907, 70290201, 70290203, 70290205, 70290301, 70290302, 70290303, 70290304,
          70290305, 70290306, 70290601, 70290603, 70290605, 70290701, 70290702, 70290703,
        ],
      ),
    ],
  },
})
