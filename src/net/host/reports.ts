/*
 * Tells other parties how far a player has come: numbered points go by HTTP to the statistics
 * service, while events, log lines and role data go to functions of the host. A host may lack any
 * of these functions. Then an event is dropped silently, whereas log lines and role data end up in
 * the game's own log. Account, server and role are read from the shared models at the moment of
 * the call.
 */
import { GlobalVar } from '../../app/GlobalVar'
import { Currency } from '../../app/items/GlobalConst'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { host, log, storage } from '../../framework'
import { AccountModel } from '../AccountModel'
import { ServerModel } from '../server/ServerModel'

/** from this point on there is a role */
const FIRST_ROLE_POINT = 111

/** Reports that the player has come this far; once for each account. */
export function burialPoint(code: number): void {
  const { uid, gcid } = AccountModel.ins
  const mark = `${StorageKey.GameBurialPoint}_${code}`
  if (storage.get(mark, '', uid)) {
    return
  }
  // Marked before the request goes out, so a point whose request fails is not sent again for this
  // account.
  storage.set(mark, '1', uid)
  const { server } = ServerModel.ins
  // Code 110 goes without a player, code 111 with the role's id; an empty id is left out as well.
  const player_id = code >= FIRST_ROLE_POINT ? models.RoleModel.role_id || undefined : undefined
  const params = { code, server_id: server.server_id, nid: server.id, gcid, uid, player_id }
  zq.http.dotService.getWithParams('api/v1/log', params)
}

export function trackEvent(name: string): void {
  host()?.trackEvent?.(name)
}

export function trackEventById(id: number): void {
  // A missing row and a row without a name both mean that nothing is reported.
  const name = zq.cfg.get('DaDian').get('dot').get(id)?.oversea_dot
  if (name) {
    trackEvent(name)
  }
}

export function wxLog(tag: string, data: unknown): void {
  const sdk = host()
  if (sdk?.wxLog) {
    sdk.wxLog(tag, data)
  } else {
    log.business.error(tag, data)
  }
}

export const RoleReport = { created: 2, entered: 3, levelUp: 4 } as const

/**
 * The level depends on the channel: with hero level 30 and power 5200, `entered` gives 30
 * ordinarily but 5200 on the Drossel channel. Before the game is entered it is 1 on both.
 */
function reportedLevel(type: number): number {
  if (!GlobalVar.isEnterGame) {
    return 1
  }
  if (!AccountModel.ins.isDrosselChannel) {
    return models.RoleModel.vo.level
  }
  return type === RoleReport.created ? 1 : Number(models.RoleModel.power)
}

/** Reports the role to the host: 2 role created, 3 game entered, 4 hero level up. */
export function commitRoleInfo(type: number): void {
  const { uid, gcid } = AccountModel.ins
  const { server } = ServerModel.ins
  const hero = models.RoleModel
  const { isEnterGame } = GlobalVar
  const record = {
    unique_id: uid,
    package_id: gcid,
    specific_server_id: String(server.server_id ?? ''),
    role_id: hero.role_id || '',
    role_name: hero.role_name || '',
    combat: Number(hero.power),
    server_id: server.id,
    server_num: server.number,
    server_name: server.name,
    level: reportedLevel(type),
    vip_level: isEnterGame ? hero.vip : 0,
    wallet: models.BagModel.getItemCount(Currency.Velmora),
    guild_name: (isEnterGame && models.GuildModel.myGuildDt?.guild_name) || 'none',
    server_opentime: ServerModel.ins.getServerOpenTime(),
  }
  const sdk = host()
  if (sdk?.commitRoleInfo) {
    sdk.commitRoleInfo(type, record)
  } else {
    // The account's id is masked here, since this copy goes to the log and not to the host.
    log.business.warn('role report', type, { ...record, unique_id: '***' })
  }
}
