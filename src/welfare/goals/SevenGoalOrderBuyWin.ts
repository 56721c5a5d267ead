/*
 * Takes its whole behaviour from PassOfferWin and adds nothing.
 */
import { PassOfferWin } from './passOffer'

export class SevenGoalOrderBuyWin extends PassOfferWin {}
