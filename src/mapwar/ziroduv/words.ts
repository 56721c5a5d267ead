/**
 * Adds the texts of this feature, by key, to the app-wide `Words`.
 */
export const words = {
  'ziroduvmeet.sped': '行军加速成功',
  'ziroduvmeet.bigMap': '战场总览',
} as const

type OwnWords = { [key in keyof typeof words]: true }

declare module '../../app/registry' {
  interface Words extends OwnWords {}
}
