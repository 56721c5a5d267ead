import { game } from '../engine'
import type { HostSdk } from './host'

const AD_SECONDS = 3
/** the first status of answers that come from an error of the server */
const FAILED = 500

export interface BrowserHostOptions {
  /** address of the service that confirms payments, ending in "/" */
  payServiceUrl?: string
  /** words that a player's texts may not hold */
  sensitiveWords?: readonly string[]
  /** lets the player agree to an order before it goes out */
  askToPay?: (order: object, yes: () => Promise<void>) => unknown
  /** called when the invitation is in the clipboard */
  onInvitation?: () => void
}

/** the parameter of an invitation's address that names the inviting player */
const INVITATION = 'invitation'

/** Stands in for the host application where there is none: a browser window. */
export function browserHost({
  payServiceUrl,
  sensitiveWords = [],
  askToPay = (_, yes) => yes(),
  onInvitation,
}: BrowserHostOptions = {}): HostSdk {
  const query = new URLSearchParams(globalThis.location?.search).get(INVITATION)
  return {
    plat: 'browser',
    pkgInfo: {},
    share_query: query === null ? {} : { query },
    payServiceUrl,
    login: (callback) => callback({ code: 0, data: { unique_id: null, package_id: 9999 } }),
    restartGame: () => globalThis.location?.reload(),
    adEnable: () => true,
    watchVideoAd: adPlayer(),
    pay: (order) => askToPay(order, () => pay(payServiceUrl, order)),
    wxShare: (_, share) => invite(share, onInvitation),
    copyToClipBoard: (callback, text) => copy(text, callback),
    openURL: (url) => void (/^https:/.test(url) && globalThis.open?.(url, '_blank', 'noopener')),
    checkSensitive: ({ content, callback }) =>
      callback({ content, risky: sensitiveWords.some((word) => content.includes(word)) }),
  }
}

/** Copies words and an address, which the player can send to other people. */
async function invite(share: object, onCopied?: () => void): Promise<void> {
  const { title = '', share_query = '' } = share as { readonly title?: string; readonly share_query?: string }
  const { origin = '', pathname = '' } = globalThis.location ?? {}
  const address = `${origin}${pathname}?${new URLSearchParams({ [INVITATION]: share_query })}`
  await copy(`${title} ${address}`, onCopied)
}

/** Pages without encryption have no clipboard. */
async function copy(text: string, onCopied?: () => void): Promise<void> {
  await navigator.clipboard.writeText(text)
  onCopied?.()
}

/** A host's video covers the game, so a second one can't begin meanwhile. */
function adPlayer(): (callback: () => void) => void {
  let isPlaying = false
  return (callback) => {
    if (!isPlaying) {
      isPlaying = true
      const end = () => {
        isPlaying = false
        callback()
      }
      game.scheduler.schedule(end, end, 0, 0, AD_SECONDS)
    }
  }
}

/** The game doesn't wait for the goods here: they arrive through the game server. */
async function pay(service: string | undefined, order: object): Promise<void> {
  if (!service) {
    throw new Error('there is no payment service')
  }
  const { ok, status } = await fetch(`${service}pay`, { method: 'POST', body: JSON.stringify(order) })
  if (status >= FAILED) {
    // a gateway may have lost the answer to an order that the service has taken
    throw new DOMException(`the payment service has failed: ${status}`, 'NetworkError')
  }
  if (!ok) {
    throw new Error(`the payment service has refused an order: ${status}`)
  }
}
