import { ofClient } from '../framework/client'
import { type Request, requests } from './requests'

/** Something earned outside of the game, as by an ad, of which the server has to hear. */
interface Claim {
  readonly request: Request | undefined
  readonly send: () => void
  /** tells, by the values that the server has told since, whether the request had counted */
  readonly isKnown: () => boolean
}

const mine = ofClient(() => ({ claims: [] as readonly Claim[] }))

/** Sends it now, and once more after the next login when it went with the connection. */
export function sendSurely(send: () => void, isKnown: () => boolean): void {
  send()
  const own = mine()
  own.claims = [...own.claims, { request: requests.latest(), send, isKnown }]
}

/** The server has told everything anew. */
export function sendLostClaims(): void {
  const own = mine()
  const lost = own.claims.filter(({ request, isKnown }) => request?.state === 'lost' && !isKnown())
  own.claims = own.claims.filter(({ request }) => request?.isOwed)
  for (const { send, isKnown } of lost) {
    sendSurely(send, isKnown)
  }
}
