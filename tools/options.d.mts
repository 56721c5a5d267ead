/*
 * Types the option reader: values keep the types of the options asked for, and `refuse` never
 * returns, so checks narrow types.
 */
import type { ParseArgsOptionsConfig, parseArgs } from 'node:util'

export function refuse(what: string, help: string): never
export function readOptions<const Options extends ParseArgsOptionsConfig>(
  help: string,
  options: Options,
  allowPositionals?: boolean,
): ReturnType<typeof parseArgs<{ options: Options }>>['values'] & { words: string[] }
