/*
 * Shows the egg, its experience bar, its savings and the entrances to quests and pack, and runs
 * the opening of the egg. Redraws go through drawEgg, which reads the models but holds back most
 * of the picture while the quest window is open or the bar is filling. When the quest window
 * closes, the bar first moves on from the old values kept in shown, and the redraw with the new
 * grade follows. Opening passes the checks in onSmash and then strike, whose animation is
 * protected from redraws until it is over.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { ProgressBar, register, tween } from '../../engine'
import { storage } from '../../framework'
import { BaseWinComp, playFirst, XButton, XList, XListItem } from '../../ui'
import { countOf, EGG_RED, eggConfig, JinDan1Model, JinDanModel, Stage } from './JinDanModel'

/** egg by grade; higher grades have the last one */
const EGGS = [61002500, 61002600, 61002700] as const
const [LEVEL_UP, BAR_SHINE] = [51010201, 51010203] as const
/** scale of the egg, which is larger here than in other views */
const EGG_SIZE = 2.3
const FILL_SECONDS = 0.3
const BADGE = [2, 2] as const

interface Grade {
  readonly grade: number
  readonly experience: number
}

/** Shows the golden egg with its growth, quests and pack, and lets the player open it. */
export class JinDanWin extends BaseWinComp {
  /** the window of quests is open: the new experience is shown when it closes */
  private isWaiting = false
  /** the animation of the new experience is playing */
  private isFilling = false
  /**
   * What the bar was last drawn with. It stays at the old grade while quests are claimed, so that
   * onTasksClosed can recognise a rise.
   */
  private shown: Grade = { grade: 0, experience: 0 }
  /**
   * Grade and action of the egg on display, such as "1 stand2". When it is empty, the next showEgg
   * outside a strike adds the egg anew.
   */
  private shownEgg = ''
  private isStriking = false

  override initEvents(): void {
    this.setOnClickButton('btn', this.onSmash)
    this.setOnClickButton('btnGift', this.onGift)
    this.setOnClickButton('btnTask', this.onTask)
    this.addEvent('JindanTaskClose', () => this.onTasksClosed())
  }

  override initView(): void {
    this.get('boxEff')?.setScale(EGG_SIZE)
    // The badge of a player without the pack compares this day with today, so this visit settles
    // it until tomorrow.
    storage.set(StorageKey.JinDanDay, models.ServerModel.open_days)
    this.updateXList('iconList', [EGG_RED])
    this.get('iconList', XList, { selectedId: 0 })
    for (const [name, control] of [
      ['btn', 'btn'],
      ['btnTask', 'btnTask'],
      ['imgIcon', 'imgIcon'],
      ['imgExp', 'imgExp'],
    ] as const) {
      this.registerGuide(`JinDanWin.${name}`, control)
    }
    this.tellTimeLeft('lbTime', () => JinDan1Model.ins.getLeftTime(), { over: 'copy.isend' })
    this.keepDrawn(this.drawEgg)
    // The last stage is also reported after the event, so isOver has to be asked as well.
    if (!JinDanModel.ins.hasPack && this.stage === Stage.opens && !this.isOver) {
      zq.module.open(UIID.JinDanGiftWin)
    }
  }

  private get isOver(): boolean {
    return JinDan1Model.ins.getLastLeftTime() <= 0
  }

  private get stage(): number {
    return JinDan1Model.ins.getActJieDuan()
  }

  // ---------------------------------------------------------------- drawing

  private drawEgg(): void {
    const { stage } = this
    this.updateLabel('lbTimeLeft', this.localized('jindan.timeDes', [this.localized(`jindan.${stage}`)]))
    this.get('btnTask', XButton)?.showRed(JinDan1Model.ins.getTaskRd())
    // The stage text and the quest badge above stay current even now. Grade, bar and savings wait,
    // or the result would be on view before the bar has played it.
    if (this.isWaiting || this.isFilling) {
      return
    }
    const { prop_1: hammer, prop_2: savings, prop: experience } = eggConfig()
    const { isOpened } = JinDan1Model.ins
    this.setShown('btnGift', !JinDanModel.ins.hasPack && !this.isOver)
    this.setShown('btnTask', stage === Stage.grows)
    this.updateImg('imgIcon', CfgUtils.getIconByCode(savings ?? 0), false)
    this.updateLabel('lbMoneyCnt', countOf(savings))
    this.updateImg('imgExp', CfgUtils.getIconByCode(experience ?? 0), false)
    this.get('btn', XButton)
      ?.setBtnLabel(this.localized(isOpened ? 'jindan.rewarded' : 'jindan.zd'))
      .setGrayScale(isOpened)
      .showRed(stage === Stage.opens && !isOpened && countOf(hammer) > 0)
    this.drawGrade()
  }

  private drawGrade(): void {
    const { grade, isOpened } = JinDan1Model.ins
    const { experience = 0, rebate = 1 } = zq.cfg.get('Rankingact').get('GoldenEgg')?.get(grade) ?? {}
    const points = countOf(eggConfig().prop)
    // fullness reads shown, so this has to come before the bar is set.
    this.shown = { grade, experience }
    this.updateLabel('lbJie', this.localized('jindan.gride', [StringUtils.translateNumber(grade)]))
    this.updateLabel('lbRate', this.localized('jindan.rate', [rebate]))
    // A grade without experience has no next one: the text then shows the points alone, and the
    // bar is full.
    this.updateLabel('lbBarTxt', experience ? `${points}/${experience} ` : `${points} `)
    this.get('barx', ProgressBar, { progress: this.fullness })
    this.showEgg(grade, isOpened ? 'open' : 'stand2')
  }

