// Effects of fights by the names in the effect table: a shape and an element, such as "claw_fire".
import { EFFECTS, TONES } from './rig/effects'
import * as badges from './rig/effects/badges'
import * as fights from './rig/effects/fights'
import type { Effect } from './rig/effects/kind'
import { omen } from './rig/effects/omens'
import * as states from './rig/effects/states'

const KINDS: { readonly [name: string]: Effect | undefined } = { ...EFFECTS, ...fights, ...badges, ...states }

export function battleEffect(name: string): { effect: Effect; tone: keyof typeof TONES } | undefined {
  const [, kind = '', tone = ''] = /^([a-zA-Z]+)_([a-z]+)$/.exec(name) ?? []
  const effect = KINDS[kind] ?? omen(kind)
  return effect && tone in TONES ? { effect, tone: tone as keyof typeof TONES } : undefined
}
