// Sound in the browser. Nothing may be heard before the player first touches the page, and a call or another app may
// silence it later: loops begin in silence and are heard with the next touch, single sounds are left out.
import type { Speaker, Voice, VoiceOptions } from '../sound'

const GESTURES = ['pointerup', 'touchend', 'keydown'] as const

export class WebSpeaker implements Speaker {
  private opened: AudioContext | null = null

  constructor() {
    for (const gesture of GESTURES) {
      window.addEventListener(gesture, this.wake, true)
    }
  }

  /** takes the browser a while: no picture has to wait for it */
  open(): AudioContext {
    this.opened ??= new AudioContext()
    return this.opened
  }

  /** Music too: only one track is kept at a time, and a minute of it takes some 10 MB. */
  async decode(bytes: ArrayBuffer): Promise<{ data: AudioBuffer; duration: number }> {
    const data = await this.open().decodeAudioData(bytes)
    return { data, duration: data.duration }
  }

  start(data: unknown, options: VoiceOptions): Voice {
    return new WebVoice(this.open(), data as AudioBuffer, options)
  }

  /** a hidden page is silent and costs nothing */
  sleep(): void {
    this.opened?.suspend().catch(() => undefined)
  }

  /** Some browsers only do it when the player has just touched the page: each touch tries it again. */
  readonly wake = (): void => {
    const context = this.open()
    if (context.state !== 'running') {
      context.resume().catch(() => undefined)
    }
  }
}

class WebVoice implements Voice {
  private readonly gain: GainNode
  private source: AudioBufferSourceNode | null = null
  private startedAt = 0
  private from: number
  private over = false
  private paused = false

  constructor(
    private readonly context: AudioContext,
    private readonly buffer: AudioBuffer,
    private readonly options: VoiceOptions,
  ) {
    this.from = options.position
    this.gain = context.createGain()
    this.gain.gain.value = options.volume
    this.gain.connect(context.destination)
    if (options.loop || context.state === 'running') {
      this.run()
    } else {
      this.stop()
    }
  }

  get playing(): boolean {
    return !this.over && !this.paused
  }

  get position(): number {
    const { duration } = this.buffer
    if (this.over) {
      return duration
    }
    const passed = this.source === null ? 0 : this.context.currentTime - this.startedAt
    const position = this.from + passed
    return this.options.loop ? position % duration : Math.min(position, duration)
  }

  set volume(volume: number) {
    this.gain.gain.value = volume
  }

  pause(): void {
    this.from = this.position
    this.paused = true
    this.silence()
  }

  resume(): void {
    if (this.paused && !this.over) {
      this.paused = false
      this.run()
    }
  }

  stop(): void {
    this.over = true
    this.silence()
    this.gain.disconnect()
  }

  private run(): void {
    const source = this.context.createBufferSource()
    source.buffer = this.buffer
    source.loop = this.options.loop
    source.connect(this.gain)
    source.onended = () => {
      if (this.source === source) {
        this.stop()
      }
    }
    source.start(0, this.from % this.buffer.duration)
    this.source = source
    this.startedAt = this.context.currentTime
  }

  private silence(): void {
    const { source } = this
    this.source = null
    source?.stop()
    source?.disconnect()
  }
}
