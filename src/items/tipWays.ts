/*
 * Shows a tip from the server in the ways that its table row names, then decides whether the
 * player has to be told that the connection is over. showTip looks up the row and hands tip and
 * row to one function per way. A tip without a row is reported and shown in none of those ways,
 * but it still goes through the last step, so a refused login or a fatal tip is never silent.
 */
import { Ask, type Message } from '../../proto'
import { GlobalVar } from '../app/GlobalVar'
import { GameEvent, models, shared, UIID } from '../app/registry'
import { Tip } from '../app/tips'
import { DateUtils } from '../app/utils/DateUtils'
import { zq } from '../app/zq'
import { gaps } from '../engine/gaps'
import type { ChatSerTypeEnum } from '../social/chat/channels'

type Told = Message<'Res_Tip'>
export interface TipRow {
  readonly id: number
  /** text */
  readonly dec?: string
  /** where it is shown */
  readonly tips_type?: readonly number[]
}

/** after these the connection is of no use */
const FATAL: readonly number[] = [Tip.loginIsOver, Tip.loggedInElsewhere]
const OUT = 'common.dinghao'
const isRefused = ({ req_id }: Told): boolean => req_id === Ask.login
/** The server refuses further logins of a player who is in the game: the login page would be of no use. */
const isLockedOut = (tip: Told): boolean => isRefused(tip) && GlobalVar.isEnterGame

/**
 * A waitsFor tip has its first param written out as a time; the merging tip is dropped while
 * MyInfoWin is open.
 */
function toast({ tip_id, params }: Told): void {
  if (tip_id === Tip.waitsFor) {
    zq.module.toast(tip_id, false, [DateUtils.getFormatBySecond3(Number(params[0]))])
  } else if (tip_id !== Tip.merging || !zq.module.has(UIID.MyInfoWin)) {
    zq.module.toast(tip_id, true, params)
  }
}

/**
 * The channel is looked up when a tip arrives, not when the table of ways is built; as long as
 * shared has no such enum, 0 is passed.
 */
const chat = (channel: keyof typeof ChatSerTypeEnum) => (tip: Told) =>
  models.ChatModel.setChatInfo(tip, shared.ChatSerTypeEnum?.[channel] ?? 0)

/** `tips_type` -> how a tip is shown */
const WAYS: { readonly [way: number]: ((tip: Told, row: TipRow) => void) | undefined } = {
  1: toast,
  2: (tip) => models.BroadcastModel.addBroadcast(tip),
  3: chat('system'),
  4: chat('guild'),
  5: ({ params }, cfg) => zq.gms.dispatchEvent(GameEvent.TransPopTip, { cfg, params }),
}

export function showTip(tip: Told): void {
  const row: TipRow | null = zq.cfg.get('Tips').get('Tips').get(tip.tip_id)
  if (!row) {
    gaps.report(`the server has told tip ${tip.tip_id}, which has no row in the table Tips: players read nothing`)
  }
  // With tips_type [1, 3] the tip is toasted and then written to the system chat. A number without
  // an entry in WAYS is skipped.
  for (const way of row?.tips_type ?? []) {
    WAYS[way]?.(tip, row as TipRow)
  }
  if (FATAL.includes(tip.tip_id) || isLockedOut(tip)) {
    // The || lets an empty text fall back as well as a missing one.
    zq.gameMgr.showNetError('', { dec: row?.dec || OUT, single: true })
  } else if (!row && isRefused(tip)) {
    zq.module.toast(OUT, true)
  }
}
