import type { Rich } from '../../framework/rich'
import { UIID } from '../registry'
import { onBehalf } from '../Tap'
import { zq } from '../zq'

// biome-ignore lint/suspicious/noExplicitAny: called on its own receiver with its own parameter
type AlertFunction = (this: any, params?: any) => void

export interface AlertAction {
  func?: AlertFunction
  funcObj?: unknown
  params?: unknown
  /** label of the button */
  funcTxt?: string
}

export interface TextPiece {
  text: string | Rich
  /** six hexadecimal digits */
  textColor?: string
  props?: { size?: number }
}

/** What the confirm window shows and does. */
export interface AlertData {
  titleName?: string
  content: string | readonly TextPiece[]
  content2?: string | readonly TextPiece[]
  awards?: readonly unknown[]
  sureObj?: AlertAction
  cancelObj?: AlertAction
  closeObj?: AlertAction
  /** shows a "do not ask again" toggle, whose answer is kept under this key */
  rememberKey?: string
  horizontalAlign?: string | number
}

/** What the player has agreed to for good: he isn't asked again. */
export const alertRemembers: { [key: string]: boolean | undefined } = Object.create(null)

export function setAlertRemember(key: string, answer: boolean | null): void {
  if (answer === null) {
    delete alertRemembers[key]
  } else {
    alertRemembers[key] = answer
  }
}

/** Asks the player, unless he chose not to be asked again. */
export function openAlertWin(data: AlertData): void {
  if (data.rememberKey && alertRemembers[data.rememberKey] !== undefined) {
    data.sureObj?.func?.call(data.sureObj.funcObj, data.sureObj.params)
    return
  }
  // whatever he tapped waits for what his answer asks for
  const sureObj = data.sureObj && { ...data.sureObj, func: data.sureObj.func && onBehalf(data.sureObj.func) }
  zq.module.open(UIID.AlertWin, { ...data, sureObj })
}
