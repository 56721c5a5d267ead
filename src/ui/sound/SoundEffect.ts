import { type AudioClip, AudioSource, Node } from '../../engine'
import { AudioLoader } from '../loaders/AudioLoader'
import { releaseSound } from './releaseSound'

export const SoundEffectType = {
  /** several may sound together */
  Once: 1,
  /** a new one ends the one before */
  Channel: 2,
} as const
export type SoundEffectType = (typeof SoundEffectType)[keyof typeof SoundEffectType]

/** Plays short sounds. */
export class SoundEffect extends AudioSource {
  /** name of the sound that it holds */
  url = ''
  private kind: SoundEffectType = SoundEffectType.Once

  setType(kind: SoundEffectType): this {
    this.kind = kind
    return this
  }

  load(name: string, volume = 1): Promise<AudioClip> {
    if (this.kind === SoundEffectType.Channel && this.url && this.url !== name) {
      this.destroyRes(false)
    }
    return new Promise((resolve) => {
      AudioLoader.setLoad(this, name)?.setLoadedHandler(this, (clip: AudioClip) => {
        this.enabled = true
        this.loop = false
        this.volume = volume
        this.url = name
        if (this.kind === SoundEffectType.Once) {
          this.playOneShot(clip)
        } else {
          this.stop()
          this.play()
        }
        resolve(clip)
      })
    })
  }

  /** Ends the sound and lets it go; its name stays until the next one is there, unless `clear` is set. */
  destroyRes(clear = true): void {
    this.stop()
    if (this.url) {
      releaseSound(this.url)
      this.url = clear ? '' : this.url
    }
  }

  override update(): void {
    if (this.kind === SoundEffectType.Channel && this.currentTime > 0 && !this.playing) {
      this.enabled = false
      this.destroyRes()
    }
  }
}

/** Where all short sounds are played: some together, voices one after another. */
export class SoundEffectList extends Node {
  /** of the sounds that start from now on */
  volume = 1
  private readonly together = this.source('onceNode', SoundEffectType.Once)
  private readonly channel = this.source('channelNode', SoundEffectType.Channel)

  private source(name: string, kind: SoundEffectType): SoundEffect {
    return this.addChild(new Node(name)).addComponent(SoundEffect).setType(kind)
  }

  playEffect(name: string): void {
    this.together.load(name, this.volume)
  }

  playEffectOnChannel(name: string): void {
    this.channel.load(name, this.volume)
  }

  pauseAll(): void {
    this.channel.stop()
  }

  /** A voice that was cut off doesn't begin again. */
  resumeAll(): void {}
}
