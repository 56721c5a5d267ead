import { type Draft, type Message, velmora } from '../../../../proto'
import { AttributesVO } from '../../../app/attributes/AttributesVO'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { localized } from '../../../app/items/texts'
import { zq } from '../../../app/zq'
import { CardVO } from '../../../partners/CardVO'
import { rich, setStyleTexts } from '../../../ui'
import type { ChatInfo } from '../lines'
import { helpTexts } from './tips'

/** Texts up to this length are ids of records on the battle-log service, longer texts are the record itself. */
export const LONGEST_ID = 100
export const isRecordId = (content: string): boolean => content.length <= LONGEST_ID

export type SharedUnit = Draft<Message<'Battle_Report_Unit'>>

const [ON_PAPER, ON_DARK] = ['412C29', 'ffffff']
const LINK_COLOUR = '188d1c'
const WORDS_COLOUR = '4b3734'

/** The card of a shared partner; null for a record that is no partner. */
export function cardOf(record: object | null | undefined): CardVO | null {
  const unit = (record ?? {}) as SharedUnit
  if (!zq.cfg.get('Partner').get('Partner').has(Number(unit.code))) {
    return null
  }
  const { partner } = GameUtils.transferBattlePartner(unit as object)
  const attributes = AttributesVO.transferAttrs((unit as { attribute?: never }).attribute)
  return new CardVO().update(partner).setExtraInfo({ attributes })
}

/** Reads a partner's record from a line: any player may have written the text. */
export function readUnit(text: string): SharedUnit | null {
  try {
    const record = velmora.pass('Battle_Partner', JSON.parse(text))
    return cardOf(record) ? record : null
  } catch {
    return null
  }
}

/** "shares a partner", and its name; a tap on it shows the partner. Empty for an unreadable record. */
export function setShareContent(record: object | null, clickable = true): string {
  const card = cardOf(record)
  if (!card) {
    return ''
  }
  const handler = { handlerName: 'onLinkClick', param: JSON.stringify(record) }
  const text = setStyleTexts([
    { text: localized('chat.sharePartner'), textColor: clickable ? ON_PAPER : ON_DARK },
    {
      text: card.name,
      textColor: CfgUtils.getQualityColor2ByCode(card.code, clickable ? undefined : 2),
      props: clickable ? { underline: true, clickHandler: handler } : {},
    },
  ])
  return String(text)
}

/** The same text for a partner whose record is in the line itself. */
export const setSharePartner = (text: string, clickable = true): string => setShareContent(readUnit(text), clickable)

/** A call for help, with a link to bring it. */
export function baZhuHelp({ content, params }: ChatInfo, colour = WORDS_COLOUR): string {
  const [words, link] = helpTexts(content, params)
  if (!words && !link) {
    return ''
  }
  const handler = { handlerName: 'onLinkClick', param: content }
  const text = setStyleTexts([
    { text: rich(words), textColor: colour },
    { text: link, textColor: LINK_COLOUR, props: { underline: true, clickHandler: handler } },
  ])
  return String(text)
}
