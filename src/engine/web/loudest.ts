// Many sounds at once add up to more than a loudspeaker can do. All of them pass here: what is too loud together gets
// softer for a moment, and what comes too suddenly for that loses its edge instead of breaking.

const THRESHOLD = -8
const RATIO = 20
/** the loudest that ever leaves, about a decibel below the limit, and from where on edges are round */
const LIMIT = 0.89
const ROUND_FROM = 0.7
/** how many times too loud a moment may be */
const REACH = 8
const POINTS = 4097

/** Compressors make everything louder by what they would take from the loudest: here it is given back. */
const RAISED = 10 ** ((0.6 * -(THRESHOLD - THRESHOLD / RATIO)) / 20)

function rounded(value: number): number {
  const size = Math.abs(value)
  const room = LIMIT - ROUND_FROM
  return size <= ROUND_FROM ? value : Math.sign(value) * (ROUND_FROM + room * Math.tanh((size - ROUND_FROM) / room))
}

/** where sounds go in; what comes out goes to `out` */
export function limiter(context: BaseAudioContext, out: AudioNode): AudioNode {
  const softer = new DynamicsCompressorNode(context, {
    threshold: THRESHOLD,
    knee: 0,
    ratio: RATIO,
    attack: 0.002,
    release: 0.15,
  })
  const scaled = new GainNode(context, { gain: 1 / RAISED / REACH })
  const curve = Float32Array.from({ length: POINTS }, (_, i) => rounded(REACH * ((2 * i) / (POINTS - 1) - 1)))
  softer.connect(scaled).connect(new WaveShaperNode(context, { curve })).connect(out)
  return softer
}
