// Reads the options of a command. After a mistake the user reads the fault and the help, without a stack.
import { parseArgs } from 'node:util'

/** Prints the fault and the help, and ends the command. */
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

/** `allowPositionals`: whether words are allowed besides options */
export function readOptions(help, options, allowPositionals = false) {
  const all = { ...options, help: { type: 'boolean', default: false } }
  const { values, positionals: words } = parsed(help, { options: all, allowPositionals })
  if (values.help) {
    console.log(help)
    process.exit()
  }
  return { ...values, words }
}
