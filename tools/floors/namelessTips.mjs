import { codeIn, textOf } from './sources.mjs'

const SAID = /\b(?:toast|refuse)\((\w+)/g

/** Finds refusals and other short texts that are shown by a number without a name, also by way of a constant in the same file. */
export const namelessTips = () =>
  codeIn(['src', 'world'])
    .filter((file) => !/\.test\.tsx?$/.test(file))
    .flatMap((file) => {
      const text = textOf(file)
      const said = new Set([...text.matchAll(SAID)].map(([, one = '']) => one))
      return [...said]
        .map((one) => text.match(new RegExp(`^(?:export )?const ${one} = (\\d{6})$`, 'm'))?.[1] ?? one)
        .filter((id) => /^\d{6}$/.test(id))
        .map((id) => `${file} shows the text ${id}: give it a name in src/app/tips.ts`)
    })
