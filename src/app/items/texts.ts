import { language } from '../../framework/language'
import { StringUtils } from '../utils/StringUtils'

/** The words of a language key, with its placeholders filled by one value or a list. */
export function localized(key: string, values?: unknown): string {
  const list = values === undefined ? [] : Array.isArray(values) ? values : [values]
  return language.t(key, ...list)
}

/** The template with "{0}", "{1}" … filled in order. */
export const replaceText = (template: string | null | undefined, values: readonly unknown[]): string =>
  StringUtils.substitute(template, values)

/** A text of any kind; its placeholders are filled when there are values. */
export function filled(text: unknown, values: unknown): string {
  const words = String(text ?? '')
  return values === undefined || values === null ? words : replaceText(words, [values].flat())
}

/** line breaks, and characters that can't be seen */
export const hasBreaks = (text: string): boolean => /[\p{Cc}\u2028\u2029]/u.test(text)

export const isOnlyUseChinese = (text: string): boolean => /^[\u3400-\u9fff]+$/.test(text)

export const isOnlyUseChineseAndLetter = (text: string): boolean => /^[\u3400-\u9fffA-Za-z]+$/.test(text)

/** Atlases with words in them exist once a language; the game has one, under the plain name. */
export const getLocPic = (atlas: string): string => atlas

/** Effect of the tutorial's pointing finger. */
export const getGuideEff = (): number => 51000202
