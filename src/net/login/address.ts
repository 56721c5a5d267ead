import { GamePkgType, GlobalVar } from '../../app/GlobalVar'
import type { ServerInfo } from '../server/ServerInfo'

/** TLS gateway in front of the game servers */
const GATEWAY_PORT = 450

/** Where a server's game socket is reached: straight on a development machine, else through its domain's gateway. */
export function socketAddress({ domain, game_ip, game_port }: ServerInfo): string {
  const { testWS } = globalThis as { testWS?: string }
  if (testWS) {
    return `ws://${testWS}`
  }
  return GlobalVar.pkgType === GamePkgType.DevLocal
    ? `ws://${game_ip}:${game_port}`
    : `wss://${domain}:${GATEWAY_PORT}/${game_ip}:${game_port}`
}
