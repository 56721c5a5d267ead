import { JsonAsset } from '../engine'
import { log } from './log'
import { resources } from './resources'
import { asWords } from './rich'

type WordTable = { [key: string]: string }

/** where the texts of a language lie */
export const languagePath = (language: string): string => `language/${language}`

/** The language service: texts by key. */
export class LanguageService {
  private words: WordTable = Object.create(null)
  private readonly missing = new Set<string>()
  ready = false

  /** Takes the texts of the language, whose asset is in memory. */
  init(language = 'zh'): void {
    const asset = resources.get(languagePath(language), JsonAsset)
    this.words = Object.assign(Object.create(null), asset?.json)
    this.ready = true
  }

  has(key: string): boolean {
    return key in this.words
  }

  /** The text with "{0}", "{1}" … replaced by the values; a key without words gives itself. */
  t(key: string, ...values: readonly unknown[]): string {
    const text = this.words[key]
    if (text === undefined) {
      this.tellMissing(key)
      return key
    }
    return values.length === 0 ? text : text.replace(/\{(\d+)\}/g, (mark, at) => asWords(values[Number(at)] ?? mark))
  }

  private tellMissing(key: string): void {
    if (!this.missing.has(key)) {
      this.missing.add(key)
      log.config.warn(`no words for the language key "${key}"`)
    }
  }
}

export const language = new LanguageService()
