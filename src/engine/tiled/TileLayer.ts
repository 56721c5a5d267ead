/*
 * Sorts the tiles of a map layer into lines once, in `show`, and lets `draw` pick from them those
 * that overlap the visible rectangle. Until `show` has run there is nothing to draw. Places are
 * kept in the node's own coordinates, where y grows upwards.
 */
import type { SpriteFrame } from '../assets/SpriteFrame'
import { Component } from '../component'
import { type Batch, PLAIN, type Placement } from '../render'
import { inSight } from './sight'
import type { TiledMapAsset } from './TiledMapAsset'
import { cellPlaces, type TileLayerData } from './tmx'

interface ShownTile {
  readonly picture: SpriteFrame
  readonly left: number
  readonly bottom: number
}

/** The tiles of one layer. Only those on the screen are drawn. */
export class TileLayer extends Component {
  /** line by line from above, so that tiles lie on those behind them */
  private lines: { readonly tiles: readonly ShownTile[]; readonly bottom: number }[] = []
  private highest = 0

  show(asset: TiledMapAsset, { gids }: TileLayerData): void {
    const { cells, tileSize } = asset.map
    const placeOf = cellPlaces(asset.map)
    const lines = new Map<number, ShownTile[]>()
    for (const [at, gid] of gids.entries()) {
      const picture = asset.pictureOf(gid)
      if (picture !== null) {
        // Cells are numbered row by row: with 10 across, index 23 is column 3 of row 2.
        const { x, y } = placeOf(at % cells.width, Math.floor(at / cells.width))
        // Map y grows downwards: y 64 with tiles 32 high gives a bottom of -96.
        const bottom = -y - tileSize.height
        const line = lines.get(bottom) ?? []
        lines.set(bottom, line)
        line.push({ picture, left: x, bottom })
        this.highest = Math.max(this.highest, picture.height)
      }
    }
    this.lines = [...lines]
      .map(([bottom, tiles]) => ({ bottom, tiles }))
      .sort((one, other) => other.bottom - one.bottom)
    this.node.redraw()
  }

  override draw(batch: Batch, at: Placement): void {
    const seen = inSight(at)
    for (const { tiles, bottom } of this.lines) {
      // Pictures may be taller than a cell, so the tallest one decides for the whole line: bottom
      // -96 and height 80 reach up to -16.
      if (bottom < seen.y + seen.height && bottom + this.highest > seen.y) {
        for (const tile of tiles) {
          if (tile.left < seen.x + seen.width && tile.left + tile.picture.width > seen.x) {
            drawTile(batch, at, tile)
          }
        }
      }
    }
  }
}

function drawTile(batch: Batch, at: Placement, { picture: frame, left, bottom }: ShownTile): void {
  const page = frame.texture.picture
  if (page === null) {
    return
  }
  // The frame's u and v are shares of its texture, which is itself a part of the page: from 0.5 to
  // 0.75 across, a u0 of 0.5 becomes 0.625.
  const across = page.right - page.left
  const down = page.bottom - page.top
  batch.quad(
    at,
    page.page,
    left,
    bottom,
    left + frame.width,
    bottom + frame.height,
    page.left + across * frame.u0,
    page.top + down * frame.v0,
    page.left + across * frame.u1,
    page.top + down * frame.v1,
    -1,
    PLAIN,
  )
}
