// Finds things of one kind that share a picture, so that the player can't tell them apart.
import { createHash } from 'node:crypto'
import sharp from 'sharp'
import { getCfgByCode } from '../src/app/cfg/codes'
import { getCodeType } from '../src/app/cfg/kinds'
import { getClothByCode, getIconByCode } from '../src/app/cfg/pictures'
import { SystemType } from '../src/app/items/GameEnum'
import { zq } from '../src/app/zq'
import { imagePath } from '../src/ui/imagePath'
import { cfg } from '../world/config'
import { allTables } from '../world/tables'
import { drawingFor } from './draw'
import type { Drawing } from './drawing'
import { entryIcon } from './features/home'

export interface Shown {
  readonly kind: number | string
  readonly name: string
  /** the picture, or its name as screens ask for it */
  readonly picture: string | Drawing
}

/** size at which pictures are compared: small enough to be quick, large enough for the details visible in a cell */
const SIZE = 48

function drawingOf(name: string): Drawing {
  const { bundle, path } = imagePath(name)
  return drawingFor(`${bundle}:${path}`)
}

async function bytesOf(picture: string | Drawing): Promise<string> {
  const { svg } = typeof picture === 'string' ? drawingOf(picture) : picture
  const pixels = await sharp(Buffer.from(svg)).resize(SIZE, SIZE, { fit: 'fill' }).raw().toBuffer()
  return createHash('sha1').update(pixels).digest('hex')
}

/** Returns names that share a picture. One thing may have several codes. */
export async function sharing(shown: readonly Shown[]): Promise<string[][]> {
  const groups = new Map<string, Set<string>>()
  const drawn = await Promise.all(shown.map(async (one) => [`${one.kind} ${await bytesOf(one.picture)}`, one] as const))
  for (const [key, { name }] of drawn) {
    groups.set(key, (groups.get(key) ?? new Set()).add(name))
  }
  return [...groups.values()].filter(({ size }) => size > 1).map((names) => [...names])
}

/**
 * kinds without a picture of their own: a skill's medal depends on its effect, not on its owner, and a calling has no picture
 */
const OTHERS: readonly number[] = [SystemType.Role, SystemType.SkillPassive]
const isThing = (code: number): boolean => {
  const kind = getCodeType(code)
  return code >= 10_000_000 && (kind < SystemType.Skill || kind >= SystemType.Head) && !OTHERS.includes(kind)
}

/** kinds without an icon: the game shows the things themselves */
const SHOWN_WHOLE: readonly number[] = [
  SystemType.ExploreBg,
  SystemType.FarmBg,
  SystemType.CallingCard,
  SystemType.BackDecoration,
]
const pictureOf = (code: number): string => {
  const kind = getCodeType(code)
  if (kind === SystemType.ChatFrame) {
    return `picture@headframe/${code}`
  }
  return SHOWN_WHOLE.includes(kind) ? getClothByCode(code) : getIconByCode(code)
}

/** Returns everything that a player can own, and all partners and companions. */
export function allThings(): Shown[] {
  zq.cfg = cfg
  const rows = allTables.flatMap((part) => (Array.isArray(part.rows) ? (part.rows as readonly { id?: unknown }[]) : []))
  const codes = new Set(rows.map(({ id }) => Number(id)).filter(isThing))
  return [...codes].flatMap((code) => {
    const row = getCfgByCode<{ name?: string; is_kong?: number }>(code)
    return row?.name && !row.is_kong ? [{ kind: getCodeType(code), name: row.name, picture: pictureOf(code) }] : []
  })
}

interface Door {
  readonly id?: number
  readonly cid?: number
  readonly name?: string
  readonly name1?: string
}

/** Returns the events on the tabs of their hubs, and the icons of the home page. */
export function allDoors(): Shown[] {
  const rowsOf = (table: string) =>
    allTables.filter(({ subTable }) => subTable === table).flatMap(({ rows }) => rows as readonly Door[])
  return [
    ...rowsOf('Activity').map(({ cid, name1 = '' }) => ({ kind: 'event', name: name1, id: cid })),
    ...rowsOf('Icon').map(({ id, name = '' }) => ({ kind: 'door', name, id })),
  ].map(({ id, ...shown }) => ({ ...shown, picture: entryIcon(String(id)) }))
}
