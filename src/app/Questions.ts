import { changed } from './reads'
import { ANSWERS, type Request, requests } from './requests'

interface Question {
  readonly request: Request
  readonly send: () => void
}

const isOpen = ({ request }: Question): boolean => request.state === 'owed' || request.state === 'lost'

/** The requests that a view sends by itself. Lost ones are sent again after a reconnection. */
export class Questions {
  /** the view's requests, while it opens or asks anew */
  static now: Questions | null = null
  private asked: readonly Question[] = []
  private isFollowed = false

  /** `follow`: has `repeat` called when a login has told everything; `again`: asks for all of it, as it would be asked by then */
  constructor(
    private readonly follow: (questions: Questions) => void,
    private readonly again?: () => void,
  ) {}

  run(ask: () => void): void {
    const before = Questions.now
    Questions.now = this
    try {
      ask()
    } finally {
      Questions.now = before
    }
  }

  /** Whether an answer is still to come, or the request will be sent again. */
  get isAwaited(): boolean {
    return this.asked.some(({ request }) => request.state === 'lost' || request.isOwed)
  }

  add(send: () => void): void {
    const request = requests.latest()
    if (!request) {
      return
    }
    request.isRepeated = true
    this.asked = [...this.asked.filter(isOpen), { request, send }]
    changed(ANSWERS)
    if (!this.isFollowed) {
      this.isFollowed = true
      this.follow(this)
    }
  }

  repeat(): void {
    const lost = this.asked.filter(({ request }) => request.state === 'lost')
    if (lost.length > 0) {
      this.asked = []
      this.run(this.again ?? (() => lost.forEach(({ send }) => void send())))
    }
  }
}
