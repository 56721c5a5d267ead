import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import { type Node, register } from '../../engine'
import { BaseViewComp, playEffect, SkeletonComponet } from '../../ui'
import { WonderLandBoxstate as State } from './board'
import { type Cell, WonderLandModel } from './WonderLandModel'

const FLIP = 51007104
const MARK = 51007107
const BOX = 51007108
/** codes of effects begin with this; other codes are figures */
const SIGNS = '51'

/** The unit that a cell's bomb hurts, and the lost HP. */
export interface Hurt {
  readonly code: number
  readonly hurt: number
}

const isCovered = (value: number): boolean => value === State.UnOpen || value === State.Mark
const hasNumber = (value: number): boolean =>
  value === State.Opened || value === State.BoomOpen || value === State.BoxOpen

/** A cell of the board, with all animations that it has needed so far. */
export class WonderLandCell extends BaseViewComp {
  key = 0
  /** the shown state, which may be older than the model's state */
  value: number = State.UnOpen
  private readonly effects = new Map<string, Node>()

  setView({ key, value }: Cell): void {
    this.key = key
    this.value = value
    this.setShown('imgBrick', isCovered(value))
    if (isCovered(value)) {
      this.updateImg('imgBrick', `wonderland#brick_${WonderLandModel.ins.randomCellBg[key]}`, false)
    }
    this.showEffect('mark', value === State.Mark ? MARK : 0)
    this.showEffect('box', value === State.Box ? BOX : 0)
    const boss = value === State.Boss ? zq.cfg.get('Demon').get('Maze').get(WonderLandModel.ins.level)?.boss_id : 0
    this.showEffect('boss', boss ?? 0)
    this.updateNum()
  }

  updateNum(): void {
    const count = hasNumber(this.value) ? WonderLandModel.ins.getBoomNum(this.key) : 0
    this.updateLabel('labNum', count > 0 ? count : '')
  }

  /** Plays a looping effect; its node is kept to be used again. */
  private showEffect(name: string, effect: number): void {
    const known = this.effects.get(name)
    if (known) {
      known.active = effect > 0
    }
    if (effect > 0) {
      const node = known ?? this.holder(name)
      const figure = !String(effect).startsWith(SIGNS)
      zq.display.addSkeleton(effect, node, {
        isAutoPlay: true,
        loop: true,
        tag: 'WonderLandCell',
        ...(figure && { actName: 'stand', scale: 0.62, y: -48 }),
      })
    }
  }

  private holder(name: string): Node {
    const node = zq.display.createNode(name, false, this.get('nodeEffects') as Node)
    this.effects.set(name, node)
    return node
  }

  /** Turns the brick over; a bomb below it then hurts a unit. */
  playFlip(next: Cell, done?: () => void, hurt?: Hurt): void {
    const node = this.effects.get('flip') ?? this.holder('flip')
    const { key } = this
    node.active = true
    const uncover = () => {
      this.setShown('imgBrick', false)
      this.showEffect('mark', 0)
      if (hurt?.hurt) {
        this.dispatchEvent('PlayBoomEff', { key, ...hurt })
      }
    }
    const end = () => {
      node.active = false
      // a quick player has opened the box already, or has left the floor
      this.setView(WonderLandModel.ins.getCell(key) ?? next)
      done?.()
    }
    const frameEventCall = Handler.create(this, (_: string, event: string) => event === 'attack' && uncover())
    playEffect(this, [FLIP, node], end, { frameEventCall })
  }

  override onDispose(): void {
    for (const node of this.effects.values()) {
      node.getComponent(SkeletonComponet)?.dispose()
    }
  }
}

register('WonderLandCell', WonderLandCell)
