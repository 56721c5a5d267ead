/*
 * A class of its own with just the behaviour of `BaseProxy`.
 */
import { BaseProxy } from '../../app/BaseProxy'

export class FairyDemonHallProxy extends BaseProxy {}
