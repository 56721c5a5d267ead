// Turns an error into the text that its author needs: the compiler's message, the mistake in a game table, or the place in
// the code.
import { inspect } from 'node:util'

export async function faultOf(error) {
  if (error.name === 'TableMistake') {
    return error.message
  }
  if (!error.errors) {
    return inspect(error)
  }
  const { formatMessages } = await import('esbuild')
  return (await formatMessages(error.errors, { kind: 'error', color: true })).join('\n')
}
