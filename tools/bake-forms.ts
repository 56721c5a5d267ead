// Names of pictures that code puts together, as `fairy5#bg_${quality}`, with all that can stand there.
import { readdirSync, readFileSync } from 'node:fs'
import path from 'node:path'
import { Code } from './bake-code'
import { fieldValues, VALUES } from './bake-values'

/** a sheet's picture, one of the bundle "picture", or a whole path; with a star for each part */
const PICTURE = /^(?:\w[\w/*]*#[\w*]*|picture@[\w/*]*|gui\/\w+\/img\/[\w/*]*)$/
/** layouts are built, and name theirs; what robots, tests and samples ask for is no player's */
/** keys under which something is remembered, and ids of tabs, look the same */
const OTHERS = /^(?:5|ReviveGiftPop|SpellUse)#/
const SOURCE = /^(?!robot).*(?<!\.test|testing|samples|\.d)\.ts$/

export interface Form {
  readonly file: string
  readonly form: string
  /** nothing if something isn't told */
  readonly names: readonly string[] | undefined
}

/** texts of a field in the code of a folder, if no table has it */
function wordsOf(codes: readonly Code[], name: string): readonly string[] | undefined {
  const words = codes.flatMap((code) => [...(code.words.get(name) ?? [])])
  return words.length > 0 ? [...new Set(words)] : undefined
}

function formsOf(file: string, code: Code): Form[] {
  return code.templates.flatMap((template) => {
    const form = template.quasis.map(({ value }) => value.cooked).join('*')
    const isPicture = template.expressions.length > 0 && PICTURE.test(form) && !OTHERS.test(form)
    return isPicture ? [{ file, form, names: code.allOf(template, VALUES[form]) }] : []
  })
}

export function pictureForms(): Form[] {
  const files = readdirSync('src', { recursive: true })
    .map(String)
    .filter((file) => SOURCE.test(file))
  const folders = new Map<string, Code[]>()
  const codes = files.map((file): [string, Code] => {
    const folder = path.dirname(file)
    const beside = folders.get(folder) ?? []
    folders.set(folder, beside)
    const text = readFileSync(path.join('src', file), 'utf8')
    const code = new Code(file, text, (name) => fieldValues(name) ?? wordsOf(beside, name))
    beside.push(code)
    return [file, code]
  })
  return codes.flatMap(([file, code]) => formsOf(file, code))
}
