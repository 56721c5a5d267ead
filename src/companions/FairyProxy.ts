import { BaseProxy } from '../app/BaseProxy'

export class FairyProxy extends BaseProxy {}
