// What somebody typed behind a command. Who errs reads what is wrong and how it is meant, not where in the code.
import { parseArgs } from 'node:util'

/** Ends the command. */
export function refuse(what, help) {
  console.error(`${what}\n\n${help}`)
  process.exit(1)
}

function parsed(help, config) {
  try {
    return parseArgs(config)
  } catch (error) {
    return refuse(error.message, help)
  }
}

/** `words`: what stands there besides options, if that may be */
export function readOptions(help, options, allowPositionals = false) {
  const all = { ...options, help: { type: 'boolean', default: false } }
  const { values, positionals: words } = parsed(help, { options: all, allowPositionals })
  if (values.help) {
    console.log(help)
    process.exit()
  }
  return { ...values, words }
}
