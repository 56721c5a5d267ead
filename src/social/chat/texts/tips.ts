import { nameOnScreen } from '../../../../proto/names'
import { StringUtils } from '../../../app/utils/StringUtils'
import { zq } from '../../../app/zq'

const FIRST_CODE = 1_000_000
/** separates the text of a call for help from its link */
const LINK = '###'

/** The parameters of a tip: codes become names of things, texts of players are escaped. */
export const idTreasureName = (params: readonly string[] = []): string[] =>
  params.map((param) => {
    const code = Number(param)
    const name = code >= FIRST_CODE ? zq.cfg.get('Prop').get('Prop').get(code)?.name : undefined
    return name ?? nameOnScreen(param)
  })

const rowOf = (id: number | string) => zq.cfg.get('Tips').get('Tips').get(Number(id))

/** The text of a tip; undefined for a tip that is not in the tables. */
export function tipText(id: number | string, params?: readonly string[]): string | undefined {
  const dec = rowOf(id)?.dec
  return dec === undefined ? undefined : StringUtils.substitute(dec, idTreasureName(params))
}

/** A call for help: its text, and the text of its link. */
export function helpTexts(id: string, params?: readonly string[]): [words: string, link: string] {
  const [words = '', link = ''] = (rowOf(id)?.dec ?? '').split(LINK)
  return [StringUtils.substitute(words, idTreasureName(params)), link]
}
