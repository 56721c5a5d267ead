export { arenaTables } from './arena'
export { rankTables } from './ranks'
