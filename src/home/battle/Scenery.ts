import { getCfgByCode } from '../../app/cfg/codes'
import { Handler } from '../../app/Handler'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { ACT_TYPE } from '../../battle/FightConst'
import { FightCtr } from '../../battle/FightCtr'
import { isRivalSlot } from '../../battle/slots'
import { OWN_EFFECTS } from '../../battle_view/scene/EFFECT_CONST'
import { FightSpCtr } from '../../battle_view/scene/FightSpCtr'
import { game, type Node, type SpriteFrame, tween } from '../../engine'
import { FARTHEST, FIRST_PLACE, LAND_LAYERS, landAt, landPicture } from '../land'
import type { GuaJiBattleView } from './GuaJiBattleView'
import { distanceOf, inSeconds, RoadLayer } from './road'

const DEFAULT_ALIGNING = 770
const START_SECONDS = 0.06
const LOOK_AGAIN = 0.1
/** part of a step of the walk after which the battle goes on */
const GO_ON = 0.7
const DEFAULT_WALK_MS = 600

interface WalkEvents {
  /** the enemies are near enough */
  goOn(): void
  end(): void
}

/** FIRST_PLACE stands for the place of the current stage: it has no name of its own */
const nameOf = (map: string | undefined): string =>
  map && map !== FIRST_PLACE ? (getCfgByCode<{ name?: string }>(Number(map))?.name ?? '') : ''

/** The place of the idle battle, and its movement when the own side walks on. */
export class Scenery {
  private stage = 0
  /** the scene that the player has chosen */
  private chosen: number | undefined
  private map: string | undefined
  private layers: RoadLayer[] = []
  private followers: Node[] = []
  private readonly pictures = new Map<string, SpriteFrame>()
  /** starts the next place when the cloud is gone */
  private arrives: (() => void) | null = null

  constructor(private readonly view: GuaJiBattleView) {}

  private get display() {
    return zq.cfg.get('Fight').get('FightDisplayConfig')
  }

  begin(): void {
    const { map_aligning = DEFAULT_ALIGNING } = zq.cfg.get('Explore').get('Config')
    this.layers = LAND_LAYERS.flatMap((layer) => {
      const [front, mirror] = [this.view.get(`bg_${layer}`), this.view.get(`bg1_${layer}`)]
      const margin = layer === FARTHEST ? map_aligning : (this.display?.Scence_Pos?.[layer] ?? 0)
      return front && mirror ? [new RoadLayer(front, mirror, margin)] : []
    })
    this.stage = models.ExploreModel.guanka
    this.view.keepDrawn(this.followChoice)
    game.events.on('resize', this.refit, this)
  }

  end(): void {
    game.events.offTarget(this)
    for (const picture of this.pictures.values()) {
      picture.decRef()
    }
  }

  private refit(): void {
    for (const layer of this.layers) {
      layer.place()
    }
  }

  /** Shows a scene that the player has chosen at once; only a new place of the stages needs the cloud. */
  private readonly followChoice = (): void => {
    const { curExploreBg } = models.RoleModel.vo
    if (curExploreBg !== this.chosen) {
      this.chosen = curExploreBg
      this.map = landAt(this.stage)
      this.draw()
    }
  }

  private draw(): void {
    for (const layer of LAND_LAYERS) {
      for (const name of [`bg_${layer}`, `bg1_${layer}`]) {
        const picture = landPicture(this.map, layer)
        zq.display.updateSprite(this.view.get(name), picture)?.setLoadedHandler(this, this.keep, [name])
      }
    }
  }

  /** Keeps only the pictures of the present place in memory. */
  private keep(frame: SpriteFrame, name: string): void {
    frame.addRef()
    this.pictures.get(name)?.decRef()
    this.pictures.set(name, frame)
  }

  /** Moves the battle to the stage's place, behind a cloud if the place is new; then the battle may start. */
  changeTo(stage: number, start: (isNewPlace: boolean) => void): void {
    this.stage = stage
    const next = landAt(this.stage)
    const isNew = next !== this.map && this.map !== undefined
    this.map = next
    this.arrives = null
    if (!isNew) {
      this.view.timers.after(START_SECONDS, () => start(false))
      return
    }
    this.afterAward(() => this.cross(start))
  }

