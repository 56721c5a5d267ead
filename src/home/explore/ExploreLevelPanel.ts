/*
 * Keeps the idle battle going and draws its state. beginWave takes the next challenge from
 * ExploreModel, hands it to battleMgr, and runs again when the request that ends a wave has
 * succeeded, so the reply of the server drives the loop and not the end of the fight. The
 * challenge kept from the last run tells a repeated wave from a new stage. If no fight is found, a
 * timer tries again; if the battle stands still for too long, the watchdog starts the wave anew.
 * Reports of HP move the bars and usually reset that watchdog.
 */
import { Ask, Tell } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import { models, shared, UIID, type ViewName } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { FightCtr } from '../../battle/FightCtr'
import { BattleCmdType } from '../../battle/fightCommands'
import { game, register, Sprite, type Tween, tween } from '../../engine'
import { log } from '../../framework'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseViewComp, SkeletonComponet } from '../../ui'
import { openView } from '../../ui/names'
import { ExploreGkType, ExploreModel } from '../ExploreModel'
import type { ExploreDropPlace } from '../events'
import { type Challenge, faceOfFight } from '../idle/challenge'

const OPEN = Ask.beginWave
const END = Ask.endWave
const RESTART = Tell.wavesRestart
const BOSS_EFFECT = 51001036
const BOSS_EFFECT_SCALE = 1.54
const IDLE = '101'
/**
 * Smallest part of the bar that is shown while the enemy still has HP.
 */
const LEAST = 0.01
const TRAIL_SECONDS = 0.5
/** seconds after which the request for an unknown stage is repeated */
const RETRY_SECONDS = 1

/** Buttons for features of the host; they are hidden below this stage. */
const ENTRIES_FROM = 5
/**
 * Names of the methods by which the host tells whether it offers a feature.
 */
type HostAbility = 'dyLeftBarEnable' | 'tbLeftBarEnable' | 'addShortCutEnable'
const ENTRIES: readonly { name: string; ability: HostAbility; image: string; red?: number; view?: string }[] = [
  { name: 'btnDyLeftBar', ability: 'dyLeftBarEnable', image: 'douyin', red: 70005, view: 'DyLeftBarWin' },
  { name: 'btnTbLeftBar', ability: 'tbLeftBarEnable', image: 'taobao', red: 70006, view: 'TbLeftBarWin' },
  { name: 'btnAddShortCut', ability: 'addShortCutEnable', image: 'shortcut' },
]

/**
 * Every method is optional, and a missing one counts as a feature that isn't there.
 */
type Host = { readonly [name in HostAbility]?: () => boolean } & { addShortCut?(): void }

/**
 * A report from the running fight. Reports with isTorch move the bars but don't count as a sign of
 * life.
 */
interface EnemyHp {
  readonly hp: number
  readonly hp_max: number
  readonly round?: number
  readonly maxRound?: number
  readonly isTorch?: boolean
}

/** Shows the state of the idle battle, and starts one wave after the other. */
export class ExploreLevelPanel extends BaseViewComp {
  /**
   * The wave begun last; null until the first one. beginWave compares the next wave with it.
   */
  private challenge: Challenge | null = null
  /** waves of the stage; 0 until a wave has begun */
  private waves = 0
  /**
   * The width that imgHp0 shows at present. It is an object because the tween changes its property
   * step by step.
   */
  private readonly trail = { width: 1 }
  private trailing: Tween<{ width: number }> | null = null
  /** the watchdog: whether it runs, the seconds for which the battle may stand still, and those for which it has */
  private isSafe = false
  /**
   * With 0 the watchdog never acts, even if isSafe is set.
   */
  private safeSeconds = 0
  private stillSeconds = 0
  /** timer of the next try to begin a wave */
  private retry = ''

  override initEvents(): void {
    // Closes the loop: the next wave is requested from the model only after the server has
    // accepted the end of the last one.
    this.onResActionSuc(END, this.beginWave)
    this.onProxyMsg(RESTART, this.onForceFight)
    this.addEvent('ExpForceFight', this.onForceFight)
    this.addEvent('FightDoneEvent', (_, done) => this.onFightDone(done))
    this.addEvent('ShowExploreDrop', (_, place) => this.checkCanAllotOnce(place))
    this.addEvent('ExpGkHpUpdate', (_, hp) => this.updateHpBar(hp))
    this.addEvent('GlobalPerSecond', this.checkSafe)
  }

  override initShow(): void {
    this.keepDrawn(this.drawSpeed)
    this.keepDrawn(this.drawEntries)
    this.beginWave()
  }

  // ---------------------------------------------------------------- the loop

