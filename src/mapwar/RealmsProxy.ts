/*
 * Inherits everything from `BaseProxy` and registers no handlers itself.
 */
import { BaseProxy } from '../app/BaseProxy'

export class RealmsProxy extends BaseProxy {}
