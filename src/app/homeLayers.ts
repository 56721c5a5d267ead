/*
 * Sets up what lies around the home screen: the bars, the chat icon, the touch effect and the
 * version label. Each part is hung on a layer taken from zq.layerMgr, so the layers must exist
 * before these functions run. homeBar later finds a bar by the node name that addTabLayer gave,
 * and the touch listener sits on the parent of the tab layer, above all that hangs there.
 */
import { Label, Node, type TouchEvent } from '../engine'
import { resources } from '../framework'
import { GlobalVar } from './GlobalVar'
import { GmsMgr } from './GmsMgr'
import { Handler } from './Handler'
import { LayerType, models, shared } from './registry'
import { StorageKey } from './StorageKey'
import type { HomeBar } from './services'
import { zq } from './zq'

const CLICK_EFFECT = 50000003
const TAB_LAYER = 'MainTabLayer'

/** Puts the home screen's bars and the chat icon on their layers. */
export function addTabLayer(): void {
  const tabLayer = zq.layerMgr.getLayer(LayerType.Tab)
  // Without a registered MainTabLayer the bars are left out, but the chat icon is still loaded.
  if (shared.MainTabLayer) {
    const node = new Node(TAB_LAYER)
    tabLayer.addChild(node)
    node.addComponent(shared.MainTabLayer).init()
    const effects = zq.display.createNode('TabEffectLayer', true, node, 2)
    effects.setAnchor(0, 0)
    zq.layerMgr.unsetSafeCorner(effects)
  }
  resources.loadPrefabNode('gui/main/ChatIcon', (icon, prefab) => {
    prefab.addRef()
    zq.layerMgr.getLayer(LayerType.Effect).addChild(icon)
  })
}

export function homeBar(name: 'MainTopBar' | 'MainTabBar'): HomeBar | null {
  // The bar's node and its component share one name. The result is null until the tab layer has
  // been added and holds that bar.
  const bar = zq.layerMgr.getLayer(LayerType.Tab).find(`${TAB_LAYER}/${name}`)
  return (bar?.getComponent(name) as HomeBar | null | undefined) ?? null
}

/** Every touch anywhere is told, keeps the phone awake, and shows an effect unless the player switched it off. */
export function addClickEffect(): void {
  const tabLayer = zq.layerMgr.getLayer(LayerType.Tab)
  const root = tabLayer.parent
  root?.on('touch-start', (event: TouchEvent) => onTouch(event, root, tabLayer), root, true)
}

function onTouch(event: TouchEvent, root: Node, tabLayer: Node): void {
  GmsMgr.dispatchEvent('ClickGameView', { ev: event })
  models.SettingModel.setPsSchedule()
  // The touch has been announced and the phone kept awake by now, so a touch that the fight claims
  // loses only its effect. The fight gets the point in the tab layer's coordinates, the effect in
  // those of root, its parent.
  if (shared.FightCtr?.isClickGuaJi(event, tabLayer.toLocal(event.x, event.y))) {
    return
  }
  if (models.SettingModel.getStorage(StorageKey.ClickEffSetting)) {
    const { x, y } = root.toLocal(event.x, event.y)
    showClickEffect(root, x, y)
  }
}

function showClickEffect(root: Node, x: number, y: number): void {
  const node = zq.display.createNode('ClickEff', false, root)
  // Each touch makes a node of its own, which would stay under root if it were not destroyed when
  // the animation ends.
  const onComplete = Handler.create(node, () => node.destroy(), null, true)
  const options = { x, y, isAutoPlay: true, isAutoRemove: true, playCompeletCall: onComplete }
  zq.display.addSkeleton(CLICK_EFFECT, node, options)?.setInfiniteRef()
}

/**
 * Gives only the second piece: "a_b_c" becomes "b", and a text without "_" becomes empty.
 */
const afterFirst = (text: string): string => text.split('_')[1] ?? ''

export function versionText(): string {
  const config = GlobalVar.cfgVersion ? afterFirst(GlobalVar.cfgVersion) : '0'
  // With client version "1_20", server 7 and config version "1_35" the label reads "20_7" and
  // below it "35".
  return `${afterFirst(GlobalVar.clientVersion)}_${models.ServerModel.server.number}\n${config}`
}

/** Build, server and config number in the upper right corner, for reports to customer service. */
export function addVersionLabel(): void {
  const node = zq.display.createNode('RoleServerInfo', false, zq.layerMgr.getLayer(LayerType.Top))
  node.setAnchor(1, 1)
  const place = () => {
    const safe = zq.display.getSafeSize()
    // Positions count from the centre of the screen, and the anchor (1, 1) makes this the label's
    // upper right corner. A safe area of 750 by 1334 gives (355, 666).
    node.setPosition(safe.width / 2 - 20, safe.height / 2 - 1)
  }
  place()
  GmsMgr.on('GameResize', place, node)
  node.width = 300
  // The text is worked out once, so a later change of server or config does not reach the label.
  Object.assign(node.addComponent(Label), {
    size: 14,
    lineHeight: 15,
    colour: '#bdbdbd',
    align: 'right',
    overflow: 'grow',
    text: versionText(),
  })
}
