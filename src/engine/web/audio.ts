// Sound in the browser. Nothing may be heard before the player first touches the page, and a call or another app may
// silence it later: loops begin in silence and are heard with the next touch, single sounds are left out.
import type { AssetEntry } from '../assets/source'
import type { Speaker, Voice, VoiceOptions } from '../sound'
import { limiter } from './loudest'
import { Recording, type Stretch } from './recording'

const GESTURES = ['pointerup', 'touchend', 'keydown'] as const
/** samples a second of the game's sounds: unpacked they take no more room than they need */
const RATE = 32_000
/** Seconds in which a sound fades in or out: a sound that begins or ends in the middle of a wave clicks. */
const SLOPE = 0.03
/** a value that falls at this rate has reached zero by then */
const FALL = SLOPE / 6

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
  private fallingAsleep: ReturnType<typeof setTimeout> | undefined
  private asleep = false

  constructor() {
    for (const gesture of GESTURES) {
      window.addEventListener(gesture, this.wake, true)
    }
  }

  open(): AudioContext {
    this.opened ??= new AudioContext()
    return this.opened
  }

  /** takes the browser a while, so it runs before the first sound: no frame and no tap has to wait for it */
  makeReady(): AudioNode {
    const context = this.open()
    this.way ??= limiter(context, context.destination)
    return this.way
  }

  /** Music too: only one track is kept at a time, two while one fades, and a minute of it takes some 15 MB. */
  async decode(
    bytes: ArrayBuffer,
    entry: Pick<AssetEntry, 'duration' | 'takes'>,
  ): Promise<{ data: Recording; duration: number }> {
    this.decoder ??= decoderFor(this.open())
    const data = new Recording(await this.decoder.decodeAudioData(bytes), entry)
    return { data, duration: data.duration }
  }

  start(data: unknown, options: VoiceOptions): Voice {
    return new WebVoice(this.open(), this.makeReady(), data as Recording, options)
  }

  /** A hidden page is silent and costs nothing, once its music has gone. */
  sleep(): void {
    clearTimeout(this.fallingAsleep)
    this.fallingAsleep = setTimeout(() => {
      this.asleep = true
      this.opened?.suspend().catch(() => undefined)
    }, 2000 * SLOPE)
  }

  /** Some browsers only do it when the player has just touched the page: each touch tries it again. */
  readonly wake = (gesture?: Event): void => {
    clearTimeout(this.fallingAsleep)
    this.isHeard ||= gesture !== undefined
    const context = this.open()
    if (this.asleep && context.state === 'running') {
      // Fallen asleep just after it had woken, it can go on calling itself running: then it only wakes from a new sleep.
      context.suspend().catch(() => undefined)
    }
    if (this.asleep || context.state !== 'running') {
      context.resume().catch(() => undefined)
    }
    this.asleep = false
  }
}

class WebVoice implements Voice {
  private readonly stretch: Stretch
  private source: AudioBufferSourceNode | null = null
  private gain: GainNode | null = null
  private startedAt = 0
  private from: number
  private loudness: number
  private over = false
  private paused = false

  constructor(
    private readonly context: AudioContext,
    private readonly way: AudioNode,
    private readonly recording: Recording,
    private readonly options: VoiceOptions,
  ) {
    this.from = options.position
    this.stretch = options.loop ? recording.round : recording.nextTake()
    this.loudness = options.volume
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
    if (this.gain !== null) {
      this.gain.gain.cancelScheduledValues(0)
      this.gain.gain.value = volume
    }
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
  }

  private run(): void {
    const { context, recording, way } = this
    const { from, length } = this.stretch
    const gain = new GainNode(context, { gain: this.loudness })
    const source = new AudioBufferSourceNode(context, { buffer: recording.buffer })
    source.connect(gain).connect(way)
    source.onended = () => {
      gain.disconnect()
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
      this.rise(gain.gain)
    } else {
      source.start(0, from + passed, length - passed)
    }
    this.source = source
    this.gain = gain
    this.startedAt = context.currentTime
  }

  private rise(gain: AudioParam): void {
    const now = this.context.currentTime
    gain.setValueAtTime(0, now)
    gain.linearRampToValueAtTime(this.loudness, now + SLOPE)
  }

  private silence(): void {
    const { context, source, gain } = this
    const now = context.currentTime
    this.source = null
    this.gain = null
    if (context.state === 'running') {
      gain?.gain.cancelScheduledValues(now)
      gain?.gain.setTargetAtTime(0, now, FALL)
      source?.stop(now + SLOPE)
    } else {
      source?.stop()
      gain?.disconnect()
    }
  }
}
