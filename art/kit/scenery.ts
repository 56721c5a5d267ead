// Ink-wash landscapes: karst peaks in mist, pines, pavilions, clouds. The same name gives always the same land.
import { blur, defs, linear, picture, type Random, radial, randomFrom, stroke, times } from './svg'

export type Mood = 'dawn' | 'jade' | 'dusk' | 'night' | 'demon'
export type Ground = 'terrace' | 'meadow' | 'clouds'

interface Palette {
  /** top to horizon */
  sky: readonly [string, string, string]
  far: string
  near: string
  mist: string
  sun: string
  /** ground: far, near, line */
  ground: readonly [string, string, string]
}

export const PALETTES: Record<Mood, Palette> = {
  dawn: {
    sky: ['#8fc4d6', '#f4dcb4', '#ffeccb'],
    far: '#a9c2c4',
    near: '#2f6470',
    mist: '#fff3da',
    sun: '#fff8e0',
    ground: ['#e9dcc0', '#b89f78', '#8a7252'],
  },
  jade: {
    sky: ['#7fb8c0', '#bfe0d2', '#f0f6dc'],
    far: '#9fc4bc',
    near: '#1f5a5c',
    mist: '#f4fbe8',
    sun: '#ffffff',
    ground: ['#d5e2c4', '#8fae86', '#5d8264'],
  },
  dusk: {
    sky: ['#5a5a92', '#d98a86', '#ffd3a0'],
    far: '#a88aa4',
    near: '#3b3562',
    mist: '#ffe0c0',
    sun: '#fff0c8',
    ground: ['#e2c4b0', '#96748a', '#6a4e6c'],
  },
  night: {
    sky: ['#101c3c', '#2b4a76', '#7fa4b8'],
    far: '#46688a',
    near: '#101f38',
    mist: '#a9c8d6',
    sun: '#fffbe6',
    ground: ['#8ea6b8', '#3e5670', '#2a3e58'],
  },
  demon: {
    sky: ['#2a1038', '#8a2f54', '#f08a5c'],
    far: '#7c4468',
    near: '#220f2e',
    mist: '#f6b08a',
    sun: '#ffd8a0',
    ground: ['#b07a78', '#4e2a44', '#331a30'],
  },
}

export interface Land {
  mood: Mood
  ground: Ground
  /** where the ground begins, from 0 (top) to 1 (bottom) */
  horizon: number
  /** a meadow without its path */
  wild?: boolean
}

interface Peak {
  x: number
  width: number
  height: number
}

function peaksOf(random: Random, count: number, width: number, height: number): Peak[] {
  return Array.from({ length: count }, (_, i) => ({
    x: ((i + 0.15 + random() * 0.7) / count) * width,
    width: width * (0.07 + random() * 0.09),
    height: height * (0.45 + random() * 0.55),
  }))
}

function ridgeHeight(peaks: readonly Peak[], x: number): number {
  const heights = peaks.map((peak) => peak.height * Math.exp(-(Math.abs((x - peak.x) / peak.width) ** 1.7)))
  return Math.max(...heights) + heights.reduce((sum, one) => sum + one * 0.12, 0)
}

export function mountains(random: Random, layer: number, width: number, base: number, height: number): string {
  const peaks = peaksOf(random, 3 + layer, width, height)
  const points: string[] = []
  for (let x = -12; x <= width + 12; x += 5) {
    const rough = random() * 5 + 5 * Math.abs(Math.sin(x * 0.09 + layer))
    points.push(`${x} ${(base - ridgeHeight(peaks, x) - rough).toFixed(1)}`)
  }
  const foot = base + 60
  return `<path d="M-12 ${foot}L${points.join('L')}L${width + 12} ${foot}Z" fill="url(#land${layer})" filter="url(#wash)"/>`
}

