// Stored fights that show skins before their purchase.
import { previewFight } from '../../commerce/preview'
import { soldSkins } from '../../partners/skins'

const FIRST = 12_000_010
const shown = soldSkins.filter(({ skill }) => skill !== undefined).map((skin, at) => ({ ...skin, fight: FIRST + at }))

/** The stored fight that shows a skin; only skins with a skill of their own have one. */
export function previewOf(skin: number): number {
  const found = shown.find(({ id }) => id === skin)
  if (!found) {
    throw new Error(`no fight shows the skin ${skin}`)
  }
  return found.fight
}

export const skinPreviewTables = shown.flatMap(({ id, name, partner, skill, fight }) =>
  previewFight({ id: fight, title: name, name, partner, skin: id, skill }),
)
