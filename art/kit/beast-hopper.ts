// The body of a beast that stands upright on a single foot, in parts that lie at their places in the whole.
import { MAIN, PALE } from './beast-head'
import { shape, stroke } from './svg'

const LEG = 'url(#leg)'

export const HOPPER = {
  leg:
    shape('M194 350C182 392 200 420 204 440H276C280 420 298 392 286 350Z', LEG) +
    shape('M172 448Q174 424 210 422H270Q306 424 308 448Q304 464 240 464Q176 464 172 448Z', PALE, 4) +
    stroke('M206 446V460M229 448V462M251 448V462M274 446V460', '#2a1a26', 3),
  trunk:
    shape('M182 232C144 262 140 334 170 368Q240 390 310 368C340 334 336 262 298 232Z', MAIN) +
    shape('M198 250C188 290 194 328 212 350Q240 360 268 350C286 328 292 290 282 250Z', PALE, 3) +
    stroke('M222 318Q240 326 258 318M226 336Q240 342 254 336', '#2a1a26', 3, 0.35),
  /** the left arm; the right one is its mirror image */
  arm:
    shape(
      'M190 248C138 262 104 314 102 368C100 392 120 404 142 398C162 390 158 366 158 356C160 330 178 312 204 300Z',
      LEG,
    ) + stroke('M116 380V396M132 382V400', '#2a1a26', 3),
} as const
