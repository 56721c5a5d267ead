/*
 * Adds to the shared climb page a chest that fills with time and a button for the card of
 * privileges. The chest is redrawn on opening and then each second from the time FusangTreeModel
 * works out. Tapping it opens the window for claiming, provided a first floor is won. A tap on the
 * next branch arrives as the event FusangTreeClickItem and starts the challenge.
 */
import { models, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { ClimbPage } from '../climb/ClimbPage'
import { tree } from '../climb/climbs'
import { offersPrivileges, openPrivileges } from '../climb/privileges'
import './FusangTreeItem'
import { FusangTreeModel } from './FusangTreeModel'
import { FusangTreeVal } from './FusangTreeVal'

const { Red } = FusangTreeVal
const CARD_TAB = 39
const VISTA = 51030101
const FULL = 51001068
const COLOUR = { waits: '#ff6a4d', gathers: '#93ff8b' }
/** seconds after which the chest looks fuller */
const FULLER = 60

/** The page of the tree, where awards gather by themselves. */
export class FusangTreePage extends ClimbPage {
  protected readonly climb = tree
  /**
   * The last text drawn under the chest, kept to notice the moment at which it becomes full.
   */
  private shownTime = ''

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnAward', this.openGathered)
    this.setOnClickButton('btnZhanling', this.openCard)
    this.addEvent('FusangTreeClickItem', this.onChallenge)
  }

  override initView(): void {
    super.initView()
    this.bindRed(Red.award_full, [-10, -10], 'btnAward')
    zq.display.addSkeleton(VISTA, this.get('effectNode2'), { actName: 'effect', isAutoPlay: true, loop: true })
    this.showGathered()
    this.showCard()
    models.Privilege2Model.checkPushPop()
  }

  protected override onSecond(): void {
    super.onSecond()
    this.showGathered()
  }

  // ---------------------------------------------------------------- gathered awards

  private showGathered(): void {
    const model = FusangTreeModel.ins
    const hasBegun = model.getLevel() > 0
    const isFull = hasBegun && model.getLeftOfflineTime() <= 0
    // Only the third entry matters here. With [a, b, 300] the fuller picture shows from 300
    // seconds on; with a shorter or missing list it shows from 60.
    const [, , fuller = FULLER] = model.getCfg('Config').outboard_rewards ?? []
    const gathered = model.getOnlineTime()
    const text = hasBegun
      ? isFull
        ? this.localized('explore.full')
        : DateUtils.getFormatBySecond1(gathered)
      : this.localized('copy.tongguandiyiceng')
    // The calmer colour is only for awards that are still gathering; a full chest and a tree not
    // yet begun both ask the player to act.
    this.updateLabel('labAwardTime', { text, colour: hasBegun && !isFull ? COLOUR.gathers : COLOUR.waits })
    this.updateImg('baoImg', `gui/explore/img/explore1#img_guajisy_${gathered >= fuller ? 2 : 1}`)
    this.setShown('nodeFull', isFull)
    // This runs each second, so the effect is added only when the text has just changed to full,
    // not again on every tick.
    if (isFull && text !== this.shownTime) {
      zq.display.addSkeleton(FULL, this.get('nodeFull'), { isAutoPlay: true, loop: true })
    }
    // Has to come after the comparison above, which would otherwise never find a change.
    this.shownTime = text
  }

  /** The button has a badge until the player has looked at the card. */
  private showCard(): void {
    this.setShown('btnZhanling', offersPrivileges(CARD_TAB))
    this.showRed(storage.getNumber(StorageKey.FusangTreeShowFirstYueKa) === 0, [-8, -6], 'btnZhanling')
  }

  private openCard(): void {
    // Stored before showCard, which reads it back; the other way round the badge would stay until
    // the page was built again.
    storage.set(StorageKey.FusangTreeShowFirstYueKa, 1)
    this.showCard()
    openPrivileges(CARD_TAB)
  }

  private openGathered(): void {
    if (this.model.getLevel() === 0) {
      zq.module.toast('copy.tongguandiyiceng', true)
    } else {
      zq.module.open(UIID.FusangTreeOnlineAwardWin)
    }
  }
}
