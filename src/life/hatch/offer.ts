// Finds the choices that a player has for a new partner.
import { type ItemObject, isPartner } from '../../app/items/itemKinds'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { PresentedPartner } from '../../items/feature'
import { Options } from '../../items/gain/markers'
import type { CardVO } from '../../partners/CardVO'
import { HatchModel, type HatchPop } from './HatchModel'
import { findReplacement, freeSlot, type Replacement } from './replacement'

/**
 * The numbers are part of the label keys that offerFor builds, such as hatch.popbtn3_1, so
 * changing one also changes the text that is looked up.
 */
export const PopType = { newPartner: 1, ownPartner: 2, thing: 3, material: 4, spell: 5 } as const
type PopType = (typeof PopType)[keyof typeof PopType]

/** number of partners in a full line-up */
const FULL = 5

/**
 * The order of the tests matters: partners are settled first, then materials, then spells, and
 * whatever remains is a thing. A partner counts as new if any one of three signs holds.
 */
export function popTypeOf({ vo, fromCompose }: HatchPop): PopType {
  if (isPartner(vo)) {
    // the server has added the partner already
    const isNew = fromCompose || vo.options === Options.NewPartner || !models.CardModel.getCard(vo.code)
    return isNew ? PopType.newPartner : PopType.ownPartner
  }
  if (HatchModel.ins.getMaterialPartnerList(vo.code)) {
    return PopType.material
  }
  return zq.cfg.get('Fight').get('FightSpellConfig').has(vo.code) ? PopType.spell : PopType.thing
}

/** Returns the partner that the chips belong to. */
export const partnerOfChips = ({ cfg }: ItemObject): number => cfg?.image ?? 0

export interface Offer {
  readonly type: PopType
  /** label of the main button */
  readonly words: string
  /** choice that is sent when the player agrees */
  readonly choice: PresentedPartner | null
  /**
   * Set only when the line-up is full and findReplacement has found a member.
   */
  readonly replacement: Replacement | null
}

/**
 * A choice is offered only for a new partner who isn't in the line-up, while guanka is at most
 * fast_change_limit. With three members he gets a free slot and the label hatch.popbtn1_2; with
 * five he needs a replacement.
 */
export function offerFor(data: HatchPop): Offer {
  const type = popTypeOf(data)
  const plain = (suffix = ''): Offer => ({
    type,
    words: `hatch.popbtn${type}${suffix}`,
    choice: null,
    replacement: null,
  })
  if (type === PopType.thing) {
    return plain(models.CardModel.getCard(partnerOfChips(data.vo)) ? '_2' : '_1')
  }
  if (type !== PopType.newPartner) {
    return plain()
  }
  const { fast_change_limit = 0 } = zq.cfg.get('Hatch').get('Config')
  const { code } = data.vo
  const { fromCompose = false } = data
  if (models.ExploreModel.guanka > fast_change_limit || models.FormModel.getMain().getMemberByCode(code)) {
    return plain('_1')
  }
  if (models.FormModel.getMain().getMembers(true).length < FULL) {
    return { ...plain('_2'), choice: { isReplace: false, joinIndex: freeSlot(), code, fromCompose } }
  }
  const replacement = findReplacement(data.vo as unknown as CardVO)
  // Without a replacement the choice is null too, so nothing is sent for him.
  const choice = replacement && { isReplace: true, joinIndex: replacement.slot, code, fromCompose }
  return { ...plain('_1'), choice, replacement }
}
