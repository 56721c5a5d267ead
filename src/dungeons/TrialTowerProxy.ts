/*
 * Keeps the base proxy's behaviour unchanged under a class of its own.
 */
import { BaseProxy } from '../app/BaseProxy'

export class TrialTowerProxy extends BaseProxy {}
