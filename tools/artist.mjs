// The studio draws for "npm start". It knows the whole game, and is made anew whenever a source changes. It has a process of
// its own, which gives back all memory at its end.
import { fork } from 'node:child_process'
import { endOf } from './ended.mjs'

/** milliseconds that a studio has for one drawing, and for its answers once it is dismissed */
const [LONGEST, PATIENCE] = [30_000, 5000]

class Studio {
  /** number -> the file that is drawn, and the request that waits for it */
  #asked = new Map()
  #ready
  #process
  #count = 0
  #isLeaving = false
  /** why nothing can be drawn until a source changes: the next studio would fail in the same way */
  #fault
  /** ends a studio that answers nothing any more */
  #silence

  /** `tell` hears of faults. `words`: see art/studio.ts */
  constructor(tell, ...words) {
    // threads that draw would each keep room of their own, and what large pictures took
    const env = { ...process.env, MALLOC_ARENA_MAX: '2' }
    this.#process = fork('tools/ts.mjs', ['art/studio.ts', ...words], { serialization: 'advanced', env })
    this.#ready = new Promise((resolve, reject) => {
      let isReady = false
      this.#process.on('message', (news) => {
        if (news === 'ready') {
          isReady = true
          resolve()
        } else if (news.id) {
          this.#take(news)
        } else if (news.fault) {
          this.#fault ??= isReady ? undefined : news.fault
          tell(news.fault)
        }
      })
      endOf(this.#process).then(() => {
        const error = new Error(this.#fault ?? 'The process that draws has ended.')
        this.#isLeaving ? resolve() : reject(error)
        this.#lose(error)
      })
    })
    this.#ready.catch(() => {})
    // it keeps no other process running
    this.#process.unref()
    this.#process.channel?.unref()
  }

  get ready() {
    return this.#ready
  }

  get isGone() {
    return !this.#process.connected && !this.#fault
  }

  async ask(file) {
    await this.#ready
    if (!this.#process.connected) {
      throw new Error(this.#fault ?? 'The process that draws has ended.')
    }
    const id = ++this.#count
    const answered = new Promise((resolve, reject) => this.#asked.set(id, { file, resolve, reject }))
    this.#silence ?? this.#listen()
    this.#process.send({ id, file })
    return answered
  }

  /** Ends it when it has answered all requests. */
  leave() {
    this.#isLeaving = true
    if (this.#asked.size === 0 && this.#process.connected) {
      this.#process.disconnect()
      // in an endless loop it doesn't hear of that
      setTimeout(() => this.#process.kill('SIGKILL'), PATIENCE).unref()
    }
  }

  /** Waits for the next answer as long as one is due. */
  #listen() {
    clearTimeout(this.#silence)
    const [next] = this.#asked.values()
    this.#silence = next && setTimeout(() => this.#giveUp(next.file), LONGEST).unref()
  }

  #giveUp(file) {
    this.#fault = `assets/${file} isn't drawn after ${LONGEST / 1000} seconds. Is there a loop without an end in its drawing?`
    this.#process.kill('SIGKILL')
  }

  #take({ id, found, fault }) {
    const asking = this.#asked.get(id)
    this.#asked.delete(id)
    fault === undefined ? asking?.resolve(found) : asking?.reject(new Error(fault))
    this.#listen()
    if (this.#isLeaving) {
      this.leave()
    }
  }

  #lose(error) {
    clearTimeout(this.#silence)
    for (const { reject } of this.#asked.values()) {
      reject(error)
    }
    this.#asked.clear()
  }
}

/** milliseconds without a request, after which the studio gives its memory back */
const REST = 1_800_000

let studio
/** draws as the sources were, until a studio of today's sources is ready */
let former
let rest
let tell = (fault) => console.error(fault)

/** Faults go there from now on. */
export function hearFaults(hear) {
  tell = hear
}

function endAll() {
  former?.leave()
  studio?.leave()
  former = studio = undefined
}

/** The next picture is drawn as the sources are now. */
export function renewStudio() {
  if (studio && !studio.isGone) {
    former?.leave()
    former = studio
  }
  studio = undefined
}

/** Begins with the pictures that a newcomer sees first. Gives when others can be asked for. */
export function drawAhead() {
  studio ??= new Studio(tell, 'ahead')
  return studio.ready
}

/** `file` counts from assets/; undefined when it is none of ours. Fails with what is wrong in art/ as its message. */
export async function drawn(file) {
  clearTimeout(rest)
  rest = setTimeout(endAll, REST).unref()
  studio = studio && !studio.isGone ? studio : new Studio(tell)
  const own = studio
  try {
    await own.ready
  } catch (error) {
    if (former) {
      return former.ask(file)
    }
    throw error
  }
  if (own === studio) {
    former?.leave()
    former = undefined
  }
  return own.ask(file).catch((error) => {
    if (own === studio) {
      throw error
    }
    // its drawing has changed meanwhile
    return drawn(file)
  })
}
