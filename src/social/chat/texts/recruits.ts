import { nameOnScreen } from '../../../../proto/names'
import { localized } from '../../../app/items/texts'
import { StringUtils } from '../../../app/utils/StringUtils'
import { type ChatInfo, LONGEST_LINE } from '../lines'

/** `system_id` of a guild's advertisement */
const RECRUITS = 1
/** the separator between the fields of an advertisement, which end at the first "|" */
const BETWEEN = '^~{*'

export const isRecruiting = ({ system_id }: ChatInfo): boolean => system_id === RECRUITS

/** The name of the guild, its text, and its id, which is the fourth field. */
export function recruitOf(content: string): { name: string; words: string; guild: string } {
  const [name = '', , words = '', guild = ''] = (content.split('|')[0] ?? '').split(BETWEEN)
  return { name, words, guild }
}

/** The text of a line that the server has made from fields; other lines are returned as they are. */
export function getContentBySystem(system_id: number | undefined, content: string): string {
  if (system_id !== RECRUITS) {
    return content
  }
  const { name, words } = recruitOf(content)
  return localized('chat.recruit', [nameOnScreen(name), StringUtils.sub(words, LONGEST_LINE)])
}
