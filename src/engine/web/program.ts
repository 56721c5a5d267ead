// The one shader program: textured quads, each with its own colour, texture and style.
import { startProgram } from './early.ts'

/** textures that one draw call may use; every WebGL2 browser offers at least sixteen */
export const UNITS = 8
/** the numbers of a corner: place, place on the picture, colour; texture with style, and the colour that replaces black */
export const CORNER = 6

const VERTEX = `#version 300 es
layout(location=0) in vec2 place;
layout(location=1) in vec2 uv;
layout(location=2) in vec4 colour;
layout(location=3) in vec4 kind;
uniform vec2 size;
out vec2 at;
out vec2 spot;
out vec4 tint;
out vec3 dark;
flat out int unit;
flat out float grey;
void main() {
  int style = int(kind.x * 255. + .5) >> 3;
  at = uv;
  spot = place;
  unit = int(kind.x * 255. + .5) & 7;
  grey = float(style & 1);
  // light that is added covers nothing behind it
  tint = vec4(colour.rgb * colour.a, (style & 2) == 0 ? colour.a : 0.);
  dark = kind.yzw * colour.a;
  gl_Position = vec4(place / size * 2. - 1., 0., 1.);
}`

const picks = Array.from(
  { length: UNITS },
  (_, unit) => `${unit < UNITS - 1 ? `if (unit == ${unit}) ` : ''}pixel = texture(pages[${unit}], at, -.5);`,
)

const FRAGMENT = `#version 300 es
precision highp float;
in vec2 at;
in vec2 spot;
in vec4 tint;
in vec3 dark;
flat in int unit;
flat in float grey;
uniform vec4 edges;
uniform vec4 slopes;
uniform sampler2D pages[${UNITS}];
out vec4 pixel;
void main() {
  ${picks.join('\n  else ')}
  pixel = pixel * tint + vec4((pixel.a - pixel.rgb) * dark, 0.);
  pixel.rgb = mix(pixel.rgb, vec3(dot(pixel.rgb, vec3(.299, .587, .114))), grey);
  vec4 near = clamp(vec4(spot - edges.xy, edges.zw - spot) * slopes, 0., 1.);
  pixel *= near.x * near.y * near.z * near.w;
}`

export const SOURCES = [VERTEX, FRAGMENT] as const

/** `program`: the shaders that the page's first lines have begun to compile, see early.ts */
type Context = WebGL2RenderingContext & { program?: WebGLProgram }

export function newProgram(gl: Context): WebGLProgram {
  const { program = startProgram(gl, SOURCES) } = gl
  // of no use any more when the graphics chip has forgotten everything
  delete gl.program
  return program
}

/** where the numbers go that hold for a whole frame or draw call */
export interface Uniforms {
  /** logical size of the screen */
  size: WebGLUniformLocation | null
  /** left, bottom, right and top edge of the mask, and how steeply things fade there */
  edges: WebGLUniformLocation | null
  slopes: WebGLUniformLocation | null
}

/** makes the program current */
export function useProgram(gl: WebGL2RenderingContext, program: WebGLProgram): Uniforms {
  if (!gl.getProgramParameter(program, gl.LINK_STATUS) && !gl.isContextLost()) {
    const logs = gl.getAttachedShaders(program)?.map((shader) => gl.getShaderInfoLog(shader))
    throw new Error(`The graphics chip refused the shaders: ${gl.getProgramInfoLog(program)} ${logs?.join(' ')}`)
  }
  gl.useProgram(program)
  const units = Array.from({ length: UNITS }, (_, unit) => unit)
  gl.uniform1iv(gl.getUniformLocation(program, 'pages'), units)
  const find = (name: string) => gl.getUniformLocation(program, name)
  return { size: find('size'), edges: find('edges'), slopes: find('slopes') }
}

export function describeCorners(gl: WebGL2RenderingContext): void {
  const bytes = CORNER * 4
  const describe = (location: number, size: number, type: number, offset: number) => {
    gl.enableVertexAttribArray(location)
    gl.vertexAttribPointer(location, size, type, type === gl.UNSIGNED_BYTE, bytes, offset)
  }
  describe(0, 2, gl.FLOAT, 0)
  describe(1, 2, gl.FLOAT, 8)
  describe(2, 4, gl.UNSIGNED_BYTE, 16)
  describe(3, 4, gl.UNSIGNED_BYTE, 20)
}
