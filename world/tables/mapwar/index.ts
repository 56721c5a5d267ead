export { divinityTables } from './divinity'
export { divinityOrderTables } from './divinityOrder'
export { realmsTables } from './realms'
