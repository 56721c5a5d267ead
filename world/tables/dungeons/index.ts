export { campTables } from './camps'
export { hubTables } from './hub'
export { resourceTables } from './resources'
export { soulTables } from './souls'
