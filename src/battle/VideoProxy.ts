import { BaseProxy } from '../app/BaseProxy'

export class VideoProxy extends BaseProxy {}
