// Assets that are nothing but their data.
import { Asset } from './Asset'

export class JsonAsset extends Asset {
  static readonly kind = 'json'

  // biome-ignore lint/suspicious/noExplicitAny: what a file holds, its reader knows
  constructor(readonly json: any) {
    super()
  }
}

export class TextAsset extends Asset {
  static readonly kind = 'text'

  constructor(readonly text: string) {
    super()
  }
}

export class BinaryAsset extends Asset {
  static readonly kind = 'binary'

  constructor(readonly bytes: Uint8Array) {
    super()
  }
}

export class FontAsset extends Asset {
  static readonly kind = 'font'

  constructor(readonly family: string) {
    super()
  }
}

export class AudioClip extends Asset {
  static readonly kind = 'sound'

  constructor(
    /** seconds */
    readonly duration: number,
    /** the sound as the loudspeaker's interface has decoded it */
    readonly data: unknown = null,
  ) {
    super()
  }
}
