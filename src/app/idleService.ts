/** A service that takes any call and does nothing, for clients without a screen; `members` are those that do something. */
export function idleService<T extends object>(members: object = {}): T {
  const ignore = () => undefined
  return new Proxy(members, { get: (own, name) => (name in own ? own[name as never] : ignore) }) as T
}
