import type { Rich } from '../../framework/rich'
import { storage } from '../../framework/storage'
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

/** Texts and actions of the confirm window. */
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
  /** the price of a "yes": a player who has agreed to it for today is still asked at any other price */
  price?: number
  horizontalAlign?: string | number
  /** the window goes by itself once this has changed */
  isTrue?: () => boolean
}

type Answers = { [key: string]: boolean | undefined }

const ANSWERS = 'AlertAnswers'
const today = (): string => new Date(zq.timer.getServerTime() * 1000).toDateString()

/** The device keeps them until midnight. */
function readAnswers(): Answers {
  const kept = storage.getJson<[day: string, answers: Answers]>(ANSWERS)
  const [day, answers] = Array.isArray(kept) ? kept : []
  return day === today() ? (answers ?? {}) : {}
}

function writeAnswer(key: string, answer?: boolean): true {
  storage.set(ANSWERS, [today(), { ...readAnswers(), [key]: answer }])
  return true
}

/** Questions that the player has agreed to for today. */
export const alertRemembers: Answers = new Proxy<Answers>(Object.create(null), {
  get: (_, key) => readAnswers()[String(key)],
  set: (_, key, answer) => writeAnswer(String(key), answer),
  deleteProperty: (_, key) => writeAnswer(String(key)),
  ownKeys: () => Object.keys(readAnswers()),
  getOwnPropertyDescriptor: (_, key) => ({ value: readAnswers()[String(key)], enumerable: true, configurable: true }),
})

export function setAlertRemember(key: string, answer: boolean | null): void {
  if (answer === null) {
    delete alertRemembers[key]
  } else {
    alertRemembers[key] = answer
  }
}

type Question = Pick<AlertData, 'rememberKey' | 'price'>

/** An answer without a price, as a host may set it, holds for every price. */
function isAgreed({ rememberKey, price }: Question): boolean {
  return !!rememberKey && [rememberKey, answerKey(rememberKey, price)].some((key) => alertRemembers[key] !== undefined)
}

const answerKey = (rememberKey: string, price?: number): string =>
  price === undefined ? rememberKey : `${rememberKey} ${price}`

/** Keeps whether the player wants to be asked this again today. */
export function rememberAnswer({ rememberKey, price }: Question, isAgreedTo: boolean): void {
  if (rememberKey) {
    setAlertRemember(answerKey(rememberKey, price), isAgreedTo || null)
  }
}

/** Asks the player, unless he chose not to be asked again. */
export function openAlertWin(data: AlertData): void {
  if (isAgreed(data)) {
    data.sureObj?.func?.call(data.sureObj.funcObj, data.sureObj.params)
    return
  }
  // the control that was tapped waits for the requests of the answer
  const sureObj = data.sureObj && { ...data.sureObj, func: data.sureObj.func && onBehalf(data.sureObj.func) }
  zq.module.open(UIID.AlertWin, { ...data, sureObj })
}
