import { AT_ONCE, WITH_FEATURES } from './facade'
import { GmsMgr } from './GmsMgr'

/** A service that takes any call and does nothing, for clients without a screen; `members` are those that do something. */
export function idleService<T extends object>(members: object = {}): T {
  const ignore = () => undefined
  return new Proxy(members, { get: (own, name) => (name in own ? own[name as never] : ignore) }) as T
}

/** All services of a client, which do nothing. */
export function idleServices(): object {
  const names = [...AT_ONCE, ...WITH_FEATURES, 'gameMgr', 'module', 'sound']
  return {
    ...Object.fromEntries(names.map((name) => [name, idleService()])),
    gms: GmsMgr,
    // reports for operators are dropped
    http: idleService({ service: idleService(), service2: idleService(), dotService: idleService() }),
    // no fight or quiz is in front, so windows open at once
    layerMgr: idleService({ onceFree: (act: () => void) => act() }),
  }
}
