/*
 * Has an empty body, so `BaseProxy` alone decides its behaviour.
 */
import { BaseProxy } from '../app/BaseProxy'

export class FusangTreeProxy extends BaseProxy {}
