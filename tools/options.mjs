// What somebody typed behind a command. Who errs reads what is wrong and how it is meant, not where in the code.
import { parseArgs } from 'node:util'

/** Ends the command. */
export function refuse(what, help) {
  console.error(`${what}\n\n${help}`)
  process.exit(1)
}

export function readOptions(help, options) {
  let values
  try {
    values = parseArgs({ options: { ...options, help: { type: 'boolean', default: false } } }).values
  } catch (error) {
    return refuse(error.message, help)
  }
  if (values.help) {
    console.log(help)
    process.exit()
  }
  return values
}
