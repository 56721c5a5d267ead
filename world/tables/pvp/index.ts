export { rankTables } from './ranks'
