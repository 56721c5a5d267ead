// Sound in the browser. Nothing may be heard before the player first touches the page, and a call or another app may
// silence it later: loops begin in silence and are heard with the next touch, single sounds are left out.
import type { AssetEntry } from '../assets/source'
import type { Speaker, Voice, VoiceOptions } from '../sound'
import { limiter } from './loudest'
import { Recording, type Stretch } from './recording'

const GESTURES = ['pointerup', 'touchend', 'keydown'] as const
/** samples a second of the game's sounds: unpacked they take no more room than they need */
const RATE = 32_000
/** seconds */
const RISE = 0.03

/** Unpacks at the files' own rate, where a browser can. */
function decoderFor(context: AudioContext): BaseAudioContext {
  try {
    return new OfflineAudioContext(1, 1, RATE)
  } catch {
    return context
  }
}

export class WebSpeaker implements Speaker {
  isHeard = false
  private opened: AudioContext | null = null
  private way: AudioNode | null = null
  private decoder: BaseAudioContext | null = null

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

  /** Music too: only one track is kept at a time, and a minute of it takes some 15 MB. */
  async decode(
    bytes: ArrayBuffer,
    entry: Pick<AssetEntry, 'duration' | 'takes'>,
  ): Promise<{ data: Recording; duration: number }> {
    this.decoder ??= decoderFor(this.open())
    const data = new Recording(await this.decoder.decodeAudioData(bytes), entry)
    return { data, duration: data.duration }
  }

  start(data: unknown, options: VoiceOptions): Voice {
    const context = this.open()
    this.way ??= limiter(context, context.destination)
    return new WebVoice(context, this.way, data as Recording, options)
  }

  /** a hidden page is silent and costs nothing */
  sleep(): void {
    this.opened?.suspend().catch(() => undefined)
  }

  /** Some browsers only do it when the player has just touched the page: each touch tries it again. */
  readonly wake = (gesture?: Event): void => {
    this.isHeard ||= gesture !== undefined
    const context = this.open()
    if (context.state !== 'running') {
      context.resume().catch(() => undefined)
    }
  }
}

class WebVoice implements Voice {
  private readonly gain: GainNode
  private readonly stretch: Stretch
  private source: AudioBufferSourceNode | null = null
  private startedAt = 0
  private from: number
  private loudness: number
  private over = false
  private paused = false

  constructor(
    private readonly context: AudioContext,
    way: AudioNode,
    private readonly recording: Recording,
    private readonly options: VoiceOptions,
  ) {
    this.from = options.position
    this.stretch = options.loop ? recording.round : recording.nextTake()
    this.gain = context.createGain()
    this.loudness = options.volume
    this.gain.gain.value = options.volume
    this.gain.connect(way)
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
    const { duration } = this.recording
    if (this.over) {
      return duration
    }
    const passed = this.source === null ? 0 : this.context.currentTime - this.startedAt
    const position = this.from + passed
    return this.options.loop ? position % duration : Math.min(position, duration)
  }

  set volume(volume: number) {
    this.loudness = volume
    this.gain.gain.cancelScheduledValues(0)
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
    const { from, length } = this.stretch
    const source = this.context.createBufferSource()
    source.buffer = this.recording.buffer
    source.connect(this.gain)
    source.onended = () => {
      if (this.source === source) {
        this.stop()
      }
    }
    const passed = this.from % length
    if (this.options.loop) {
      source.loop = true
      source.loopStart = from
      source.loopEnd = from + length
      source.start(0, from + passed)
      this.rise()
    } else {
      source.start(0, from + passed, length - passed)
    }
    this.source = source
    this.startedAt = this.context.currentTime
  }

  /** What begins in the midst of music would click. */
  private rise(): void {
    const { gain } = this.gain
    const now = this.context.currentTime
    gain.setValueAtTime(0, now)
    gain.linearRampToValueAtTime(this.loudness, now + RISE)
  }

  private silence(): void {
    const { source } = this
    this.source = null
    source?.stop()
    source?.disconnect()
  }
}
