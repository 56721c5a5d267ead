// Finds the names of pictures that code puts together, such as `fairy5#bg_${quality}`, with all values of their parts.
import { readFileSync } from 'node:fs'
import { posix } from 'node:path'
import { column, type Texts } from '../art/values'
import { Code } from './bake-code'
import { filesIn } from './files.mjs'

/** the picture of a sheet, a picture of the bundle "picture", or a whole path; with a star for each variable part */
const PICTURE = /^(?:\w[\w/*]*#[\w*]*|picture@[\w/*]*|gui\/\w+\/img\/[\w/*]*)$/
/** keys of stored values and ids of tabs look like names of pictures */
const OTHERS = /^(?:5|ReviveGiftPop|SpellUse)#/
/** without layouts, which are built and name their pictures, and without code that only robots, tests and samples run */
const SOURCE = /^(?!robot).*(?<!\.test|testing|samples|\.d)\.ts$/

/** fields that have the same names in code and in the game tables */
const FIELDS = [
  ...['quality', 'camp', 'orienta', 'qualification', 'aptitude', 'rare', 'radio', 'incident', 'wheel', 'skin'],
  ...['tier_img', 'icon_id', 'scene_map'],
]
const OTHER_NAMES: { readonly [name: string]: string } = { newQuality: 'quality', job: 'orienta', race: 'camp' }
const columns = new Map(FIELDS.map((field) => [field, column(field)]))

export interface Form {
  readonly file: string
  readonly form: string
  /** undefined if the code doesn't show them: then the feature's `names` in art/features give them */
  readonly names: Texts | undefined
}

/** Reads a file when it is first needed, because reading takes long. */
type Source = () => Code

function source(file: string, text: string, beside: readonly Source[]): Source {
  let code: Code | undefined
  return () => {
    code ??= new Code(file, text, (name) => columns.get(OTHER_NAMES[name] ?? name) ?? wordsOf(beside, name))
    return code
  }
}

/** the texts of a field in the code of a folder, for fields that no table has */
function wordsOf(sources: readonly Source[], name: string): readonly string[] | undefined {
  const words = sources.flatMap((code) => [...(code().words.get(name) ?? [])])
  return words.length > 0 ? [...new Set(words)] : undefined
}

const mayNamePictures = (text: string): boolean => text.includes('${') && /#|picture@|gui\//.test(text)

function formsOf(file: string, code: Code): Form[] {
  return code.templates.flatMap((template) => {
    const form = template.quasis.map(({ value }) => value.cooked).join('*')
    const isPicture = template.expressions.length > 0 && PICTURE.test(form) && !OTHERS.test(form)
    return isPicture ? [{ file, form, names: code.allOf(template) }] : []
  })
}

function read(): Form[] {
  const folders = new Map<string, Source[]>()
  const files = filesIn('src').filter((file) => SOURCE.test(file))
  const sources = files.map((file) => {
    const folder = posix.dirname(file)
    const beside = folders.get(folder) ?? []
    folders.set(folder, beside)
    const text = readFileSync(`src/${file}`, 'utf8')
    const code = source(file, text, beside)
    beside.push(code)
    return { file, text, code }
  })
  return sources.flatMap(({ file, text, code }) => (mayNamePictures(text) ? formsOf(file, code()) : []))
}

let forms: readonly Form[] | undefined

export function pictureForms(): readonly Form[] {
  forms ??= read()
  return forms
}
