/*
 * A proxy that adds no requests of its own to `BaseProxy`.
 */
import { BaseProxy } from '../app/BaseProxy'

export class PeakDuelProxy extends BaseProxy {}
