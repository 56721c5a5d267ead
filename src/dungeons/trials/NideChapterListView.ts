/*
 * Lists the chapters of the trials, from which the player enters one or looks at its awards for
 * stars. The panel only passes the model's chapters to the list; the rows decide for themselves
 * what is open. Entering a chapter sends the event ShowNineChaperView with its number instead of
 * opening a view.
 */
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { BasePanelComp, XButton, XList, XListItem } from '../../ui'
import { type Chapter, NineTrialsModel } from './NineTrialsModel'

/** number of different skies, which repeat */
const SKIES = 3

/** Lists all open chapters, and the next one. */
export class NideChapterListView extends BasePanelComp<undefined> {
  override initShow(): void {
    this.keepDrawn(this.drawChapters)
    // scrolls to the player's own chapter, because the list is long
    this.get('listView', XList)?.scrollTo(NineTrialsModel.ins.maxChaper - 1)
  }

  private drawChapters(): void {
    this.updateXList('listView', NineTrialsModel.ins.chaperList)
  }
}

export class NideChapterListItem extends XListItem<Chapter> {
  private readonly model = NineTrialsModel.ins

  override initEvents(): void {
    // Data is read at the click, not when the handler is set, so a row that has since been given
    // another chapter names the right one.
    this.setOnClickButton('BtnGo', () => zq.gms.dispatchEvent('ShowNineChaperView', { chaperId: this.data.chaperId }))
    this.setOnClickButton('btnBox', () => zq.module.open(UIID.NineStarAwardView, { chaperId: this.data.chaperId }))
  }

  override dataChanged(): void {
    const { chaperId, item, star, allStar, name } = this.data
    // The newest chapter counts as open even without an item. With maxChaper 4, chapter 4 is open,
    // while chapter 5 is locked and names chapter 4 in its text.
    const isOpen = item !== null || chaperId === this.model.maxChaper
    // Chapters 1, 2 and 3 get the skies 1, 2 and 0, and chapter 4 starts again with 1.
    this.updateImg('imgSky', `nine1#sky_${chaperId % SKIES}`, false)
    zq.display.setNodeGray(this.get('imgSky'), !isOpen)
    this.updateLabel('labName', name)
    this.updateLabel('labStars', isOpen ? this.localized('nineBattle.xingjinum', [star, allStar]) : '')
    this.updateLabel('labLocked', isOpen ? '' : this.localized('nineBattle.tongguankaiqi', [chaperId - 1]))
    this.setShown('valueBar', isOpen)
    this.get('valueBar', ProgressBar, { progress: star / allStar })
    this.setShown('BtnGo', isOpen)
    this.setShown('imgLock', !isOpen)
    this.get('btnBox', XButton)?.setClickEnable(isOpen, true)
    this.showRed(this.model.isAwardReady(this.data), undefined, 'btnBox')
  }
}

register('NideChapterListView', NideChapterListView)
register('NideChapterListItem', NideChapterListItem)
