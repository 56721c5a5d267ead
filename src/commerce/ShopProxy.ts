/*
 * Adds nothing to BaseProxy except a class of its own.
 */
import { BaseProxy } from '../app/BaseProxy'

export class ShopProxy extends BaseProxy {}
