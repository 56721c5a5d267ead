import { nameOnScreen } from '../../../../proto/names'
import { localized } from '../../../app/items/texts'
import { StringUtils } from '../../../app/utils/StringUtils'
import { type ChatInfo, LONGEST_LINE } from '../lines'

/** `system_id` of a guild that looks for members */
const RECRUITS = 1
/** between the fields of such a line, which end at the first "|" */
const BETWEEN = '^~{*'

export const isRecruiting = ({ system_id }: ChatInfo): boolean => system_id === RECRUITS

/** The guild, what it says, and its id, which is the fourth field. */
export function recruitOf(content: string): { name: string; words: string; guild: string } {
  const [name = '', , words = '', guild = ''] = (content.split('|')[0] ?? '').split(BETWEEN)
  return { name, words, guild }
}

/** What a line says that the server has composed; others say what they hold. */
export function getContentBySystem(system_id: number | undefined, content: string): string {
  if (system_id !== RECRUITS) {
    return content
  }
  const { name, words } = recruitOf(content)
  return localized('chat.recruit', [nameOnScreen(name), StringUtils.sub(words, LONGEST_LINE)])
}
