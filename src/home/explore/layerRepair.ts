import { LayerType, shared, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BlockInput } from '../../engine'
import { LayerPopUp } from '../../ui/layers/LayerPopUp'
import { uiidOf } from '../../ui/names'

const LAYERS = [LayerType.System, LayerType.Dialog, LayerType.PopUp, LayerType.UI] as const
const OPAQUE = 255

const isSaving = (): boolean => 'PowerSavingWin' in UIID && zq.module.has(uiidOf('PowerSavingWin'))

/** Repairs a layer that would lock the game: one that takes touches without a window, or was left transparent. */
export function repairLayers(): void {
  const nodes = LAYERS.map((layer) => zq.layerMgr.getLayer(layer))
  for (const node of nodes) {
    const blocker = node.getComponent(BlockInput)
    // a window that is still loading has no node yet, but already blocks touches
    const isIdle = node.getComponent(LayerPopUp)?.isIdle ?? true
    if (blocker?.enabled && isIdle && node.children.length === 0) {
      blocker.enabled = false
      shared.SdkUtils?.wxLog(`blockInput enable 有点问题:${node.name}`, '')
    }
  }
  if (!isSaving() && nodes.some(({ opacity }) => opacity === 0)) {
    zq.layerMgr.transparencyLayer(OPAQUE)
    shared.SdkUtils?.wxLog('opcError layer透明度有点问题', '')
  }
}
