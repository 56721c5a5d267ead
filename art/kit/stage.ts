// The stage under a figure.
import { defs, linear, picture, radial, times } from './svg'

/** white jade disc with golden rings; a figure stands on its middle, at 44 % of the height */
export function stage(width: number, height: number): string {
  const x = width / 2
  const y = height * 0.44
  // `size` is a share of the full disc, so the rings stay concentric and equally flat.
  const ring = (size: number, paint: string) =>
    `<ellipse cx="${x}" cy="${y}" rx="${width * 0.49 * size}" ry="${height * 0.41 * size}" ${paint}/>`
  // Drawn around 0 0 with tips at 148. The group below scales 150 to 90% of the disc's radii,
  // after the turning, so the petals flatten together with the rings.
  const petals = times(16, (i) => `<path transform="rotate(${i * 22.5})" d="M0-62Q26-100 0-148Q-26-100 0-62Z"/>`)
  const paints =
    radial('jade', ['#ffffff', '#e2efe2', '#9cc2b4'], 'cx="50%" cy="42%" r="62%"') +
    linear('side', ['#6fa094', '#1f4a4c']) +
    linear('gold', ['#fff6cc', '#eebe5a', '#9c6420'])
  // The side is the same ellipse, 13% of the height lower; the jade top covers all but its lower
  // rim, which shows as thickness. Its lowest point is at 0.44 + 0.41 + 0.13 = 0.98 of the height.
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