/** flat-bottomed cloud with scrolls, as on old silk */
export function cloudShape(x: number, y: number, size: number, fill: string, line: string, opacity = 1): string {
  const outline =
    'M-150 30Q-176-4-132-14Q-124-54-78-42Q-54-86-4-66Q34-98 72-62Q116-70 122-30Q172-28 152 14Q150 30 130 30Z'
  const scrolls =
    'M-104 14q-10-26 16-26q22 4 12 22M-22 4q-12-36 24-34q30 6 14 30q-14 10-20-6M78 12q-8-24 18-24q20 4 10 22'
  return [
    `<g transform="translate(${x} ${y}) scale(${size})" opacity="${opacity}">`,
    `<path d="${outline}" fill="${fill}"/>`,
    stroke(outline, line, 3, 0.55),
    stroke(scrolls, line, 4, 0.6),
    '</g>',
  ].join('')
}

export function pavilion(x: number, y: number, size: number, colour: string): string {
  const floor = (i: number) => {
    const half = 40 - i * 8
    const top = -i * 30
    return [
      `<path d="M${-half - 8} ${top - 2}Q${-half + 6} ${top - 8} ${-half + 14} ${top - 22}H${half - 14}Q${half - 6} ${top - 8} ${half + 8} ${top - 2}Q0 ${top - 10} ${-half - 8} ${top - 2}Z"/>`,
      `<path d="M${-half + 12} ${top - 4}H${half - 12}V${top + 12}H${-half + 12}Z" opacity=".82"/>`,
    ].join('')
  }
  return [
    `<g transform="translate(${x} ${y}) scale(${size})" fill="${colour}">`,
    times(3, floor),
    '<path d="M-2-106H2V-80H-2Z"/>',
    '</g>',
  ].join('')
}

/** a crooked pine that leans in from the edge and frames the picture */
export function pine(x: number, y: number, size: number, colour: string): string {
  const cloud = (cx: number, cy: number, rx: number) =>
    `<path d="M${cx - rx} ${cy}Q${cx - rx * 0.7} ${cy - rx * 0.34} ${cx - rx * 0.3} ${cy - rx * 0.26}Q${cx} ${cy - rx * 0.5} ${cx + rx * 0.34} ${cy - rx * 0.26}Q${cx + rx * 0.8} ${cy - rx * 0.3} ${cx + rx} ${cy}Q${cx} ${cy + rx * 0.14} ${cx - rx} ${cy}Z" fill="${colour}"/>`
  const trunk =
    'M-20 0C0-70-30-110 20-170C50-206 90-210 130-236M10-150C-10-190-40-200-70-214M56-200C70-240 60-270 84-300'
  return [
    `<g transform="translate(${x} ${y}) scale(${size} ${Math.abs(size)})">`,
    stroke(trunk, colour, 13),
    cloud(150, -232, 74),
    cloud(-66, -212, 62),
    cloud(84, -300, 70),
    cloud(30, -176, 52),
    '</g>',
  ].join('')
}

export function birds(random: Random, width: number, height: number, colour: string): string {
  return times(5, (i) => {
    const x = width * 0.16 + i * 34 + random() * 14
    const y = height * 0.15 + ((i * 37) % 46)
    return [
      `<g transform="translate(${x} ${y}) scale(${0.5 + random() * 0.45})">`,
      stroke('M-18-6Q-8-11 0 0Q8-11 18-6', colour, 3.5, 0.75),
      '</g>',
    ].join('')
  })
}

