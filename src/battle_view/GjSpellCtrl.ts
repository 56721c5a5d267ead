/*
 * Runs the spells of the idle battle from their use to their last shot. Using one stores a live
 * entry, plays its use effect and its appearance, and then lets it shoot. A shot is a round trip
 * over global events: a request for targets goes out, the answer comes back to onTargets, and the
 * damage is sent on as another event. A repeating timer retries the ready spells, and one shared
 * field holds the turn, so a second spell waits until the first has spent its shots. The layers
 * must be set for effects to be drawn, but shooting works without them.
 */
import { Handler } from '../app/Handler'
import { models } from '../app/registry'
import { StorageKey } from '../app/StorageKey'
import { MathUtls } from '../app/utils/MathUtls'
import { zq } from '../app/zq'
import type { FightSpellRow } from '../battle/tables'
import { game, Node } from '../engine'
import { ofClient } from '../framework/client'
import { log } from '../framework/log'
import { storage } from '../framework/storage'
import { calcCenterOffYByBottom, centreOf, type Place } from './scene/positions'

const TICK = 0.1
const ABOVE: Place = [0, 100]
const USE_HEIGHT = 300

interface LiveSpell {
  uuid: string
  code: number
  leftTimes: number
  /** its body has come up */
  isReady: boolean
}

interface Target {
  idx: number
}

/** Charms that fight for the player in the idle battle, one at a time. */
export class GjSpellCtrl {
  private static readonly own = ofClient(() => new GjSpellCtrl())
  private readonly spells = new Map<string, LiveSpell>()
  private readonly lastShots = new Map<string, number>()
  /** the spell whose shots are flying */
  private _curUseSpell: string | null = null
  private displayLayer: Node | null = null
  private effectLayer: Node | null = null
  /** the player has used a spell outside of a looping wave */
  private hasUsed = storage.getBoolean(StorageKey.UseFirstSpell)
  private count = 0

  static get ins(): GjSpellCtrl {
    return GjSpellCtrl.own()
  }

  private constructor() {
    zq.gms.on('ExpUseSpell', (_name, { code }) => this.useSpell(code), this)
    zq.gms.on('SpellSearchTargetResult', (_name, found) => this.onTargets(found), this)
    zq.gms.on('ExpForceUseSpell', () => this.forceShots(), this)
    zq.timer.schedule(() => this.tick(), TICK)
  }

  setLayer(displayLayer: Node, effectLayer: Node): void {
    this.displayLayer = displayLayer
    this.effectLayer = effectLayer
  }

  /** True when the item is a spell; then it begins. */
  checkThenUse(code: number): boolean {
    if (!zq.cfg.get('Fight').get('FightSpellConfig').has(code)) {
      return false
    }
    this.useSpell(code)
    return true
  }

  /** By the item's code, or by the id of a live spell. */
  getCfg(id: number | string): FightSpellRow | null {
    let code = id
    // Ids made by useSpell start with T; any other id is taken as an item code and looked up
    // directly.
    if (typeof id === 'string' && id.startsWith('T')) {
      const spell = this.spells.get(id)
      if (!spell) {
        log.business.error('获取符咒战斗配置 error')
        return null
      }
      code = spell.code
    }
    return zq.cfg.get('Fight').get('FightSpellConfig').get(code)
  }

  useSpell(code: number): void {
    const cfg = this.getCfg(code)
    if (!cfg) {
      return
    }
    // The running count keeps two uses of the same item apart: the second spell used, with code
    // 501, becomes T2_501.
    const uuid = `T${++this.count}_${code}`
    this.spells.set(uuid, { uuid, code, leftTimes: cfg.number, isReady: false })
    if (!models.CommonModel.guajiIsPause) {
      zq.module.toast('explore.use', true, [zq.cfg.get('Prop').get('Prop').get(code)?.name ?? ''])
    }
    const layer = this.displayLayer
    // Without a use effect or a valid layer there is no animation to wait for, so the spell
    // appears at once.
    if (!cfg.spell_use_effect || !layer?.isValid) {
      this.doAppear(uuid)
      return
    }
    const node = this.effectNode(layer, uuid)
    node.setPosition(0, USE_HEIGHT)
    this.play(cfg.spell_use_effect, node, 'effect', () => {
      node.destroy()
      this.doAppear(uuid)
    })
  }

  /**
   * Plays once and then calls done, or loops when no done is given, as for the idle pose.
   */
  private play(effect: number, node: Node, actName: string, done?: () => void): void {
    if (done && models.CommonModel.guajiIsPause) {
      // behind another page everything stands still: it would never end
      done()
      return
    }
    zq.display.addSkeleton(effect, node, {
      actName,
      isAutoPlay: true,
      loop: done === undefined,
      playCompeletCall: done && Handler.create(this, done, null, true),
    })
  }

  private effectNode(layer: Node, name: string): Node {
    const full = `SpellUse#${name}`
    // Looking for an existing child first gives the same node for the same name, which is how
    // doAppear and onShootDone reach one body.
    return layer.getChild(full) ?? layer.addChild(new Node(full))
  }

