/*
 * Shows the levels of one fetter, with the stars each asks for and the attributes it gives, and
 * opens at the level the player has reached. levelEntries turns the rows of the level table into
 * text entries, initView puts a separator entry before each one but the first, and the list picks
 * a cell template by the entry's tag. The texts are finished before the list gets them, so
 * drawEntry only copies them into labels.
 */
import { Handler } from '../../../app/Handler'
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { BaseWinComp, type ComHolderItem, ComScrollAdapter, type Rich, rich, WrapMode } from '../../../ui'
import { CardVO } from '../../CardVO'
import { BEHIND_NEWS, edition, playHeadline } from '../headline'
import { changeWords, Stars, tinted, valueWords } from './bondWords'
import { type FetterEntry, fetterChanges, reachedLevel, starsOf } from './fetters'

const GOLD = 'FFAF61'
const QUIET = 'D3CDA3'
const INDENT = '    '

interface LevelEntry {
  /** 0: a level, 1: a line between two */
  readonly tag: 0 | 1
  readonly id: number
  readonly texts: readonly (string | Rich)[]
}

/** Everything that a fetter can still become. */
export class PartnerFetterPreviewWin extends BaseWinComp<Pick<FetterEntry, 'cfg'>> {
  override _darkAlpha = BEHIND_NEWS

  override initEvents(): void {
    this.list
      ?.setTempletSelector(this, ({ tag }: LevelEntry) => tag)
      .setElementIniter(this, () => ({ wrapBeforeMode: WrapMode.Wrap, wrapAfterMode: WrapMode.Wrap }))
      .setHolderHandlers({ render: Handler.create(this, this.drawEntry) })
  }

  private get list(): ComScrollAdapter<LevelEntry> | null {
    return this.get('listView', ComScrollAdapter) as ComScrollAdapter<LevelEntry> | null
  }

  override initView(): void {
    const levels = this.levelEntries()
    // A separator copies the entry that follows it and changes only the tag: levels 1, 2, 3 become
    // 1, line, 2, line, 3. Since the copy keeps the id too, the search for the reached level below
    // must also test the tag.
    const entries = levels.flatMap((entry, at) => (at === 0 ? [entry] : [{ ...entry, tag: 1 as const }, entry]))
    this.list?.replaceAll(entries)
    const reached = reachedLevel(this._vdata.cfg)?.id
    const place = entries.findIndex(({ tag, id }) => tag === 0 && id === reached)
    // findIndex gives -1 when no level is reached or the reached one was left out, and the list
    // then opens at the top.
    this.list?.scrollToModelIndex(0, Math.max(0, place))
    playHeadline(this.get('effect'), edition(50000126, 50000106), { comes: 'idle', stays: 'idle' })
  }

  private levelEntries(): LevelEntry[] {
    const { cfg } = this._vdata
    const rows = zq.cfg.get('Partner').get('PartnerRelationLv').values
    const owned = starsOf(cfg)
    const who = `${INDENT}${new CardVO({ code: cfg.id }).name}`
    return rows.flatMap((level, at) => {
      // Each level is compared with the table row before it, even if that row was itself left out;
      // the first row is compared with null, meaning no level at all.
      const changes = fetterChanges(cfg, rows[at - 1] ?? null, level).map((change) => ({
        ...change,
        name: `${change.name}${INDENT}`,
      }))
      // Levels that give this fetter nothing more are left out, so the ids shown can have gaps.
      if (!changes.some(({ isMore }) => isMore)) {
        return []
      }
      const isEnough = owned >= level.star_num
      const stars = tinted(level.star_num, isEnough ? Stars.glass.enough : Stars.glass.missing)
      // A level that takes no stars asks only for the members.
      const [needs, values] = level.star_num > 0 ? ['cards.fetter_stars3', [stars]] : ['cards.fetter_members', []]
      const lines =
        at === 0
          ? valueWords(changes, who, 'cards.fetter_attr3')
          : changeWords(changes, who, ['cards.fetter_attr3', 'cards.fetter_attr4'])
      const texts = [
        tinted(rich(GameUtils.localized('cards.fetter_level0', [level.id])), GOLD),
        tinted(rich(GameUtils.localized(needs, values)), QUIET),
        lines.join('\n'),
      ]
      return [{ tag: 0 as const, id: level.id, texts }]
    })
  }

  private drawEntry(cell: ComHolderItem<LevelEntry>): void {
    const { tag, texts } = cell.data
    if (tag === 0) {
      // The order of texts decides the label: index 0 goes to lab1, 1 to lab2, 2 to lab3.
      texts.forEach((text, at) => {
        cell.updateRichText(`lab${at + 1}`, text)
      })
    }
  }
}
