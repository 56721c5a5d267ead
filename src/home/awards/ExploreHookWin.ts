import type { Message } from '../../../proto'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { ACT_TYPE } from '../../battle/FightConst'
import { type Node, stopTweens, tween } from '../../engine'
import { BaseWinComp, SkeletonComponet } from '../../ui'

const RUN_EFFECT = 51001048
const USUAL_STEPS = 10
const COMES_FROM = 500
const RUN_SECONDS = 0.65
const FLIGHT_SECONDS = 0.25
const HERO_SPEED = 1.5
/** the ground is two tiles, the second the first one's mirror image */
const TILE = 768

/** The battle went on without the player: his hero runs past the bosses, then the window sums up. */
export class ExploreHookWin extends BaseWinComp<Message<'Res_Explore_Offline_Ret'>> {
  private bosses: number[] = []
  private isOver = false

  override initEvents(): void {
    this.setOnClickButton('btnBlank', this.onTap)
    this.setOnClickButton('body', this.endParade, undefined, 0, true)
  }

  override initView(): void {
    const { before, before_order, boss, awards } = this._vdata
    this.bosses = [...boss]
    const things = awards.map(({ key, value }): ItemPair => [key, Number(value)])
    this.updateXList('listAward', GameUtils.createProps(things))
    this.get('btnBlank', false)
    const award = this.get('awardNode')
    if (award) {
      award.opacity = 0
    }
    const figure = { actName: ACT_TYPE.MOVE, isAutoPlay: true, loop: true, timeScale: HERO_SPEED }
    zq.display.addSkeleton(models.RoleModel.vo.getSkinSpineId(), this.get('hero'), figure)
    zq.display.addSkeleton(RUN_EFFECT, this.get('effNode'), { isAutoPlay: true, loop: true })
    this.showPlace(before, before_order)
    this.runGround()
    this.parade(before + this.step)
  }

  private get step(): number {
    const { before, after } = this._vdata
    const { offline_monster = USUAL_STEPS } = zq.cfg.get('Explore').get('Config')
    return Math.ceil((after - before) / offline_monster)
  }

  private showPlace(stage: number, order: number): void {
    this.updateLabel('labStage', this.localized('explore.guank_name', [stage]))
    this.updateLabel('labRank', this.localized('explore.push_prompt', [order || this.localized('common.wsb')]))
  }

  private runGround(): void {
    const ground = this.get('ground')
    if (ground) {
      tween(ground)
        .repeatForever(
          tween(ground)
            .set({ x: 0 })
            .to(2, { x: -2 * TILE }),
        )
        .start()
    }
  }

  // ---------------------------------------------------------------- one boss after the other

  private parade(stage: number): void {
    const id = this.bosses.shift()
    const place = this.get('boss')
    if (id === undefined || !place || this.isOver) {
      this.endParade()
      return
    }
    const { x, y } = this.get('hero')?.position ?? { x: 0, y: 0 }
    stopTweens(place)
    place.setPosition(x + COMES_FROM, y)
    place.setScale(-1, 1)
    const body = zq.display.addSkeleton(id, place, { actName: ACT_TYPE.MOVE, isAutoPlay: true, loop: true })
    tween(place)
      .to(RUN_SECONDS, { x, y })
      .call(() => {
        body?.play(ACT_TYPE.DIE)
        this.updateLabel('labStage', this.localized('explore.guank_name', [Math.min(stage, this._vdata.after)]))
      })
      .to(FLIGHT_SECONDS, { x: x + COMES_FROM, y: y + COMES_FROM })
      .call(() => this.goOn(stage))
      .start()
  }

  private goOn(stage: number): void {
    const { after } = this._vdata
    if (stage + this.step <= after) {
      this.parade(stage + this.step)
    } else if (stage < after) {
      this.parade(after)
    } else {
      this.endParade()
    }
  }

  private endParade(): void {
    if (this.isOver) {
      return
    }
    this.isOver = true
    this.bosses = []
    for (const name of ['boss', 'effNode', 'ground']) {
      const node = this.get(name, name === 'ground')
      if (node) {
        stopTweens(node)
      }
    }
    this.get('hero')?.getComponent(SkeletonComponet)?.play(ACT_TYPE.STAND, true)
    const { after, after_order } = this._vdata
    this.showPlace(after, after_order)
    this.fadeIn(this.get('awardNode'))
  }

  private fadeIn(award: Node | null): void {
    if (award) {
      tween(award)
        .to(0.5, { opacity: 255 })
        .call(() => this.get('btnBlank', true))
        .start()
    }
  }

  private onTap(): void {
    if (this.isOver) {
      this.close()
    } else {
      this.endParade()
    }
  }
}