export function terrace(width: number, height: number, top: number, palette: Palette): string {
  const [, , line] = palette.ground
  const depth = height - top
  const middle = width / 2
  const across = [0.07, 0.17, 0.31, 0.5, 0.75]
    .map((at) => stroke(`M0 ${top + depth * at}H${width}`, line, 2 + at * 3, 0.45))
    .join('')
  const along = times(11, (i) =>
    stroke(`M${middle + (i - 5) * 72} ${top}L${middle + (i - 5) * 240} ${height}`, line, 3, 0.35),
  )
  const posts = times(
    13,
    (i) =>
      `<path d="M${i * 62 - 18} ${top + 4}V${top - 34}Q${i * 62 - 10} ${top - 46} ${i * 62 - 2} ${top - 34}V${top + 4}Z" fill="url(#stone)" stroke="${line}" stroke-width="2"/>`,
  )
  const rails = [
    `<rect y="${top - 26}" width="${width}" height="9" fill="url(#stone)" stroke="${line}" stroke-width="1.500"/>`,
    `<rect y="${top - 8}" width="${width}" height="12" fill="url(#stone)" stroke="${line}" stroke-width="1.500"/>`,
  ].join('')
  const circle = [
    `<g transform="translate(${middle} ${top + depth * 0.42}) scale(1 .42)" fill="none" stroke="${line}" opacity=".4">`,
    `<circle r="${width * 0.43}" stroke-width="9"/>`,
    `<circle r="${width * 0.39}" stroke-width="3"/>`,
    `<circle r="${width * 0.3}" stroke-width="30" stroke-dasharray="70 16 16 16"/>`,
    `<circle r="${width * 0.2}" stroke-width="5"/>`,
    '</g>',
  ].join('')
  const slab = `y="${top}" width="${width}" height="${depth}" fill="url(#floor)"`
  const slabs = `<rect ${slab}/><rect ${slab} filter="url(#wash)" opacity=".4"/>`
  const light = `<ellipse cx="${middle}" cy="${top + depth * 0.4}" rx="${width * 0.62}" ry="${depth * 0.42}" fill="url(#sun)" opacity=".6"/>`
  const leaves = times(26, (i) => {
    const x = (i * 137) % width
    const y = top + 20 + ((i * 89) % (depth - 40))
    return `<ellipse cx="${x}" cy="${y}" rx="7" ry="3" transform="rotate(${i * 40} ${x} ${y})" fill="${i % 3 ? palette.near : '#d9785a'}" opacity=".3"/>`
  })
  return [rails, posts, slabs, light, across, along, circle, leaves].join('')
}

export function meadow(
  random: Random,
  width: number,
  height: number,
  top: number,
  palette: Palette,
  isWild = false,
): string {
  const at = (x: number, down: number) => `${width * x} ${top + down}`
  const hill = `M${at(0, 20)}Q${at(0.25, -20)} ${at(0.55, 10)}Q${at(0.8, 30)} ${at(1, 0)}V${height}H0Z`
  const left = `M${at(0.46, 14)}Q${at(0.3, 120)} ${at(0.5, 220)}Q${at(0.7, 330)} ${width * 0.3} ${height}`
  const right = `Q${at(0.94, 320)} ${at(0.66, 200)}Q${at(0.44, 100)} ${at(0.52, 12)}Z`
  const path = isWild ? '' : `<path d="${left}H${width * 0.86}${right}" fill="${palette.mist}" opacity=".5"/>`
  const tufts = times(34, () => {
    const x = random() * width
    const y = top + 30 + random() * (height - top - 40)
    return stroke(`M${x} ${y}q-3-14-9-18M${x} ${y}q0-16 2-22M${x} ${y}q4-12 11-15`, palette.ground[2], 3, 0.5)
  })
  return `<path d="${hill}" fill="url(#floor)"/>${path}${tufts}`
}

function cloudSea(random: Random, width: number, height: number, top: number, palette: Palette): string {
  const rows = 7
  const rise = (height - top) * 0.14
  const veil = [
    `<linearGradient id="rise" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${palette.mist}" stop-opacity="0"/>`,
    `<stop offset="1" stop-color="${palette.mist}"/></linearGradient>`,
    `<rect y="${top - rise}" width="${width}" height="${rise + 1}" fill="url(#rise)"/>`,
    `<rect y="${top}" width="${width}" height="${height - top}" fill="${palette.mist}"/>`,
  ].join('')
  return [
    veil,
    times(rows * 3, (i) => {
      const row = Math.floor(i / 3)
      const x = ((i % 3) + random() * 0.8) * width * 0.42
      return cloudShape(x, top + 24 + (row * (height - top)) / rows, 0.8 + row * 0.16, palette.mist, palette.far, 0.95)
    }),
  ].join('')
}

