import { problems } from '../engine/problems'
import type { HostSdk } from './host'
import { log } from './log'

type Callback = (answer: unknown) => void

/** Functions that the player has asked for: their callers tell him when they fail. */
const WISHES: readonly string[] = ['pay', 'wxShare', 'watchVideoAd', 'copyToClipBoard'] satisfies (keyof HostSdk)[]

const isCallback = (value: unknown): value is Callback => typeof value === 'function'

/** Wraps a callback for the host: it runs once, always gets an object, and its own errors are not the host's. */
function heardOnce(callback: Callback, name: string): Callback {
  let isOver = false
  return (answer) => {
    if (!isOver) {
      isOver = true
      try {
        callback(answer ?? {})
      } catch (error) {
        problems.report(error, `the host's answer to ${name}`)
      }
    }
  }
}

/** A request that has a callback for failures hears of this one. */
function fail(argument: unknown): void {
  const { fail: onFail, errorCallback = onFail } = (argument ?? {}) as { fail?: unknown; errorCallback?: unknown }
  if (isCallback(errorCallback)) {
    errorCallback({})
  }
}

/** Callbacks stand alone or within a request. */
function careful(argument: unknown, name: string): unknown {
  if (isCallback(argument)) {
    return heardOnce(argument, name)
  }
  const members = typeof argument === 'object' && argument ? Object.entries(argument) : []
  return members.some(([, member]) => isCallback(member))
    ? Object.fromEntries(members.map(([key, member]) => [key, isCallback(member) ? heardOnce(member, name) : member]))
    : argument
}

function call(sdk: HostSdk, name: string, method: (...given: unknown[]) => unknown, given: readonly unknown[]) {
  const tell = (error: unknown): void => log.operator.warn(`window.veVedo.${name} has failed:`, error)
  const heard = given.map((one) => careful(one, name))
  try {
    const answer = method.apply(sdk, heard)
    if (answer instanceof Promise) {
      answer.catch(tell)
    }
    return answer
  } catch (error) {
    tell(error)
    heard.forEach(fail)
    const failed = WISHES.includes(name) ? Promise.reject(error) : undefined
    failed?.catch(() => {})
    return failed
  }
}

const known = new WeakMap<HostSdk, HostSdk>()

/**
 * The host as the game uses it: none of its errors ends the work of the game. The operator reads the name of a function that
 * throws; it gives nothing, or a promise that fails if a player waits for it.
 */
export function carefulHost(sdk: HostSdk): HostSdk {
  const met = known.get(sdk)
  if (met) {
    return met
  }
  const made = new Proxy({} as HostSdk, {
    get(_, name: keyof HostSdk & string) {
      const member: unknown = sdk[name]
      return isCallback(member)
        ? (...given: unknown[]) => call(sdk, name, member as (...all: unknown[]) => unknown, given)
        : (member ?? undefined)
    },
    set: (_, name, value) => Reflect.set(sdk, name, value) || true,
  })
  known.set(sdk, made)
  return made
}
