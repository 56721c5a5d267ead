import { BaseProxy } from '../app/BaseProxy'

export class ActivityProxy extends BaseProxy {}
