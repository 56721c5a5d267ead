/*
 * Turns a battle log into one line of rich text. The log's parameters give names, loot and place;
 * its type, the reader's part in it and the loot select a template in the `Log` table, which the
 * values then fill by position.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { localized, replaceText } from '../../../app/items/texts'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { coloured, type Rich } from '../../../ui'
import { type DivinityLog, DivinityModel, logParam } from '../DivinityModel'
import { DivinityEnum } from '../DivinityVar'

const { Occupy, Expel, Rob } = DivinityEnum.FightType
const GREEN = '188D1C'
const NAMED: readonly number[] = [Occupy, Expel]
/** added to the row's number for readers who didn't take part, and for a robbery without loot */
const [OF_OTHERS, IN_VAIN] = [1, 2]

const green = (text: string): Rich => coloured(text, GREEN)

/** `server` gives the name of a player's server, if it is known. */
export function logText(log: DivinityLog, server: (roleId: string) => string): string {
  const me = String(models.RoleModel.role_id)
  const nameOf = (id: string, name: string): Rich => {
    const home = id && id !== me ? server(id) : ''
    return green(id === me ? localized('common.nin') : `${home ? `[${home}]` : ''}${name}`)
  }
  const striker = nameOf(logParam(log, 'Striker_ID'), logParam(log, 'Striker_Name'))
  const defender = nameOf(logParam(log, 'Defender_ID'), logParam(log, 'Defender_Name'))
  // True only if the reader is the defender; it decides both the order of the names and the
  // template.
  const isAboutMe = logParam(log, 'Defender_ID') === me
  // Entries without an amount are dropped first, so an empty list below means no loot.
  const things = log.items
    .filter(({ value }) => value > 0)
    .map(({ key, value }) => `${CfgUtils.getCfgByCode(key)?.name ?? ''}*${value}`)
  const position = Number(logParam(log, 'Position'))
  const place = position ? (DivinityModel.ins.getBuilding(position, true)?.getNameWithoutColor() ?? '') : ''
  const people = isAboutMe ? [defender, striker] : [striker, defender]
  // The place is inserted only for the types in `NAMED`; there the loot is the fourth value,
  // otherwise the third.
  const values = [...people, ...(NAMED.includes(log.type) ? [place] : []), green(things.join(' '))]
  // Type 2 gives row 20 to the defender and 21 to others; a `Rob` log without loot adds 2 more, so
  // another reader gets 10 * `Rob` + 3.
  const row = 10 * log.type + (isAboutMe ? 0 : OF_OTHERS) + (log.type === Rob && things.length === 0 ? IN_VAIN : 0)
  return replaceText(zq.cfg.get('DivinityBattle').get('Log').get(row)?.dec ?? '', values)
}