  private get fullness(): number {
    const { experience } = this.shown
    return experience ? Math.min(1, countOf(eggConfig().prop) / experience) : 1
  }

  private showEgg(grade: number, actName: string): void {
    const look = `${grade} ${actName}`
    // The same look is not added again on a redraw, and the animation of a strike is not replaced.
    if (look !== this.shownEgg && !this.isStriking) {
      this.shownEgg = look
      zq.display.addSkeleton(EGGS[grade - 1] ?? EGGS[2], this.get('boxEff'), { isAutoPlay: true, loop: true, actName })
    }
  }

  // ---------------------------------------------------------------- opening the egg

  private onSmash(): void {
    const { prop_1: hammer, prop_2: savings } = eggConfig()
    // The order decides which reason the player is told. A missing hammer is named even while the
    // egg still grows, and after the opening the answer is that it was opened, not that the
    // savings are gone.
    if (JinDan1Model.ins.isOpened) {
      zq.module.toast('jindan.rewarded', true)
    } else if (this.isOver) {
      zq.module.toast('copy.isend', true)
    } else if (countOf(hammer) < 1) {
      zq.module.toast('jindan.noHammer', true)
      const options = { isAutoPlay: true, loop: true }
      // boxGuide lies over the entrance to the pack with the hammer; onGift removes the effect
      // again.
      zq.display.addSkeletonNode(GameUtils.getGuideEff(), this.get('boxGuide'), options)
    } else if (this.stage === Stage.grows) {
      zq.module.toast('jindan.stillGrows', true)
    } else if (countOf(savings) === 0) {
      zq.module.toast('jindan.noMoney', true)
    } else {
      this.strike()
    }
  }

  /** Breaks the egg, then requests its contents. After a refusal the egg is whole again. */
  private strike(): void {
    const { grade } = JinDan1Model.ins
    // A refusal leaves grade and action as they were, so showEgg would take the standing egg as
    // already shown. Clearing shownEgg makes it add the egg again.
    const mend = () => {
      this.shownEgg = ''
      this.keepDrawn(this.drawEgg)
    }
    this.isStriking = true
    playFirst(this, {
      play: (over) =>
        zq.display.addSkeleton(EGGS[grade - 1] ?? EGGS[2], this.get('boxEff'), {
          isAutoPlay: true,
          loop: false,
          actName: 'attack',
          playCompeletCall: Handler.create(this, over, null, true),
        }),
      ask: () =>
        this.whenAnswered(
          () => zq.proxy.activity.reqJindan(),
          (state) => state !== 'done' && mend(),
        ),
      free: () => {
        // showEgg does nothing during a strike, so the flag has to be cleared before the redraw.
        this.isStriking = false
        this.keepDrawn(this.drawEgg)
      },
      left: mend,
    })
  }

  private onGift(): void {
    this.get('boxGuide')?.destroyAllChildren()
    zq.module.open(UIID.JinDanGiftWin)
  }

  // ---------------------------------------------------------------- quests

  private onTask(): void {
    this.isWaiting = true
    zq.module.open(UIID.JinDanTaskWin)
  }

  /** Plays the experience of the quests into the bar. */
  private onTasksClosed(): void {
    this.isWaiting = false
    // shown still has the values from before the quests. With 95 of 100 points and a reward of 10
    // the grade rises to 2 and 5 points are left: the bar fills to 1 here, and endFilling then
    // draws 5 of the new grade's 160.
    const { grade, experience } = this.shown
    const isRisen = JinDan1Model.ins.grade !== grade
    this.updateLabel('lbMoneyCnt', countOf(eggConfig().prop_2))
    const bar = this.get('barx', ProgressBar)
    if (!bar) {
      this.keepDrawn(this.drawEgg)
      return
    }
    this.isFilling = true
    tween(bar)
      .to(FILL_SECONDS, { progress: isRisen ? 1 : this.fullness })
      .call(() => (isRisen && experience ? this.rise(experience) : this.endFilling()))
      .start()
  }

  private endFilling(): void {
    this.isFilling = false
    this.keepDrawn(this.drawEgg)
  }

  private rise(experience: number): void {
    this.updateLabel('lbBarTxt', `${experience}/${experience} `)
    zq.display.addSkeletonNode(BAR_SHINE, this.get('barEff'), { isAutoPlay: true, loop: true })
    const done = () => {
      this.get('barEff')?.destroyAllChildren()
      this.endFilling()
    }
    const playCompeletCall = Handler.create(this, done, null, true)
    const shown = zq.display.addSkeleton(LEVEL_UP, this.get('boxUpLv'), {
      isAutoPlay: true,
      loop: false,
      playCompeletCall,
    })
    // Without a skeleton there is no end of play to wait for. isFilling would stay set, and
    // drawEgg would go on holding back the picture.
    if (!shown) {
      done()
    }
  }
}

/** Shows the tab, which is the only one. */
export class JinDanTab extends XListItem<number> {
  override dataChanged(): void {
    this.bindRed(this.data, BADGE)
    // The picture depends on the selection, so it is drawn for new data as well.
    this.selectChange()
  }

  override selectChange(): void {
    this.updateImg('imgIcon', `jindan1#btn_shenmi0${this.selected ? 2 : 1}`)
  }
}

register('JinDanTab', JinDanTab)
