/*
 * Answers the lower buttons of the fight scene and counts down to the moment when a fight skips
 * itself. Taps arrive in `clickHandler` by node name; the skip buttons and the countdown both ask
 * `showJump` before they start the one `FightSkip`. Fight type, round and nodes are read from the
 * scene at each use, so little is kept here besides the speed, the countdown and the dead match
 * numbers. `setDeadMatch` has to run before `setSiZhan`, which relies on the round and the
 * percentage that it loads.
 */
import { fightModeOf } from '../../app/fightModes'
import { GameUtils } from '../../app/items/GameUtils'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { FightCtr } from '../../battle/FightCtr'
import { QuMuiEqTeam } from '../../battle/fightTypes'
import { game } from '../../engine'
import { storage } from '../../framework/storage'
import { XToggle } from '../../ui/widgets/XToggle'
import { leaveFight } from '../result/wayBack'
import type { FightSence } from './FightSence'
import { FightSkip } from './FightSkip'
import { getBattleExtData } from './idleFight'

const IMAGES = 'gui/fight/img/battle#'
const SKIP_WORDS = 'fight.skipFrom'
const SPEED_PLACE = [-211, 94] as const
const SPEED_PLACE_BESIDE = [-131, 94] as const
/**
 * This round and the percentage below it stand in where the `Skill` config gives none.
 */
const DEAD_MATCH_ROUND = 11
const DEAD_MATCH = 75

/** The lower buttons of the fight scene: speed, skip, quit, and the explanation of long duels. */
export class FightControls {
  /** seconds until the fight is skipped by itself */
  autoJumpTime = 0
  /** the speed chosen on this scene */
  speed = 1
  /**
   * Clock reading in milliseconds at the last step of the countdown.
   */
  private curTime = 0
  private isSiZhan = false
  /**
   * Undefined until the first dead match; after that the config isn't read again by this object.
   */
  private siZhanShowNum: number | undefined = undefined
  private siRoundAddNum = 0
  /** the player has left the fight: a second tap would close the next view */
  private hasLeft = false
  private readonly skip: FightSkip

  constructor(private readonly scene: FightSence) {
    this.skip = new FightSkip(scene)
  }

  listen(): void {
    const { scene } = this
    const on = (name: string, coolTime = 0) => {
      const button = scene.setOnClickButton(name, () => this.clickHandler(name))
      if (coolTime > 0) {
        button?.addCoolTimer(coolTime)
      }
    }
    on('BtnSpeed')
    on('BtnJump', 500)
    on('BtnAllJump', 500)
    on('BtnSplit')
    on('siZhan')
    this.toggle?.setOnClickToggle(() => this.clickHandler('autoJump'))
  }

  /** A batch is about to be shown. */
  begin(): void {
    this.autoJumpTime = 0
    this.hasLeft = false
  }

  private get toggle(): XToggle | null {
    return this.scene.get('tgAuto', XToggle)
  }

  clickHandler(name: string): void {
    const { scene } = this
    switch (name) {
      case 'BtnJump':
      case 'BtnAllJump':
        // `showJump` is asked first because it also tells the player why a skip is refused; once
        // the scene is jumping, further taps start nothing.
        if (this.showJump() && !scene.isJump) {
          this.skip.start(name === 'BtnAllJump')
        }
        break
      case 'BtnSplit':
        if (!this.hasLeft) {
          this.hasLeft = true
          this.leave()
        }
        break
      case 'BtnSpeed':
        // Toggles between 1 and 2; a speed other than 2 becomes 2.
        this.speed = this.speed === 2 ? 1 : 2
        FightCtr.ins.speed = this.speed
        this.upBtnSpeed(this.speed)
        scene.applyTimeScale()
        zq.module.toast(Tip.nothingGathered + this.speed)
        break
      case 'autoJump':
        this.keepAutoJump()
        break
      case 'siZhan':
        this.showDeadMatchSkill()
        break
    }
  }

  private leave(): void {
    // Without fight data only the type and the batch are known, so `FightCtr` has to end the fight
    // from those.
    const { fight, fightType, batch } = this.scene
    if (fight) {
      leaveFight(fight)
    } else {
      FightCtr.ins.onSplitFight(fightType, batch)
    }
  }

  private keepAutoJump(): void {
    const isOn = this.toggle?.isChecked ? 1 : 0
    const { autoSkipKey } = fightModeOf(this.scene.fightType)
    // Written only when the choice differs from the stored one; modes without an `autoSkipKey`
    // don't remember it.
    if (autoSkipKey && storage.getNumber(autoSkipKey) !== isOn) {
      storage.set(autoSkipKey, isOn)
    }
  }

  // ---------------------------------------------------------------- speed and skip

  upBtnSpeed(speed: number): void {
    // A speed of 0 counts as 1, so the label never reads x0.
    this.speed = speed || 1
    const button = this.scene.get('BtnSpeed')
    this.scene.updateLabel(button?.getChild('xtxt') ?? null, `x${this.speed}`)
  }

