// Turns an error into the text that its author needs: the compiler's message, the mistake in a game table, or the place in
// the code.
import { inspect } from 'node:util'

/**
 * whether the compiler has found mistakes
 * @param {unknown} error
 * @returns {error is import('esbuild').BuildFailure}
 */
export const isBuildFailure = (error) =>
  error instanceof Error && 'errors' in error && !(error instanceof AggregateError)

/** @param {unknown} error */
export async function faultOf(error) {
  if (error instanceof Error && error.name === 'TableMistake') {
    return error.message
  }
  if (!isBuildFailure(error)) {
    return inspect(error)
  }
  const { formatMessages } = await import('esbuild')
  return (await formatMessages(error.errors, { kind: 'error', color: true })).join('\n')
}
