import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { Tip } from '../../../app/tips'
import { zq } from '../../../app/zq'
import { easings, game, type Node, register, stopTweens, tween } from '../../../engine'
import { BaseViewComp } from '../../../ui'
import type { WarMap } from '../../map/WarMap'
import { DivinityModel } from '../DivinityModel'
import { DivinityEnum, type FightType } from '../DivinityVar'
import { type DivinityVO, isThere } from '../DivinityVO'
import { DivinityCard } from './DivinityCard'

const { FightType: Fight } = DivinityEnum
const UNFOLDS = 0.25
const FIRST_PLACE = [-60, 0] as const
const NOTHING_YET = '-'
/** number of buttons -> their positions */
const PLACES: { readonly [count: number]: readonly (readonly [x: number, y: number])[] | undefined } = {
  1: [[0, 0]],
  3: [
    [0, 78],
    [8, 0],
    [0, -78],
  ],
  4: [
    [0, 117],
    [8, 39],
    [8, -39],
    [0, -117],
  ],
}
/** distance of the panels from the middle of a place: beside its plates, and close to a large building */
const edgeOf = (width: number): number => Math.max(108, width / 2 - 12)

const BUTTONS: { readonly [type in FightType]: string } = {
  [Fight.Occupy]: 'btnOccupy',
  [Fight.Rob]: 'btnRob',
  [Fight.Expel]: 'btnExpel',
  [Fight.Dominate]: 'btnDominate',
  [Fight.Free]: 'btnFree',
  [Fight.Resist]: 'btnResist',
}

/** The player's possible actions at a place. */
export function checkShowCtrlsBtns(place: DivinityVO): readonly FightType[] {
  const { myMaster, myGuard } = DivinityModel.ins
  const holder = place.getMeta('role_info')
  if (!isThere(holder)) {
    return [Fight.Occupy]
  }
  if (place.isMine) {
    return myMaster ? [Fight.Resist] : []
  }
  if (holder.role_id === myGuard?.role_id) {
    return [Fight.Free]
  }
  const isMaster = holder.role_id === myMaster?.role_id
  return [Fight.Occupy, Fight.Rob, Fight.Expel, ...(isMaster ? [] : [Fight.Dominate])]
}

/** The controls on the card of one place: the harvest on the left, the buttons on the right. */
export class DivinityCtrls extends BaseViewComp {
  map: WarMap | null = null
  /** the place of the controls; 0 while they are closed */
  position = 0
  onAction: (type: FightType, place: DivinityVO) => void = () => undefined
  private home: Node | null = null
  /** the buttons that are shown now */
  private offered = ''

  override initEvents(): void {
    for (const [type, button] of Object.entries(BUTTONS)) {
      this.setOnClickButton(button, () => {
        const place = DivinityModel.ins.getBuilding(this.position, true)
        if (place && this.position) {
          this.onAction(Number(type) as FightType, place)
        }
      })
    }
  }

  /**
   * Opens or closes the controls. Without `isShown` a second call for the same place closes them. At the player's own place it
   * can show why there are no buttons.
   */
  toggle(position: number, isShown?: boolean): void {
    const shows = isShown ?? position !== this.position
    if (this.position && (!shows || position !== this.position)) {
      this.hide()
    }
    if (shows && position !== this.position) {
      this.show(position, isShown === undefined)
    }
  }

  hide(): void {
    if (!this.position) {
      return
    }
    const card = this.node.parent?.getComponent(DivinityCard)
    if (card) {
      card.onLeave = null
    }
    this.position = 0
    this.map?.choose(0)
    this.home?.addChild(this.node)
    this.node.active = false
  }

  private show(position: number, isTap: boolean): void {
    const place = DivinityModel.ins.getBuilding(position, true)
    const card = this.map?.choose(position)
    if (!place || !(card instanceof DivinityCard)) {
      return
    }
    this.home ??= this.node.parent
    this.position = position
    card.onLeave = () => this.hide()
    card.node.addChild(this.node)
    this.node.active = true
    this.node.setPosition(0, place.size[1] / 2)
    // panels that were never visible have no width yet
    game.layoutNow(this.node)
    this.showAwards(place)
    this.offered = NOTHING_YET
    this.keepDrawn(this.drawButtons)
    if (isTap && place.isMine && checkShowCtrlsBtns(place).length === 0) {
      zq.module.toast(Tip.guardedByYou)
    }
  }

  /** Draws the buttons anew when the place has changed its holder. */
  private drawButtons(): void {
    const place = this.position ? DivinityModel.ins.getBuilding(this.position, true) : null
    const types = place ? checkShowCtrlsBtns(place) : []
    if (place && types.join() !== this.offered) {
      this.offered = types.join()
      this.showButtons(types, place.size[0])
    }
  }

  private showButtons(types: readonly FightType[], width: number): void {
    const area = this.setShown('nodeBtns', types.length > 0)
    area?.setPosition(edgeOf(width) + area.width / 2 - 6, 0)
    for (const button of Object.values(BUTTONS)) {
      this.setShown(button, false)
    }
    for (const [at, type] of types.entries()) {
      const button = this.get(BUTTONS[type], true)
      const [x, y] = PLACES[types.length]?.[at] ?? [0, 0]
      if (button) {
        stopTweens(button)
        button.setPosition(...FIRST_PLACE)
        tween(button).to(UNFOLDS, { x, y }, { easing: easings.backOut }).start()
      }
    }
  }

  private showAwards(place: DivinityVO): void {
    const minutes = DivinityModel.ins.config.earnings_time / 60
    const area = this.get('nodeAwards')
    area?.setPosition(-edgeOf(place.size[0]) - area.width / 2, 0)
    this.updateLabel('labBase', this.localized('divinity.build_awards_text1', [minutes]))
    this.updateLabel('labExtra', this.localized('divinity.build_awards_text2', [place.buildCfg?.dec ?? '']))
    this.updateXList('listAwards', GameUtils.createProps(place.harvest, 0))
    const extras = GameUtils.createProps(
      place.extra_drop.map(([code]) => [code, 0]),
      0,
    )
    this.updateXList('listExtra', [...extras].sort(models.CardModel.getSortPropsFn(200)))
  }
}

register('DivinityCtrls', DivinityCtrls)