  /** Begins the next wave. */
  private beginWave(): void {
    const next = ExploreModel.ins.getChallengeInfo()
    // Has to be read before the field is replaced below; otherwise no wave would ever look new.
    const before = this.challenge
    const fight = next.cfg && CfgUtils.getFightCfg(next.cfg.fight)
    if (!next.cfg || !fight) {
      this.askAgain()
      return
    }
    // A fight has been found, perhaps through another call than the timer's. A waiting retry would
    // begin the wave a second time.
    zq.timer.unschedule(this.retry)
    // Going from stage 12 to 13 announces pre 12 and cur 13. The first wave after opening
    // announces nothing, as there is nothing to compare it with.
    if (before && next.guanke > before.guanke) {
      zq.gms.dispatchEvent('ShowExpAwardTips', { pre: before.guanke, cur: next.guanke })
    }
    if (next.guanke === before?.guanke && next.wave === before.wave) {
      // the server has not confirmed the wave: on both sides the fight begins with full HP and present power
      FightCtr.ins.gjLeftUnitHps = {}
      models.CombatModel.markPowerChanged()
    }
    this.challenge = next
    this.waves = next.wave_total
    this.showWave(next)
    const { type, fight: fightId } = next.cfg
    ExploreModel.ins.setCurFightGkCfg(next.cfg)
    log.business.warn(`battlePve:主线===>${fightId}`)
    // The end request carries the id of END, whose successful reply calls beginWave again. The
    // extra data name the stage, the wave and the type of this fight.
    zq.battleMgr.battlePve(fightId, FormConst.PASS, false, {
      [BattleCmdType.OpenReq]: { pbId: OPEN, res: { msg: next.send_wave } },
      [BattleCmdType.EndReq]: { pbId: END, res: { damage: '0', n_damage: '0', pos_hp: [], click_cnt: 0 } },
      [BattleCmdType.ExtData]: { res: { guanke: next.guanke, wave: next.wave, gkType: type } },
    })
    zq.gms.dispatchEvent('ExploreStartFight', next)
    // Comes last, so the seconds of standing still are counted from the start of this wave.
    this.checkTriggerSafePlan(next.guanke)
  }

  /** Requests the stage again, also while the page is covered. */
  private askAgain(): void {
    zq.timer.unschedule(this.retry)
    // The timer doesn't belong to this component, so the callback first checks that the panel
    // still exists. With the earlier timer removed, at most one retry is waiting.
    this.retry = zq.timer.scheduleOnce(() => this.isValid && this.beginWave(), RETRY_SECONDS)
  }

  /** Begins the wave anew, with full HP for everyone. */
  onForceFight(): void {
    // Cleared before the wave begins, so that no unit starts with the HP left over from the broken
    // fight.
    FightCtr.ins.gjLeftUnitHps = {}
    this.beginWave()
  }

  // ---------------------------------------------------------------- the watchdog

  checkTriggerSafePlan(stage: number): void {
    // Without protect_open no stage is high enough, and without protect_time there is no limit, so
    // a missing setting leaves the watchdog off.
    const { protect_open = Number.POSITIVE_INFINITY, protect_time = 0 } = ExploreModel.ins.getCfg('Config')
    this.isSafe = stage >= protect_open
    this.safeSeconds = protect_time
    this.setSafe()
  }

  /** A sign of life. */
  setSafe(): void {
    this.stillSeconds = 0
  }

  /** Runs every second of the game. It doesn't run while the application is hidden, because the battle may rest then. */
  checkSafe(): void {
    this.stillSeconds++
    // With a limit of 30, the thirtieth second in a row without a sign of life restarts the wave.
    // The new wave sets the count back to 0, so it gets the full time again.
    if (this.isSafe && this.safeSeconds && this.stillSeconds >= this.safeSeconds) {
      log.business.error('触发挂机战斗纠错')
      this.onForceFight()
    }
  }

  // ---------------------------------------------------------------- display

  private showWave({ guanke, wave, wave_total, cfg }: Challenge): void {
    this.updateLabel('labGk', this.localized('explore.gkName', [guanke]))
    this.updateLabel('labWave', this.localized('explore.wave', [`${wave}/${wave_total}`]))
    const fight = cfg && CfgUtils.getFightCfg(cfg.fight)
    if (fight) {
      // The face comes from the fight's configuration, so it is known before the first report of
      // HP.
      this.get('iconEnemy', RoleIcon)?.setHead({ head: faceOfFight(fight) })
    }
    const isBoss = cfg?.type === ExploreGkType.Boss
    this.setShown('labRound', isBoss)
    this.showBossEffect(isBoss)
  }

  private showBossEffect(isBoss: boolean): void {
    const place = this.setShown('bossEffect', isBoss)
    const known = place?.getComponent(SkeletonComponet)
    if (!isBoss) {
      // Outside boss waves the effect is disposed and not merely hidden; the next boss wave adds
      // it again.
      known?.dispose()
    } else if (place) {
      zq.display.addSkeleton(BOSS_EFFECT, place, { isAutoPlay: true, loop: true, scale: BOSS_EFFECT_SCALE })
    }
  }

