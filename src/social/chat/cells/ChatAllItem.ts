/*
 * Turns a chat entry into a single coloured line made of channel, speaker and text. An entry that
 * is already shown is skipped; a new one is remembered in `shown`, worded according to its
 * class_type and written as rich text. Shared battles and partners may have to be looked up first,
 * so the line is written with provisional words and once more when the record arrives, provided
 * the cell still shows the same entry.
 */
import { inOneLine } from '../../../../proto/names'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { QualityType } from '../../../app/items/GameEnum'
import { zq } from '../../../app/zq'
import { RichText, register, wordsOf } from '../../../engine'
import { contestOf } from '../../../life/fishing/FishItem'
import { percentOf } from '../../../life/fishing/pictures'
import { asWords, XListItem } from '../../../ui'
import { ChatModel } from '../ChatModel'
import { ClassTypeEnum, geChannleColorByType, getTabTypeBySerType } from '../channels'
import { openContest, sharedFish } from '../fishing'
import type { ChatEntry, ChatInfo } from '../lines'
import { repalceBigEmotTxt, repalceEmot } from '../texts/emotes'
import { getLenByContent, getStrThreePoint } from '../texts/length'
import { getContentBySystem } from '../texts/recruits'
import { baZhuHelp, isRecordId, setShareContent, setSharePartner } from '../texts/shares'
import { writeRich } from '../texts/writeRich'
import { findBattle, kindOfFight } from './shareCells'

/**
 * `maxLen` lets the screen that shows the line set its own limit; without it LONGEST applies.
 */
export type StripEntry = ChatEntry & { readonly maxLen?: number }

const LONGEST = 22
const LONGEST_NOTICE = 18
const EMOTE = 24
const { partner, lineUp, tip, tip2, purchase, battle, help, help2, zhushouSys, rank, fishing } = ClassTypeEnum

/** One chat line below the idle battle, short and without links. */
export class ChatAllItem extends XListItem<StripEntry | null> {
  /**
   * Used to skip repeated draws, and to recognise answers that come after the cell has moved on to
   * another line.
   */
  private shown: StripEntry | null = null

  override dataChanged(): void {
    const entry = this.data
    if (!entry?.chat_info || this.isShown(entry)) {
      return
    }
    // Must be set before textOf runs, because `later` drops the words of an entry that isn't the
    // shown one, and a lookup may answer at once.
    this.shown = entry
    this.setShown('btn_chat1', true)
    this.write(entry, this.textOf(entry))
  }

  /** Lines without an id are compared as objects. */
  private isShown(entry: StripEntry): boolean {
    const { id } = entry.chat_info
    return entry.chat_info === this.shown?.chat_info || (!!id && id === this.shown?.chat_info.id)
  }

  private write({ type, class_type, chat_info }: StripEntry, text: string): void {
    // Notices of the assistant take their speaker from the assistant's own data, not from the
    // line. Without a name the colon is left out too.
    const name = class_type === zhushouSys ? ChatModel.ins.assistant.partner.role_name : chat_info.name
    const channel = `【${this.localized(`chat.${getTabTypeBySerType(type)}`)}】`
    const speaker = name ? `${asWords(name)}：` : ''
    const colour = geChannleColorByType(type)
    // the advertisement of a guild may have several lines
    const line = inOneLine(`<color=#${colour}>${channel}${speaker}</color>${text}`)
    writeRich(this.get('lbContent', RichText), line)
  }

  /** Texts made from the tables lose their colours, which are made for a light ground. */
  private textOf(entry: StripEntry): string {
    const { chat_info: line, class_type = 0, maxLen = LONGEST } = entry
    // Half the length of the name counts against the limit: a name measured as 12 reserves 6, so
    // long names leave less room for the text.
    const reserved = getLenByContent(line.name) / 2
    const short = (words: string) => getStrThreePoint(words, maxLen, reserved)
    // The order matters: colours are removed first so that they don't count towards the length,
    // and asWords comes last so that the cut can't fall inside its result.
    const plain = (text: string) => asWords(short(wordsOf(text)))
    const later = (text: string) => {
      if (this.isValid && this.shown === entry) {
        this.write(entry, text)
      }
    }
    // Holds functions rather than texts, so that only the maker of the entry's own kind runs.
    // Otherwise each line would start the lookups for battles and partners.
    const texts: { readonly [kind: number]: (() => string) | undefined } = {
      [partner]: () => partnerText(line, later),
      [lineUp]: () => this.localized('chat.fxzr'),
      [purchase]: () => this.localized('chat.bought'),
      [battle]: () => {
        // The callback may run before findBattle returns. It therefore also changes `words`, or
        // the return below would overwrite the full text with the provisional one.
        let words = this.localized('chat.zhanji', '')
        findBattle(line, (fight) => {
          words = this.localized('chat.zhanji', kindOfFight(fight))
          later(words)
        })
        return words
      },
      [help]: () => plain(baZhuHelp(line, 'ffffff')),
      [help2]: () => plain(baZhuHelp(line, 'ffffff')),
      [zhushouSys]: () => asWords(getStrThreePoint(wordsOf(noticeText(line)), LONGEST_NOTICE)),
      [rank]: () => this.localized('chat.ranking'),
      // Needs || because catchText reports a missing fish with an empty string, which ?? would let
      // through.
      [fishing]: () => catchText(line) || this.localized('chat.fxnr'),
      [tip]: () => plain(line.content),
      [tip2]: () => plain(line.content),
    }
    const said = getContentBySystem(line.system_id, line.content)
    // Only kinds without a maker get here, as ?? keeps even an empty text. The words are shortened
    // before the emotes are put in, so the cut can't split an emote's markup.
    return texts[class_type]?.() ?? repalceBigEmotTxt(repalceEmot(short(said), EMOTE), EMOTE)[1]
  }
}

/** The assistant's content is the id of a text in the tables. */
const noticeText = ({ content }: ChatInfo): string => ChatModel.ins.assistant.replaceSearchStr(Number(content))

/** The fish in the colour of its quality; empty when its event is over. */
function catchText(line: ChatInfo): string {
  // Uses the contest that is open now, since the line is worded by that contest's tables. No open
  // contest and a fish without a row both end in the empty result.
  const actId = openContest()
  const { fish, perfect } = sharedFish(line)
  const row = actId ? contestOf(actId).fishRow(fish) : null
  if (!row) {
    return ''
  }
  const colour = CfgUtils.getQualityColor2(row.quality, QualityType.TipsName)
  return `${contestOf(actId).text('fxnr')}<color=#${colour}><u>${row.name}（${percentOf(perfect)}）</u></color>`
}

function partnerText({ content }: ChatInfo, later: (text: string) => void): string {
  // The content is either the id of a stored record or the shared partner itself. If
  // setSharePartner makes nothing of the latter, it is shown as ordinary shortened words.
  if (!isRecordId(content)) {
    return setSharePartner(content, false) || asWords(getStrThreePoint(content, LONGEST))
  }
  const known = ChatModel.ins.getRecord(content)
  // An unknown record is requested, and the text made without it stands in until `later` replaces
  // it.
  if (!known) {
    zq.battleMgr.checkParnter(content, (record) => later(setShareContent(record, false)))
  }
  return setShareContent(known, false)
}

// ChatLine names its cell with this same string, so both have to change together.
register('ChatAllItem', ChatAllItem)
