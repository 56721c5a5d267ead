/*
 * Offers big emotes, small emotes, partners and the main line-up in a panel with four tabs. What
 * the player picks goes to the window's input: a small emote is inserted into the text, while an
 * unlocked big emote, a partner or the line-up is sent at once as a line of its own. Tabs,
 * contents and the functions that fill them are matched by index alone.
 */
import { models, UIID } from '../../../app/registry'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { FormModel } from '../../../formations/FormModel'
import { TeamInfoPanel2 } from '../../../formations/panels/cellPanels'
import type { CardVO } from '../../../partners/CardVO'
import { isLocked } from '../cells/panelCells'
import { ClassTypeEnum } from '../channels'
import type { EmojiRow } from '../tables'
import { smallEmotes } from '../texts/emotes'
import type { ChatWin } from './ChatWin'

/** the content of each tab */
const PARTS = ['listBigEmot', 'listEmot', 'listBase', 'boxTeam'] as const
const TABS = PARTS.map((name) => ({ name }))

/** The panel with emotes, and with partners and line-ups to share. */
export class EmotePanel {
  /**
   * Kept while the panel is hidden, so it opens again at the last tab.
   */
  private tabEmotIdx = 0

  constructor(private readonly win: ChatWin) {}

  begin(): void {
    const { win } = this
    win.setOnClickButton('btnEmote', () => this.show(!win.get('boxEmot')?.active))
    win.setOnClickButton('boxCloseEmot', () => this.show(false))
    win.setOnClickButton('formationClick', () => this.shareTeam())
  }

  show(isShown: boolean): void {
    const { win } = this
    win.setShown('boxEmot', isShown)
    win.setShown('boxCloseEmot', isShown)
    if (isShown) {
      const tabs = win.updateXList('listEmotTab', TABS)
      tabs.setSelectHandler((_: unknown, at: number) => this.choose(at))
      tabs.setClickIndex(this.tabEmotIdx)
      // Called directly too, so the content is filled anew even if the list reports no change for
      // a tab that was already selected.
      this.choose(this.tabEmotIdx)
    }
    win.keepAtEnd()
  }

  private choose(at: number): void {
    // An index of -1, for no selection, becomes the first tab.
    this.tabEmotIdx = Math.max(0, at)
    for (const [place, part] of PARTS.entries()) {
      this.win.setShown(part, place === this.tabEmotIdx)
    }
    this.fill()
  }

  private fill(): void {
    const { win } = this
    // Must keep the order of `PARTS`: index 2 shows `listBase` and fills the partners.
    const fillers = [
      () => win.updateXList('listBigEmot', bigEmotes()).setClickListener(({ itemData }) => this.sayBig(itemData)),
      () =>
        win.updateXList('listEmot', smallEmotes()).setClickListener(({ itemData }) => win.input.insertEmote(itemData)),
      () => this.fillPartners(),
      () => this.drawTeam(),
    ]
    fillers[this.tabEmotIdx]?.()
  }

  private sayBig(row: EmojiRow): void {
    // A locked emote opens the unlock window and sends nothing. Otherwise the row with id 12 is
    // sent as `#12#`.
    if (isLocked(row)) {
      zq.module.open(UIID.ChatUnlockWin, row)
    } else {
      this.win.input.say(`#${row.id}#`)
    }
  }

  private fillPartners(): void {
    const cards = models.CardModel.getAllCards()
    this.win
      .updateXList('listBase', cards)
      .setClickListener(({ itemData }: { itemData: CardVO }) => this.share(ClassTypeEnum.partner, itemData.code))
  }

  private drawTeam(): void {
    const team = FormModel.ins.getMain()
    this.win.get('TeamInfoPanel2', TeamInfoPanel2)?.updateTeam(team)
    this.win.updateLabel('lbTeamPower', this.win.localized('common.zhanli', MathUtls.toOneSimple(team.getPower())))
  }

  private shareTeam(): void {
    this.share(ClassTypeEnum.lineUp)
  }

  private share(kind: number, partner = 0): void {
    this.win.input.say('', kind, partner)
  }
}

const bigEmotes = (): EmojiRow[] => zq.cfg.get('Image').get('Emoji').values
