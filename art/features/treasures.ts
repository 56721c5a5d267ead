// Pictures of the screens of artifacts and relics.

import { qualityOf } from '../../src/ui/theme'
import { big } from '../../world/tables/events/draws/dig'
import { EGGS } from '../../world/tables/life/eggs'
import { composed, type Drawing, iconOf, type Pictures, part } from '../drawing'
import type { IconName } from '../kit/icon-table'
import { defs, linear, radial, times } from '../kit/svg'
import { flag } from '../signs'
import { column, filled, ids } from '../values'

interface Way {
  readonly icon: IconName
  readonly colours: readonly [light: string, dark: string]
}

/** kinds of essence: attack, defence, healing */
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

const GLOW = 220
/** Draws rays in the colour of a quality, behind an item or its owner. */
function glow(quality: number): Drawing {
  const { light, middle } = qualityOf(quality + 1)
  const ray = `<path d="M0 0L-9 -104H9Z" fill="url(#beam)"/>`
  return composed(GLOW, GLOW, () => [
    defs(
      radial('halo', [`${light}ff`, `${light}bb`, `${middle}66`, `${middle}00`], 'cx="50%" cy="50%" r="50%"'),
      radial('beam', [`${light}cc`, `${light}00`], `cx="0" cy="0" r="${GLOW / 2 - 6}" gradientUnits="userSpaceOnUse"`),
    ),
    `<circle cx="${GLOW / 2}" cy="${GLOW / 2}" r="${GLOW / 2 - 22}" fill="url(#halo)"/>`,
    `<g transform="translate(${GLOW / 2} ${GLOW / 2})">${times(14, (i) => `<g transform="rotate(${(i * 360) / 14}) scale(1 ${i % 2 ? 1 : 0.84})">${ray}</g>`)}</g>`,
  ])
}

export const pictures: Pictures = [
  [
    /^equip1#glow_(\d+)$/,
    ([, quality]) => glow(Number(quality)),
    column('EquipTreasure.quality').concat(column('EquipRelic.quality')),
  ],
  [/^equip1#img_(yi|wei)jihuo$/, ([, state]) => flag(state === 'yi' ? '激活' : '沉睡', 60, 28)],
  [/^equip1#img_qilin0(\d)/, ([, kind]) => emblem(kind ?? '1', 96)],
  [/^equip1#icon_essence_(\d)_b/, ([, kind]) => emblem(kind ?? '1', 128)],
]

export const names = [
  ...filled('picture@treasure/*_b', [
    ...ids('EquipTreasure', 'EquipRelic'),
    // prizes in the ice
    ...big.map(({ award }) => String(award)),
  ]),
  ...filled('picture@treasure/*', [...ids('EquipTreasure', 'EquipRelic'), ...EGGS.map(String)]),
]
