/*
 * Has no requests of its own; all behaviour is inherited.
 */
import { BaseProxy } from '../app/BaseProxy'

export class WonderLandProxy extends BaseProxy {}
