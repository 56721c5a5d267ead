import { type AudioClip, AudioSource, game, Node } from '../../engine'
import { AudioLoader } from '../loaders/AudioLoader'
import { releaseSound } from './releaseSound'

export const SoundEffectType = {
  /** several may sound together */
  Once: 1,
  /** a new one ends the one before */
  Channel: 2,
} as const
export type SoundEffectType = (typeof SoundEffectType)[keyof typeof SoundEffectType]

/** Units that are hit in the same moment make one sound: beginnings of the same one are so many milliseconds apart. */
const APART = 50
/** the same for long ones, which would pile up */
const LONG_APART = 200
/** seconds */
const LONG = 0.9

/** Plays short sounds. */
export class SoundEffect extends AudioSource {
  /** name of the sound that it holds */
  url = ''
  private kind: SoundEffectType = SoundEffectType.Once
  /** sound -> when it began last */
  private readonly begun = new Map<string, number>()

  setType(kind: SoundEffectType): this {
    this.kind = kind
    return this
  }

  load(name: string, volume = 1): Promise<AudioClip> {
    if (this.kind === SoundEffectType.Channel && this.url && this.url !== name) {
      this.destroyRes(false)
    }
    return new Promise((resolve) => {
      const isOneOfMany = this.kind === SoundEffectType.Once
      AudioLoader.setLoad(this, name, false, isOneOfMany)?.setLoadedHandler(this, (clip: AudioClip) => {
        this.enabled = true
        this.loop = false
        this.volume = volume
        this.url = name
        if (this.kind === SoundEffectType.Once) {
          this.playOnce(name, clip)
        } else {
          this.stop()
          this.play()
        }
        resolve(clip)
      })
    })
  }

  private playOnce(name: string, clip: AudioClip): void {
    const now = game.clock.now()
    const apart = clip.duration < LONG ? APART : LONG_APART
    if (now - (this.begun.get(name) ?? Number.NEGATIVE_INFINITY) >= apart) {
      this.begun.set(name, now)
      this.playOneShot(clip)
    }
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

  /** A voice that is still under way stays silent too. */
  pauseAll(): void {
    AudioLoader.removeOne(this.channel)
    this.channel.stop()
  }

  /** A voice that was cut off doesn't begin again. */
  resumeAll(): void {}
}
