// Starts the studio, the process that draws pictures for `npm start`. It has the whole game compiled in, so it is replaced
// whenever a source changes. As a process of its own it gives back all memory at its end.
import { fork } from 'node:child_process'
import { afterSilence, endOf } from './ended.mjs'

/** milliseconds for one drawing, or for the code of all drawings to run; and for a studio's last answers */
const [LONGEST, PATIENCE] = [30_000, 5000]
const UNDONE = `The code of the drawings hasn't run to its end after ${LONGEST / 1000} seconds or more. Is there a loop without an end in art/?`

/**
 * @typedef {import('../art/studio').Given} Given
 * @typedef {'runs' | 'ready' | Given | { id?: undefined, fault: string }} News
 * @typedef {(fault: string) => void} Tell
 * @typedef {object} Asked
 * @property {string} file
 * @property {(found: Given['found']) => void} resolve
 * @property {(error: Error) => void} reject
 */

class Studio {
  /**
   * number of a request -> the file to draw, and the caller that waits for it
   * @type {Map<number, Asked>}
   */
  #asked = new Map()
  /** @type {Promise<void>} */
  #ready
  #process
  #count = 0
  #isLeaving = false
  #isReady = false
  /**
   * the reason why no picture can be drawn until a source changes: the next studio would fail in the same way
   * @type {string | undefined}
   */
  #fault
  /**
   * timer that ends a studio which has stopped answering
   * @type {NodeJS.Timeout | undefined}
   */
  #silence

  /**
   * `tell` is called with faults. `words` are the arguments of art/studio.ts.
   * @param {Tell} tell
   * @param {string[]} words
   */
  constructor(tell, ...words) {
    // by default each drawing thread would keep the memory of its largest pictures
    const env = { ...process.env, MALLOC_ARENA_MAX: '2' }
    this.#process = fork('tools/ts.mjs', ['art/studio.ts', ...words], { serialization: 'advanced', env })
    this.#ready = new Promise((resolve, reject) => {
      this.#process.on('message', (/** @type {News} */ news) => {
        if (news === 'runs') {
          this.#silence = afterSilence(LONGEST, () => {
            this.#fail(UNDONE)
            tell(UNDONE)
          })
        } else if (news === 'ready') {
          clearTimeout(this.#silence)
          this.#silence = undefined
          this.#isReady = true
          resolve()
        } else if (news.id) {
          this.#take(news)
        } else if (news.fault) {
          this.#fault ??= this.#isReady ? undefined : news.fault
          tell(news.fault)
        }
      })
      endOf(this.#process).then(() => {
        const error = new Error(this.#fault ?? 'The drawing process has ended.')
        this.#isLeaving ? resolve() : reject(error)
        this.#lose(error)
      })
    })
    this.#ready.catch(() => {})
    // the studio must not keep this process running
    this.#process.unref()
    this.#process.channel?.unref()
  }

  get ready() {
    return this.#ready
  }

  /** whether its code has run to its end, so that it can draw */
  get isReady() {
    return this.#isReady
  }

  get isGone() {
    return !this.#process.connected && !this.#fault
  }

  /**
   * @param {string} file
   * @returns {Promise<Given['found']>}
   */
  async ask(file) {
    await this.#ready
    if (!this.#process.connected) {
      throw new Error(this.#fault ?? 'The drawing process has ended.')
    }
    const id = ++this.#count
    const answered = new Promise((resolve, reject) => this.#asked.set(id, { file, resolve, reject }))
    this.#silence ?? this.#listen()
    // a process that has just died takes no message; the request fails as soon as its end is noticed
    this.#process.send({ id, file }, () => {})
    return answered
  }

  /** Ends the studio after its last answer. */
  leave() {
    this.#isLeaving = true
    if (this.#asked.size === 0 && this.#process.connected) {
      this.#process.disconnect()
      // in an endless loop the studio doesn't notice the disconnection
      setTimeout(() => this.#process.kill('SIGKILL'), PATIENCE).unref()
    }
  }

  /** Expects the next answer within the time limit, while any is due. */
  #listen() {
    clearTimeout(this.#silence)
    const [next] = this.#asked.values()
    this.#silence = next && afterSilence(LONGEST, () => this.#giveUp(next.file))
  }

  /** @param {string} file */
  #giveUp(file) {
    this.#fail(
      `assets/${file} isn't drawn after ${LONGEST / 1000} seconds or more. Is there a loop without an end in its drawing?`,
    )
  }

  /** @param {string} fault */
  #fail(fault) {
    this.#fault = fault
    this.#process.kill('SIGKILL')
  }

  /** @param {Given} given */
  #take({ id, found, fault }) {
    const asking = this.#asked.get(id)
    this.#asked.delete(id)
    fault === undefined ? asking?.resolve(found) : asking?.reject(new Error(fault))
    this.#listen()
    if (this.#isLeaving) {
      this.leave()
    }
  }

  /** @param {Error} error */
  #lose(error) {
    clearTimeout(this.#silence)
    for (const { reject } of this.#asked.values()) {
      reject(error)
    }
    this.#asked.clear()
  }
}

/** milliseconds without a request, after which the studio is ended to free its memory */
const REST = 1_800_000

/** @type {Studio | undefined} */
let studio
/**
 * the studio with the old sources, which draws until the new one is ready
 * @type {Studio | undefined}
 */
let former
/** @type {NodeJS.Timeout | undefined} */
let rest
/** @type {Tell} */
let tell = (fault) => console.error(fault)

/**
 * Sets the function that is called with faults.
 * @param {Tell} hear
 */
export function hearFaults(hear) {
  tell = hear
}

function endAll() {
  former?.leave()
  studio?.leave()
  former = studio = undefined
}

/** Starts a new studio, so that the next picture is drawn by the present sources. */
export function renewStudio() {
  const old = studio
  studio = undefined
  if (former && !old?.isReady) {
    // the former one still draws, because the code of this one has a fault or a loop without an end
    old?.leave()
  } else if (old && !old.isGone) {
    former?.leave()
    former = old
  }
}

/**
 * Starts a studio. Once it is replaced, its faults are those of old sources.
 * @param {string[]} words
 */
function begun(...words) {
  /** @type {Studio} */
  const own = new Studio((fault) => own === studio && tell(fault), ...words)
  return own
}

/** Starts to draw the pictures that a new player sees first. Waits until the studio takes requests for other pictures. */
export function drawAhead() {
  studio ??= begun('ahead')
  return studio.ready
}

/**
 * Draws a picture. `file` counts from assets/. Gives undefined if art/ has no such picture. Fails with the fault in art/ as
 * its message.
 * @param {string} file
 * @returns {Promise<Given['found']>}
 */
export async function drawn(file) {
  clearTimeout(rest)
  rest = setTimeout(endAll, REST).unref()
  studio = studio && !studio.isGone ? studio : begun()
  const own = studio
  /**
   * Fails, unless the drawing has changed meanwhile.
   * @param {unknown} error
   */
  const tryAgain = (error) => {
    if (own === studio) {
      throw error
    }
    return drawn(file)
  }
  try {
    await own.ready
  } catch (error) {
    const old = own === studio ? former : undefined
    return old ? old.ask(file).catch(() => tryAgain(error)) : tryAgain(error)
  }
  if (own === studio) {
    former?.leave()
    former = undefined
  }
  return own.ask(file).catch(tryAgain)
}
