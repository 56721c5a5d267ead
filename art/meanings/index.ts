// Chooses the picture of a thing by the words in its name. Words of one feature stand in its own file and come before the
// shared ones.
import { ICONS, type Icon, type IconName } from '../kit/icon-table'
import type { Lines, Meanings } from '../meant'
import { meanings as common } from './common'

const files = import.meta.glob(['./*.ts', '!./common.ts'], { eager: true })
const all = [...Object.values(files).map((file) => (file as { meanings: Meanings }).meanings), common]

const THINGS = all.flatMap(({ things = [] }) => things)
const SKILLS = all.flatMap(({ skills = [] }) => skills)
const DOORS = all.flatMap(({ doors = [] }) => doors)
const MATERIALS = all.flatMap(({ materials = [] }) => materials)
const ATTRIBUTES = all.flatMap(({ attributes = [] }) => attributes)

function fitting<Picture>(lines: Lines<Picture>, name: string): Picture | undefined {
  return lines.find(([words]) => words.test(name))?.[1]
}

/** Returns the icon for a name, or undefined for a name without a known word. */
export const thingIcon = (name: string): IconName | undefined => fitting(THINGS, name)

/** Returns the icon in the colour that the name mentions. */
export function thingPicture(name: string): Icon | undefined {
  const icon = thingIcon(name)
  return icon && { shape: ICONS[icon].shape, material: fitting(MATERIALS, name) ?? ICONS[icon].material }
}

export const featureIcon = (name: string): IconName | undefined => fitting(DOORS, name)
export const skillIcon = (name: string): IconName | undefined => fitting(SKILLS, name)

/** Returns the icon of an attribute. A resistance has the picture of the attribute that it resists, in cold blue. */
export function attributeIcon(name: string): Icon | undefined {
  const found = fitting(ATTRIBUTES, name)
  const isResistance = /.(减伤|抗|抗性)$|^御|^免控/.test(name)
  return found && { shape: found[0], material: isResistance && name !== '抗暴' ? 'sky' : found[1] }
}
