// The goods of the recharge page: immortal jade, and vouchers that pay for everything else.

import type { ChargeConfigRow } from '../../../src/app/cfg/rows'
import { DadoZarAr } from '../../../src/app/items/GlobalConst'
import { JADE } from '../../../src/app/items/things'
import { table } from '../../table'
import { JADE_A_YUAN } from './spirit'

const VOUCHERS_A_YUAN = 100
const FIRST_VOUCHER = 51

const JADE_PACKS = [
  ['一捧灵玉', 6],
  ['一匣灵玉', 30],
  ['一袋灵玉', 68],
  ['一箱灵玉', 128],
  ['一车灵玉', 198],
  ['一库灵玉', 328],
  ['满山灵玉', 648],
] as const
const VOUCHER_PACKS = [6, 30, 98, 198, 328, 648] as const

const rows: readonly ChargeConfigRow[] = [
  ...JADE_PACKS.map(([name, money], at) => ({
    id: at + 1,
    name,
    money,
    props: [[JADE, JADE_A_YUAN * money]] as const,
  })),
  ...VOUCHER_PACKS.map((money, at) => ({
    id: FIRST_VOUCHER + at,
    name: `${money}元代金券`,
    name_overseas: `${VOUCHERS_A_YUAN * money}张代金券`,
    money,
    props: [[DadoZarAr, VOUCHERS_A_YUAN * money]] as const,
  })),
]

export const rechargeTables = [table('Charge', 'ChargeConfig', rows)]
