/*
 * Adds no requests of its own to those that BaseProxy offers.
 */
import { BaseProxy } from '../app/BaseProxy'

export class HeavenCityProxy extends BaseProxy {}
