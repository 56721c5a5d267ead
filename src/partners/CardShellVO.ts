import { models } from '../app/registry'
import { shellOf } from '../items/shell'
import { CardVO } from './CardVO'
import type { PartnerGear } from './PartnerGear'
import type { PartnerSkins } from './PartnerSkins'

/** One of the player's partners as a line-up holds it: always as it is now. */
export class CardShellVO extends shellOf(CardVO, (code) => models.CardModel.getCard(code)) {
  override getGear(): PartnerGear | null {
    return this.getHost()?.getGear() ?? null
  }

  override getWardrobe(): PartnerSkins | null {
    return this.getHost()?.getWardrobe() ?? null
  }
}
