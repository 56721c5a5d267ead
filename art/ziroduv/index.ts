// Pictures of the war's land: its tiles, and the small map.
import { TdhwBuildType, TdhwColor } from '../../src/mapwar/ziroduv/land'
import { composed, type Drawing } from '../drawing'
import { INK } from '../kit/svg'
import { BUILDINGS, buildingPaints } from './buildings'
import { GROUND_HEIGHT } from './file'
import { groundDrawing, mistDrawing } from './grounds'
import { CELL_WIDTH, COLUMNS, type Ground, landPlan, ROWS } from './plan'

export { landFile } from './file'

/** folder of the bundle "picture" */
export const LAND_FOLDER = 'map/vazoziz_map'

/**
 * The images of buildings are looked up first; a name that belongs to none is the mist or a ground
 * such as "road24".
 */
function tile(name: string): Drawing {
  const building = Object.values(BUILDINGS).find((one) => one?.image === name)
  if (building) {
    return composed(building.width, building.height, () => [buildingPaints, building.draw()])
  }
  return composed(CELL_WIDTH, GROUND_HEIGHT, () => [name === 'mist' ? mistDrawing() : groundDrawing(name)])
}

const SMALL = { width: 360, height: 240 } as const
const COLOURS: { readonly [kind in Ground['kind']]: string } = {
  meadow: '#5f8f62',
  wood: '#437455',
  hill: '#84875a',
  peak: '#8c8f96',
  lake: '#4a93b4',
  road: '#ecd9a4',
  closed: '#a87f5a',
  site: '#ecd9a4',
}
/** by type: from camps to the palace */
const DOTS = ['', '#e0574a', '#58d0e0', '#b98ae8', '#5f9fe8', '#f2a53c', '#ffe27a'] as const

/** Draws the small map, which is narrower than the land because it has only a corner of the screen. */
function smallMap(): Drawing {
  const { grounds, buildings } = landPlan()
  // Columns are three quarters of a cell apart, so the last one needs a third of a step more. Odd
  // columns sit half a row lower, which adds half a row. One step is about 4.48 across and 7.87
  // down.
  const [across, down] = [SMALL.width / (COLUMNS + 1 / 3), SMALL.height / (ROWS + 0.5)]
  const middleOf = (cell: string) => {
    const [column = 0, row = 0] = cell.split('_').map(Number)
    // Half a cell's width is two thirds of a column step. The cell "40_15" lands at about (182.2,
    // 122.0).
    return [(column + 2 / 3) * across, (row + 0.5 + (column % 2) / 2) * down] as const
  }
  // Joins the boxes of a kind into one path, so the picture has one element for each kind and not
  // one for each cell.
  const areas = new Map<string, string>()
  for (const [cell, { kind }] of grounds) {
    const [x, y] = middleOf(cell)
    // Cells become plain rectangles here. Each is 0.2 larger on every side, so that neighbours
    // overlap and no thin gaps show between them.
    const box = `M${(x - across / 2 - 0.2).toFixed(1)} ${(y - down / 2 - 0.2).toFixed(1)}h${(across + 0.4).toFixed(1)}v${(down + 0.4).toFixed(1)}h${(-across - 0.4).toFixed(1)}z`
    areas.set(kind, (areas.get(kind) ?? '') + box)
  }
  const dots = buildings.map(({ type, cells }) => {
    // The first cell is the middle one, so the palace gets a single dot at its centre.
    const [x, y] = middleOf(cells[0] as string)
    const size = type === TdhwBuildType.Palace ? 10 : type === TdhwBuildType.Guild ? 6.5 : 5
    return `<circle cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="${size}" fill="${DOTS[type]}" stroke="${INK}" stroke-width="1.500"/>`
  })
  // Dots come last, because the areas would cover them.
  return composed(SMALL.width, SMALL.height, () => [
    `<rect width="${SMALL.width}" height="${SMALL.height}" fill="${TdhwColor.B21}"/>`,
    ...[...areas].map(([kind, path]) => `<path d="${path}" fill="${COLOURS[kind as Ground['kind']]}"/>`),
    ...dots,
  ])
}

/** `name` is a path below the land's folder */
export const landPicture = (name: string): Drawing =>
  name === 'ziroduvminmap' ? smallMap() : tile(name.replace('tiles/', ''))
