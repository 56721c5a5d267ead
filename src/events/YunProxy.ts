import { BaseProxy } from '../app/BaseProxy'

export class YunProxy extends BaseProxy {}