function ground(land: Land, random: Random, width: number, height: number, palette: Palette): string {
  const top = height * land.horizon
  if (land.ground === 'terrace') {
    return terrace(width, height, top, palette)
  }
  return land.ground === 'meadow'
    ? meadow(random, width, height, top, palette, land.wild)
    : cloudSea(random, width, height, top, palette)
}

/** what a colour looks like through haze; as solid as the haze itself, so that nothing behind it shines through */
function hazy(colour: string, haze: string, share: number): string {
  const parts = [1, 3, 5].map((at) => {
    const [own, other] = [colour, haze].map((one) => Number.parseInt(one.slice(at, at + 2), 16)) as [number, number]
    return Math.round(own * share + other * (1 - share))
      .toString(16)
      .padStart(2, '0')
  })
  return `#${parts.join('')}`
}

export function paints(palette: Palette, width: number, height: number): string {
  const { far, near, mist, sky } = palette
  const land = [far, far, near, near]
    .map((colour, i) =>
      [
        `<linearGradient id="land${i}" x1="0" y1="0" x2="0" y2="1">`,
        `<stop offset="0" stop-color="${hazy(colour, sky[1], 0.55 + i * 0.14)}"/>`,
        `<stop offset=".55" stop-color="${hazy(i < 2 ? far : colour, sky[2], 0.5 + i * 0.12)}"/>`,
        `<stop offset=".9" stop-color="${mist}"/>`,
        `<stop offset="1" stop-color="${mist}" stop-opacity="0"/>`,
        '</linearGradient>',
      ].join(''),
    )
    .join('')
  const wash = [
    '<filter id="wash" x="0" y="0" width="100%" height="100%">',
    '<feTurbulence type="fractalNoise" baseFrequency=".014 .05" numOctaves="4" seed="7" result="noise"/>',
    '<feColorMatrix in="noise" values="0 0 0 0 1 0 0 0 0 1 0 0 0 0 1 0 0 0 -2.4 1.5" result="pale"/>',
    '<feComposite in="pale" in2="SourceAlpha" operator="in" result="cut"/>',
    '<feComponentTransfer in="cut" result="thin">',
    '<feFuncA type="linear" slope=".3"/>',
    '</feComponentTransfer>',
    '<feMerge>',
    '<feMergeNode in="SourceGraphic"/>',
    '<feMergeNode in="thin"/>',
    '</feMerge>',
    '</filter>',
  ].join('')
  const floor = [
    `<linearGradient id="floor" gradientUnits="userSpaceOnUse" x1="0" y1="${height * 0.4}" x2="0" y2="${height}">`,
    `<stop offset="0" stop-color="${palette.ground[0]}"/>`,
    `<stop offset="1" stop-color="${palette.ground[1]}"/>`,
    '</linearGradient>',
  ].join('')
  return (
    linear('sky', palette.sky) +
    linear('cloud', [mist, mist, `${mist}55`]) +
    land +
    floor +
    linear('stone', ['#ffffff', palette.ground[0], palette.ground[1]]) +
    radial('sun', [palette.sun, `${palette.sun}cc`, `${palette.sun}00`], 'cx="50%" cy="50%" r="50%"') +
    blur('mist', Math.round(width * 0.03)) +
    wash
  )
}

const LEAST_SEA = 54

