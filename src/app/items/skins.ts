import { kindOf } from '../cfg/kinds'
import type { ItemPair, PartnerSkinRow } from '../cfg/rows'
import { models } from '../registry'
import { zq } from '../zq'
import { SystemType } from './GameEnum'

const skinRow = (code: number): PartnerSkinRow | null =>
  kindOf(code) === SystemType.CardSkin ? zq.cfg.get('Partner').get('PartnerSkin').get(code) : null

/** Whether the code is a skin of a partner that the player lacks: its item stays in the bag until he has the partner. */
export function lacksWearer(code: number): boolean {
  const skin = skinRow(code)
  return skin !== null && !models.CardModel.getCard(skin.code)
}

/** The names of partners that the player lacks and for which these things bring a skin. */
export function missingWearers(things: readonly ItemPair[] = []): string {
  const skins = things.map(([code]) => zq.cfg.get('Prop').get('Prop').get(code)?.image ?? 0).filter(lacksWearer)
  const partners = zq.cfg.get('Partner').get('Partner')
  return skins.map((skin) => partners.get(skinRow(skin)?.code ?? 0)?.name ?? '').join('、')
}
