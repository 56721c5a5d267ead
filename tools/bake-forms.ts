// Names of pictures that code puts together, as `fairy5#bg_${quality}`, with all that can stand there.
import { readFileSync } from 'node:fs'
import { posix } from 'node:path'
import { column, type Texts } from '../art/values'
import { Code } from './bake-code'
import { filesIn } from './files.mjs'

/** a sheet's picture, one of the bundle "picture", or a whole path; with a star for each part */
const PICTURE = /^(?:\w[\w/*]*#[\w*]*|picture@[\w/*]*|gui\/\w+\/img\/[\w/*]*)$/
/** keys under which something is remembered, and ids of tabs, look the same */
const OTHERS = /^(?:5|ReviveGiftPop|SpellUse)#/
/** layouts are built, and name theirs; what robots, tests and samples ask for is no player's */
const SOURCE = /^(?!robot).*(?<!\.test|testing|samples|\.d)\.ts$/

/** fields that code calls as the game tables do */
const FIELDS = [
  ...['quality', 'camp', 'orienta', 'qualification', 'aptitude', 'rare', 'radio', 'incident', 'wheel', 'skin'],
  ...['tier_img', 'icon_id', 'scene_map'],
]
const OTHER_NAMES: { readonly [name: string]: string } = { newQuality: 'quality', job: 'orienta', race: 'camp' }
const columns = new Map(FIELDS.map((field) => [field, column(field)]))

export interface Form {
  readonly file: string
  readonly form: string
  /** nothing if the code doesn't tell them: its feature does, by its `names` in art/features/ */
  readonly names: Texts | undefined
}

/** Reading a file takes its time: only what names pictures is read, and what that asks for. */
type Source = () => Code

function source(file: string, text: string, beside: readonly Source[]): Source {
  let code: Code | undefined
  return () => {
    code ??= new Code(file, text, (name) => columns.get(OTHER_NAMES[name] ?? name) ?? wordsOf(beside, name))
    return code
  }
}

/** texts of a field in the code of a folder, if no table has it */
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
