import { start } from '../../framework/RootComponent'

/**
 * Checks the address of a picture that the server has sent: only safe addresses and those of the page's own origin are
 * allowed.
 */
export function trustedPicture(address = ''): string | undefined {
  try {
    const url = new URL(address, start.page || undefined)
    const isOwn = start.page !== '' && url.origin === new URL(start.page).origin
    return address && (url.protocol === 'https:' || isOwn) ? url.href : undefined
  } catch {
    return undefined
  }
}
