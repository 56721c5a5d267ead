import { IHurtSign } from '../../battle/BattleUtils'
import { HURT_TYPE } from '../../battle/FightConst'
import { FightCtr } from '../../battle/FightCtr'
import type { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import { BitmapFont, type Node } from '../../engine'
import { ofClient } from '../../framework/client'
import { log } from '../../framework/log'
import { resources } from '../../framework/resources'
import { totalTime } from '../bt/constants'
import { type BattleScene, SceneKind } from '../scene/BattleScene'
import type { PartnerUnit } from '../scene/PartnerUnit'
import { sceneOf } from '../scene/scenes'
import { FlyLabel } from './FlyLabel'
import { FreeRows } from './FreeRows'

const LABEL_RES: { readonly [kind: string]: string | undefined } = {
  [HURT_TYPE.BAOJI]: 'battle1_hit',
  [HURT_TYPE.Heal]: 'battle1_heal',
  [HURT_TYPE.Indirect1]: 'battle1_poisoned',
  [HURT_TYPE.Indirect2]: 'battle1_burn',
  [HURT_TYPE.Indirect3]: 'battle1_bleed',
  [HURT_TYPE.Indirect4]: 'battle1_curse',
  [HURT_TYPE.Shield]: 'battle1_absorb',
}
const USUAL_FONT = 'battle1_parry'
const MOST_FREE = 8
const HEALS: readonly (number | undefined)[] = [IHurtSign.Heal, IHurtSign.Heal2, IHurtSign.Reborn]
/** how much higher than a unit's bar a number starts */
const ABOVE_BAR = 14
/** the room of a skill's name */
const SKILL_NAME = [130, 36] as const
/** milliseconds after the start of an idle fight in which nothing floats */
const SILENCE = 350

interface LabelUnit {
  readonly node: Node
  readonly vo: PartnerUnitVO | null
}

/** A number, or the words of a status: text and style. */
export type FlyData =
  { hurt?: number; hurt_type?: string | number; hurtSign?: number } | { buff_words: readonly [string, string | number] }

interface Queue {
  waiting: FlyLabel[]
  /** milliseconds between two labels */
  loopTime: number
  clock: number
  timeScale: number
  sceneType: number
}

/** Damage, heals and words float up over units; those of one unit come out one after another. */
export class FightFlyLabeCtr {
  private static readonly own = ofClient(() => new FightFlyLabeCtr())
  private readonly rows = new FreeRows<Node>((label) => label.isValid && label.parent !== null)
  /** labels of the other scene are not shown */
  curSceneType: number = SceneKind.IDLE
  private readonly free = { numbers: [] as FlyLabel[], words: [] as FlyLabel[] }
  private readonly queues = new Map<number, Queue>()

  static get ins(): FightFlyLabeCtr {
    return FightFlyLabeCtr.own()
  }

  showHurtLabel(sceneType: number, unit: LabelUnit, data: FlyData, timeScale = 1): void {
    if (sceneType !== this.curSceneType) {
      return
    }
    if ('buff_words' in data) {
      const label = this.take(false)
      label.showBufferLabe(data.buff_words)
      this.addFlyLabel(sceneType, unit, label, timeScale)
      return
    }
    let kind = String(data.hurt_type ?? HURT_TYPE.Hurt)
    let amount = Number(data.hurt)
    if (Number.isNaN(amount)) {
      log.business.warn('no number to show', kind)
      amount = 0
    }
    const isHeal = HEALS.includes(data.hurtSign)
    if (!isHeal && kind !== HURT_TYPE.DODGE && amount <= 0) {
      kind = HURT_TYPE.Immunity
    }
    this.withFont(LABEL_RES[kind] ?? USUAL_FONT, (font) => {
      const label = this.take(true)
      label.label.font = font
      label.label.colour = '#ffffff'
      label.showLabel(kind, isHeal ? amount : -amount)
      this.addFlyLabel(sceneType, unit, label, timeScale)
    })
  }

  private withFont(name: string, show: (font: BitmapFont) => void): void {
    const path = `fnt/${name}`
    const known = resources.get(path, BitmapFont, 'font')
    if (known) {
      show(known)
      return
    }
    resources.load(path, BitmapFont, 'font').then(
      (font) => {
        // for good: every fight needs it again
        font.addRef()
        show(font)
      },
      () => log.business.error(`no font found ${name}`),
    )
  }

  private take(isNumber: boolean): FlyLabel {
    const label = (isNumber ? this.free.numbers : this.free.words).pop() ?? new FlyLabel()
    label.isUi = isNumber
    label.opacity = 255
    label.angle = 0
    return label
  }

  private recycle(label: FlyLabel): void {
    if (!label.isValid) {
      return
    }
    const pool = label.isUi ? this.free.numbers : this.free.words
    label.removeSelf()
    if (pool.length < MOST_FREE) {
      pool.push(label)
    } else {
      label.destroy()
    }
  }

  /** The name of a skill stands over its user for some milliseconds: words and numbers keep clear of it. */
  keepClearOf(name: Node, { node, barHeight }: PartnerUnit, ms: number): void {
    this.rows.keepClear(name, SKILL_NAME, [node.x, node.y + barHeight + ABOVE_BAR], ms)
  }

  // ---------------------------------------------------------------- in turn

  private addFlyLabel(sceneType: number, unit: LabelUnit, label: FlyLabel, timeScale: number): void {
    const slot = unit.vo?.idx
    if (slot === undefined) {
      this.recycle(label)
      return
    }
    const known = this.queues.get(slot)
    const loopTime = Math.min(96, 175 / timeScale)
    const queue = known ?? { waiting: [], loopTime, clock: totalTime(), timeScale, sceneType }
    queue.waiting.push(label)
    if (!known) {
      this.queues.set(slot, queue)
      this.release(slot, queue)
    }
  }

  /** False when there is no room for the next label: it waits. */
  private release(slot: number, queue: Queue): boolean {
    const label = queue.waiting.shift()
    if (label && !this.runFlyLabel(slot, label)) {
      queue.waiting.unshift(label)
      return false
    }
    return true
  }

  /** Runs every frame: shows the next label of each unit that is due. */
  onUpdate(): void {
    if (this.queues.size === 0) {
      return
    }
    const now = totalTime()
    for (const [slot, queue] of [...this.queues]) {
      if (queue.waiting.length > 0 && now - queue.clock >= queue.loopTime && this.release(slot, queue)) {
        queue.clock += queue.loopTime
      }
    }
  }

  /** The scene for labels; undefined right after an idle fight has begun, so that labels of the last one are dropped. */
  private openScene(): BattleScene | null {
    const scene = sceneOf(this.curSceneType)
    const { ins } = FightCtr
    const isSilent =
      this.curSceneType === SceneKind.IDLE &&
      totalTime() - ins.guaJiShowLoseTime <= SILENCE / (ins.getTimeScale(SceneKind.IDLE) || 1)
    return isSilent ? null : scene
  }

  /** False when the label finds no room yet. */
  private runFlyLabel(slot: number, label: FlyLabel): boolean {
    const scene = this.openScene()
    const queue = this.queues.get(slot)
    const unit = scene?.getUnitByIdx(slot)
    const layer = scene?.get('WordLayer')
    if (!scene || !layer) {
      this.clear()
      this.recycle(label)
      return true
    }
    if (!unit || !queue || queue.sceneType !== this.curSceneType) {
      this.recycle(label)
      return true
    }
    const { x, y } = unit.node
    const head = y + unit.barHeight + ABOVE_BAR + label.above
    const flight = label.flightAt(queue.timeScale)
    const place = this.rows.take(label, [label.label.textWidth, label.label.size], [x, head], flight)
    if (!place) {
      return false
    }
    layer.addChild(label)
    label.fly(unit, place, flight, () => {
      this.recycle(label)
      if (!this.queues.get(slot)?.waiting.length) {
        this.queues.delete(slot)
      }
    })
    return true
  }

  // ---------------------------------------------------------------- clearing

  clearIdx(slot: number): void {
    const queue = this.queues.get(slot)
    for (const label of queue?.waiting ?? []) {
      this.recycle(label)
    }
    if (queue) {
      queue.waiting = []
    }
  }

  clear(): void {
    for (const slot of [...this.queues.keys()]) {
      this.clearIdx(slot)
    }
    this.queues.clear()
  }

  /** A new idle fight begins: the words of the last one go. */
  setGuaJiComState(): void {
    if (this.curSceneType === SceneKind.IDLE) {
      this.clear()
      sceneOf(SceneKind.IDLE)?.get('WordLayer')?.destroyAllChildren()
    }
  }
}
