import { BaseProxy } from '../../app/BaseProxy'

export class ZiroDuvProxy extends BaseProxy {}
