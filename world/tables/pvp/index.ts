export { arenaTables } from './arena'
export { peakDuelTables } from './peakDuel'
export { rankTables } from './ranks'
export { tierMatchTables } from './tierMatch'
