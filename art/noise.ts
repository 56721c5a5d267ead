// Makes the noise for the filters that paint lands, as pictures: see art/kit/land/brush.ts.
import sharp from 'sharp'
import { NOISE_SIZE, NOISES } from './kit/land/brush'
import { defs, picture } from './kit/svg'

const NOISE = /noise:(\w+)\/([^/]+)\/([^"]+)/g

async function drawn(kind: string, colour: string, alpha: string): Promise<string> {
  const { noise, coarse } = NOISES[kind as keyof typeof NOISES]
  const [width, height] = NOISE_SIZE
  const colours = colour.split(' ').map((share) => `0 0 0 0 ${share}`)
  const filter = [
    '<filter id="noise" x="0" y="0" width="100%" height="100%" color-interpolation-filters="sRGB">',
    `<feTurbulence type="fractalNoise" ${noise}/><feColorMatrix values="${colours.join(' ')} ${alpha}"/></filter>`,
  ]
  const size = [width / coarse[0], height / coarse[1]] as const
  const body = `${defs(...filter)}<rect width="${width}" height="${height}" filter="url(#noise)"/>`
  const svg = picture(...size, body, `0 0 ${width} ${height}" preserveAspectRatio="none`)
  return `data:image/png;base64,${(await sharp(Buffer.from(svg)).png().toBuffer()).toString('base64')}`
}

const known = new Map<string, Promise<string>>()

/** Puts the noise pictures into a drawing that only names them. It must be done before the drawing is painted. */
export async function withNoise(svg: string): Promise<string> {
  for (const [name, kind = '', colour = '', alpha = ''] of new Set(svg.matchAll(NOISE))) {
    const noise = known.get(name) ?? drawn(kind, colour, alpha)
    known.set(name, noise)
    svg = svg.replaceAll(name, await noise)
  }
  return svg
}
