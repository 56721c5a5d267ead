const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/'
const PADDING = '='

/** Encodes and decodes Base64 texts, and reads the tile data of maps. Each character of a decoded text is one byte. */
export class Base64Utils {
  static encode(text: string, usePlatform = true): string {
    const bytes = text.replace(/\r\n/g, '\n')
    return usePlatform && typeof btoa === 'function' ? btoa(bytes) : encodeBytes(bytes)
  }

  /** Ignores characters that don't belong to Base64. */
  static decode(text: string): string {
    const clean = text.replace(/[^A-Za-z0-9+/]/g, '')
    return typeof atob === 'function' ? atob(clean) : decodeBytes(clean)
  }

  /** Decodes whole numbers of `bytesEach` bytes each. The lowest byte comes first. @public */
  static decodeBase64AsArray(text: string, bytesEach = 1): Uint32Array {
    const bytes = Base64Utils.decode(text)
    const numbers = new Uint32Array(Math.floor(bytes.length / bytesEach))
    for (let at = 0; at < numbers.length * bytesEach; at++) {
      const place = Math.floor(at / bytesEach)
      numbers[place] = (numbers[place] as number) + bytes.charCodeAt(at) * 256 ** (at % bytesEach)
    }
    return numbers
  }

  /** @public */
  static decodeCSV(text: string): number[] {
    return text.replace(/\r?\n/, '').trim().split(',').map(Number)
  }

  /** @public */
  static decompress(): never {
    throw new Error('GZIP/ZLIB compressed TMX Tile Map not supported!')
  }
}

function encodeBytes(bytes: string): string {
  let text = ''
  for (let at = 0; at < bytes.length; at += 3) {
    const group = [0, 1, 2].reduce((sum, byte) => sum * 256 + (bytes.charCodeAt(at + byte) || 0), 0)
    const letters = [18, 12, 6, 0].map((shift) => ALPHABET[(group >> shift) & 63])
    text += letters.map((letter, place) => (at + place > bytes.length ? PADDING : letter)).join('')
  }
  return text
}

function decodeBytes(letters: string): string {
  let bytes = ''
  let waiting = 0
  let bits = 0
  for (const letter of letters) {
    waiting = ((waiting << 6) | ALPHABET.indexOf(letter)) & 0xfff
    bits += 6
    if (bits >= 8) {
      bits -= 8
      bytes += String.fromCharCode((waiting >> bits) & 255)
    }
  }
  return bytes
}
