/** The settings of the graphics chip; those of the first request count for all. */
export const CONTEXT: WebGLContextAttributes = {
  alpha: false,
  antialias: false,
  depth: false,
  stencil: true,
  powerPreference: 'low-power',
}

/** of the screen where nothing is drawn */
export const GROUND = [0.086, 0.196, 0.243, 1] as const
