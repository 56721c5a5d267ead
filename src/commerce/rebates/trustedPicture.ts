import { start } from '../../framework/RootComponent'

/** A picture's address as the server names it: none but safe ones, or those of the page's own place. */
export function trustedPicture(address = ''): string | undefined {
  try {
    const url = new URL(address, start.page || undefined)
    const isOwn = start.page !== '' && url.origin === new URL(start.page).origin
    return address && (url.protocol === 'https:' || isOwn) ? url.href : undefined
  } catch {
    return undefined
  }
}
