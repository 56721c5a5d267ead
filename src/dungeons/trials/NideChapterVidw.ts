/*
 * Shows one chapter as a map, with the tasks, awards and fight button of the stronghold chosen on
 * it. All drawing depends on showChaperId and selCid: opening, choosing and leaping change that
 * pair and then call drawPlace, which draws the four parts anew. Progress is read from
 * NineTrialsModel, and the panel writes back only where a fight should return to and that a leap
 * is over. A fight goes from fight through the line-up to begin.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Claim } from '../../app/claims'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { ShopEnum } from '../../app/items/ShopEnum'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { type Node, ProgressBar, register } from '../../engine'
import { RankEnum } from '../../ranks/RankEnum'
import { BaseItem, BasePanelComp, XButton } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { StarBoxMark, StrongholdMark } from './marks'
import { NineTrialsModel, type Place } from './NineTrialsModel'
import { NineTrialsVal } from './NineTrialsVal'
import { firstPlace, placeIn } from './places'
import './StarTaskItem'
import { ALL_STARS, hasStar, openingStars, STARS, STRONGHOLDS, strongholds, USUAL } from './stars'
import type { StrongholdRow } from './tables'
import { fightStronghold, lineUpFor, strongholdOf, tasksOf } from './trialFight'

const PORTAL = 51000721
const DOTS = 4

const chapters = () => zq.cfg.get('Nine').get('Chapter')

/** The map of a chapter, with nine strongholds and the chosen one. */
export class NideChapterVidw extends BasePanelComp<Partial<Place> | undefined> {
  showChaperId = 1
  selCid = 1
  /**
   * True from the tap on the portal until the new chapter is shown.
   */
  private isLeaping = false
  private readonly model = NineTrialsModel.ins

  override initEvents(): void {
    for (const cid of strongholds) {
      this.setOnClickButton(`hold${cid}`, () => this.choose(cid))
    }
    for (const [at] of STARS.entries()) {
      this.setOnClickButton(`box${at}`, () => this.onBox(at))
    }
    this.setOnClickButton('battleBtn', this.fight)
    this.setOnClickButton('sdang', () => zq.module.open(UIID.NineSouDanOrStarView))
    this.setOnClickButton('btnRank', () => zq.module.open(UIID.RankPage, { ranks: [RankEnum.Type.NineStarRank] }))
    this.setOnClickButton('btnHelp2', () => zq.module.showHelpWin(UIID.NineTrialsWin))
    this.setOnClickButton('shopBtn', () => zq.module.showShop(ShopEnum.ID.NineTrials))
    this.setOnClickButton('nextEffect', this.leap)
  }

  override initShow(): void {
    this.bindRed(NineTrialsVal.Red.SouDang, undefined, 'sdang')
    this.setShown('shopBtn', (zq.cfg.get('Nine').get('Common').shop_skip ?? 0) > 0)
    zq.display.addSkeleton(PORTAL, this.get('portal'), { actName: 'effect', isAutoPlay: true, loop: true })
    this.show(this.asked ?? firstPlace(this.model))
  }

  /** If the chapter is already shown, the chosen stronghold stays, unless the caller names another one. */
  override onActive(): void {
    const { asked } = this
    // Tests the caller's own cid, because placeIn has already filled one in for asked. With
    // stronghold 5 of chapter 2 shown, a call for chapter 2 alone changes nothing, while one for
    // chapter 2 and cid 7 moves to 7.
    if (asked && (asked.chaperId !== this.showChaperId || this._vdata?.cid)) {
      this.show(asked)
    }
  }

  private get asked(): Place | undefined {
    const { chaperId, cid } = this._vdata ?? {}
    // Without a chapter there is no wish at all, and initShow falls back to firstPlace. A missing
    // cid alone is left to placeIn.
    return chaperId === undefined ? undefined : placeIn(this.model, chaperId, cid)
  }

  private show({ chaperId, cid }: Place): void {
    this.showChaperId = chaperId
    this.selCid = cid
    this.drawPlace()
  }

  private drawPlace(): void {
    for (const draw of [this.drawMap, this.drawStronghold, this.drawAwards, this.drawSweeps]) {
      this.keepDrawn(draw)
    }
  }

