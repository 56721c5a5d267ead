import { shared } from './registry'

/** Game tables and long messages come packed, once everything behind the first page is there. */
export function unzip(bytes: Uint8Array): Uint8Array {
  if (!shared.gunzipSync) {
    throw new Error('nothing that is packed can be read yet')
  }
  return shared.gunzipSync(bytes)
}
