// Parts of all frames and marks: lacquer, paper, gold, and boxes.
import { grain, picture } from './svg'

export interface Skin {
  width: number
  height: number
  /** left, top, right, bottom; all 0 for a picture that is only scaled */
  inset: readonly [number, number, number, number]
  draw: () => string
}

export const GOLD = ['#fff6cc', '#eebe5a', '#9c6420'] as const
export const LACQUER = ['#3a7480', '#1f4a58', '#122d3a'] as const
export const PAPER = ['#fefaf0', '#f5ead2'] as const
export const PAPER_DEEP = ['#ecdfc0', '#e4d3ac'] as const
export const EDGE = '#0c1c24'
export const brushed = grain('brushed', '.01 .14', '.02 .08 .12', 0.8)

export function nine(
  width: number,
  height: number,
  inset: number | readonly [number, number, number, number],
  body: () => string,
): Skin {
  const border = typeof inset === 'number' ? ([inset, inset, inset, inset] as const) : inset
  return { width, height, inset: border, draw: () => picture(width, height, body()) }
}

export function mark(width: number, height: number, body: () => string): Skin {
  return nine(width, height, 0, body)
}

interface Box {
  x: number
  y: number
  w: number
  h: number
  r: number
}

export function rect({ x, y, w, h, r }: Box, paint: string): string {
  return `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${r}" ${paint}/>`
}

/** Returns a box inside a w x h picture, at this distance from its edge. */
export function within(w: number, h: number, edge: number, r: number): Box {
  return { x: edge, y: edge, w: w - edge * 2, h: h - edge * 2, r }
}

export const WAVE = 'M0 0q-14-22 10-22q22 2 12 18q-8 8-14 0M26 0q-14-22 10-22q22 2 12 18q-8 8-14 0'
