import { Component } from '../../engine'
import { CostTipMgr } from '../tips/CostTipMgr'
import { viewUuid } from './ViewParams'

const TOAST = 'gui/common/Toast'

/** The layer of short messages above all views. */
export class LayerNotify extends Component {
  /** A text, a language key when `useI18n` is set, or a tip id. */
  show(content: string | number, useI18n = false, args?: unknown, iconId?: number | string): void {
    const uuid = viewUuid(this.node.name, TOAST)
    CostTipMgr.ins.addToastData({ uuid, prefabPath: TOAST, params: { content, useI18n, args, iconId } })
  }
}
