import type { Message } from '../../proto'
import type { PropRow } from '../app/cfg/rows'
import { ExcuteOnceModel } from '../app/ExcuteOnceModel'
import { changed } from '../app/reads'
import { GameEvent, models } from '../app/registry'
import { zq } from '../app/zq'
import { BAG_TYPE } from './BagEnum'
import type { ItemVO } from './ItemVO'

/** a burst of currencies asks once */
const RECHARGE_MILLISECONDS = 100

/** Items on which another feature's badges hang, beyond those of their drawer. */
const WATCHED: readonly { item: () => number | undefined; check: () => void }[] = [
  { item: () => models.Privilege4Model.getExpCost()[0]?.[0], check: () => models.Privilege4Model.checkRed() },
  {
    item: () => models.Privilege8Model.getConfigByKey('boss_property'),
    check: () => models.Privilege8Model.checkRed(),
  },
]

/** Tells the other features of a plain item that has changed. */
export function followBag(record: Message<'Res_Item_Info'>, item: ItemVO, { mark }: PropRow): void {
  changed(record.code)
  if (mark === BAG_TYPE.COIN || mark === BAG_TYPE.CONSUMABLE) {
    zq.gms.dispatchEvent(GameEvent.BagMaterialUpdate, record)
    ExcuteOnceModel.ins.doOnceInTime('BagAccRecharge', RECHARGE_MILLISECONDS, () =>
      models.WelfareModel.checkAccRechargeRed(),
    )
  } else {
    zq.gms.dispatchEvent(GameEvent.BagItemUpdate, item)
  }
  for (const { item: watched, check } of WATCHED) {
    if (watched() === record.code) {
      check()
    }
  }
  if (mark === BAG_TYPE.PARTNER) {
    zq.gms.dispatchEvent(GameEvent.updateTabRole)
  }
}
