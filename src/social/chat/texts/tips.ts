import { nameOnScreen } from '../../../../proto/names'
import { StringUtils } from '../../../app/utils/StringUtils'
import { zq } from '../../../app/zq'

const FIRST_CODE = 1_000_000
/** between the words of a call for help and its link */
const LINK = '###'

/** What is filled into a tip: a thing by its name, others' words as words. */
export const idTreasureName = (params: readonly string[] = []): string[] =>
  params.map((param) => {
    const code = Number(param)
    const name = code >= FIRST_CODE ? zq.cfg.get('Prop').get('Prop').get(code)?.name : undefined
    return name ?? nameOnScreen(param)
  })

const rowOf = (id: number | string) => zq.cfg.get('Tips').get('Tips').get(Number(id))

/** The words of a tip; nothing for one that the tables lack. */
export function tipText(id: number | string, params?: readonly string[]): string | undefined {
  const dec = rowOf(id)?.dec
  return dec === undefined ? undefined : StringUtils.substitute(dec, idTreasureName(params))
}

/** A call for help: its words, and those of its link. */
export function helpTexts(id: string, params?: readonly string[]): [words: string, link: string] {
  const [words = '', link = ''] = (rowOf(id)?.dec ?? '').split(LINK)
  return [StringUtils.substitute(words, idTreasureName(params)), link]
}
