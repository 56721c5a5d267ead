import './engine/web/oldBrowsers'
import './firstFeatures'
import { defineFacade } from './app/facade'
import { LoginLoadMgr } from './app/LoginLoadMgr'
import { openScene } from './app/openScene'
import { boot, loadLetters } from './engine/web/boot'
import { isPageSpoiled } from './engine/web/code'
import { historyStore } from './engine/web/historyStore'
import { isOutdated } from './engine/web/newest'
import { within } from './engine/web/patience'
import { storage, tabStorage } from './framework'
import { browserHost } from './framework/browserHost'
import type { HostSdk } from './framework/host'
import { start } from './framework/RootComponent'
import { askToPay } from './net/host/askToPay'
import { tellInvitation } from './net/host/tellInvitation'
import { Main } from './net/Main'
import { DEV_SERVICES } from './net/settings'

/** one of each font file that the home page's words need, or they would be missing at first */
const HOME_LETTERS = '第副菜'
/** milliseconds after which the first page comes without its letters */
const LETTERS_LATE = 5000

const page = globalThis as { veVedo?: HostSdk }

start.query = location.search
start.page = location.href
start.isOutdated = () => isOutdated(import.meta.url)
start.isSpoiled = isPageSpoiled
start.renew = () => location.reload()
start.onSeen = () => {
  for (const words of document.querySelectorAll('#loading, #notLoaded')) {
    words.remove()
  }
}
storage.keepWhereAllowed(() => localStorage)
tabStorage.keepIn(historyStore)
tabStorage.keepWhereAllowed(() => sessionStorage)
page.veVedo ??= Object.assign(browserHost({ ...DEV_SERVICES, askToPay, onInvitation: tellInvitation }), DEV_SERVICES)
const canvas = document.querySelector('#game') as HTMLCanvasElement
const onRefused = () => {
  start.onSeen()
  canvas.remove()
  document.querySelector('#noGraphics')?.removeAttribute('hidden')
}
const onDark = (isDark: boolean) => document.querySelector('#dark')?.toggleAttribute('hidden', !isDark)
try {
  // a deployment's own bundles may lie elsewhere
  const { assets, release: lists } = canvas.dataset
  boot(canvas, { assets, lists, onRefused, onDark })
} catch (error) {
  onRefused()
  throw error
}
defineFacade()
LoginLoadMgr.fetchFeatures = () => {
  loadLetters('WenKai', HOME_LETTERS).catch(() => {})
  return import('./features')
}
// the first lines would jump if their letters came after them
start.letters = within(loadLetters('WenKai', '踏入仙途'), LETTERS_LATE).catch(() => {})
// Not while this file itself runs: a browser that is being watched tells where each request comes from, and would have to
// read the whole file once more for it.
Promise.resolve().then(() => openScene(Main))
