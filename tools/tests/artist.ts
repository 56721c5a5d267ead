// Replaces art/answer.ts in tests: all test files of a thread share one game that draws pictures. Otherwise each game would
// make all tables again for its first drawing.
type Artist = typeof import('../../art/answer')

const thread = globalThis as { [artist: symbol]: (() => Artist) | undefined }

function artist(): Artist {
  const ofThread = thread[Symbol.for('the artist of all tests')]
  if (!ofThread) {
    throw new Error('no test file has begun yet')
  }
  return ofThread()
}

export const answer: Artist['answer'] = (...asked) => artist().answer(...asked)
export const isListed: Artist['isListed'] = (name) => artist().isListed(name)
