/*
 * Places looping effects over the cells in view: shields, fights and one mark for the own team.
 * News of the war first updates the sets of cells, then checkViswMc intersects them with the view
 * and hands the result to CellEffects, which recycles nodes at once but creates new ones over the
 * following frames in update. The own mark is a single node outside that queue. initLayer hangs
 * its holders on nodes of the thing layer and the top layer, so both of those must be initialised
 * before it.
 */
import { Node } from '../../../engine'
import { GameResPath, SkeletonComponet } from '../../../ui'
import { TdhwBuildType } from '../land'
import { TdhwMathStage } from '../state'
import { LandLayer, newHolder, Spares } from './LandLayer'

export const TdhwEffectName = {
  /** over home bases in the safe stage: "effect1" for the player's own, "effect2" for others */
  safeMc: '51000744',
  /** where the own team fights */
  ownBatMc: '51000741',
  batMc: '51000742',
  /** at the ends of marches */
  xingMc: '51000743',
} as const

export const TdhwMakeMcUrl = (id: string): string => `${GameResPath.getSpineFolder(id)}/${id}/${id}`

/** Plays an effect on a visible node: a component that was never enabled would not release its file. */
export function playMc(node: Node, id: string, action: string): void {
  // A spare node already has the component, so it is reused with a new action instead of getting a
  // second one.
  const effect = node.getComponent(SkeletonComponet) ?? node.addComponent(SkeletonComponet)
  effect.loadAndPlay(TdhwMakeMcUrl(id), action, true)
}

const Mode = { all: 0, safe: 1, battle: 2, own: 3 } as const
type Mode = (typeof Mode)[keyof typeof Mode]

const MOST_SPARES = 6
const OWN_HEIGHT = 150

/** Effects of one kind over cells: one is created in each frame. */
class CellEffects {
  readonly nodes = new Map<string, Node>()
  private waiting: string[] = []
  private spares = new Spares(MOST_SPARES)

  constructor(private readonly make: (node: Node | undefined, cellStr: string) => Node) {}

  /**
   * Effects that are no longer wanted go to the spares immediately, which lets the next creations
   * reuse their nodes.
   */
  show(wanted: ReadonlySet<string>): void {
    for (const [cellStr, node] of this.nodes) {
      if (!wanted.has(cellStr)) {
        this.nodes.delete(cellStr)
        this.spares.give(node)
      }
    }
    // The old queue is replaced, so cells that left the view before their turn are never created.
    // Cells that already have an effect are queued too, and next skips them at the cost of one
    // frame each.
    this.waiting = [...wanted]
  }

  next(): void {
    const cellStr = this.waiting.shift()
    if (cellStr !== undefined && !this.nodes.has(cellStr)) {
      this.nodes.set(cellStr, this.make(this.spares.take(), cellStr))
    }
  }

  /** creates the effect anew, because its look has changed */
  renew(cellStr: string): void {
    // This only removes the node. The cell gets its new effect after a later show has queued it
    // again, so callers must follow up with one.
    const node = this.nodes.get(cellStr)
    if (node) {
      this.nodes.delete(cellStr)
      this.spares.give(node)
    }
  }

  destroy(): void {
    for (const node of this.nodes.values()) {
      node.destroy()
    }
    this.nodes.clear()
    // Without emptying the queue, the next frames would create the effects again.
    this.waiting = []
  }
}

/** Shields over home bases, fights at buildings, and a mark where the own team fights. */
export class ZiroDuvMeetMcLayer extends LandLayer {
  mcBottomLayer!: Node
  mcTopLayer!: Node
  buidTopMcLayer!: Node
  buildInfoTopMcLayer!: Node
  thingCellStr: ReadonlySet<string> = new Set()
  otherCellStr: ReadonlySet<string> = new Set()
  private batCellStr: ReadonlySet<string> = new Set()
  private ownBattle!: Node
  private ownCellStr = ''
  private ownBuildCellStr = ''
  private safeOffY = 0
  private batOffY = 0

  readonly safeMcMap = new CellEffects((spare, cellStr) => {
    const node = spare ?? newHolder('tdhwMc1', this.buidTopMcLayer)
    // The action is chosen once, at creation, so a shield made before the own home was known keeps
    // "effect2" until it is renewed.
    playMc(node, TdhwEffectName.safeMc, cellStr === this.ownBuildCellStr ? 'effect1' : 'effect2')
    return this.placeOver(node, cellStr, this.safeOffY)
  })
  readonly battleMcMap = new CellEffects((spare, cellStr) => {
    const node = spare ?? newHolder('tdhwMc2', this.buildInfoTopMcLayer)
    playMc(node, TdhwEffectName.batMc, 'effect')
    return this.placeOver(node, cellStr, this.batOffY)
  })

  initLayer(): void {
    const { mapData, tiledMap, thinglayer, topLayer } = this.ctr
    // With the default cell of 178 by 128 this is 50, which lifts shields by 90 pixels and fights
    // by 50.
    const side = mapData.ceilWidth - mapData.ceilHeight
    this.mcBottomLayer = newHolder('mcBottomLayer', this.layerOf('standlayer'))
    this.mcTopLayer = newHolder('mcTopLayer', tiledMap.node)
    this.buidTopMcLayer = newHolder('buidTopMcLayer', thinglayer.thingInfolayer)
    this.buildInfoTopMcLayer = newHolder('buildInfoTopMcLayer', topLayer.xingJunLayer)
    this.safeOffY = 1.8 * side
    this.batOffY = side
    this.ownBattle = this.mcTopLayer.addChild(new Node('ownBattleMc'))
    this.ownBattle.active = false
  }