  /**
   * Tells whether skipping is allowed. With limits of 50 and 3, level 40 in round 2 has to wait,
   * while level 51, or round 3 at level 40, may skip. A mode without limits and a fight without a
   * level are not held back. Pass false to ask without a toast.
   */
  showJump(toast = true): boolean {
    const { fightType, fightid, roundNum } = this.scene
    const limits = fightModeOf(fightType).skipLimits?.()
    const level = getBattleExtData(fightid)?.id
    if (!limits || level === undefined || level > limits[0] || roundNum >= limits[1]) {
      return true
    }
    if (toast) {
      const words = zq.cfg.get('Tips').get('Tips').get(Tip.skipsLater)?.dec || GameUtils.localized(SKIP_WORDS)
      // `{0}` in the text becomes the level limit and `{1}` the round limit; a number without a
      // limit becomes empty.
      zq.module.toast(words.replace(/\{(\d)\}/g, (_: string, at: string) => String(limits[Number(at)] ?? '')))
    }
    return false
  }

  showSkipButton(): void {
    // Modes with batches keep the image that `setBtnView` gave them, whatever the limits say.
    if (!QuMuiEqTeam.includes(this.scene.fightType)) {
      this.drawSkipButton(this.showJump(false) ? 'skip' : 'skip_g')
    }
  }

  private drawSkipButton(image: string): void {
    this.scene.updateImg(this.scene.get('BtnJump')?.getChild('xbg'), `${IMAGES}${image}`)
  }

  setBtnView(): void {
    const { scene } = this
    const hasBatches = QuMuiEqTeam.includes(scene.fightType)
    const all = scene.setShown('BtnAllJump', hasBatches)
    if (hasBatches) {
      this.drawSkipButton('btn_jiasu07')
      all?.setPosition(...SPEED_PLACE)
    } else {
      this.showSkipButton()
    }
    // The speed button gives up its place and moves 80 to the right only if the button for
    // skipping all batches really exists.
    const [x, y] = hasBatches && all ? SPEED_PLACE_BESIDE : SPEED_PLACE
    scene.get('BtnSpeed')?.setPosition(x, y)
  }

  // ---------------------------------------------------------------- the fight skips itself

  setAutoJump(): void {
    const { toggle } = this
    const ext = getBattleExtData(this.scene.fightid, this.scene.fightType)
    if (!toggle || !ext) {
      // Leaves `autoJumpTime` untouched, so no new countdown starts here.
      return
    }
    this.autoJumpTime = ext.autoJumpTime ?? 0
    this.curTime = game.clock.now()
    toggle.isChecked = ext.autoJumpIsChecked ?? true
    toggle.node.active = this.autoJumpTime > 0
    this.showAutoJumpTime()
  }

  /**
   * Meant to be called often: it takes off one second when at least 1000 ms have passed since the
   * last step. The surplus is dropped, so a step made after 1200 ms is followed by the next one
   * 1000 ms later at the earliest, and slow frames lengthen the countdown.
   */
  tickAutoJump(): void {
    const now = this.autoJumpTime > 0 ? game.clock.now() : 0
    if (this.autoJumpTime > 0 && now - this.curTime >= 1000) {
      this.curTime = now
      this.autoJumpTime--
      this.updateAutoJumpTime()
    }
  }

  private showAutoJumpTime(): void {
    this.toggle?.setLabel(`${this.scene.localized('common.autotimejump')}${this.autoJumpTime}`, '#ffffff')
  }

  updateAutoJumpTime(): void {
    this.showAutoJumpTime()
    // At zero the toggle disappears in any case, but the fight is skipped only if it is still
    // ticked, no jump is running and the limits allow it. A skip refused here isn't tried again by
    // the countdown.
    if (this.autoJumpTime <= 0 && this.toggle) {
      this.toggle.node.active = false
      if (this.toggle.isChecked && !this.scene.isJump && this.showJump(false)) {
        this.skip.start(true)
      }
    }
  }

  // ---------------------------------------------------------------- dead match

  setDeadMatch(isOn: boolean): void {
    this.isSiZhan = isOn
    // Stays hidden until `setSiZhan` learns of a round that is late enough.
    this.scene.setShown('siZhan', false)
    if (isOn && this.siZhanShowNum === undefined) {
      const config = this.skillConfig
      this.siZhanShowNum = config?.dead_match_round ?? DEAD_MATCH_ROUND
      this.siRoundAddNum = config?.dead_match ?? DEAD_MATCH
    }
  }

  private get skillConfig() {
    return zq.cfg.get('Skill').get('Config')
  }

  /** From some round on every hit counts more. */
  setSiZhan(round: number): void {
    const from = this.siZhanShowNum ?? DEAD_MATCH_ROUND
    const isShown = this.isSiZhan && round >= from
    const button = this.scene.setShown('siZhan', isShown)
    if (isShown && button) {
      // The first such round already counts once: with the defaults 11 and 75, round 11 shows +75%
      // and round 13 shows +225%.
      this.scene.updateLabel(button.getChild('labSiZhan'), `+${(round - from + 1) * this.siRoundAddNum}%`)
    }
  }

  private showDeadMatchSkill(): void {
    const skill = this.skillConfig?.dead_match_skill
    const cfg = skill ? zq.cfg.get('Skill').get('SkillEffect').get(skill)?.get(101) : null
    if (cfg) {
      GameUtils.openSkillInfo({ cfg })
    }
  }
}
