// A war for samples: the map without the game's scene.
import { models } from '../../../app/registry'
import { build, game, Node, TiledMap, type TiledMapAsset } from '../../../engine'
import type { SavedNode } from '../../../engine/jsx/jsx-runtime'
import { TdhwBuildIdColor, TdhwBuildType, TdhwColor } from '../land'
import { TdhwMathStage, TdhwTeamState } from '../state'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'
import { MarchLine, WarLand } from './blocks'
import type { WarMapHost } from './host'
import { TiledMapMeetContrller } from './TiledMapMeetContrller'

/**
 * A home takes its guild's name by its position among the homes, so a thirteenth home would have
 * no name.
 */
const GUILDS = [
  '云隐宗',
  '天剑阁',
  '万妖谷',
  '玄霄宫',
  '琅嬛福地',
  '赤焰门',
  '碧落仙府',
  '太初观',
  '沧海阁',
  '星罗殿',
  '灵犀谷',
  '九霄盟',
]

/** Records the map's calls in place of the scene's window. */
export class SampleWar implements WarMapHost {
  readonly node = new Node('war').setSize(game.view.width, game.view.height)
  readonly buildInfoPrefab = new Node('mapItemPrefab')
  readonly pathNodePrefab = build(MarchLine() as SavedNode)
  readonly selBuildNode = new Node('selBuildNode').setSize(64, 72)
  /**
   * The host's calls in the order they come, each as a kind and its value, such as ['panel', true]
   * from updateBoxChange.
   */
  readonly told: unknown[][] = []
  readonly buildToDoCom = { setData: (buildId: number) => void this.told.push(['building', buildId]) }
  readonly panelHeight = 500
  readonly controller: TiledMapMeetContrller

  constructor(asset: TiledMapAsset) {
    const land = this.node.addChild(build(WarLand({}) as SavedNode))
    game.root.addChild(this.node, 0)
    game.layoutNow(land)
    this.controller = this.node.getComponentInChildren(TiledMapMeetContrller) as TiledMapMeetContrller
    const map = this.node.getComponentInChildren(TiledMap) as TiledMap
    map.asset = asset
    // Comes last, when the map has its asset. The controller gets this object as its host, whose
    // fields are already set because they are initialised before the constructor's body.
    this.controller.initData(this)
  }

  updateBoxChange(isOpen: boolean): void {
    this.told.push(['panel', isOpen])
  }

  showClickRoomState(isOpen: boolean): void {
    this.told.push(['again', isOpen])
  }

  updateMinMapPos(): void {}
}

/** Gives twelve guilds their homes and the buildings around them, with some marches. */
export function sampleState(marches = 12): void {
  // Needs a SampleWar built beforehand, since the roads are read from the controller in
  // TiledMapMeetContrller.ins.
  const war = ZiroDuvMeetModel.ins
  const buildings = Object.values(war.buildsMap).flatMap((one) => one ?? [])
  const { conntBuildInfo } = (TiledMapMeetContrller.ins as TiledMapMeetContrller).roadSeeker
  const homes = buildings.filter(({ typeId }) => typeId === TdhwBuildType.Guild)
  war.matchState = { stage: TdhwMathStage.SafeBattle, time: 3600 }
  war.ownGuildId = '1'
  for (const [at, home] of homes.entries()) {
    const guild_id = String(at + 1)
    const color = at === 0 ? TdhwColor.B13 : TdhwBuildIdColor[home.id]
    war.guildsMap[guild_id] = { guild_id, guild_name: GUILDS[at], color, initHomeId: home.id }
    Object.assign(home, { guild_id, initHomeGuildId: guild_id })
    for (const near of Object.keys(conntBuildInfo[home.id]?.roadCells ?? {})) {
      const building = war.buildsMap[near]
      // Every third guild claims nothing around its home, so guilds 3, 6, 9 and 12 leave their
      // neighbours as they are.
      if (building && at % 3 !== 2) {
        // A building linked to several homes stays with the first guild that claims it, while its
        // state comes from the last one that gets here.
        building.guild_id ??= guild_id
        building.state = at % 4 === 1 ? 1 : 0
      }
    }
  }
  for (let at = 0; at < marches; at++) {
    // Marches go round the homes and, by the same counter, round the roads of each home, so more
    // marches than homes start again at the first home.
    const home = homes[at % homes.length]
    const ways = Object.keys(conntBuildInfo[home?.id ?? 0]?.roadCells ?? {})
    const role_id = at === 0 ? war.ownPlayerId : `march${at}`
    const march = {
      time: 60 - (at % 5) * 8,
      allTime: 60,
      sBuildId: home?.id ?? 0,
      tBuildId: Number(ways[at % ways.length]),
    }
    // The same march is stored twice, by role in teamXingJunMap and as the teamState of that role
    // in playersMap, so both must have the same times and buildings. March 7, for example, has
    // time 60 - 2 * 8 = 44 in both.
    war.teamXingJunMap[role_id] = { state: TdhwTeamState.XingJun, ...march }
    // Only march 0 is the player's own and gets these fields; for the others this is false, and
    // spreading false adds nothing.
    const isOwn = at === 0 && { build_id: homes[0]?.id, role_name: String(models.RoleModel.role_id) }
    const teamState = { state: TdhwTeamState.XingJun, ...march, ...(at === 0 && { buildid: homes[0]?.id }) }
    war.playersMap[role_id] = { role_id, guild_id: home?.guild_id ?? '', teamState, ...isOwn }
  }
}
