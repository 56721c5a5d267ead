// Texts about the log of fights over treasures.
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { replaceText } from '../../app/items/texts'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { WON } from '../../battle/rules'
import { coloured } from '../../ui'
import { type TreasureRecord, treasureRow } from './SpiritTreasureStore'
import { TreasureVal } from './TreasureVal'

const [GOOD, BAD] = [1, 2] as const
/** rows of the table of texts: attacker, victim and reason */
const Kind = { robbed: 1, avenged: 2, wasRobbed: 3, sufferedRevenge: 4 } as const
const INK = '91541e'

export function fightersOf({ from_info, to_info, result }: TreasureRecord) {
  const isChallenger = String(from_info.role_id) === String(models.RoleModel.role_id)
  const [own, other] = isChallenger ? [from_info, to_info] : [to_info, from_info]
  return { own, other, isChallenger, hasWon: (result === WON) === isChallenger }
}

export function kindOf(record: TreasureRecord): number {
  const { isChallenger } = fightersOf(record)
  if (record.fight_type === TreasureVal.Fight.revenge) {
    return isChallenger ? Kind.avenged : Kind.sufferedRevenge
  }
  return isChallenger ? Kind.robbed : Kind.wasRobbed
}

/** The text of a fight: the opponent's name, and the treasure in the colour of its quality. */
export function recordText(record: TreasureRecord): string {
  const { other, isChallenger, hasWon } = fightersOf(record)
  const state = hasWon ? GOOD : BAD
  const rows = zq.cfg.get('Friend').get('FightReport').get(kindOf(record))?.values ?? []
  // the table's rows are written for the attacker's result
  const row = rows.filter(({ status }) => (status === state) === isChallenger).at(-1)
  const { name = '', quality = 0 } = treasureRow(record.id) ?? {}
  const treasure = coloured(name, CfgUtils.getQualityColor(quality))
  return row ? `<color=#${INK}>${replaceText(row.dec, [other.name, treasure])}</color>` : ''
}
