/*
 * Draws one floor of the law trial and plays its part of the animation after a victory. What a
 * cell shows depends on its row's `cid` compared with the panel's `cleared`, which stays behind
 * the model's progress until the animation is over. The button hands over to the panel, which
 * starts the fight. Afterwards the panel calls `fall` and then `climb` on the cell of the won
 * floor, and finally redraws the list.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { ACT_TYPE } from '../../battle/FightConst'
import { register, tween } from '../../engine'
import { teamPower } from '../../formations/teamPower'
import { RoleImage } from '../../role/widgets/RoleImage'
import { XListItem } from '../../ui'
import { TrialRuleModel } from './TrialRuleModel'
import type { LawFloor } from './TrialRulePanel'

const CHALLENGE = 51011103
const MENACE = 51001801
const CLIMB_SECONDS = 0.5
const HERO = 0.8
/** scale of the ring around the wide button */
const GLOW = [3.2, 1.7] as const

const looping = { isAutoPlay: true, loop: true } as const
/**
 * Adds up powers given as numbers or as text; a missing one counts as 0.
 */
const sum = (powers: readonly (number | string | undefined)[]): string =>
  MathUtls.toOneSimple(powers.reduce<number>((all, power) => all + Number(power ?? 0), 0))

/** A floor: won, locked, or the next one to fight for. */
export class TrialRuleItem extends XListItem<LawFloor> {
  override initEvents(): void {
    this.setOnClickButton('btnChallenge', () => this.data.panel.challenge())
  }

  /**
   * With 3 floors cleared, floor 3 is marked as passed, floor 4 has both boss and hero, and floor
   * 5 has only its boss. Each node is switched on or off every time, since a cell may have shown
   * another floor before.
   */
  override dataChanged(): void {
    const { row, panel } = this.data
    const isCleared = row.cid <= panel.cleared
    const isNext = row.cid === panel.cleared + 1
    this.updateLabel('labName', row.name)
    this.updateXList('listAward', GameUtils.createProps(row.award))
    this.setShown('imgPassed', isCleared)
    this.showBoss(isCleared)
    this.showHero(isNext)
  }

  private showBoss(isCleared: boolean): void {
    const { model, fight_id } = this.data.row
    this.setShown('bossNode', !isCleared)
    this.setShown('bossEffect', !isCleared)
    this.setShown('enemyPower', !isCleared)
    if (!isCleared) {
      zq.display.addSkeleton(model, this.get('bossNode'), { ...looping, actName: ACT_TYPE.STAND, flip: true })
      zq.display.addSkeleton(MENACE, this.get('bossEffect'), { ...looping })
      this.updateLabel('labEnemyPower', sum(fight_id.map((id) => CfgUtils.getFightCfg(id)?.power)))
    }
  }

  /**
   * The own power is the total of all line-ups, as the enemy's is of all the floor's fights; an
   * empty line-up adds 0.
   */
  private showHero(isNext: boolean): void {
    this.setShown('btnChallenge', isNext)
    this.setShown('ownPower', isNext)
    this.setShown('challengeEffect', isNext)
    const place = this.setShown('heroNode', isNext)
    if (isNext && place) {
      const { role_id } = models.RoleModel
      this.get('heroNode', RoleImage)?.setViewData({ role_id, formation: models.FormModel.getMain() })
      place.setScale(HERO)
      this.get('challengeEffect')?.setScale(...GLOW)
      zq.display.addSkeleton(CHALLENGE, this.get('challengeEffect'), { ...looping })
      this.updateLabel(
        'labOwnPower',
        sum(TrialRuleModel.ins.getFormations().map((team) => (team ? teamPower(team) : 0))),
      )
    }
  }

  // ---------------------------------------------------------------- after a victory

  fall(onDone: () => void): void {
    this.setShown('btnChallenge', false)
    this.setShown('challengeEffect', false)
    this.setShown('bossEffect', false)
    // The animation may end after the cell is gone, and then `onDone` must not run.
    const playCompeletCall = Handler.create(null, () => this.isValid && onDone(), null, true)
    const { model } = this.data.row
    // Without a loop the animation comes to an end, which is what lets the panel go on.
    const options = { actName: ACT_TYPE.DIE, isAutoPlay: true, loop: false, flip: true, playCompeletCall }
    zq.display.addSkeleton(model, this.get('bossNode'), options)
  }

  /**
   * Moves the hero from this floor to floor `to`, then calls `onDone`. Without a hero node it
   * calls `onDone` at once, so that the panel still redraws.
   */
  climb(to: number, onDone: () => void): void {
    const hero = this.get('heroNode')
    if (!hero) {
      onDone()
      return
    }
    const { y } = hero
    // The list has higher floors further up, one cell each: from floor 4 to floor 5 with cells 200
    // high, the hero rises by 200.
    const up = (to - this.data.row.cid) * this.node.height
    const arrive = () => {
      // the cell stays, and may hold the hero again later
      hero.y = y
      onDone()
    }
    tween(hero)
      .to(CLIMB_SECONDS, { y: y + up })
      .call(arrive)
      .start()
  }
}

register('TrialRuleItem', TrialRuleItem)
