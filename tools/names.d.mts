/*
 * Gives the esbuild plugin its type for code in TypeScript.
 */
import type { Plugin } from 'esbuild'

export const names: Plugin
