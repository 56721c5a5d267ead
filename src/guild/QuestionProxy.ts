/*
 * A proxy without requests or message handlers of its own.
 */
import { BaseProxy } from '../app/BaseProxy'

export class QuestionProxy extends BaseProxy {}
