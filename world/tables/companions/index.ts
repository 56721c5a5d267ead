import { beautyTables } from './beauties'
import { curioTables } from './curios'
import { fairyTables } from './fairies'
import { matrixTables } from './matrices'
import { preciousTables } from './preciouses'
import { supportSkillTables } from './skills'
import { companionTipTables } from './tips'

/** The companions beside the partners, and the collections for them. */
export const companionTables = [
  ...beautyTables,
  ...curioTables,
  ...fairyTables,
  ...matrixTables,
  ...preciousTables,
  ...supportSkillTables,
  ...companionTipTables,
]
