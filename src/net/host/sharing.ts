import { Ask } from '../../../proto'
import { GamePkgType, GlobalVar } from '../../app/GlobalVar'
import { models } from '../../app/registry'
import { sendSurely } from '../../app/surely'
import { Base64Utils } from '../../app/utils/Base64Utils'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { host, log } from '../../framework'
import { ServerModel } from '../server/ServerModel'
import { SHARE_IMAGE } from '../settings'
import { tellFailure } from './failures'

/** the makers' own host platform */
export const MAKERS = 'pellwick'
/** a share that invites a friend for an extra idle slot */
const CLOCK_SHARE = 3
const UNKNOWN_SOURCE = 999

interface ShareRecord {
  title: string
  imageUrlId: string
  imageUrl: string
  share_query: string
  nid: number
  role_id: number | string
  src_type: number
}

/** the last share of a host that tells nothing about it, until the game comes back from it */
let pendingShare: ShareRecord | null = null

export function shareEnable(): boolean {
  const sdk = host()
  return GlobalVar.pkgType === GamePkgType.DevLocal || sdk?.plat === MAKERS || !!sdk?.wxShare
}

function shareQuery(srcType: number): string {
  const sdk = host()
  const { role_id, role_name, head, head_frame } = models.RoleModel
  const query = {
    openid: sdk?.wxInfo?.open_id || StringUtils.getRandomStr(8),
    appid: sdk?.pkgInfo?.appid || 'wxappid',
    nid: ServerModel.ins.server.id,
    role_id,
    role_name,
    head,
    head_frame,
    src_type: srcType,
  }
  return Base64Utils.encode(encodeURIComponent(JSON.stringify(query)))
}

/** `srcType`: 1 a task's share, 2 torches and shop, 3 the invitation for the extra idle slot. */
export function wxShare(kind: number, srcType: number): void {
  const row = zq.cfg.get('Share').get('Share').get(srcType)
  const share: ShareRecord = {
    title: row?.dec || '快来和我一起玩！',
    imageUrlId: row?.imageUrlId || SHARE_IMAGE.imageUrlId,
    imageUrl: row?.imageUrl || SHARE_IMAGE.imageUrl,
    share_query: shareQuery(srcType),
    nid: ServerModel.ins.server.id,
    role_id: models.RoleModel.role_id,
    src_type: srcType,
  }
  const sdk = host()
  if (sdk?.wxShare) {
    heed(sdk.wxShare(kind, share), share)
    return
  }
  noteShare(share)
  checkShareQuery()
  if (srcType === CLOCK_SHARE) {
    const openIds = [StringUtils.getRandomStr(10), StringUtils.getRandomStr(10)]
    zq.proxy.main.reqAddClockShare(undefined, undefined, ...openIds)
  }
}

/**
 * Waits for the promise of a host that can tell whether the share was made. A player who shares by the clipboard never leaves
 * the page, and one who comes back may have changed his mind.
 */
function heed(answer: unknown, share: ShareRecord): void {
  if (answer instanceof Promise) {
    answer.then(
      () => noteShare(share),
      () => zq.module.toast('login.notShared', true),
    )
  } else {
    pendingShare = share
  }
}

function noteShare({ src_type: type = UNKNOWN_SOURCE }: ShareRecord): void {
  // the line may not have survived the way to the friend and back
  sendSurely(
    () => zq.proxy.module.sendMsg(Ask.noteShare, { type }),
    () => false,
  )
}

/** Without such a promise, a player who comes back from a share has shared. */
export function onResumeCheckShare(): void {
  const share = pendingShare
  pendingShare = null
  if (share) {
    noteShare(share)
  }
  checkShareQuery()
}

interface Invitation {
  readonly role_id: string
  readonly nid: number
}

const isId = (value: unknown): value is number | string =>
  typeof value === 'number' || (typeof value === 'string' && value !== '')

/** Reads the invitation of a link. Any text can stand there, so it is checked. */
function readInvitation(query: string): Invitation | null {
  try {
    const { role_id, nid, src_type } = JSON.parse(decodeURIComponent(Base64Utils.decode(query))) ?? {}
    return src_type === CLOCK_SHARE && isId(role_id) && isId(nid) && Number(nid) > 0
      ? { role_id: String(role_id), nid: Number(nid) }
      : null
  } catch (error) {
    log.business.warn('the share that started the game cannot be read', error)
    return null
  }
}

/** The game was started from a friend's share: tells the server, so that the friend gets the slot. */
export function checkShareQuery(): void {
  const sdk = host()
  const friend = sdk?.share_query?.query ? readInvitation(sdk.share_query.query) : null
  if (friend && friend.role_id !== String(models.RoleModel.role_id)) {
    const openIds = [sdk?.share_query?.open_idA || 'A', sdk?.wxInfo?.open_id || 'B']
    zq.proxy.main.reqAddClockShare(friend.nid, friend.role_id, ...openIds)
  }
}

export function facebookShare(data: unknown): void {
  host()?.facebookShare?.(data)
}

/** Runs the callback once the text is copied. */
export function copyToClipBoard(callback: () => void, text: string): void {
  tellFailure(host()?.copyToClipBoard?.(callback, text), 'login.notCopied')
}
