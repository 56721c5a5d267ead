// Mistakes as whoever made them reads them: a compiler's words, those of a game table, or where in the code something went
// wrong.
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
