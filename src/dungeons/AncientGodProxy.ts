/*
 * Inherits all its behaviour from `BaseProxy` and adds no members.
 */
import { BaseProxy } from '../app/BaseProxy'

export class AncientGodProxy extends BaseProxy {}
