import { BaseProxy } from '../app/BaseProxy'

export class ArenaProxy extends BaseProxy {}
