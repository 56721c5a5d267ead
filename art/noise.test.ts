/*
 * Paints a flat rectangle through each paint filter and measures how far the colours of the result
 * spread. The filters only name their noise pictures, so the drawing passes through withNoise
 * before sharp turns it into pixels.
 */
import sharp from 'sharp'
import { expect, test } from 'vitest'
import { brush, wash } from './kit/land/brush'
import { defs, picture } from './kit/svg'
import { withNoise } from './noise'

test.each([
  ['wash', wash],
  ['brush', brush('#ffffff')],
])('the paint of a %s is thinner in some places', async (name, filter) => {
  // The name in the table must also be the id of the filter, because the rectangle finds its
  // filter by that id.
  const plain = `<rect width="200" height="200" fill="#204060" filter="url(#${name})"/>`
  const drawing = await withNoise(picture(200, 200, defs(filter) + plain))
  const middle = { left: 50, top: 50, width: 100, height: 100 }
  // The cut-out is written to a buffer first, because stats() measures the input of a sharp
  // pipeline and would ignore extract().
  const { channels } = await sharp(await sharp(Buffer.from(drawing)).extract(middle).toBuffer()).stats()
  // The colour channels must spread over more than 10 levels, while alpha, the fourth, must stay
  // nearly even.
  expect(channels.map(({ min, max }) => max - min > 10)).toEqual([true, true, true, false])
})
