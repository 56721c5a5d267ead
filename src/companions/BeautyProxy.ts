import { BaseProxy } from '../app/BaseProxy'

export class BeautyProxy extends BaseProxy {}
