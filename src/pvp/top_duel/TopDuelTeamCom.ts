/*
 * Draws the two sides of a match from line-ups that other panels hand in. TopDuelTeamCom passes
 * each line-up to the component of its side, which stores it and redraws when it is shown. A
 * redraw covers the figure, name, power, team and companions, and a null line-up turns the side
 * into a vacant one. The bet button and its effects are controlled separately and don't depend on
 * the line-up.
 */
import { SystemType } from '../../app/items/GameEnum'
import { getGuideEff } from '../../app/items/texts'
import { UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { KINDS } from '../../companions/lineUp/units'
import { register } from '../../engine'
import type { FormationVO } from '../../formations/FormationVO'
import { TeamInfoPanel2 } from '../../formations/panels/cellPanels'
import type { PropVO } from '../../items/PropVO'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { RoleImage } from '../../role/widgets/RoleImage'
import { BaseItem, BaseViewComp, XButton } from '../../ui'
import type { Side } from './TopDuelStore'

const TWINKLE = 51000016

/** A side of a match: the player's figure with the team. Where players can bet, the side has a button for it. */
export class TopDuelPlayerCom extends BaseViewComp {
  private lineUp: FormationVO | null = null
  /**
   * Can be a string, because the server's number for the opponent comes as one.
   */
  private power: number | string = 0

  override initShow(): void {
    this.redraw()
  }

  setBetHandler(onBet: () => void, badge: number): void {
    this.setOnClickButton('btnBet', onBet)
    this.bindRed(badge, undefined, 'btnBet')
  }

  showBet(text: string, isGrey: boolean, isInvited: boolean): void {
    this.get('btnBet', XButton)?.setBtnLabel(text).setGrayScale(isGrey)
    this.shine('nodeShine', isInvited ? TWINKLE : 0)
  }

  /** Shows where to tap. */
  pointAtBet(isShown: boolean): void {
    this.shine('nodeHand', isShown ? getGuideEff() : 0)
  }

  private shine(node: string, effect: number): void {
    const place = this.get(node)
    // An effect is added only to an empty node, so repeated calls don't stack copies. While one is
    // there, another effect id changes nothing; effect 0 has to clear the node first.
    if (place && effect && place.children.length === 0) {
      zq.display.addSkeletonNode(effect, place, { isAutoPlay: true, loop: true })
    } else if (place && !effect) {
      place.destroyAllChildren()
    }
  }

  /** `power`: the number that the player's own server has calculated; a shown line-up lacks some of its parts */
  setLineUp(lineUp: FormationVO | null, power = lineUp?.power ?? 0): void {
    this.lineUp = lineUp
    this.power = power
    // A side that isn't shown yet only stores the values, and initShow draws them later.
    if (this.isShow) {
      this.redraw()
    }
  }

  private redraw(): void {
    const { lineUp } = this
    const lead = lineUp?.getRole()
    this.setShown('nodeInfo', !!lineUp)
    // The vacant picture and the player's details exclude each other.
    this.setShown('img_xuwei', !lineUp)
    this.setShown('RoleImage', !!lineUp)
    this.get('RoleImage', RoleImage)?.setViewData(lineUp ? { formation: lineUp, tag: UIID.TopDuelPage } : {})
    this.get('iconRole', RoleIcon)?.setHead({ head: lead?.getMeta('head'), head_frame: lead?.getMeta('head_frame') })
    this.updateLabel('labName', lead?.name ?? '')
    this.updateLabel('labPower', lineUp ? `${this.localized('copy.zl')}${MathUtls.toOneSimple(this.power)}` : '')
    if (lineUp) {
      this.get('TeamInfoPanel2', TeamInfoPanel2)?.updateTeam(lineUp)
    }
    // Without a line-up the list is empty, but fill still runs, so that the cells of the previous
    // player are emptied.
    this.fill(SystemType.Beauty, lineUp?.getBeauties(true) ?? [], (code) => lineUp?.getBeautyIndex(code))
    this.fill(SystemType.Fairy, lineUp?.getFairies(true) ?? [], (code) => lineUp?.getFairyIndex(code))
  }

  /** Puts each unit at its place in the line-up. The cells are too small for levels. */
  private fill(
    kind: typeof SystemType.Beauty | typeof SystemType.Fairy,
    units: readonly PropVO[],
    placeOf: (code: number) => number | undefined,
  ): void {
    const { cell, count } = KINDS[kind]
    // Units are keyed by their place. One without a place gets the key undefined, which the loop
    // never asks for, and of two units at one place the later wins.
    const placed = new Map(units.map((unit) => [placeOf(unit.code), unit]))
    // Places count from 1, and every cell is written: with units at 1 and 3, cell 2 gets null.
    for (let place = 1; place <= count; place++) {
      // The clone takes the flag that hides the level, so the unit in the line-up isn't the object
      // being changed.
      const data = placed.get(place)?.clone().carry({ lvVisible: false }) ?? null
      this.get(`${cell}${place}`, BaseItem, { data })
    }
  }
}

/** The two players of a match. */
export class TopDuelTeamCom extends BaseViewComp {
  sideOf(side: Side): TopDuelPlayerCom | null {
    return this.get(`playerNode${side}`, TopDuelPlayerCom)
  }

  setPlayer(lineUp: FormationVO | null, side: Side, power?: number | string): void {
    // An omitted power stays undefined here, which lets setLineUp fall back to the line-up's own
    // power.
    this.sideOf(side)?.setLineUp(lineUp, power)
  }
}

register('TopDuelPlayerCom', TopDuelPlayerCom)
register('TopDuelTeamCom', TopDuelTeamCom)
