// Sound in the browser. Nothing may be heard before the player first touches the page: loops wait for it, single sounds
// are left out.
import type { Speaker, Voice, VoiceOptions } from '../sound'

/** what a clip keeps: short ones unpacked and at hand, long ones as a file that is unpacked while it plays */
export type WebSound = { buffer: AudioBuffer } | { address: string; duration: number }

/** a minute of music unpacked takes 20 MB */
const LONG_FILE = { 'audio/wav': 400_000, 'audio/mpeg': 40_000 } as const
const RIFF = 0x52494646
const GESTURES = ['pointerup', 'touchend', 'keydown'] as const

export class WebSpeaker implements Speaker {
  private opened: AudioContext | null = null
  private readonly waiting = new Set<() => void>()
  private isLocked = true

  constructor() {
    for (const gesture of GESTURES) {
      window.addEventListener(gesture, this.unlock, true)
    }
  }

  /** takes the browser a while: no picture has to wait for it */
  open(): AudioContext {
    if (this.opened === null) {
      this.opened = new AudioContext()
      if (this.opened.state === 'running') {
        this.beHeard()
      }
    }
    return this.opened
  }

  async decode(bytes: ArrayBuffer): Promise<{ data: WebSound; duration: number }> {
    const isWave = bytes.byteLength > 4 && new DataView(bytes).getUint32(0) === RIFF
    const type = isWave ? 'audio/wav' : 'audio/mpeg'
    if (bytes.byteLength < LONG_FILE[type]) {
      const buffer = await this.open().decodeAudioData(bytes)
      return { data: { buffer }, duration: buffer.duration }
    }
    const address = URL.createObjectURL(new Blob([bytes], { type }))
    const duration = await durationOf(address)
    return { data: { address, duration }, duration }
  }

  forget(data: unknown): void {
    const sound = data as WebSound
    if ('address' in sound) {
      URL.revokeObjectURL(sound.address)
    }
  }

  start(data: unknown, options: VoiceOptions): Voice {
    const sound = data as WebSound
    return 'buffer' in sound
      ? new BufferVoice(this.open(), sound.buffer, options, (start) => this.whenHeard(options.loop, start))
      : new FileVoice(sound, options, (start) => this.whenHeard(options.loop, start))
  }

  /** a hidden page is silent and costs nothing */
  sleep(): void {
    this.opened?.suspend().catch(() => undefined)
  }

  wake(): void {
    if (!this.isLocked) {
      this.opened?.resume().catch(() => undefined)
    }
  }

  /** gives what to call when the sound is no longer wanted */
  private whenHeard(waits: boolean, start: () => void): () => void {
    if (!this.isLocked) {
      start()
    } else if (waits) {
      this.waiting.add(start)
    }
    return () => this.waiting.delete(start)
  }

  private readonly unlock = (): void => {
    this.open()
      .resume()
      .then(
        () => this.beHeard(),
        () => undefined,
      )
  }

  private beHeard(): void {
    this.isLocked = false
    for (const gesture of GESTURES) {
      window.removeEventListener(gesture, this.unlock, true)
    }
    for (const start of this.waiting) {
      start()
    }
    this.waiting.clear()
  }
}

function durationOf(address: string): Promise<number> {
  return new Promise((resolve, reject) => {
    const element = new Audio()
    element.preload = 'metadata'
    element.onloadedmetadata = () => resolve(element.duration)
    element.onerror = () => reject(new Error('The browser cannot read this sound'))
    element.src = address
  })
}

type WhenHeard = (start: () => void) => () => void

class BufferVoice implements Voice {
  private readonly gain: GainNode
  private source: AudioBufferSourceNode | null = null
  private startedAt = 0
  private from: number
  private over = false
  private paused = false
  private readonly forget: () => void

  constructor(
    private readonly context: AudioContext,
    private readonly buffer: AudioBuffer,
    private readonly options: VoiceOptions,
    whenHeard: WhenHeard,
  ) {
    this.from = options.position
    this.gain = context.createGain()
    this.gain.gain.value = options.volume
    this.gain.connect(context.destination)
    this.forget = whenHeard(() => this.run())
    this.over = this.source === null && !options.loop
  }

  get playing(): boolean {
    return !this.over && !this.paused
  }

  get position(): number {
    if (this.over) {
      return this.buffer.duration
    }
    const passed = this.source === null ? 0 : this.context.currentTime - this.startedAt
    const position = this.from + passed
    return this.options.loop ? position % this.buffer.duration : Math.min(position, this.buffer.duration)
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
    this.forget()
    this.silence()
    this.gain.disconnect()
  }

  private run(): void {
    if (this.paused || this.over) {
      return
    }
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

class FileVoice implements Voice {
  private readonly element = new Audio()
  private readonly forget: () => void
  private started = false
  private stopped = false

  constructor(
    private readonly sound: { address: string; duration: number },
    options: VoiceOptions,
    whenHeard: WhenHeard,
  ) {
    this.element.src = sound.address
    this.element.loop = options.loop
    this.element.currentTime = options.position
    this.volume = options.volume
    this.forget = whenHeard(() => this.run())
  }

  get playing(): boolean {
    return !this.stopped && !this.element.ended && (!this.started || !this.element.paused)
  }

  get position(): number {
    return this.stopped ? this.sound.duration : this.element.currentTime
  }

  set volume(volume: number) {
    this.element.volume = Math.min(1, Math.max(0, volume))
  }

  pause(): void {
    this.started = true
    this.forget()
    this.element.pause()
  }

  resume(): void {
    this.run()
  }

  stop(): void {
    this.stopped = true
    this.forget()
    this.element.pause()
    this.element.removeAttribute('src')
  }

  private run(): void {
    this.started = true
    this.element.play().catch(() => undefined)
  }
}