  updateHpBar({ hp, hp_max, round, maxRound, isTorch }: EnemyHp): void {
    // A value that is no finite number is dropped whole: it changes no bar and doesn't reset the
    // watchdog.
    if (!Number.isFinite(hp)) {
      return
    }
    const ratio = hp_max > 0 ? Math.min(hp / hp_max, 1) : 0
    // 50 of 20000 HP would be 0.0025 and is drawn as 0.01, so a living enemy never has an empty
    // bar. Exactly 0 stays 0, and so does an hp_max of 0.
    const width = ratio > 0 ? Math.max(ratio, LEAST) : 0
    this.updateLabel('labHp', this.localized('common.life', [MathUtls.toOneSimple(hp)]))
    this.fill('imgHp1', width)
    // Stopping leaves trail.width where the bar had got to, so the next tween goes on from there
    // without a jump.
    this.trailing?.stop()
    this.trailing = null
    // After a gain, or for a new enemy, the rear bar follows at once. After a loss from 0.8 to 0.5
    // the front bar jumps to 0.5, and the rear one shrinks to it within half a second.
    if (this.trail.width <= width) {
      this.trail.width = width
      this.fill('imgHp0', width)
    } else {
      this.trailing = tween(this.trail)
        .to(TRAIL_SECONDS, { width }, { onUpdate: () => this.fill('imgHp0', this.trail.width) })
        .start()
    }
    if (!isTorch) {
      this.setSafe()
    }
    // The label is shown in boss waves only, so rounds of other fights are left out.
    if (round !== undefined && this.get('labRound')?.active) {
      this.updateLabel('labRound', `${round}/${maxRound}`)
    }
  }

  private fill(name: string, part: number): void {
    const bar = this.get(name, Sprite)
    if (bar) {
      bar.fill = part
    }
  }

  private drawSpeed(): void {
    const { torchID } = ExploreModel.ins
    const speed = torchID ? (ExploreModel.ins.getCfg('Torch').get(torchID)?.speed ?? 0) : 0
    this.setShown('imgSpeed', torchID > 0)
    // The picture is named after ten times the speed, rounded: 1.5 gives beisu_15. Without a torch
    // the name is empty.
    this.updateImg('imgSpeed', torchID ? `explore1_zh#beisu_${Math.round(10 * speed)}` : '')
  }

  // ---------------------------------------------------------------- results of a wave

  onFightDone(done: { fightType: string; fightId: string; result: boolean }): void {
    // The fight chosen by beginWave. Its id arrives as text in the event and is converted for the
    // comparison, so victories in other fights don't count here.
    const fight = ExploreModel.ins.getCurFightGkCfg()?.fight
    if (done.result && done.fightType === IDLE && Number(done.fightId) === fight) {
      this.onFightResultPass()
    }
  }

  /** The last wave of a stage collects the loot of its enemies. */
  onFightResultPass(): void {
    // Wave 3 of 3 saves the loot, wave 2 of 3 doesn't. The check for 0 rules out the time before a
    // wave has begun.
    if (this.waves > 0 && this.waves === this.challenge?.wave) {
      zq.gms.dispatchEvent('ExpCollectSave')
    }
  }

  checkCanAllotOnce(place: ExploreDropPlace): void {
    // Passes the fallen enemy's place on, so that its loot is added to the sum before it is shown.
    zq.gms.dispatchEvent('ExpCollectOnce', place)
  }

  // ---------------------------------------------------------------- features of the host

  private drawEntries(): void {
    const host = shared.SdkUtils as unknown as Host | undefined
    const mayShow = ExploreModel.ins.guanka >= ENTRIES_FROM
    for (const { name, ability, image, red, view } of ENTRIES) {
      // A button needs the stage, the consent of the host and, if it opens a view, a UI id for
      // that view in this client. The shortcut has no view and skips the last condition.
      const isShown = mayShow && Boolean(host?.[ability]?.()) && (!view || view in UIID)
      const button = this.get(name, isShown)
      if (!button || !isShown) {
        continue
      }
      this.updateImg(button.find('icon/imgIcon'), `picture@functionicon/${image}`)
      if (red) {
        this.bindRed(red, undefined, name)
      }
      this.setOnClickButton(name, () => (view ? openView(view as ViewName) : this.addShortCut(host)))
    }
  }

  private addShortCut(host: Host | undefined): void {
    // The entries are drawn again right away, because the host may now answer differently about
    // the shortcut.
    host?.addShortCut?.()
    this.drawEntries()
  }

  override onDispose(): void {
    // A running tween would go on filling the bar of a panel that is gone.
    this.trailing?.stop()
    game.events.offTarget(this)
  }
}

register('ExploreLevelPanel', ExploreLevelPanel)
