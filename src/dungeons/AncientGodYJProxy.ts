/*
 * A distinct class with exactly the behaviour of `BaseProxy`.
 */
import { BaseProxy } from '../app/BaseProxy'

export class AncientGodYJProxy extends BaseProxy {}