  // ---------------------------------------------------------------- the map

  private get chapter() {
    // Chapters count from 1 and the list from 0. The result can be undefined, which is why its
    // users have fallbacks.
    return this.model.chaperList[this.showChaperId - 1]
  }

  private get isNewest(): boolean {
    return this.showChaperId === this.model.maxChaper
  }

  private isOpen(cid: number): boolean {
    // Older chapters are open throughout. In the newest one, with maxGuanKa 4, strongholds 1 to 5
    // are open: those passed and the next.
    return !this.isNewest || cid <= this.model.maxGuanKa + 1
  }

  private starsOf(cid: number): number {
    return this.model.getGkaStarNum(this.chapter?.item, cid)
  }

  private drawMap(): void {
    this.updateLabel('labChapter', this.chapter?.name ?? '')
    for (const cid of strongholds) {
      const stars = this.starsOf(cid)
      this.get(`hold${cid}`, StrongholdMark, {
        data: { cid, stars, isOpen: this.isOpen(cid), isChosen: cid === this.selCid },
      })
      // The dots belonging to a stronghold change their picture together, as soon as it has its
      // first star.
      for (let dot = 0; dot < DOTS; dot++) {
        this.updateImg(`luGroup${cid}.${dot}`, `nine1#step_${Number(stars > 0)}`)
      }
    }
    const hasNext = chapters().has(this.showChaperId + 1)
    // The portal shows only in a chapter older than the newest, so leap, which adds 1, leads to
    // one the player has reached.
    this.setShown('nextEffect', !this.isNewest)
    // The last chapter has nothing behind it to unlock, so it shows neither portal nor lock.
    this.setShown('boxLock', this.isNewest && hasNext)
    const needed = openingStars(chapters().get(this.showChaperId))
    this.updateLabel('lockLabel', this.localized('nineBattle.guakalime', [STRONGHOLDS, needed]))
  }

  private choose(cid: number): void {
    if (this.isOpen(cid)) {
      this.selCid = cid
      this.drawPlace()
    } else {
      zq.module.toast(Tip.strongholdLocked)
    }
  }

  /** Through the portal, into the next chapter. */
  private leap(): void {
    // A second tap while the cloud is on its way would add another chapter, from 3 to 5 instead of
    // 4.
    if (this.isLeaping) {
      return
    }
    this.isLeaping = true
    const arrive = () => {
      this.isLeaping = false
      this.model.isEnterNext = null
      // The panel may be gone when the handler runs. The two flags are reset before this test, so
      // they are cleared in either case.
      if (this.isValid) {
        this.show({ chaperId: this.showChaperId + 1, cid: 1 })
      }
    }
    // The chapter changes only when the receiver of the event runs the handler, not at the tap.
    zq.gms.dispatchEvent('ShowLoadingCloud', { middleHandler: Handler.create(null, arrive, null, true) })
  }

  // ---------------------------------------------------------------- the chosen stronghold

  private get stronghold(): StrongholdRow | null {
    return strongholdOf(this.showChaperId, this.selCid)
  }

  private drawStronghold(): void {
    const { stronghold, selCid, model } = this
    const stars = this.starsOf(selCid)
    // Without a stronghold or a fight config the power is 0, which any player with a power of 0 or
    // more meets.
    const { power = 0 } = CfgUtils.getFightCfg(stronghold?.fight_id ?? 0) ?? {}
    const colour = Number(models.RoleModel.power) >= power ? COLOUR.good : COLOUR.bad
    this.updateLabel('levelLab', this.localized('nineBattle.judian', [this.showChaperId, selCid]))
    this.updateLabel('power', {
      text: `${this.localized('nineBattle.tuijpower')}${MathUtls.toOneSimple(power)}`,
      colour,
    })
    const tasks = tasksOf(stronghold).map((task, at) => ({
      task,
      isMet: hasStar(this.chapter?.item ?? null, selCid, at + 1),
    }))
    this.updateXList('listTasks', tasks)
    // The callback looks up the stars when a cell is rendered instead of using the value from
    // above, so a cell rendered later follows the stronghold chosen by then.
    this.updateXList('listAward', GameUtils.createProps(stronghold?.first_award)).setOnItemAfterRender((node: Node) =>
      node.getComponent(BaseItem)?.get('imgGot', this.starsOf(this.selCid) > 0),
    )
    // The stars give three states. With none, the button offers a first fight and the count of
    // fights left shows; with some, it offers another fight without the count; with all, imgDone
    // takes the button's place.
    this.setShown('battleBtn', stars < STARS.length)
    this.get('battleBtn', XButton)?.setBtnLabel(this.localized(stars > 0 ? 'common.againbattle' : 'copy.tz'))
    this.setShown('imgDone', stars === STARS.length)
    this.setShown('battlenum', stars === 0)
    const left = Math.max(0, model.getCurBattleNum())
    this.updateLabel('battlenum', this.localized('nineBattle.nobattlenum', [left, model.dailyFights]))
  }

