import { BaseProxy } from '../app/BaseProxy'

export class MatrixProxy extends BaseProxy {}
