// Sounds by name, always the same: plucked strings, bells, drums and wind, computed from a few numbers.
import { hash, randomFrom } from './kit/svg'

const RATE = 22050
/** music lasts long and needs no bright sounds */
const MUSIC_RATE = 16000

/** a, c, d, e, g: nothing in it sounds wrong together */
const SCALE = [0, 3, 5, 7, 10] as const

function pitch(step: number, base = 220): number {
  const octave = Math.floor(step / SCALE.length)
  const tone = SCALE[((step % SCALE.length) + SCALE.length) % SCALE.length] ?? 0
  return base * 2 ** (octave + tone / 12)
}

class Sound {
  readonly samples: Float32Array

  constructor(
    seconds: number,
    readonly rate = RATE,
    private readonly random = randomFrom('sound'),
  ) {
    this.samples = new Float32Array(Math.ceil(seconds * rate))
  }

  private add(at: number, seconds: number, wave: (time: number, i: number) => number): this {
    const start = Math.floor(at * this.rate)
    const end = Math.min(this.samples.length, start + Math.floor(seconds * this.rate))
    for (let i = start; i < end; i++) {
      this.samples[i] = (this.samples[i] ?? 0) + wave((i - start) / this.rate, i - start)
    }
    return this
  }

  /** a string of the zither: noise that goes round and loses its edges */
  pluck(at: number, hertz: number, loud = 0.5, seconds = 1.6): this {
    const length = Math.max(2, Math.round(this.rate / hertz))
    const line = Float32Array.from({ length }, () => this.random() * 2 - 1)
    for (let i = 1; i < length; i++) {
      line[i] = ((line[i] ?? 0) + (line[i - 1] ?? 0)) / 2
    }
    return this.add(at, seconds, (time, i) => {
      const place = i % length
      const next = ((line[place] ?? 0) + (line[(place + 1) % length] ?? 0)) / 2
      const now = line[place] ?? 0
      line[place] = next * 0.998
      return now * loud * Math.min(1, (seconds - time) * 8)
    })
  }

  bell(at: number, hertz: number, loud = 0.3, seconds = 1.2): this {
    const parts = [1, 2.76, 5.4] as const
    return this.add(at, seconds, (time) => {
      const tone = parts.reduce(
        (sum, part, n) => sum + (Math.sin(6.2832 * hertz * part * time) * Math.exp(-time * (4 + n * 5))) / (n + 1),
        0,
      )
      return tone * loud * Math.min(1, time * 400)
    })
  }

  flute(at: number, hertz: number, seconds: number, loud = 0.12): this {
    return this.add(at, seconds, (time) => {
      const swell = Math.min(1, time * 5, (seconds - time) * 5)
      const trembling = 1 + 0.005 * Math.sin(32 * time) * Math.min(1, time * 2)
      const wave = 6.2832 * hertz * trembling * time
      return (Math.sin(wave) + 0.25 * Math.sin(2 * wave) + (this.random() - 0.5) * 0.06) * swell * loud
    })
  }

  drum(at: number, loud = 0.7, hertz = 90, seconds = 0.4): this {
    return this.add(at, seconds, (time) => {
      const skin = Math.sin(6.2832 * hertz * time * Math.exp(-time * 3)) * Math.exp(-time * 9)
      return (skin + (this.random() - 0.5) * 0.5 * Math.exp(-time * 60)) * loud
    })
  }

  /** air that is cut: from one brightness to another */
  wind(at: number, seconds: number, from: number, to: number, loud = 0.4): this {
    let last = 0
    return this.add(at, seconds, (time) => {
      const share = time / seconds
      last += (this.random() * 2 - 1 - last) * (from + (to - from) * share)
      return last * loud * Math.sin(Math.PI * share)
    })
  }

  echo(delay: number, strength: number): this {
    const shift = Math.floor(delay * this.rate)
    for (let i = shift; i < this.samples.length; i++) {
      this.samples[i] = (this.samples[i] ?? 0) + (this.samples[i - shift] ?? 0) * strength
    }
    return this
  }
}

type Play = (name: string) => Sound

/** what a name speaks of -> its sound; the first that fits */
const EFFECTS: readonly (readonly [RegExp, Play])[] = [
  [/click|btn/, () => new Sound(0.12).pluck(0, 980, 0.35, 0.12).drum(0, 0.12, 400, 0.05)],
  [
    /open|module|window/,
    () =>
      new Sound(0.5).wind(0, 0.35, 0.1, 0.5, 0.3).pluck(0.05, pitch(5), 0.25, 0.45).pluck(0.12, pitch(7), 0.25, 0.38),
  ],
  [/close/, () => new Sound(0.35).wind(0, 0.3, 0.5, 0.1, 0.3).pluck(0.02, pitch(5), 0.2, 0.3)],
  [/award|reward|gain|gold/, () => run([5, 7, 8, 10, 12], 0.07, 1.4)],
  [/power|combat/, () => run([2, 4, 5, 7, 9, 10], 0.05, 1.1)],
  [/star|breach|break|up$|level/, () => run([5, 8, 10, 13], 0.09, 1.6).drum(0, 0.5)],
  [/_cj|draw|lottery|summon/, () => run([3, 5, 6, 8, 10, 11, 13], 0.06, 1.8).wind(0, 0.8, 0.05, 0.6, 0.3)],
  [/win|victory|shengli/, () => run([5, 7, 9, 10, 12, 15], 0.12, 2.4).drum(0, 0.7).drum(0.36, 0.7)],
  [/lose|fail|shibai/, () => run([7, 5, 4, 2], 0.2, 2)],
  [/crit|baoji/, () => hit(1)],
  [/heal|zhiliao/, () => new Sound(1.2).flute(0, pitch(10), 0.5).flute(0.2, pitch(12), 0.7).bell(0.1, pitch(15), 0.15)],
  [/hit|attack|atk|skill|fight|battle/, (name) => hit((hash(name) % 7) / 10)],
]