export function scenery(name: string, width: number, height: number, land: Land): string {
  const palette = PALETTES[land.mood]
  const random = randomFrom(name)
  const top = height * land.horizon
  const sun = [
    `<circle cx="${width * 0.7}" cy="${top * 0.3}" r="${width * 0.3}" fill="url(#sun)" opacity=".55"/>`,
    `<circle cx="${width * 0.7}" cy="${top * 0.3}" r="${width * 0.085}" fill="${palette.sun}"/>`,
  ].join('')
  const veil = (at: number) =>
    `<ellipse cx="${width * random()}" cy="${top * at}" rx="${width * 0.7}" ry="${height * 0.03}" fill="${palette.mist}" opacity=".7" filter="url(#mist)"/>`
  const layers = [0, 1, 2, 3]
    .map(
      (layer) =>
        mountains(random, layer, width, top * (0.72 + layer * 0.1), top * (0.52 - layer * 0.1)) +
        veil(0.74 + layer * 0.09),
    )
    .join('')
  const unit = width / 440
  const cloud = (x: number, y: number, size: number) =>
    cloudShape(width * x, top * y, size * unit, 'url(#cloud)', palette.far, 0.9)
  const clouds = cloud(0.16, 0.46, 0.62) + cloud(0.92, 0.6, 0.74) + cloud(0.46, 0.8, 0.5)
  // in a low picture the clouds would leave no more of them than a needle
  const isDrowned = land.ground === 'clouds' && height - top < LEAST_SEA
  const houses = isDrowned
    ? ''
    : pavilion(width * 0.28, top * 0.82, 0.55 * unit, palette.near) +
      pavilion(width * 0.8, top * 0.88, 0.75 * unit, palette.near)
  const pines = pine(4, top + 6, 0.72 * unit, palette.near) + pine(width - 4, top + 2, -0.56 * unit, palette.near)
  const body = [
    defs(paints(palette, width, height)),
    `<rect width="${width}" height="${height}" fill="url(#sky)"/>`,
    sun,
    birds(random, width, top, palette.near),
    layers,
    clouds,
    houses,
    pines,
    ground(land, random, width, height, palette),
  ].join('')
  return picture(width, height, body)
}

/** white jade disc with golden rings; a figure stands on its middle, at 44 % of the height */
export function stage(width: number, height: number): string {
  const x = width / 2
  const y = height * 0.44
  const ring = (size: number, paint: string) =>
    `<ellipse cx="${x}" cy="${y}" rx="${width * 0.49 * size}" ry="${height * 0.41 * size}" ${paint}/>`
  const petals = times(16, (i) => `<path transform="rotate(${i * 22.5})" d="M0-62Q26-100 0-148Q-26-100 0-62Z"/>`)
  const paints =
    radial('jade', ['#ffffff', '#e2efe2', '#9cc2b4'], 'cx="50%" cy="42%" r="62%"') +
    linear('side', ['#6fa094', '#1f4a4c']) +
    linear('gold', ['#fff6cc', '#eebe5a', '#9c6420'])
  return picture(
    width,
    height,
    [
      defs(paints),
      `<g transform="translate(0 ${height * 0.13})">`,
      ring(1, 'fill="url(#side)" stroke="#0c1c24" stroke-width="3"'),
      '</g>',
      `<g transform="translate(0 ${height * 0.05})">`,
      ring(1, 'fill="none" stroke="url(#gold)" stroke-width="5"'),
      '</g>',
      ring(1, 'fill="url(#jade)" stroke="#0c1c24" stroke-width="2"'),
      ring(0.94, 'fill="none" stroke="url(#gold)" stroke-width="6"'),
      ring(0.62, 'fill="none" stroke="#c99a48" stroke-opacity=".7" stroke-width="3"'),
      `<g transform="translate(${x} ${y}) scale(${((width * 0.49 * 0.9) / 150).toFixed(3)} ${((height * 0.41 * 0.9) / 150).toFixed(3)})" fill="#8fbcae" fill-opacity=".35" stroke="#5f9486" stroke-opacity=".6" stroke-width="1.500">`,
      petals,
      '</g>',
    ].join(''),
  )
}
