// Finds kinds of things that are written as numbers, which tell a reader nothing.
import { codeIn, textOf } from './sources.mjs'

const NAMES = 'src/app/items/GameEnum.ts'
const [, BODY = ''] = textOf(NAMES).match(/^export enum SystemType \{(.*?)^\}/ms) ?? []
const KINDS = new Map([...BODY.matchAll(/(\w+) = (\d{3}),/g)].map(([, name, number]) => [number, name]))
/** where the code expects a kind: comparisons, records by kind, and functions that take one */
const EXPECTED =
  /(?:\b[kK]ind(?:Of\([^()]*\))? [!=]== |\b(?:gear|companions)(?:\?\.)?\[|\bGear<|\b(?:putGear|takeGear|companionOf|tellCompanion)\(player, )(\d{3})\b/g

export const bareKinds = () =>
  codeIn(['src', 'world'])
    .filter((file) => !/\.test\.ts$/.test(file))
    .flatMap((file) =>
      [...textOf(file).matchAll(EXPECTED)]
        .filter(([, number = '']) => KINDS.has(number))
        .map(([, number = '']) => `${file} has the kind ${number}: write SystemType.${KINDS.get(number)}`),
    )
