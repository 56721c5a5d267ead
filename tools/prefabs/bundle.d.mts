/*
 * Types the bundler; undefined means that a broken file was left out.
 */
import type { BuildOptions } from 'esbuild'

export function bundleSound(contents: string, options: BuildOptions & { root: string; outfile: string }): Promise<string[] | undefined>
