import { CfgUtils } from '../app/cfg/CfgUtils'
import { SystemType } from '../app/items/GameEnum'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import type { ItemVO } from './ItemVO'

/** Drops that need no choice of the player. */
const WITHOUT_CHOICE = [1, 2]
const BOXES: readonly number[] = [SystemType.ChooseBox, SystemType.RandomBox, SystemType.SoulBox]

/** Enough for one use. */
export const isFull = ({ count, cfg }: ItemVO): boolean => count >= (cfg?.use_number || 1)

export const isBoxFull = (item: ItemVO): boolean =>
  BOXES.includes(CfgUtils.getCodeType(item.code, false)) && isFull(item)

/** Whether using it hands something out at once. */
export const hasDrop = ({ code }: ItemVO): boolean =>
  WITHOUT_CHOICE.includes(zq.cfg.get('Prop').get('Drop').get(code)?.drop_rule ?? 0)

/** The server has been merged as often as the item asks. */
export const isMerged = ({ cfg }: ItemVO): boolean =>
  !cfg?.merge_restrict || models.ServerModel.flyCnt >= cfg.merge_restrict

/** A thing to compose from many, or one that was waiting for the server's merger. */
export const isJudgedUsable = (item: ItemVO): boolean => {
  const { use_type, merge_restrict } = item.cfg ?? {}
  return (use_type === 3 && hasDrop(item)) || (!!merge_restrict && isMerged(item))
}
