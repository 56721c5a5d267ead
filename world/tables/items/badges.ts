import { BagVal } from '../../../src/items/BagVal'
import { CardRed } from '../../../src/partners/CardRed'
import { RoleVal } from '../../../src/role/RoleVal'
import { tablesOf } from '../../table'
import { LATER, uiidOf } from '../../views'

const BAG = 7004
const HERO = 7012
const PROFILE = 7015
const COMPANIONS = 7029
/** a tab of the hero's page that opens later than the page */
const OFFICES = `${uiidOf('RoleInfoWin')}#3`

/** Badges for growth that has a price. */
const GROWTH: ReadonlySet<number> = new Set([
  CardRed.starUp,
  CardRed.levelUp,
  CardRed.sage,
  CardRed.fetterUp,
  ...Object.values(CardRed.yokes),
  CardRed.equip,
  RoleVal.Red.upgrade,
  RoleVal.Red.jobUpgrade,
  RoleVal.Red.refining,
  RoleVal.Red.realm_update,
  RoleVal.Red.skin_star,
  RoleVal.Red.rider_star,
  RoleVal.Red.backDecoration_star,
  BagVal.Red.treasureUpStar,
  BagVal.Red.relicUpStar,
  BagVal.Red.spiritForge,
  BagVal.Red.plaidWearedForge,
  BagVal.Red.plaidUnwearedForge,
  BagVal.Red.soulWearedForge,
  BagVal.Red.soulUnwearedForge,
  BagVal.Red.beastSoulUp,
  // the companions' levels and stars
  ...[70290203, 70290302, 70290303, 70290304, 70290306, 70290603, 70290702, 70290703],
])
export const marked = <Row extends { readonly id: number }>(row: Row) =>
  GROWTH.has(row.id) ? { ...row, grows: 1 } : row

/** Puts each badge below the badge whose id is the beginning of its own id. */
export const hang = (root: number, ids: readonly number[]) => {
  const all = new Set([root, ...ids])
  const parentOf = (id: number): number => {
    const above = Math.floor(id / 100)
    return above <= root || all.has(above) ? Math.max(above, root) : parentOf(above)
  }
  return [...all].map((id) => marked(id === root ? { id } : { id, parent: [parentOf(id)] }))
}

const { godton, fairy, matrix, gift: _onTheWelfarePage, ...own } = RoleVal.Red
const heroBadges = (root: number) => Object.values(own).filter((id) => String(id).startsWith(String(root)))

/** Badges for companions, each with the button, building or tab that it lights up. */
const companionBadges = [
  ...[godton, fairy, matrix].map((id) => ({ id })),
  // the partners' page leads to the divine powers, too
  { id: 70020704, parent: [700207, 702902, godton] },
  { id: 70020705, parent: [700207, 702902] },
  ...[70290203, 70290205].map((id) => ({ id, parent: [700207, 702902, godton] })),
  ...[70290301, 70290303, 70290305].map((id) => ({ id, parent: [702903, fairy] })),
  ...[70290601, 70290603, 70290605].map((id) => ({ id, parent: [702906, matrix] })),
]

/** Badges of the bag, the hero and the companions. */
export const badgeTables = tablesOf({
  RedDot: {
    RedDot: [
      ...hang(BAG, Object.values(BagVal.Red)),
      ...hang(HERO, heroBadges(HERO)).map((row) =>
        row.id === RoleVal.Red.jobUpgrade ? { ...row, system_id: OFFICES } : row,
      ),
      ...hang(PROFILE, heroBadges(PROFILE)).map((row) => ({ ...row, system_id: LATER })),
      // divine powers, fairies, matrices, precious treasures
      ...hang(COMPANIONS, [702902, 702903, 702906, 702907, 70290302, 70290304, 70290306, 70290701, 70290702, 70290703]),
      ...companionBadges.map(marked),
    ],
  },
})
