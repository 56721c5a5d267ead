/*
 * A plain BaseProxy under its own name, without any added requests.
 */
import { BaseProxy } from '../app/BaseProxy'

export class OverseaProxy extends BaseProxy {}
