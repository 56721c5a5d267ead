import type { GameConfig } from './gameConfig'
import { language } from './language'
import { LaunchQuery } from './launchQuery'
import { log } from './log'
import { messages } from './messages'
import { resources } from './resources'
import { storage } from './storage'

export { EventMessage } from './events'
export type { GameConfig } from './gameConfig'
export { type HostSdk, host } from './host'
export { language } from './language'
export { LaunchQuery, safePathPart } from './launchQuery'
export { log } from './log'
export { EventDispatcher, MessageChannel, messages } from './messages'
export { resources } from './resources'
export { storage, tabStorage } from './storage'
export { timers } from './timers'

/** The framework's root object; the developer console reaches it as a global. */
export const framework = {
  log,
  messages,
  resources,
  storage,
  language,
  query: new LaunchQuery(''),
  /** there once the configuration asset has loaded */
  config: null as GameConfig | null,
}
