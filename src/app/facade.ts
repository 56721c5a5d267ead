import { GameMgr } from './GameMgr'
import { GmsMgr } from './GmsMgr'
import { serviceRows } from './registry'
import { zq } from './zq'

type Service = keyof typeof serviceRows

/** Members that are usable before anything has loaded. */
export const AT_ONCE = ['rd', 'res', 'display'] as const satisfies readonly Service[]

/** Members that features bring along; the login page does without them. */
export const WITH_FEATURES = [
  'designer',
  'battleMgr',
  'fightCache',
  'sysTipsMgr',
  'ziroDuvModel',
  'guide',
] as const satisfies readonly Service[]

/** Makes one member of the facade as the feature that owns it says. */
export function provide(service: Service, ...given: unknown[]): void {
  const make = serviceRows[service]
  if (!make) {
    throw new Error(`no feature provides zq.${service}`)
  }
  Object.assign(zq, { [service]: make(...given) })
}

/** Fills the facade with the services that need no other service. */
export function defineFacade(): void {
  zq.gms = GmsMgr
  zq.gameMgr = new GameMgr()
  for (const service of AT_ONCE) {
    provide(service)
  }
}
