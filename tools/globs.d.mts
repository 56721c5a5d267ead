/*
 * Lets TypeScript code import the esbuild plugin with its type.
 */
import type { Plugin } from 'esbuild'

export const globs: Plugin
