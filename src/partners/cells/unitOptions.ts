import type { ItemObject } from '../../app/items/itemKinds'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { CardModel } from '../CardModel'
import { CardVO } from '../CardVO'

/** A partner, the hero, a companion, an artifact, or chips. */
// biome-ignore lint/suspicious/noExplicitAny: each kind of unit has members of its own
export type Unit = ItemObject & { readonly [member: string]: any }
type Check = (vo: Unit) => boolean

/** The marks of a cell on its unit. */
export interface UnitOptions {
  readonly tag: typeof TAG
  readonly gray?: boolean
  readonly checkInFormation: Check
  readonly checkRed: Check
  readonly checkRedIdx?: Check
  /** kind of its label: 2 a star can be gained, 5 a partner can be made, 0 nothing */
  readonly checkRed2?: (vo: Unit) => number
  readonly checkHc: Check
  readonly checkSkillSkin: Check
  readonly checkHuaSheng: Check
  readonly checkSkinUpRed: Check
}

const TAG = 'PartnerBagItem.Options'

const isPartner = (vo: Unit): vo is Unit & CardVO => vo instanceof CardVO

/** Chips that make a partner of that quality; there are none below the third. */
export const chipNeed = (quality: number): number =>
  zq.cfg.get('Partner').get('Config').combine_debris[quality - 3] ?? Number.POSITIVE_INFINITY

/** These chips are enough for their partner. */
export const isWhole = (vo: Unit): boolean => !isPartner(vo) && (vo.count ?? 0) >= chipNeed(vo.cfg?.quality ?? 0)

const never: Check = () => false
const canRise: Check = (vo) => (isPartner(vo) ? CardModel.ins.checkUpStarRdByCode(vo.code) : isWhole(vo))

export const Options = {
  Default: {
    tag: TAG,
    checkInFormation: never,
    checkRed: never,
    checkHc: never,
    checkSkillSkin: never,
    checkHuaSheng: never,
    checkSkinUpRed: never,
  } as UnitOptions,

  Bag(): UnitOptions {
    return {
      tag: TAG,
      checkInFormation: ({ code }) => models.FormModel.getMain().getMemberIndex(code) > -1,
      checkRed: canRise,
      checkRedIdx: canRise,
      checkRed2: (vo) => (canRise(vo) ? (isPartner(vo) ? 2 : 5) : 0),
      checkHc: isWhole,
      checkSkillSkin: (vo) => isPartner(vo) && CardModel.ins.checkSkillSkinRd(vo),
      checkHuaSheng: (vo) => isPartner(vo) && CardModel.ins.checkHuaShengRdByCode(vo.code),
      checkSkinUpRed: (vo) => isPartner(vo) && vo.getSkins().some((skin) => skin.canUpStar()),
    }
  },
}

/** Options of other kinds of cells ride on units, too: those are not for us. */
export const optionsOf = (vo: Unit | null | undefined): UnitOptions =>
  (vo?.options as UnitOptions | undefined)?.tag === TAG ? (vo?.options as UnitOptions) : Options.Default
