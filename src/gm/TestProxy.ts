import { BaseProxy } from '../app/BaseProxy'

export class TestProxy extends BaseProxy {}
