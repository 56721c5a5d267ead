/*
 * Leads the player through a series of yards. `showLevel` takes the current level from the shared
 * `Model`, lets the board build it and fetches the moves for the pointer. The board answers
 * through two handlers: a push moves the pointer on, and an emptied yard brings the next level or
 * the end. Requests to the page go out as mini events.
 */
import { Tween } from '../../app/utils/Tween'
import { BoardView } from './BoardView'
import { type eDir, gridPixel, image, max_pass_level, min_pass_level } from './ConstValue'
import { MiniEvent, MiniView } from './MiniView'
import { Model, type Step } from './Model'

/** seconds after which the player may close the game */
const PATIENCE = 20
/** seconds until all things have appeared */
const READY = 0.6

/** The parking puzzle. A new yard follows each solved one, until the player closes the game. */
export class GameView extends MiniView {
  private board!: BoardView
  private time = 0
  private solved = 0
  /** the moves that the pointer still has to show */
  private steps: readonly Step[] = []

  override initShow(): void {
    this.board = this.get('board', BoardView, {}, true) as BoardView
    this.board.onPushed.setTo(this, this.onPushed)
    this.board.onEmpty.setTo(this, this.onSolved)
    this.scheduleOnce(() => this.dispatchMiniEvent(MiniEvent.Show_Close_Btn), PATIENCE)
    Model.initData()
    this.showLevel()
  }

  override update(dt: number): void {
    // `dt` is in seconds, but tweens count milliseconds and get the total time, not the step.
    this.time += dt * 1000
    if (Tween.enabled) {
      Tween._tick(this.time)
    }
  }

  private showLevel(): void {
    const { size, image: name } = Model.mapCfg
    this.updateImg('imgMap', `${image}/map_${name}`)
    this.get('yard')?.setSize(size[0] * gridPixel, size[1] * gridPixel)
    this.updateLabel('labLevel', this.localized('parking.level', this.solved + 1))
    this.board.showThings()
    // May be empty; then `guide` shows nothing.
    this.steps = Model.getGuidance()
    this.scheduleOnce(this.guide, READY)
  }

  // ---------------------------------------------------------------- the pointer

  private guide(): void {
    const [step] = this.steps
    if (step) {
      this.board.view(step.index)?.playGuide(step.dir)
    }
  }

  private onPushed(index: number, dir: eDir): void {
    const [step] = this.steps
    // Pushing another car leaves the pointer alone. The right car in the wrong direction keeps its
    // step, so the pointer returns to it.
    if (step?.index === index) {
      this.board.view(index)?.stopGuide()
      this.steps = step.dir === dir ? this.steps.slice(1) : this.steps
      this.guide()
    }
  }

  // ---------------------------------------------------------------- levels

  private onSolved(): void {
    this.solved++
    if (this.solved === min_pass_level) {
      this.dispatchMiniEvent(MiniEvent.Show_Close_Btn)
    }
    if (this.solved >= max_pass_level) {
      this.dispatchMiniEvent(MiniEvent.Force_Close_Game)
    } else {
      // Must come before `showLevel`, which reads the map and things of the model's current level.
      Model.nextLevel()
      this.showLevel()
    }
  }

  override onDispose(): void {
    // The model is shared and outlives this view.
    Model.dispose()
  }
}