  /** The chapter's award window stays open first: the cloud would cover it. */
  private afterAward(goOn: () => void): void {
    if (!this.view.isCovered && zq.layerMgr.getTopUI() === UIID.ExpChapterSucWin) {
      this.view.timers.after(LOOK_AGAIN, () => this.afterAward(goOn))
    } else {
      goOn()
    }
  }

  private cross(start: (isNewPlace: boolean) => void): void {
    const come = () => this.draw()
    // over a window the cloud would hide the window from the player
    const hasWindow = zq.layerMgr.getTopUI() !== zq.layerMgr.topPage
    this.arrives = () => start(true)
    const opens =
      !this.view.isCovered &&
      !hasWindow &&
      zq.module.open(UIID.CloundView, {
        place: nameOf(this.map),
        middleHandler: Handler.create(this, come, null, true),
        endHandler: Handler.create(this, this.endCrossing, null, true),
      })
    if (!opens) {
      come()
      this.view.timers.after(START_SECONDS, () => this.endCrossing())
    }
  }

  /** Called when the cloud is gone, or stopped because a page covers it. */
  endCrossing(): void {
    const { arrives } = this
    this.arrives = null
    arrives?.()
  }

  // ---------------------------------------------------------------- on to the next stage

  /** Adds an enemy that waits farther on, and moves with the ground. */
  follow(node: Node): void {
    node.x += distanceOf(this.display?.Sprint_Distance?.distance1)
    this.followers.push(node)
  }

  update(dt: number): void {
    this.layers.forEach((layer, at) => {
      const moved = layer.isMoving ? layer.update(dt) : 0
      if (at === 0 && moved !== 0) {
        for (const node of this.followers) {
          node.x -= moved
        }
      }
    })
  }

  walk(events: WalkEvents): void {
    const { view } = this
    const { Sprint_Distance = {}, Sprint_Action = [] } = this.display ?? {}
    FightSpCtr.ins.playEffect(view, OWN_EFFECTS.goStrEffect, { aimIdx: view.striker?.vo?.idx, isGuaji: true })
    this.dash(Sprint_Distance.distance0)
    for (const [at, layer] of this.layers.entries()) {
      layer.walk(Sprint_Distance[`distance${at + 1}`])
    }
    this.act([...Sprint_Action], events)
    if (!models.ExploreModel.torchID) {
      const [, ms = DEFAULT_WALK_MS] = zq.cfg.get('Explore').get('Config').tap_going_time ?? []
      view.timers.after(inSeconds(ms), () => view.setHandClick())
    }
  }

  private dash(steps: readonly (readonly [distance: number, ms: number])[] = []): void {
    for (const unit of this.view.ownUnits) {
      const [x, y] = unit.idexPos ?? [unit.node.x, unit.node.y]
      unit.updateAction(ACT_TYPE.MOVE, true)
      const way = tween(unit.node)
      for (const [distance, ms] of steps) {
        way.to(inSeconds(ms), { x: x + distance, y })
      }
      way.to(0.01, { x, y }).start()
    }
  }

  private act(steps: (readonly [action: string, ms: number])[], events: WalkEvents): void {
    const [action, ms] = steps.shift() ?? []
    if (action === undefined || ms === undefined) {
      this.arrive()
      events.end()
      return
    }
    if (action === ACT_TYPE.MOVE) {
      for (const unit of this.view.ownUnits) {
        unit.updateAction(ACT_TYPE.MOVE, true)
      }
    } else {
      this.view.allStand()
    }
    this.view.timers.after(inSeconds(ms * GO_ON), () => events.goOn())
    this.view.timers.after(inSeconds(ms), () => {
      this.view.setHandClick()
      this.act(steps, events)
    })
  }

  /** Stops the walk, because another wave begins. */
  halt(): void {
    this.followers = []
    for (const layer of this.layers) {
      layer.walk()
    }
  }

  /** Puts every unit at its place: slow frames may have left a walk unfinished. */
  private arrive(): void {
    this.followers = []
    this.view.allStand()
    for (const [slot, unit] of this.view.units.pUnitMap) {
      if (isRivalSlot(slot) && !unit.isMove && unit.idexPos && !FightCtr.ins.guaJiIsOver) {
        unit.node.setPosition(...unit.idexPos)
      }
    }
  }
}
