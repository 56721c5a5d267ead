/*
 * Adds no behaviour to the base proxy, only a distinct class.
 */
import { BaseProxy } from '../app/BaseProxy'

export class TrialRuleProxy extends BaseProxy {}
