// Sounds of the game. The browser's speaker plays them; without one, time passes just the same.
import type { AudioClip } from './assets'
import { Component } from './component'
import { game } from './director'
import { register } from './registry'

export interface VoiceOptions {
  volume: number
  loop: boolean
  /** seconds from the beginning */
  position: number
}

/** one sound that is being played */
export interface Voice {
  readonly playing: boolean
  /** seconds; the whole length when it is over */
  readonly position: number
  volume: number
  pause(): void
  resume(): void
  stop(): void
}

export interface Speaker {
  /** false until the player has touched the page: before that no short sound can be heard, and none is worth fetching */
  readonly isHeard: boolean
  /** `data` is the clip as the loudspeaker's interface has decoded it */
  start(data: unknown, options: VoiceOptions): Voice
}

/** passes the time that the sound would take */
class SilentVoice implements Voice {
  volume: number
  private startedAt = game.clock.now()
  private from: number
  private state: 'playing' | 'paused' | 'over' = 'playing'

  constructor(
    private readonly duration: number,
    private readonly options: VoiceOptions,
  ) {
    this.volume = options.volume
    this.from = options.position
  }

  get playing(): boolean {
    return this.state === 'playing' && (this.options.loop || this.position < this.duration)
  }

  get position(): number {
    const passed = this.state === 'playing' ? (game.clock.now() - this.startedAt) / 1000 : 0
    const position = this.state === 'over' ? this.duration : this.from + passed
    return this.options.loop && this.duration > 0 ? position % this.duration : Math.min(position, this.duration)
  }

  pause(): void {
    this.from = this.position
    this.state = 'paused'
  }

  resume(): void {
    if (this.state === 'paused') {
      this.startedAt = game.clock.now()
      this.state = 'playing'
    }
  }

  stop(): void {
    this.state = 'over'
  }
}

function startVoice(clip: AudioClip, options: VoiceOptions): Voice {
  const isReal = game.speaker !== undefined && clip.data !== undefined && clip.data !== null
  return isReal ? (game.speaker as Speaker).start(clip.data, options) : new SilentVoice(clip.duration, options)
}

/** Plays one clip, and any number of single sounds beside it. */
export class AudioSource extends Component {
  static override readonly saved = ['clip', 'volume', 'loop']
  private held: AudioClip | null = null
  private loudness = 1
  private loops = false
  private voice: Voice | null = null
  /** seconds, while nothing plays */
  private rest = 0

  get clip(): AudioClip | null {
    return this.held
  }

  set clip(clip: AudioClip | null) {
    if (clip !== this.held) {
      this.stop()
      this.held = clip
    }
  }

  get duration(): number {
    return this.held?.duration ?? 0
  }

  get volume(): number {
    return this.loudness
  }

  set volume(volume: number) {
    this.loudness = Math.min(1, Math.max(0, volume))
    if (this.voice !== null) {
      this.voice.volume = this.loudness
    }
  }

  get loop(): boolean {
    return this.loops
  }

  set loop(loop: boolean) {
    if (loop === this.loops) {
      return
    }
    this.loops = loop
    if (this.playing) {
      this.begin(this.currentTime)
    }
  }

  get playing(): boolean {
    return this.voice?.playing ?? false
  }

  /** seconds; after the end it stays at the length of the clip, after `stop` it is 0 */
  get currentTime(): number {
    return this.voice?.position ?? this.rest
  }

  set currentTime(seconds: number) {
    const position = Math.min(this.duration, Math.max(0, seconds))
    if (this.playing) {
      this.begin(position)
    } else {
      this.silence()
      this.rest = position
    }
  }

  /** goes on where it was paused, otherwise starts from the beginning */
  play(): void {
    if (this.voice !== null && !this.voice.playing && this.voice.position < this.duration) {
      this.voice.resume()
    } else {
      this.begin(this.voice === null ? this.rest : 0)
    }
  }

  pause(): void {
    if (this.playing) {
      this.voice?.pause()
    }
  }

  stop(): void {
    this.silence()
    this.rest = 0
  }

  playOneShot(clip: AudioClip, volume = 1): void {
    startVoice(clip, { volume: volume * this.loudness, loop: false, position: 0 })
  }

  override onDisable(): void {
    this.pause()
  }

  override onDestroy(): void {
    this.stop()
  }

  private begin(position: number): void {
    this.silence()
    if (this.held !== null) {
      this.voice = startVoice(this.held, { volume: this.loudness, loop: this.loops, position })
    }
  }

  private silence(): void {
    this.voice?.stop()
    this.voice = null
  }
}

register('AudioSource', AudioSource)