  private fight(): void {
    const { stronghold, selCid, model } = this
    // The daily count binds only a stronghold without stars. One that has a star can be fought
    // again with 0 fights left, which is why its count is hidden.
    if (this.starsOf(selCid) === 0 && model.getCurBattleNum() <= 0) {
      zq.module.toast(Tip.noFightsLeft)
    } else if (stronghold) {
      // The fight itself waits for the line-up: begin runs as its succession, with the stronghold
      // that was chosen at the tap.
      lineUpFor(stronghold, { succession: () => this.begin(stronghold) })
    }
  }

  private begin(stronghold: StrongholdRow): void {
    const { id: chaperId, cid } = stronghold
    const { model } = this
    // The frontier is the next stronghold to win in the newest chapter. A fight there leaves
    // battleBackMap null; any other fight records its own place, so that the player can be brought
    // back to it.
    const isFrontier = chaperId === model.maxChaper && cid === model.nextCid
    model.battleBackMap = isFrontier ? null : { chaperId, cid }
    // With nine strongholds, the frontier at cid 8 passes true and at cid 9 false, because no
    // further one follows in the chapter.
    fightStronghold(stronghold, isFrontier && cid < STRONGHOLDS)
  }

  // ---------------------------------------------------------------- awards for stars, and sweeps

  private drawAwards(): void {
    const { star = 0 } = this.chapter ?? {}
    // A chapter may set its own thresholds and otherwise takes the usual ones. A box without a
    // threshold in that list asks for all stars.
    const needed = chapters().get(this.showChaperId)?.star_require ?? USUAL.forAwards
    for (const [at, state] of this.model.getChaperAwardState(this.showChaperId).entries()) {
      this.get(`box${at}`, StarBoxMark, { data: { needed: needed[at] ?? ALL_STARS, state } })
    }
    this.updateLabel('starLab', this.localized('nineBattle.xingjiang'))
    this.updateLabel('starNum', `(${star}/${ALL_STARS})`)
    this.get('valueBar', ProgressBar, { progress: star / ALL_STARS })
  }

  private onBox(at: number): void {
    const chaperId = this.showChaperId
    // The state is asked again at the tap. Only a ready box is claimed directly; one that is
    // locked or already claimed opens the list of awards instead.
    if (this.model.getChaperAwardState(chaperId)[at] === Claim.ready) {
      zq.proxy.main.reqJctjStarAward(chaperId, 0)
    } else {
      zq.module.open(UIID.NineStarAwardView, { chaperId })
    }
  }

  private drawSweeps(): void {
    const { model } = this
    // The model's number may fall below 0, but the player sees 0, in the colour for a lack.
    const left = Math.max(0, model.getCanSaoDandNum())
    this.updateRichText('fenLabel', [
      { text: this.localized('nineBattle.cishu'), textColor: COLOUR.ink },
      { text: String(left), textColor: left > 0 ? COLOUR.good : COLOUR.bad },
      { text: `/${model.dailySweeps}`, textColor: COLOUR.ink },
    ])
    const hasAward = model.getChaperAwardState(this.showChaperId).includes(Claim.ready)
    // The tab's badge covers two causes, a possible sweep and a ready box, but boxes count only
    // for the chapter shown. It is sent with each drawing, so it also goes out when neither holds
    // any more.
    zq.gms.dispatchEvent('NineBigWinTadRedUpate', model.canSweep || hasAward)
  }
}

register('NideChapterVidw', NideChapterVidw)
