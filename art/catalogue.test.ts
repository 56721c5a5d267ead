import { expect, test } from 'vitest'
import { codeIn, textOf } from '../tools/floors/sources.mjs'
import { catalogue, placeOf } from './catalogue'

/** a quoted name with its variable parts, such as `common1#btn_${look}`, but no folder alone */
const NAMES = /(['"`])((?:[a-z]\w*#|picture@|gui\/\w+\/img\/\w+#)(?:[\w/]|\$\{(?:[^{}]|\{[^}]*\})*\})*\w\}?)\1/g
const PART = /\$\{(?:[^{}]|\{[^}]*\})*\}/g
/** targets of the tutorial look like names of pictures */
const TARGETS = /^(?:window|event)#/
const TOOLS = /\.test\.|testing|samples|^src\/robot\//

test('art/ lists each picture that the code names', () => {
  const listed = [...catalogue()]
  const named = codeIn(['src'])
    .filter((file) => !TOOLS.test(file))
    .flatMap((file) => [...textOf(file).matchAll(NAMES)].map(([, , name = '']) => `${file}: ${name}`))
  expect(named.length).toBeGreaterThan(1000)
  const lacking = named.filter((one) => {
    const name = one.slice(one.indexOf(': ') + 2)
    // code adds the number of a state to some names
    const fits = new RegExp(`^${placeOf(name.replace(PART, '*')).replaceAll('*', '.*')}\\d?$`)
    return !TARGETS.test(name) && !listed.some((picture) => fits.test(picture))
  })
  expect(lacking).toEqual([])
})
