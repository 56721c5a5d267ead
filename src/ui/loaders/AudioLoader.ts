/*
 * Loads a sound and makes it the clip of an audio source. Each call of the static setLoad makes a
 * new loader, whose flags decide the folder of the sound, whether an overtaken request still
 * counts, and what becomes of a clip that comes too late.
 */
import { AudioClip, type AudioSource } from '../../engine'
import { log } from '../../framework/log'
import { GameResPath, isVoice } from './GameResPath'
import { ResLoader } from './ResLoader'

/** Brings sounds to audio sources. */
export class AudioLoader extends ResLoader<AudioSource, AudioClip> {
  static override readonly NAME: string = 'AudioLoader'
  protected readonly type = AudioClip
  private isMusic = false
  /** heard again soon, and by several at once: short sounds stay */
  private isKept = false
  /** heard together with others, each as soon as it is there */
  private isOneOfMany = false

  static setLoad(source: AudioSource | null, name: string | null | undefined, isMusic = false, isOneOfMany = false) {
    if (!source?.isValid || !name) {
      log.custom.error(`AudioLoader-Error => ${source?.isValid ? 'source is nil' : 'audio is invalid'}`)
      return undefined
    }
    const loader = new AudioLoader().init(source, name)
    loader.isMusic = isMusic
    loader.isOneOfMany = isOneOfMany
    loader.isKept = !isMusic && !isVoice(name)
    // The flags must be set by now: the path is worked out in this call, and a clip in memory is
    // also handed over in it.
    return loader.setLoad()
  }

  override getResPath(source: string | number): [string, string] {
    return GameResPath.getAudioPath(String(source), this.isMusic)
  }

  protected override isAwaited(source: AudioSource): boolean {
    // One of many is accepted even after a newer request for the same source, or after removeOne.
    return this.isOneOfMany || super.isAwaited(source)
  }

  protected override letGo(clip: AudioClip): void {
    if (!this.isKept) {
      super.letGo(clip)
    }
  }

  protected onProcessAsset(clip: AudioClip, source: AudioSource): boolean {
    source.clip = clip
    return true
  }
}
