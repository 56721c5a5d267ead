/** How the game wants the graphics chip; whoever asks first decides for everybody. */
export const CONTEXT: WebGLContextAttributes = {
  alpha: false,
  antialias: false,
  depth: false,
  stencil: true,
  powerPreference: 'low-power',
}
