/*
 * Takes everything from `BaseProxy`, with no handlers of its own.
 */
import { BaseProxy } from '../app/BaseProxy'

export class FairylandProxy extends BaseProxy {}
