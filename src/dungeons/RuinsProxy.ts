import { BaseProxy } from '../app/BaseProxy'

export class RuinsProxy extends BaseProxy {}