  private bodyOf(uuid: string): Node | null {
    return this.effectLayer?.isValid ? this.effectNode(this.effectLayer, `${uuid}@0`) : null
  }

  private doAppear(uuid: string): void {
    const spell = this.spells.get(uuid)
    const cfg = spell && this.getCfg(uuid)
    if (!spell || !cfg) {
      return
    }
    const ready = () => {
      spell.isReady = true
      this.executeShoot(uuid)
    }
    const body = cfg.act?.includes('appear') ? this.bodyOf(uuid) : null
    if (!body) {
      ready()
      return
    }
    // The random helper gets a copy, so it cannot reorder the config's own array.
    const places = [...(cfg.pos ?? [ABOVE])]
    const [[x, y] = [0, 0]] = places.length > 1 ? MathUtls.getRandomArray(places) : places
    body.setPosition(x, calcCenterOffYByBottom(centreOf(true), 0) + y)
    this.play(cfg.effect, body, 'appear', () => {
      this.play(cfg.effect, body, 'idle')
      ready()
    })
  }

  // ---------------------------------------------------------------- shots

  private tick(): void {
    // A Map is walked in insertion order, so when the turn is free the oldest ready spell is asked
    // first. Entries may be deleted during the walk.
    for (const { uuid, isReady, leftTimes } of this.spells.values()) {
      if (isReady && leftTimes > 0) {
        this.executeShoot(uuid)
      }
    }
  }

  private rememberFirstUse(): void {
    if (!this.hasUsed) {
      this.hasUsed = true
      storage.set(StorageKey.UseFirstSpell, true)
    }
  }

  private forceShots(): void {
    if (!models.ExploreModel.getCurIsLoop()) {
      this.rememberFirstUse()
      this.tick()
    }
  }

  private executeShoot(uuid: string): void {
    // Until a spell has been used outside a looping wave, nothing shoots inside one; the spell
    // stays live and the timer keeps trying.
    const waits = this._curUseSpell !== null && this._curUseSpell !== uuid
    if (waits || (!this.hasUsed && models.ExploreModel.getCurIsLoop())) {
      return
    }
    this.rememberFirstUse()
    const spell = this.spells.get(uuid)
    if (!spell?.isReady) {
      return
    }
    if (spell.leftTimes <= 0) {
      this.onShootDone(uuid)
      return
    }
    const gap = this.getCfg(uuid)?.attack_interval ?? 0
    const last = this.lastShots.get(uuid)
    // With a gap of 500 and the last shot at 1000, a try at 1400 is dropped and one at 1500 goes
    // through. The first shot has no last time and is not held back.
    if (gap > 0 && last !== undefined && game.clock.now() - last < gap) {
      return
    }
    // The turn is taken before the event goes out, because an answer that arrives during the
    // dispatch may already clear it again in onShootDone.
    this._curUseSpell = uuid
    zq.gms.dispatchEvent('SpellSearchTarget', { uuid })
  }

  private onTargets({ uuid, targets }: { uuid: string; targets: readonly Target[] }): void {
    const spell = this.spells.get(uuid)
    const cfg = spell && this.getCfg(uuid)
    // An answer without targets costs no shot: the spell keeps its turn and the timer asks again.
    if (!spell || !cfg || spell.leftTimes <= 0 || targets.length === 0) {
      return
    }
    // Damage grows with the level: [10, 50] at level 3 gives 10 * 3 + 50 = 80. A single-target
    // spell deals all 80 to the first target; otherwise three targets get floor(80 / 3) = 26 each.
    const [perLevel = 0, base = 0] = cfg.damge ?? []
    const damage = perLevel * Number(models.RoleModel.vo?.level ?? 0) + base
    const hits = cfg.single === 1 ? targets.slice(0, 1) : targets
    const dmg = cfg.single === 1 ? damage : Math.floor(damage / targets.length)
    zq.gms.dispatchEvent('SpellDmgEvent', { effect: cfg.effect2, targets: hits.map(({ idx }) => ({ idx, dmg })) })
    this.lastShots.set(uuid, game.clock.now())
    spell.leftTimes--
    if (spell.leftTimes === 0) {
      this.onShootDone(uuid)
    }
  }

  private onShootDone(uuid: string): void {
    // The config has to be read before the entry is deleted below, because getCfg finds a live
    // spell's code through that entry.
    const cfg = this.getCfg(uuid)
    const body = this.bodyOf(uuid)
    if (cfg && body && cfg.act?.includes('disappear')) {
      this.play(cfg.effect, body, 'disappear', () => body.destroy())
    } else {
      body?.destroy()
    }
    this.spells.delete(uuid)
    this.lastShots.delete(uuid)
    // The turn is freed without waiting for the disappear animation, so the next spell may shoot
    // meanwhile.
    this._curUseSpell = null
  }
}
