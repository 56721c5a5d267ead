/*
 * Draws two tabs in one window: the reward of the daily sweep, and a foldable list of chapters
 * whose won strongholds lack stars. Both are read from NineTrialsModel at each drawTab; the window
 * itself keeps just the chosen tab and the unfolded chapters. The rows do not call the window but
 * send events: BuXingClickUpdate folds or unfolds a chapter, and ShowNineChaperView closes the
 * window and names the place for the map.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, TabBarCom, XButton, XListItem } from '../../ui'
import { type Chapter, NineTrialsModel, type Place } from './NineTrialsModel'
import { NineTrialsVal } from './NineTrialsVal'
import { STARS, strongholds } from './stars'

/** number of the tab for sweeps; the other tab lists missing stars */
const SWEEP = 1
const { SouDang } = NineTrialsVal.Red

/** A chapter with missing stars, and its strongholds that lack them. */
interface MissingStars extends Chapter {
  readonly holds: readonly { readonly cid: number; readonly stars: number }[]
  readonly isOpen: boolean
}

/** height of a stronghold's line, with the gap below */
const LINE = 78

/** The sweep of the day, and where stars can still be won. */
export class NineSouDanOrStarView extends BaseWinComp<undefined> {
  private tab: number = SWEEP
  /**
   * Holds chapter numbers, not row indexes, so a chapter stays unfolded when rows above it come or
   * go.
   */
  private readonly unfolded = new Set<number>()
  private readonly model = NineTrialsModel.ins

  override initEvents(): void {
    this.addEvent('ShowNineChaperView', () => this.close())
    // The index refers to the list as missing() builds it now. An index out of range becomes
    // chapter 0, which matches no row, since chapters count from 1.
    this.addEvent('BuXingClickUpdate', (_, { index }) => this.fold(this.missing()[index]?.chaperId ?? 0))
  }

  override initView(): void {
    // The order sets the tab numbers: the sweep must stay at index 1 to agree with SWEEP and with
    // the place of its red mark in setRed.
    const words = ['nineBattle.buxing', 'nineBattle.saodan'] as const
    const tabs = this.get('tab', TabBarCom)
    tabs
      ?.setTabData(words.map((key) => ({ text: this.localized(key) })))
      .setRed([null, SouDang])
      .setClick(({ index }: { index: number }) => {
        this.tab = index
        this.keepDrawn(this.drawTab)
      })
    this.scheduleOnce(() => tabs?.tab.setClickIndex(SWEEP))
    // The first drawing does not wait for the scheduled click. The tab field already starts at
    // SWEEP, so both lead to the same page.
    this.keepDrawn(this.drawTab)
  }

  private drawTab(): void {
    const isSweep = this.tab === SWEEP
    const missing = isSweep ? [] : this.missing()
    // On the sweep tab, null and an empty list differ: null, before the first victory, shows
    // imgNothing, while an empty award still shows the sweep panel.
    const award = isSweep && this.model.hasCleared ? this.sweepAward() : null
    this.updateLabel('labHead', this.localized(isSweep ? 'nineBattle.saobangtxt' : 'nineBattle.buxingtxt'))
    this.setShown('sweep', award !== null)
    this.get('sweep', NideChapterSaoDangItem, { data: award ?? [] })
    this.setShown('listView', missing.length > 0)
    this.updateXList('listView', missing)
    this.setShown('imgNothing', award === null && missing.length === 0)
    this.updateLabel('labNothing', this.localized(isSweep ? 'nineBattle.noSweep' : 'nineBattle.noMissing'))
  }

  /**
   * Row 1 stands for no stronghold with three stars, so 10 such strongholds read row 11. A missing
   * row gives an empty award.
   */
  private sweepAward(): readonly ItemPair[] {
    return (
      zq.cfg
        .get('Nine')
        .get('Sweep')
        .get(this.model.getThreeStarNum() + 1)?.award ?? []
    )
  }

