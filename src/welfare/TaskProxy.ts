/*
 * Gives BaseProxy a separate class without changing what it does.
 */
import { BaseProxy } from '../app/BaseProxy'

export class TaskProxy extends BaseProxy {}
