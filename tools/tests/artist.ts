// In place of art/answer.ts: who draws what tests look at has a game of his own, one for all files of a thread. Each game
// that meets a figure first would else make all tables again, only to draw it.
type Artist = typeof import('../../art/answer')

const thread = globalThis as { [artist: symbol]: (() => Artist) | undefined }

export const answer: Artist['answer'] = (...asked) => {
  const artist = thread[Symbol.for('the artist of all tests')]
  if (!artist) {
    throw new Error('no test file has begun yet')
  }
  return artist().answer(...asked)
}
