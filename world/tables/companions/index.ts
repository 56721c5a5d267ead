import { beautyTables } from './beauties'
import { fairyTables } from './fairies'
import { matrixTables } from './matrices'
import { preciousTables } from './preciouses'

/** Who stands beside the partners, and what is collected for them. */
export const companionTables = [...beautyTables, ...fairyTables, ...matrixTables, ...preciousTables]
