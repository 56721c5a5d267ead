/** milliseconds without data after which a connection counts as dead */
export const SILENCE = 15_000

export interface Arrival {
  response: Response
  bytes: Uint8Array
}

function joined(parts: readonly Uint8Array[]): Uint8Array {
  const bytes = new Uint8Array(parts.reduce((sum, { length }) => sum + length, 0))
  let at = 0
  for (const part of parts) {
    bytes.set(part, at)
    at += part.length
  }
  return bytes
}

/** All of it, however slowly it comes; `onPart` hears that it does. */
async function bytesOf({ body }: Response, onPart: () => void): Promise<Uint8Array> {
  const reader = body?.getReader()
  const parts: Uint8Array[] = []
  for (let part = await reader?.read(); part?.value; part = await reader?.read()) {
    onPart()
    parts.push(part.value)
  }
  return joined(parts)
}

type Fetch = (url: string, init: RequestInit) => Promise<Response>

/** Fetches a file to its end: the network may also go while it arrives. A line that falls silent is an error. */
export async function fetchWhole(
  url: string,
  init: RequestInit,
  send: Fetch = (...asked) => fetch(...asked),
): Promise<Arrival> {
  const patience = new AbortController()
  const giveUp = () => patience.abort()
  let timer = setTimeout(giveUp, SILENCE)
  const wait = () => {
    clearTimeout(timer)
    timer = setTimeout(giveUp, SILENCE)
  }
  try {
    const response = await send(url, { ...init, signal: patience.signal })
    if (!response.ok) {
      throw new Error(`${response.status} for ${url}`)
    }
    return { response, bytes: await bytesOf(response, wait) }
  } finally {
    clearTimeout(timer)
  }
}
