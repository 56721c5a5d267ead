/*
 * Gives the agreement texts of an edition as lists of pieces, so that a caller can join them
 * without knowing how they are divided. The base class wraps one whole text, while the subclasses
 * return their own lists.
 */
import { QQ_PRIVACY, QQ_USER_DEAL, SORVELL_PRIVACY, SORVELL_USER_DEAL } from './texts'

/** The agreements of one edition, whole or in sections. */
export class ShilingBase {
  protected userDeal = ''
  protected privacyDeal = ''

  /** @public */
  getUserDeal(): string {
    return this.userDeal
  }

  /** @public */
  getPrivacyDeal(): string {
    return this.privacyDeal
  }

  getUserDealStrs(): readonly string[] {
    // A whole text counts as a list with a single piece.
    return [this.userDeal]
  }

  getPrivacyDealStrs(): readonly string[] {
    return [this.privacyDeal]
  }
}

export class QQShiLing extends ShilingBase {
  override getUserDealStrs(): readonly string[] {
    return QQ_USER_DEAL
  }

  override getPrivacyDealStrs(): readonly string[] {
    return QQ_PRIVACY
  }
}

/** every edition without agreements of its own */
export class SorvellShiLing extends ShilingBase {
  override getUserDealStrs(): readonly string[] {
    return SORVELL_USER_DEAL
  }

  override getPrivacyDealStrs(): readonly string[] {
    return SORVELL_PRIVACY
  }
}
