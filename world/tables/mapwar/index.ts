export { divinityTables } from './divinity'
export { divinityOrderTables } from './divinityOrder'
