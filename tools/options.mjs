// Reads the options of a command. After a mistake the user reads the fault and the help, without a stack.
import { readFileSync } from 'node:fs'
import { parseArgs } from 'node:util'

/** @typedef {NonNullable<import('node:util').ParseArgsConfig['options']>} Options */
/**
 * the values of options, and the words beside them
 * @template {Options} Wanted
 * @typedef {ReturnType<typeof parseArgs<{ options: Wanted }>>['values'] & { words: string[] }} Values
 */

/**
 * Prints the fault and the help, and ends the command.
 * @param {string} what
 * @param {string} help
 * @returns {never}
 */
export function refuse(what, help) {
  console.error(`${what}\n\n${help}`)
  process.exit(1)
}

/**
 * If the user asks for help, prints the comment at the top of a command's file, which explains the command, and ends it.
 * Commands that call `readOptions` have a help of their own.
 * @param {string} file
 */
export function explain(file) {
  const source = process.argv.includes('--help') ? readFileSync(file, 'utf8') : ''
  if (source && !source.includes('readOptions(')) {
    const [comment = ''] = /^(?:\/\/.*\n)*/.exec(source) ?? []
    console.log(comment.replace(/^\/\/ ?/gm, '').trimEnd())
    process.exit()
  }
}

/**
 * @param {string} help
 * @param {import('node:util').ParseArgsConfig} config
 */
function parsed(help, config) {
  try {
    return parseArgs(config)
  } catch (error) {
    return refuse(error instanceof Error ? error.message : String(error), help)
  }
}

/**
 * `allowPositionals`: whether words are allowed besides options
 * @template {Options} const Wanted
 * @param {string} help
 * @param {Wanted} options
 */
export function readOptions(help, options, allowPositionals = false) {
  const all = { ...options, help: { type: /** @type {const} */ ('boolean'), default: false } }
  const { values, positionals: words } = parsed(help, { options: all, allowPositionals })
  if (values.help) {
    console.log(help)
    process.exit()
  }
  return /** @type {Values<Wanted>} */ ({ ...values, words })
}
