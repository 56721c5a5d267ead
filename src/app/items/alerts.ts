import { UIID } from '../registry'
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
  text: string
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

/** Answers of confirm windows that the player wants kept; any answer is leave to go on without asking. */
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
  zq.module.open(UIID.AlertWin, data)
}
