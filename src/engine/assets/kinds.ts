// Assets that are nothing but their data.
import { Asset } from './Asset'

export class JsonAsset extends Asset {
  // biome-ignore lint/suspicious/noExplicitAny: what a file holds, its reader knows
  constructor(readonly json: any) {
    super()
  }
}

export class TextAsset extends Asset {
  constructor(readonly text: string) {
    super()
  }
}

export class BinaryAsset extends Asset {
  constructor(readonly bytes: Uint8Array) {
    super()
  }
}

export class FontAsset extends Asset {
  constructor(readonly family: string) {
    super()
  }
}

export class AudioClip extends Asset {
  constructor(
    /** seconds */
    readonly duration: number,
    /** what the speaker made of the file */
    readonly data: unknown = null,
  ) {
    super()
  }
}
