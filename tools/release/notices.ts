// For vite: collects the licences of all packages whose code is in a release, in one file. A package without a licence ends
// the build.
import { readdirSync, readFileSync } from 'node:fs'
import path from 'node:path'
import type { Plugin } from 'vite'

const PACKAGE = /^.*node_modules[\\/](?:@[^\\/]+[\\/])?[^\\/]+/
const NOTICE = /^(licen[cs]e|copying|notice)/i
const LINE = `\n${'-'.repeat(80)}\n\n`

/** the folder of the package to which a module belongs, if any */
export const packageOf = (module: string): string | undefined => PACKAGE.exec(module.replace(/^\0/, ''))?.[0]

export function noticeOf(folder: string): string {
  const { name, version, license } = JSON.parse(readFileSync(path.join(folder, 'package.json'), 'utf8'))
  const files = readdirSync(folder).filter((file) => NOTICE.test(file))
  if (files.length === 0) {
    throw new Error(`${name} is in the release, but its package has no notice of its licence`)
  }
  const texts = files.map((file) => readFileSync(path.join(folder, file), 'utf8').trim())
  return [`${name} ${version} (${license})`, ...texts].join('\n\n')
}

export function notices(): Plugin {
  return {
    name: 'notices',
    apply: 'build',
    generateBundle(_, bundle) {
      const modules = Object.values(bundle).flatMap((one) => (one.type === 'chunk' ? one.moduleIds : []))
      const folders = new Set(modules.flatMap((module) => packageOf(module) ?? []))
      const source = [...folders].sort().map(noticeOf).join(LINE)
      this.emitFile({ type: 'asset', fileName: 'LICENCES.txt', source })
    },
  }
}
