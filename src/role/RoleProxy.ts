import { BaseProxy } from '../app/BaseProxy'

export class RoleProxy extends BaseProxy {}
