import { BaseProxy } from '../app/BaseProxy'

export class ChatProxy extends BaseProxy {}