  private missing(): MissingStars[] {
    return this.model.chaperList.flatMap((chapter) => {
      const { chaperId, item } = chapter
      // Keeps strongholds with one or two stars. Those without a star are not won yet, and those
      // with three lack nothing. A chapter with none left gets no row at all.
      const holds = strongholds
        .map((cid) => ({ cid, stars: this.model.getGkaStarNum(item, cid) }))
        .filter(({ stars }) => stars > 0 && stars < STARS.length)
      return holds.length > 0 ? [{ ...chapter, holds, isOpen: this.unfolded.has(chaperId) }] : []
    })
  }

  private fold(chapter: number): void {
    // delete returns true if the chapter was in the set, so one call both folds it and tells
    // whether it has to be added instead.
    if (!this.unfolded.delete(chapter)) {
      this.unfolded.add(chapter)
    }
    this.keepDrawn(this.drawTab)
  }
}

/** A sweep gives awards for all strongholds that have all their stars. */
export class NideChapterSaoDangItem extends XListItem<readonly ItemPair[]> {
  override initEvents(): void {
    this.setOnClickButton('btnSweep', this.sweep)
    this.bindRed(SouDang, undefined, 'btnSweep')
  }

  override dataChanged(): void {
    // The model subtracts the sweeps done from the daily limit without a lower bound; the label
    // must not go below 0.
    const left = Math.max(0, NineTrialsModel.ins.getCanSaoDandNum())
    this.updateLabel('labAward', this.localized('nineBattle.saodangaward'))
    this.updateXList('listAward', GameUtils.createProps(this.data))
    this.updateLabel('labLeft', this.localized('nineBattle.jinricansannum', [left]))
    this.get('btnSweep', XButton)?.setGrayScale(left <= 0)
  }

  private sweep(): void {
    // Asks the model again at the tap, because the count may have changed since the row was drawn.
    if (NineTrialsModel.ins.getCanSaoDandNum() <= 0) {
      zq.module.toast('copy.sdcsxz', true)
    } else {
      zq.proxy.main.reqJctjSaodan()
    }
  }
}

/** A chapter with missing stars; a tap shows where. */
export class NideChapterBuXingItem extends XListItem<MissingStars> {
  override initEvents(): void {
    this.setOnClickButton('openBtn', () => {
      const { holds, isOpen } = this.data
      // isOpen is still the state before the tap: a closed row with three strongholds will grow by
      // 3 * 78 = 234, an open one will shrink by as much.
      const addHeight = (isOpen ? -1 : 1) * LINE * holds.length
      zq.gms.dispatchEvent('BuXingClickUpdate', { index: this.listId ?? 0, addHeight })
    })
  }

  override dataChanged(): void {
    const { name, star, allStar, holds, isOpen, chaperId } = this.data
    this.updateLabel('labName', name)
    this.updateLabel('labStars', `${star}/${allStar}`)
    this.get('imgArrow', { scaleY: isOpen ? 1 : -1 })
    const rows = isOpen ? holds : []
    // Fills the lines from the top without gaps. With stars missing at strongholds 2 and 5, line1
    // shows 2, line2 shows 5, and line3 to line9 are hidden.
    for (const [at, cid] of strongholds.entries()) {
      const hold = rows[at]
      this.setShown(`line${cid}`, hold !== undefined)
      if (hold) {
        this.get(`line${cid}`, MissingStarsLine, { data: { ...hold, chaperId } })
      }
    }
  }
}

/** A stronghold with missing stars. */
export class MissingStarsLine extends XListItem<Place & { readonly stars: number }> {
  override initEvents(): void {
    this.setOnClickButton('btnGo', () => {
      const { chaperId, cid } = this.data
      zq.gms.dispatchEvent('ShowNineChaperView', { chaperId, cid })
    })
  }

  override dataChanged(): void {
    const { chaperId, cid, stars } = this.data
    this.updateLabel('labPlace', this.localized('nineBattle.gkashu', [chaperId, cid]))
    // Fills by count, not by which star was won: a stronghold with its first and third star shows
    // the first two images filled.
    for (const star of STARS) {
      this.updateImg(`imgStar${star}`, star <= stars ? 'skin#star' : 'skin#starEmpty')
    }
  }
}

register('NideChapterSaoDangItem', NideChapterSaoDangItem)
register('NideChapterBuXingItem', NideChapterBuXingItem)
register('MissingStarsLine', MissingStarsLine)
