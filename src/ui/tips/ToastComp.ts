import { getIconByCode } from '../../app/cfg/pictures'
import { localized, replaceText } from '../../app/items/texts'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseViewComp } from '../views/BaseViewComp'

const SHOWN_SECONDS = 2

export interface TipRow {
  /** kinds that a player may silence */
  readonly type?: number
  readonly id: number
  readonly dec: string
  /** where it is shown when the server tells it: nowhere if this is empty */
  readonly tips_type?: readonly number[]
}
/** features add their own */
export interface TipsTables {
  Tips: TipRow
}
declare module '../../app/registry' {
  interface Tables {
    Tips: TipsTables
  }
}

/** The words of a toast; nothing for a tip id that the tables lack. */
export function toastText(content: string | number, isKey: boolean, args: unknown): string | undefined {
  if (typeof content === 'number') {
    const tip = zq.cfg.get('Tips')?.get('Tips')?.get(content)
    return tip ? replaceText(tip.dec, [args ?? []].flat()) : undefined
  }
  return isKey ? localized(content, args) : content
}

/** A line of words that floats over everything for two seconds. */
export class ToastComp extends BaseViewComp {
  toast(
    content: string | number,
    isKey: boolean,
    args: unknown,
    iconId: number | string | undefined,
    done: () => void,
  ) {
    const text = toastText(content, isKey, args)
    if (text !== undefined) {
      this.updateRichText('lab_content', `<color=#FFFFFF>${text}</color>`)
    }
    if (iconId) {
      this.updateImg('img_icon', getIconByCode(iconId))
    }
    this.setShown('img_icon', true)
    // not seen before its words have found their place
    this.node.opacity = 0
    this.scheduleOnce(() => {
      this.node.opacity = 255
    })
    this.scheduleOnce(done, SHOWN_SECONDS)
  }
}

register('ToastComp', ToastComp)
