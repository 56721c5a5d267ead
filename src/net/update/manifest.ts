import { safePathPart } from '../../framework'

/** The files of a version. The manifest is signed, so its digests vouch for every other file. */
export interface Manifest {
  readonly version: string
  /** where its files lie; https */
  readonly packageUrl: string
  readonly remoteManifestUrl: string
  readonly searchPaths?: readonly string[]
  /** path -> length in bytes and SHA-256 in hexadecimal digits */
  readonly assets: { readonly [path: string]: { readonly size: number; readonly digest: string } }
}

const bytesOf = (base64: string): Uint8Array<ArrayBuffer> =>
  Uint8Array.from(atob(base64.trim()), (letter) => letter.charCodeAt(0))

export async function digestOf(bytes: Uint8Array): Promise<string> {
  const digest = await crypto.subtle.digest('SHA-256', bytes as Uint8Array<ArrayBuffer>)
  return Array.from(new Uint8Array(digest), (byte) => byte.toString(16).padStart(2, '0')).join('')
}

const ALGORITHM = { name: 'ECDSA', namedCurve: 'P-256' }

/** Whether the holder of the key has signed these bytes. */
export async function isSigned(bytes: Uint8Array, signature: string, publicKey: string): Promise<boolean> {
  const key = await crypto.subtle.importKey('spki', bytesOf(publicKey), ALGORITHM, false, ['verify'])
  const check = { name: 'ECDSA', hash: 'SHA-256' }
  return crypto.subtle.verify(check, key, bytesOf(signature), bytes as Uint8Array<ArrayBuffer>)
}

export function readManifest(bytes: Uint8Array): Manifest {
  const manifest = JSON.parse(new TextDecoder().decode(bytes)) as Manifest
  const strange = Object.keys(manifest.assets ?? {}).find(
    (path) => !path.split('/').every((part) => safePathPart(part)),
  )
  if (typeof manifest.version !== 'string' || !manifest.assets || strange !== undefined) {
    throw new Error(`the manifest is broken${strange ? `: "${strange}"` : ''}`)
  }
  return manifest
}
