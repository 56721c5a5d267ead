// Pictures of the screens of artifacts and relics.

import { EGGS } from '../../world/tables/life/eggs'
import { composed, type Drawing, iconOf, type Pictures, part } from '../drawing'
import type { IconName } from '../kit/icon-table'
import { defs, linear } from '../kit/svg'
import { flag } from '../signs'
import { filled, ids } from '../values'

interface Way {
  readonly icon: IconName
  readonly colours: readonly [light: string, dark: string]
}

/** ways to specialise: to attack, to withstand, to heal */
const WAYS: { readonly [kind: string]: Way } = {
  1: { icon: 'attack', colours: ['#f08a5a', '#8e2a1e'] },
  2: { icon: 'defence', colours: ['#6fb6e0', '#1e4a78'] },
  3: { icon: 'lotusJade', colours: ['#8fd6a0', '#1f6b45'] },
}

function emblem(kind: string, size: number): Drawing {
  const { icon, colours } = WAYS[kind] ?? (WAYS[1] as Way)
  const [middle, inner] = [size / 2, Math.round(size * 0.64)]
  const ring = (radius: number, rest: string) => `<circle cx="${middle}" cy="${middle}" r="${radius}" ${rest}/>`
  return composed(size, size, () => [
    defs(linear('way', [...colours])),
    ring(middle - 3, 'fill="url(#way)" stroke="#f6dfa0" stroke-width="4"'),
    ring(middle - 9, 'fill="none" stroke="#fff6d8" stroke-opacity=".35" stroke-width="2"'),
    part(iconOf(icon, inner), { x: middle - inner / 2, y: middle - inner / 2 }),
  ])
}

export const pictures: Pictures = [
  [/^equip1#img_(yi|wei)jihuo$/, ([, state]) => flag(state === 'yi' ? '激活' : '沉睡', 60, 28)],
  [/^equip1#img_qilin0(\d)/, ([, kind]) => emblem(kind ?? '1', 96)],
  [/^equip1#icon_essence_(\d)_b/, ([, kind]) => emblem(kind ?? '1', 128)],
]

export const names = [
  ...filled('equip1#icon_essence_*_b', ids('EquipEssence')),
  ...filled('equip1#img_qilin0*', ids('EquipEssence')),
  ...filled('picture@treasure/*', [...ids('EquipTreasure', 'EquipRelic'), ...EGGS.map(String)]),
]
