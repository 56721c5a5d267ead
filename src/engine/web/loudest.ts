// Many sounds at once add up to more than a loudspeaker can play. All sounds pass here: if they are too loud together, they
// get softer for a moment, and sudden peaks are rounded.

const THRESHOLD = -8
const RATIO = 20
/** the loudest that ever leaves, about a decibel below the limit, and from where on edges are round */
const LIMIT = 0.89
const ROUND_FROM = 0.7
/** how many times too loud a moment may be */
const REACH = 8
const POINTS = 4097

/** Compressors raise the whole volume by as much as they take from the loudest sounds: this takes it back. */
const RAISED = 10 ** ((0.6 * -(THRESHOLD - THRESHOLD / RATIO)) / 20)

function rounded(value: number): number {
  const size = Math.abs(value)
  const room = LIMIT - ROUND_FROM
  return size <= ROUND_FROM ? value : Math.sign(value) * (ROUND_FROM + room * Math.tanh((size - ROUND_FROM) / room))
}

/** gives the node for incoming sounds; the result goes to `out` */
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
