import { GlobalVar } from '../../app/GlobalVar'
import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import { FightCtr } from '../../battle/FightCtr'
import type { FightDataVO } from '../../battle/FightDataVO'
import type { LostWavePanel } from '../../battle/stage'
import { adviceNow } from '../../battle_view/result/advice'
import { hintsNow, type LoseHint } from '../../battle_view/result/hints'
import { game, type Node, register, type TouchEvent, TouchEventName, tween } from '../../engine'
import { BasePanelComp, type ClickRecord, SkeletonComponet, XButton, XToggle } from '../../ui'

const SECONDS = 5
/** milliseconds: a tap that comes earlier was meant for the view below */
const UNSEEN = 1000
const HEADLINES = [50000123, 50000102] as const
const PRESS = { scale: 0.92, seconds: 0.05 }

interface LostWave {
  fightType: string
  /** ends the lost fight */
  handler: Handler
}

/** Shown when a wave of the idle battle is lost: advice for the player, and the time until the wave is fought again. */
export class GuaJiLoseWin extends BasePanelComp<LostWave | null> implements LostWavePanel {
  override _prefabURL = 'gui/fight/GuaJiLoseWin'
  private stage = 0
  private left = 0
  private countdown = ''
  private cameAt = Number.NEGATIVE_INFINITY

  setKua(stage: number): void {
    this.stage = stage
  }

  /** A defeat that still waits for its window is replaced by a newer one. */
  onAdded(data: LostWave): void {
    this._vdata?.handler?.recover()
    this.setViewData(data)
    zq.gms.dispatchEvent('BattleResultWinOpen', zq.fightCache.getFightCache(data.fightType))
    this.loadPanel()
  }

  override initEvents(): void {
    this.setOnClickButton('btnBack', this.leave)
    const ground = this.setOnClickButton('SpriteSplash', this.leave)?.node
    for (const node of [ground, ground?.parent]) {
      node?.on(TouchEventName.Start, this.onTouch, this, true)
    }
    this.setOnClickButton('btnAdvice', () => {
      const advice = adviceNow(this.lostFight)
      this.leave()
      advice?.go()
    })
    this.addEvent('ExploreStartFight', this.giveWay)
    this.get('tgAuto', XToggle)?.setOnClickToggle(({ isChecked }) => {
      FightCtr.ins.setGuaJiGuanKaState(this.stage, isChecked)
    })
  }

  /** The window opens by itself: an early tap beside it still reaches the view below. */
  private onTouch(event: TouchEvent): void {
    const isBeside = event.target === event.currentTarget
    event.passThrough ||= isBeside && game.clock.now() - this.cameAt < UNSEEN
  }

  override initShow(): void {
    this.showDefeat()
  }

  override onActive(): void {
    this.showDefeat()
  }

  private showDefeat(): void {
    this.left = SECONDS
    this.cameAt = game.clock.now()
    this.showTime()
    this.removeSchedule(this.countdown)
    this.countdown = this.setSchedule(this.tick, 1)
    const toggle = this.get('tgAuto', XToggle)
    if (toggle) {
      toggle.isChecked = FightCtr.ins.guaJiShowStates.includes(this.stage)
    }
    const place = this.get('titleNode')
    const goOn = () => place?.getComponent(SkeletonComponet)?.play('idle', true)
    zq.display.addSkeleton(HEADLINES[GlobalVar.notUseEgg ? 1 : 0], place, {
      actName: 'award',
      isAutoPlay: true,
      playCompeletCall: Handler.create(this, goOn, null, true),
    })
    this.showAdvice()
    const hints = hintsNow()
    this.setShown('hintNode', hints.length > 0)
    this.updateXList('upList', hints).setClickListener(({ itemNode, itemData }: ClickRecord<LoseHint>) => {
      if (itemNode) {
        this.go(itemNode, itemData)
      }
    })
  }

  private get lostFight(): FightDataVO | undefined {
    return this._vdata ? zq.fightCache.getFightCache(this._vdata.fightType) : undefined
  }

  /** Free advice comes before any other. */
  private showAdvice(): void {
    const advice = adviceNow(this.lostFight)
    this.setShown('btnAdvice', advice !== null)
    this.setShown('labAnswer', advice?.answer !== undefined)
    this.updateLabel('labAnswer', advice?.answer ?? '')
    if (advice) {
      this.get('btnAdvice', XButton)?.setBtnLabel(this.localized(advice.text, advice.count))
    }
  }

  private tick(): void {
    this.left = zq.guide.view?.hidesBattle ? SECONDS : this.left - 1
    this.showTime()
    if (this.left <= 0) {
      this.leave()
    }
  }

  private showTime(): void {
    this.updateLabel('bactTime', this.localized('common.delay_close', [this.left]))
  }

  private go(node: Node, { jump, guideId }: LoseHint): void {
    tween(node)
      .to(PRESS.seconds, { scale: PRESS.scale })
      .to(PRESS.seconds, { scale: 1 })
      .call(() => {
        // of two taps only the first leads anywhere
        if (jump && this._vdata) {
          this.leave()
          zq.module.open(jump)
          if (guideId) {
            zq.guide.triggerGuide(guideId)
          }
        }
      })
      .start()
  }

  /**
   * Hides the panel when the wave has already begun anew, for example after a reconnection: the lost fight needn't be ended.
   */
  private giveWay(): void {
    const lost = this.hide()
    if (lost) {
      lost.handler.recover()
      zq.gms.dispatchEvent('BattleResultWinClose')
    }
  }

  private leave(): void {
    const lost = this.hide()
    if (lost) {
      lost.handler.run()
      zq.fightCache.clearFightTypeCache(lost.fightType)
      zq.gms.dispatchEvent('BattleResultWinClose')
    }
  }

  /** Hides the window and returns its wave, if any. */
  private hide(): LostWave | null {
    const lost = this._vdata
    this.removeSchedule(this.countdown)
    this.node.active = false
    this.setViewData(null)
    return lost
  }
}

register('GuaJiLoseWin', GuaJiLoseWin)