  setThingOrOtherCellStr(): void {
    const all = Object.values(this.ctr.roadSeeker.conntBuildInfo)
    // Splits the buildings in two: cells of type Guild become thingCellStr, and those of the other
    // types otherCellStr.
    const cellsOf = (isHome: boolean) =>
      new Set(all.filter(({ type_id }) => (type_id === TdhwBuildType.Guild) === isHome).map(({ cellStr }) => cellStr))
    this.thingCellStr = cellsOf(true)
    this.otherCellStr = cellsOf(false)
  }

  private placeOver(node: Node, cellStr: string, height: number): Node {
    const { px = 0, py = 0 } = this.ctr.roadSeeker.getRoadPosByCellStr(cellStr) ?? {}
    // Map y runs downwards and node y upwards: py 500 with height 50 gives -450, which is 50 above
    // the cell's point. A cell without a position counts as 0, 0.
    return node.setPosition(px, -(py - height))
  }

  /** no effects are created while another window covers the map */
  override update(): void {
    // The holder does not exist until initLayer has run, hence the optional access.
    if (this.mcTopLayer?.activeInHierarchy) {
      this.safeMcMap.next()
      this.battleMcMap.next()
    }
  }

  // ---------------------------------------------------------------- news of the war

  private get isSafe(): boolean {
    return this.war.matchState.stage === TdhwMathStage.SafeBattle
  }

  checkInSafe(): void {
    if (this.isSafe) {
      this.checkViswMc(Mode.safe)
    } else {
      // Outside the safe stage the shields are destroyed rather than kept as spares.
      this.safeMcMap.destroy()
    }
  }

  checkBattle(): void {
    const attacked = Object.values(this.war.buildsMap).filter((building) => building?.state)
    // The new set must be in place before checkOwnMc, because that call may refresh all kinds of
    // effects and not just the own mark.
    this.batCellStr = new Set(attacked.map((building) => building?.cellStr ?? ''))
    this.checkOwnMc()
    this.checkViswMc(Mode.battle)
  }

  checkOwnMc(): void {
    const own = this.war.getOwnPlayerInfo()
    const isHomeNew = this.ownBuildCellStr === ''
    // The home is looked up on each call until a cell is found, and is then kept for good.
    if (isHomeNew) {
      this.ownBuildCellStr = this.war.getBuildInfoById(own?.build_id ?? '')?.cellStr ?? ''
      this.safeMcMap.renew(this.ownBuildCellStr)
    }
    const here = this.war.getBuildInfoById(own?.teamState?.buildid ?? '')
    // The mark appears only while the team is at a building of another guild or of none; at a
    // building of the own guild the cell is emptied.
    this.ownCellStr = here && here.guild_id !== this.war.ownGuildId ? here.cellStr : ''
    // When the home has just become known, its shield was removed by renew, so all kinds are
    // refreshed to queue it again. Otherwise the own mark is enough.
    this.checkViswMc(isHomeNew && this.ownBuildCellStr !== '' ? Mode.all : Mode.own)
  }

  checkViswMc(mode: Mode = Mode.all): void {
    // A single mode leaves the other kinds untouched: Mode.battle changes neither the shields nor
    // the own mark.
    const covers = (one: Mode) => mode === Mode.all || mode === one
    const cells = [...this.ctr.cellsInView()]
    if (covers(Mode.safe)) {
      this.safeMcMap.show(new Set(this.isSafe ? cells.filter((cellStr) => this.thingCellStr.has(cellStr)) : []))
    }
    if (covers(Mode.battle)) {
      this.battleMcMap.show(new Set(cells.filter((cellStr) => this.batCellStr.has(cellStr))))
    }
    if (covers(Mode.own)) {
      this.showOwnBattle(cells.includes(this.ownCellStr))
    }
  }

  private showOwnBattle(isShown: boolean): void {
    const isSeen = isShown && this.mcTopLayer.activeInHierarchy
    // The effect starts only on the change from hidden to shown, so moving the map does not
    // restart it. The node is activated first, as playMc needs a visible one.
    if (isSeen && !this.ownBattle.active) {
      this.ownBattle.active = true
      playMc(this.ownBattle, TdhwEffectName.ownBatMc, 'effect')
    }
    this.ownBattle.active = isSeen
    this.placeOver(this.ownBattle, this.ownCellStr, OWN_HEIGHT)
  }

  /** slow phones also show all effects, because there are few */
  checkViewFTP(): void {}

  setMcLayerVis(isShown = true): void {
    for (const layer of [this.mcBottomLayer, this.mcTopLayer, this.buidTopMcLayer, this.buildInfoTopMcLayer]) {
      layer.active = isShown
    }
    // Whether the own mark is seen depends on its layer being active, so it has to be checked
    // again after the switch.
    this.checkViswMc(Mode.own)
  }
}