/** bells one after the other */
function run(steps: readonly number[], gap: number, seconds: number): Sound {
  const sound = new Sound(seconds)
  steps.forEach((step, i) => {
    sound.bell(i * gap, pitch(step, 330), 0.2, seconds - i * gap)
  })
  return sound.echo(0.11, 0.3)
}

function hit(sharp: number): Sound {
  return new Sound(0.45)
    .wind(0, 0.16, 0.7, 0.2, 0.5)
    .drum(0.06, 0.7, 80 + sharp * 60, 0.35)
    .pluck(0.06, 180 + sharp * 200, 0.25, 0.3)
}

/** a slow tune over quiet chords that ends where it begins */
function music(name: string): Sound {
  const random = randomFrom(name)
  const fast = /battle|fight|moxiu|jianxiu|boss/.test(name)
  const beat = fast ? 0.4 : 0.62
  const beats = fast ? 96 : 64
  const base = 165 * 2 ** ((hash(name) % 5) / 12)
  const sound = new Sound(beats * beat, MUSIC_RATE, random)
  let step = 5
  for (let i = 0; i < beats; i++) {
    const at = i * beat
    const room = Math.min(2.2, (beats - i) * beat)
    if (i % 4 === 0) {
      sound.pluck(at, pitch([0, 2, 3, 1][(i / 4) % 4] ?? 0, base / 2), 0.32, room)
    }
    if (random() < (fast ? 0.75 : 0.6) && i < beats - 3) {
      step = Math.max(3, Math.min(12, step + Math.floor(random() * 5) - 2))
      sound.pluck(at, pitch(step, base), 0.3, room)
    }
    if (i % 16 === 8 && i < beats - 8) {
      sound.flute(at, pitch(step + 2, base), beat * 3).flute(at + beat * 3, pitch(step, base), beat * 3)
    }
    if (fast && i % 4 !== 3) {
      sound.drum(at, i % 4 === 0 ? 0.4 : 0.18, 70)
    }
  }
  return sound.echo(beat * 0.75, 0.25)
}

/** eight bits a sample, finer where it is quiet */
function packed(value: number): number {
  const loud = Math.min(32635, Math.round(Math.abs(value) * 32767)) + 132
  const segment = Math.floor(Math.log2(loud)) - 7
  return ~((value < 0 ? 0x80 : 0) | (segment << 4) | ((loud >> (segment + 3)) & 15)) & 0xff
}

const loudestOf = (samples: Float32Array): number => samples.reduce((most, one) => Math.max(most, Math.abs(one)), 0.9)

function waveFile({ samples, rate }: Sound, small: boolean): Uint8Array {
  const width = small ? 1 : 2
  const file = new DataView(new ArrayBuffer(44 + samples.length * width))
  const text = (at: number, words: string) => {
    new Uint8Array(file.buffer).set(new TextEncoder().encode(words), at)
  }
  text(0, 'RIFF')
  file.setUint32(4, file.byteLength - 8, true)
  text(8, 'WAVEfmt ')
  file.setUint32(16, 16, true)
  file.setUint16(20, small ? 7 : 1, true)
  file.setUint16(22, 1, true)
  file.setUint32(24, rate, true)
  file.setUint32(28, rate * width, true)
  file.setUint16(32, width, true)
  file.setUint16(34, width * 8, true)
  text(36, 'data')
  file.setUint32(40, samples.length * width, true)
  const loudest = loudestOf(samples)
  samples.forEach((one, i) => {
    const value = (one / loudest) * 0.9
    if (small) {
      file.setUint8(44 + i, packed(value))
    } else {
      file.setInt16(44 + i * 2, Math.round(value * 32767), true)
    }
  })
  return new Uint8Array(file.buffer)
}

/** a piece of music as it is played, between -1 and 1 */
export function musicFor(path: string): { samples: Float32Array; rate: number } {
  const { samples, rate } = music(path.slice(path.lastIndexOf('/') + 1))
  const scale = 0.9 / loudestOf(samples)
  return { samples: samples.map((one) => one * scale), rate }
}

/** path in the bundle "audio", such as "ui/ui_currency_btnclick" or "music/bg_main" */
export function soundFor(path: string): { type: 'audio/wav'; body: Uint8Array } {
  const name = path.slice(path.lastIndexOf('/') + 1)
  if (path.startsWith('music/')) {
    return { type: 'audio/wav', body: waveFile(music(name), true) }
  }
  const play = EFFECTS.find(([pattern]) => pattern.test(name))?.[1] ?? (() => run([5 + (hash(name) % 6), 8], 0.08, 0.8))
  return { type: 'audio/wav', body: waveFile(play(name), false) }
}
