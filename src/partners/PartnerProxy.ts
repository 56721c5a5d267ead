import { BaseProxy } from '../app/BaseProxy'

export class PartnerProxy extends BaseProxy {}
