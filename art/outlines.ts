// Finds pictures that look the same from afar: beasts by their black silhouettes, heads in grey, costumes, and the lands
// behind pages.
import sharp from 'sharp'
import { roster } from '../world/tables/partners/roster'
import { costumes } from '../world/tables/partners/skins'
import { skinNames } from '../world/tables/role/looks'
import { figurePicture, portraitPicture } from './kit/figures'
import { SITES } from './kit/land/sites'
import { picture } from './kit/svg'
import { figureFor } from './people'
import { pictureFor } from './picture-bundle'

/** a silhouette, a head or a land as a few numbers */
interface Seen {
  readonly name: string
  readonly values: readonly number[]
}

/** beasts fill half of their frame, so two silhouettes always agree in a large part */
const [SAME_SHAPE, SAME_LAND] = [0.9, 0.8] as const

async function shapeOf(name: string, code: string): Promise<Seen> {
  const svg = figurePicture(figureFor(code), 120)
  const { data } = await sharp(Buffer.from(svg))
    .resize(48, 54, { fit: 'fill' })
    .extractChannel('alpha')
    .raw()
    .toBuffer({ resolveWithObject: true })
  // the cream edge and the glow don't count
  return { name, values: [...data].map((one) => (one > 200 ? 1 : 0)) }
}

/** Returns the area that both silhouettes cover, divided by the area that at least one covers. */
function overlap({ values: one }: Seen, { values: other }: Seen): number {
  const both = one.filter((value, i) => value && other[i]).length
  return both / one.filter((value, i) => value || other[i]).length
}

/**
 * Compares each spot with the others at its height, because features of all lands, such as a bright sky over a dark ground,
 * don't count.
 */
export async function landSeen(name: string, svg: string): Promise<Seen> {
  const [width, height] = [36, 84]
  const data = await sharp(Buffer.from(svg)).resize(width, height, { fit: 'fill' }).greyscale().raw().toBuffer()
  const rows = Array.from({ length: height / 2 }, (_, row) => [...data.subarray((row + 8) * width, (row + 9) * width)])
  const values = rows.flatMap((row) => {
    const mean = row.reduce((sum, value) => sum + value, 0) / width
    return row.map((value) => value - mean)
  })
  return { name, values }
}

/** Returns 1 for the same picture in any light, and 0 for pictures without similarity. */
export function likeness({ values: one }: Seen, { values: other }: Seen): number {
  const product = (a: readonly number[], b: readonly number[]) =>
    a.reduce((sum, value, i) => sum + value * (b[i] ?? 0), 0)
  return product(one, other) / Math.sqrt(product(one, one) * product(other, other) || 1)
}

function pairs(seen: readonly Seen[], compare: (one: Seen, other: Seen) => number, least: number): string[][] {
  return seen.flatMap((one, i) =>
    seen.slice(i + 1).flatMap((other) => (compare(one, other) >= least ? [[one.name, other.name]] : [])),
  )
}

/** Returns the names of beasts with the same silhouette; immortals differ in other ways. */
export async function sameShapes(): Promise<string[][]> {
  const beasts = roster.filter(({ figure }) => figure !== 'man' && figure !== 'woman')
  const shapes = await Promise.all(beasts.map(({ id, name }) => shapeOf(name, `120${String(id).slice(3)}`)))
  return pairs(shapes, overlap, SAME_SHAPE)
}

/** the paper behind heads and costumes, and the smallest difference in brightness, of 255, that the eye sees */
const [PAPER, CLEAR] = ['#dbe5df', 32] as const

/** Returns the share of two pictures that differs clearly. */
const difference = ({ values: one }: Seen, { values: other }: Seen): number =>
  one.filter((value, i) => Math.abs(value - (other[i] as number)) > CLEAR).length / one.length

/** Returns a head at the size of a list, without colours. */
async function headSeen(name: string, code: number): Promise<Seen> {
  const seen = sharp(Buffer.from(portraitPicture(figureFor(code), 64))).flatten({ background: PAPER })
  return { name, values: [...(await seen.resize(32).greyscale().raw().toBuffer())] }
}

/** Returns the names of partners, and of the man's robes, whose heads differ in less than a seventh. */
export async function sameHeads(): Promise<string[][]> {
  const partners = roster.map(({ id, name }) => headSeen(name, id))
  const men = [...skinNames].map(([code, name]) => headSeen(name, code + 1))
  const groups = await Promise.all([partners, men].map((heads) => Promise.all(heads)))
  return groups.flatMap((heads) => pairs(heads, (one, other) => 1 - difference(one, other), 6 / 7))
}

async function costumeSeen(name: string, svg: string): Promise<Seen> {
  const seen = sharp(Buffer.from(svg)).flatten({ background: PAPER })
  return { name, values: [...(await seen.resize(48, 54, { fit: 'fill' }).raw().toBuffer())] }
}

/** Returns the names of costumes that change less than a fifth of their partner. */
export async function idleCostumes(): Promise<string[]> {
  const paper = await costumeSeen('paper', picture(48, 54, ''))
  const worn = costumes.map(async ({ id, partner, name }) => {
    const seen = (code: number) => costumeSeen(name, figurePicture(figureFor(code), 120))
    const [before, after] = await Promise.all([seen(partner), seen(id)])
    return difference(before, after) < difference(before, paper) / 5 ? [name] : []
  })
  return (await Promise.all(worn)).flat()
}

export async function sameLands(): Promise<string[][]> {
  const lands = await Promise.all(Object.keys(SITES).map((name) => landSeen(name, pictureFor(`land/${name}`).svg)))
  return pairs(lands, likeness, SAME_LAND)
}
