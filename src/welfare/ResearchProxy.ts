/*
 * Inherits everything from BaseProxy and adds no requests or state.
 */
import { BaseProxy } from '../app/BaseProxy'

export class ResearchProxy extends BaseProxy {}
