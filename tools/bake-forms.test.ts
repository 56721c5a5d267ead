import { expect, test } from 'vitest'
import { knownNames } from '../art/names'
import { WRITTEN } from '../art/words'
import { cfg } from '../world/config'
import { LUCK } from '../world/tables/home/amass'
import { Code } from './bake-code'
import { pictureForms } from './bake-forms'
import { pictureNames, placeOf, toldNames } from './bake-names'

const forms = pictureForms()

test("the values of a name's variable parts are read from the code around it", () => {
  const code = new Code(
    'Cell.ts',
    `const TITLES = { 1: ['a', 5], 2: ['b'] }
    const image = (name: string) => \`shop1#\${name}_g\`
    export class Cell {
      draw({ kind, quality }: Row, isOpen: boolean) {
        const [title = 'c', icon] = TITLES[kind] ?? []
        image(isOpen ? 'in' : 'out')
        return [\`x#\${title}\`, \`x#\${icon}\`, \`x#\${quality - 1}_\${Number(isOpen)}\`, \`x#\${kind}\`]
      }
    }`,
    (name) => (name === 'quality' ? ['3', '4'] : undefined),
  )
  expect(code.templates.map((template) => code.allOf(template))).toEqual([
    ['shop1#in_g', 'shop1#out_g'],
    ['x#a', 'x#b', 'x#c'],
    ['x#5'],
    ['x#2_0', 'x#2_1', 'x#3_0', 'x#3_1'],
    undefined,
  ])
})

/**
 * Names with the number of an item or event. If a view has shown one picture of such a kind, a release has all of them.
 */
const BY_NUMBER = /^picture@(yunying\/.*|(.*\/)?\*[^/]*)$/
/** pictures for cases that the game tables don't have: partners without a race, and tabs with an event's own skin */
const FOR_NOBODY = ['partner7#btn_*', 'yunying4_1#btn_yeq_*0*']

/**
 * Pictures that tests may not have loaded, because players see them only by chance or after purchases of other players.
 */
const NOW_AND_THEN: { readonly [form: string]: readonly (string | number)[] | undefined } = {
  'common1_zh#*times': LUCK.map(([, times]) => String(times).replace('.', 'x')),
  'picture@chat/gb_*': cfg
    .get('Charge')
    .get('ChargeConfig')
    .values.flatMap(({ id, broadcast_id }) => (broadcast_id ? id : [])),
}

test('a release knows all names of pictures that code puts together', () => {
  const told = [...toldNames(), ...knownNames().map(placeOf)]
  const open = forms.filter(({ form, names }) => !names && !BY_NUMBER.test(form) && !FOR_NOBODY.includes(form))
  const untold = open.filter(({ form }) => {
    const all = NOW_AND_THEN[form]
    if (all) {
      return !all.every((one) => told.includes(placeOf(form.replace('*', String(one)))))
    }
    const fits = new RegExp(`^${placeOf(form).replaceAll('*', '.*')}$`)
    return !told.some((name) => fits.test(name))
  })
  expect(
    untold.map(({ file, form }) => `${file}: ${form}`),
    'their feature in art/features/ has to export their `names`',
  ).toEqual([])
})

test("a release has pictures for late stages of the game, improved pieces, and women's looks", () => {
  const realms = ['realm/img_jinjie_30', 'realm/dec_jinjie_l11', 'realm/dec_jinjie_r30']
  const worn = ['role/clothes/60110012_f', 'head/60013100', 'equipicon/37000408_e', 'equipicon/34000203_e']
  const names = [...realms, ...worn, 'yunying/tag/bg_order_5305401']
  expect(pictureNames().flat()).toEqual(expect.arrayContaining(names.map((name) => `picture:${name}`)))
})

test('a release has all pictures of written words whose names code can make', () => {
  const told = knownNames()
  const lacking = forms.flatMap(({ form, names = [] }) => {
    const [, family = ''] = form.split('#')
    const isOfFamily = new RegExp(`^${family.replaceAll('*', '\\w+')}$`)
    const written = family.replaceAll('*', '').length > 3 ? WRITTEN.filter((part) => isOfFamily.test(part)) : []
    return written.filter((part) => ![...names, ...told].some((name) => name.endsWith(`#${part}`)))
  })
  expect(lacking).toEqual([])
})
