// Whoever draws for "npm start" knows the whole game, and is made anew whenever a source changes. He has a process of his
// own: it gives back all that he held.
import { fork } from 'node:child_process'

class Artist {
  /** number -> who waits for it */
  #asked = new Map()
  #ready
  #process
  #count = 0
  #isLeaving = false
  #hasFault = false

  /** `words`: see art/studio.ts */
  constructor(...words) {
    // threads that draw would each keep room of their own, and what large pictures took
    const env = { ...process.env, MALLOC_ARENA_MAX: '2' }
    this.#process = fork('tools/ts.mjs', ['art/studio.ts', ...words], { serialization: 'advanced', env })
    this.#ready = new Promise((resolve, reject) => {
      this.#process.once('message', ({ fault }) => {
        this.#hasFault = Boolean(fault)
        fault ? reject(new Error(fault)) : resolve()
      })
      // another one comes after him
      this.#process.once('exit', () => (this.#isLeaving ? resolve() : reject(new Error('whoever draws has ended'))))
    })
    this.#ready.catch(() => {})
    this.#process.on('message', (given) => this.#take(given))
    this.#process.on('exit', () => this.#lose())
    // nobody stays awake for him
    this.#process.unref()
    this.#process.channel?.unref()
  }

  get ready() {
    return this.#ready
  }

  /** One who couldn't begin stays until something changes: the next one would fail as he did. */
  get isGone() {
    return !this.#process.connected && !this.#hasFault
  }

  async ask(file) {
    const id = ++this.#count
    const answered = new Promise((resolve, reject) => this.#asked.set(id, { resolve, reject }))
    answered.catch(() => {})
    await this.#ready
    this.#process.send({ id, file })
    return answered
  }

  /** when he has answered all */
  leave() {
    this.#isLeaving = true
    if (this.#asked.size === 0 && this.#process.connected) {
      this.#process.disconnect()
    }
  }

  #take({ id, found, fault }) {
    const asking = this.#asked.get(id)
    this.#asked.delete(id)
    fault === undefined ? asking?.resolve(found) : asking?.reject(new Error(fault))
    if (this.#isLeaving) {
      this.leave()
    }
  }

  #lose() {
    for (const { reject } of this.#asked.values()) {
      reject(new Error('whoever draws has ended'))
    }
    this.#asked.clear()
  }
}

/** milliseconds in which nobody asks for anything: whoever comes back after a meal waits for him once */
const REST = 1_800_000

let artist
let rest

/** The next one sees what has changed. */
export function dismissArtist() {
  artist?.leave()
  artist = undefined
}

/** Whoever draws comes at once, and begins with what a newcomer sees first. Gives when he is there. */
export function drawAhead() {
  artist ??= new Artist('ahead')
  return artist.ready
}

/** `file` counts from assets/; undefined when it is none of ours. Fails with what is wrong in art/ as its message. */
export function drawn(file) {
  clearTimeout(rest)
  rest = setTimeout(dismissArtist, REST).unref()
  artist = artist && !artist.isGone ? artist : new Artist()
  return artist.ask(file)
}
