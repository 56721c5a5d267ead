import type { Message } from '../../proto'
import { velmora } from '../../proto'
import { CfgUtils } from '../app/cfg/CfgUtils'
import type { PropRow } from '../app/cfg/rows'
import { SystemType } from '../app/items/GameEnum'
import { models } from '../app/registry'
import { type PropMeta, PropVO } from './PropVO'

interface ItemTypes {
  /** `_isBag`: one of the bag's own items, which can be used and sold */
  meta: Omit<Message<'Res_Item_Info'>, 'count'> & PropMeta & { _isBag: boolean }
  cfg: PropRow
  owner: unknown
}

/** The thing that an item stands for or unlocks. */
export interface MappedVO extends PropVO {
  canUpStar?: unknown
}

/** kind of the thing -> how the player's own one is found */
const FINDERS: { readonly [kind: number]: ((code: number) => PropVO | null | undefined) | undefined } = {
  [SystemType.Development]: (code) => models.CardModel.getCard(code),
  [SystemType.DevelopmentPartner]: (code) => models.CardModel.getCard(code),
  [SystemType.Beauty]: (code) => models.BeautyModel.getVoByCode(code),
  [SystemType.Fairy]: (code) => models.FairyModel.getVoByCode(code),
  [SystemType.Matrix]: (code) => models.MatrixModel.getVoByCode(code),
  [SystemType.CardSkin]: (code) => {
    const skin = CfgUtils.getCfgByCode<{ readonly code: number }>(code)
    return skin && models.CardModel.getCard(skin.code)?.getSkin(code)
  },
  [SystemType.Image]: (code) => models.RoleModel.vo.getSkin(code),
  [SystemType.Rider]: (code) => models.RoleModel.vo.getRider(code),
  [SystemType.BackDecoration]: (code) => models.RoleModel.vo.getWing(code),
}

/** A plain item: a currency, a material, a gift box, chips. */
export class ItemVO extends PropVO<ItemTypes> {
  override getMetaTemplet(): ItemTypes['meta'] {
    return { ...velmora.create('Res_Item_Info'), ...super.getMetaTemplet(), _isBag: false }
  }

  override get quality(): number {
    return this.cfg?.quality ?? 0
  }

  /** The partner, companion or look that the item stands for, when the player has it. */
  getMappingVO(): MappedVO | null {
    const image = this.cfg?.image
    return (image && FINDERS[CfgUtils.getCodeType(image)]?.(image)) || null
  }
}
