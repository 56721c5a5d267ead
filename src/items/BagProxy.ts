import { BaseProxy } from '../app/BaseProxy'

export class BagProxy extends BaseProxy {}
