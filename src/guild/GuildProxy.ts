import { BaseProxy } from '../app/BaseProxy'

export class GuildProxy extends BaseProxy {}
