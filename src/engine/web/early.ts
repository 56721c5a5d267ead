// Functions that a release's page runs before the game's code has come, so that the graphics chip is ready by then. The page
// has them as text, so they use nothing but each other.

type Sources = readonly [vertex: string, fragment: string]
type Colour = readonly [red: number, green: number, blue: number, alpha: number]

/** Starts to compile the shaders. The graphics chip does so in the background; the first use waits until it is done. */
export function startProgram(gl: WebGL2RenderingContext, [vertex, fragment]: Sources): WebGLProgram {
  const program = gl.createProgram() as WebGLProgram
  const add = (type: number, source: string) => {
    const shader = gl.createShader(type) as WebGLShader
    gl.shaderSource(shader, source)
    gl.compileShader(shader)
    gl.attachShader(program, shader)
  }
  add(gl.VERTEX_SHADER, vertex)
  add(gl.FRAGMENT_SHADER, fragment)
  gl.linkProgram(program)
  return program
}

/**
 * Loads lost or damaged scripts again until the first page is visible. Each try reloads the page past all caches. After some
 * tries, or when it takes long, the player reads an error and gets a button.
 */
export function bearLostScripts(tries: number, pause: number, patience: number): void {
  const key = 'lost scripts'
  /**
   * Whether another try is allowed. Where the browser can't store the number of tries, there is none, since it would never
   * end.
   */
  const countLost = (): boolean => {
    try {
      const lost = 1 + Number(sessionStorage.getItem(key))
      sessionStorage.setItem(key, String(lost > tries ? 0 : lost))
      return lost <= tries
    } catch {
      return false
    }
  }
  const after = (milliseconds: number) => new Promise((goOn) => setTimeout(goOn, milliseconds))
  let isOver = false
  const startAnew = () => {
    isOver = true
    // a browser has few lines to a server, and files that never come would keep them
    window.stop()
    const asking = document.querySelectorAll<HTMLElement & { src?: string; href?: string }>(
      'script[src], link[rel=modulepreload], link[rel=stylesheet]',
    )
    const renewed = [...asking].map(({ src, href }) =>
      fetch(src || href || '', { cache: 'reload' })
        .then((file) => file.text())
        .catch(() => ''),
    )
    Promise.race([Promise.all(renewed), after(patience)]).then(() => location.reload())
  }
  const say = (words: string) => {
    document.querySelector('#loading')?.remove()
    document.querySelector(words)?.removeAttribute('hidden')
  }
  const isOurs = (address: string) => address.includes('/code/')
  const onError = ({ target, error, filename }: ErrorEvent) => {
    const isStyle = target instanceof HTMLLinkElement && target.rel === 'stylesheet' && isOurs(target.href)
    const isLost = target instanceof HTMLScriptElement && isOurs(target.src)
    const isDamaged = error instanceof SyntaxError && isOurs(filename)
    if (isOver || !(isStyle || isLost || isDamaged) || !document.querySelector('#notLoaded')) {
      return
    }
    if (countLost()) {
      isOver = true
      after(pause).then(startAnew)
    } else if (!isStyle) {
      isOver = true
      say('#notLoaded')
    }
  }
  window.addEventListener('error', onError, true)
  document.addEventListener('DOMContentLoaded', () => {
    document.querySelector('#notLoaded a')?.addEventListener('click', (event) => {
      event.preventDefault()
      startAnew()
    })
    // a browser that can't run the page's next lines can't run the game either
    if (!('openScreen' in window)) {
      isOver = true
      say('#noGraphics')
    }
  })
  after(patience).then(() => document.querySelector('#loading') && say('#notLoaded'))
}

/** The whole window on a phone, in the middle of wide and of very narrow ones, sharp on fine screens. */
export function fitCanvas(canvas: HTMLCanvasElement): void {
  // wider windows than this keep the game in a column; the pictures of its pages reach so many times as high as they are wide;
  // more pixels across can hardly be told apart, but cost battery
  const [column, reach, finest] = [9 / 16, 2.5, 1080]
  const { innerWidth, innerHeight } = window
  const height = Math.min(innerHeight, Math.round(innerWidth * reach))
  const width = Math.min(innerWidth, Math.round(height * column))
  const [left, top] = [(innerWidth - width) / 2, (innerHeight - height) / 2]
  const ratio = Math.min(window.devicePixelRatio || 1, finest / width)
  // edges within a pixel of the screen are moved to its next one
  const pixels = (from: number, to: number) => Math.round(to * ratio) - Math.round(from * ratio)
  const size = { width: pixels(left, left + width), height: pixels(top, top + height) }
  // a canvas that is given a size, even its own, has to be made anew
  if (width > 0 && height > 0 && (canvas.width !== size.width || canvas.height !== size.height)) {
    Object.assign(canvas, size)
  }
  canvas.style.width = `${width}px`
  canvas.style.height = `${height}px`
  canvas.style.marginTop = `${top}px`
}

/** The ground of the screen, and the program for all that will stand on it. */
export function openScreen(selector: string, wanted: WebGLContextAttributes, ground: Colour, sources: Sources): void {
  const canvas = document.querySelector<HTMLCanvasElement>(selector)
  if (canvas) {
    fitCanvas(canvas)
  }
  const gl = canvas?.getContext('webgl2', wanted)
  if (canvas && gl) {
    const begin = () => {
      gl.clearColor(...ground)
      gl.clear(gl.COLOR_BUFFER_BIT)
      Object.assign(gl, { program: startProgram(gl, sources) })
    }
    begin()
    // a browser that takes the graphics chip away gives it back only on request, and the game may still be loading
    canvas.addEventListener('webglcontextlost', (event) => event.preventDefault())
    canvas.addEventListener('webglcontextrestored', begin)
  }
}
