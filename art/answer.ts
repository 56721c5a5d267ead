// Answers requests for files under assets/ during development: built files, and pictures that are drawn on request.
import { readFile } from 'node:fs/promises'
import path from 'node:path'
import { catalogue } from './catalogue'
import { digitTable } from './digit-sheets'
import { figureNames } from './figureNames'
import { drawPicture } from './serve'
import { answerMiniGameSkeleton, answerSkeleton } from './skeleton-files'

export interface Answer {
  type: string
  body: Uint8Array | string
  headers?: Record<string, string>
}

const TYPES: Record<string, string> = {
  '.json': 'application/json',
  '.css': 'text/css',
  '.woff2': 'font/woff2',
  '.txt': 'text/plain; charset=utf-8',
  '.mp3': 'audio/mpeg',
}

/** only letters, digits and plain signs, so that no path leaves its folder */
const SAFE = /^[\w\u4e00-\u9fff][\w\u4e00-\u9fff./@#-]*$/

async function built(file: string, folder: string): Promise<Answer | undefined> {
  try {
    return {
      type: TYPES[path.extname(file)] ?? 'application/octet-stream',
      body: await readFile(path.resolve(folder, file)),
    }
  } catch {
    return undefined
  }
}

async function picture(bundle: string, file: string): Promise<Answer> {
  const { type, body, ...size } = await drawPicture(`${bundle}:${file}`)
  return { type, body, headers: { 'x-picture': JSON.stringify(size) } }
}

/** Whether a release has a picture or figure. `name`: bundle, ":" and path */
export const isListed = (name: string): boolean =>
  name.startsWith('spine:') ? figureNames().has(name.slice('spine:'.length)) : catalogue().has(name)

/** `file` is relative to assets/; returns undefined for a file that neither the tools nor the drawings make */
export async function answer(file: string): Promise<Answer | undefined> {
  if (!SAFE.test(file) || file.includes('..')) {
    return undefined
  }
  if (file.startsWith('spine')) {
    return answerSkeleton(file)
  }
  const [, figure, kind = ''] = /^minigame\/(.+\/spine\/\w+)\.(json|webp)$/.exec(file) ?? []
  if (figure !== undefined) {
    return answerMiniGameSkeleton(figure, kind)
  }
  const digits = /^font\/fnt\/(\w+)\.fnt$/.exec(file)
  if (digits !== null) {
    return { type: TYPES['.txt'] ?? '', body: digitTable(digits[1] ?? '') }
  }
  const [, bundle, inner = ''] = /^(\w+)\/(.+)\.webp$/.exec(file) ?? []
  if (bundle !== undefined) {
    return picture(bundle, inner)
  }
  return file.startsWith('fonts/') ? built(file, 'assets') : ((await built(file, 'built')) ?? built(file, 'assets'))
}
