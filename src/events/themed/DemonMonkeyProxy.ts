/*
 * Takes everything from `BaseProxy` and adds no requests itself.
 */
import { BaseProxy } from '../../app/BaseProxy'

export class DemonMonkeyProxy extends BaseProxy {}
