/*
 * Draws one lattice of the map: its veil and arrows, the effect of its event, the enemy's power
 * and the hero if he stands there. The page passes a look to `show`, and the cell compares it with
 * the last one drawn, so that running animations aren't started again without need. A look that
 * arrives before the cell is shown is kept, and `initShow` draws it.
 */
import { models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { ACT_TYPE } from '../../battle/FightConst'
import { register } from '../../engine'
import { BaseViewComp, SkeletonComponet } from '../../ui'
import { uiidOf } from '../../ui/names'
import { RuinsEnum } from './RuinsEnum'

const { EventType, ItemState } = RuinsEnum
const GREY = '#7f7f7f'
const HERO = 0.8

/** event type -> its effect */
const MARKS: { readonly [type: number]: number | undefined } = {
  [EventType.Common]: 51000804,
  [EventType.Elite]: 51000805,
  [EventType.Boss]: 51000806,
  [EventType.Revive]: 51000807,
  [EventType.Trader]: 51000808,
  [EventType.Assist]: 51000809,
  [EventType.Recover]: 51000812,
}

/** The look of a lattice on the map. */
export interface LatticeLook {
  readonly state: number
  readonly type: number
  /** the lattice is too far away: its event isn't shown */
  readonly isHidden: boolean
  /** power of the enemy; "0" for none */
  readonly power: string
}

/**
 * Stands for the time before the page has passed a look; as a destroyed lattice it isn't drawn.
 */
const HIDDEN: LatticeLook = { state: ItemState.Destroyed, type: EventType.Unknow, isHidden: false, power: '0' }

/** A lattice of the ruins' map. */
export class RuinsLevelItem extends BaseViewComp {
  private look: LatticeLook = HIDDEN
  /**
   * The last drawn look as text. It starts empty, which no look can equal, so the first one is
   * drawn.
   */
  private drawn = ''

  override initShow(): void {
    this.redraw()
  }

  /** Most lattices don't change when the player takes a step. */
  show(look: LatticeLook): void {
    this.look = look
    // Set here and not in `redraw`, which returns early for a look it has already drawn: a cell
    // that was switched off must come back in that case too.
    this.node.active = look.state !== ItemState.Destroyed
    if (this.isShow) {
      this.redraw()
    }
  }

  private redraw(): void {
    const { state, type, isHidden, power } = this.look
    // An elite lattice that can be reached next, with an enemy of power 350, gives `1 2 false
    // 350`. A change in any of the four parts leads to a new drawing.
    const mark = `${state} ${type} ${isHidden} ${power}`
    if (mark === this.drawn || state === ItemState.Destroyed) {
      return
    }
    this.drawn = mark
    const isFar = state === ItemState.Unreachable
    const isOpen = state === ItemState.Undecided
    this.setShown('imgNext', isOpen)
    this.setShown('imgArrow', isOpen)
    this.setShown('imgVeil', isHidden)
    // Common and elite fights carry the award sign; a boss doesn't.
    this.setShown('imgAward', type === EventType.Common || type === EventType.Elite)
    for (const place of ['imgBg', 'imgAward']) {
      // Null takes the grey off again when a lattice comes within reach.
      this.setColorFilter(place, isFar ? GREY : null)
    }
    // Power is text, and the text "0" would count as true, so it is compared as a number.
    this.setShown('nodePower', Number(power) > 0)
    this.updateLabel('labPower', this.localized('ruins.level_power', MathUtls.toOneSimple(power)))
    this.showMark(type, isFar)
    this.showHero(state === ItemState.Current)
  }

  private showMark(type: number, darken: boolean): void {
    const place = this.get('nodeEvent')
    const effect = MARKS[type]
    // A type without an effect, such as Unknow, removes the effect drawn before.
    if (effect) {
      const tag = uiidOf('RuinsLevelPage')
      zq.display.addSkeleton(effect, place, { actName: 'effect_l', isAutoPlay: true, loop: true, darken, tag })
    } else {
      place?.getComponent(SkeletonComponet)?.dispose(true)
    }
  }

  /**
   * When the hero moves on, the cell he leaves gets another state, is drawn again and drops his
   * skeleton here.
   */
  private showHero(isHere: boolean): void {
    const place = this.get('nodeRole')
    const { vo } = models.RoleModel
    if (isHere) {
      zq.display.addSkeleton(vo.getSkinSpineId(), place, {
        actName: ACT_TYPE.STAND,
        isAutoPlay: true,
        loop: true,
        scale: HERO,
        suffix: vo.getSkinSuffix('ui'),
        tag: uiidOf('RuinsLevelPage'),
      })
    } else {
      place?.getComponent(SkeletonComponet)?.dispose(true)
    }
  }
}

register('RuinsLevelItem', RuinsLevelItem)
