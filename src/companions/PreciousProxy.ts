import { BaseProxy } from '../app/BaseProxy'

export class PreciousProxy extends BaseProxy {}
