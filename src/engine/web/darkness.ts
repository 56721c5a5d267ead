/** milliseconds in which a browser mostly gives the graphics chip back */
const PATIENCE = 5000

/** Whoever has looked at a dark screen for a while is told, and told again when there is one to draw on. */
export function watchDarkness(canvas: HTMLCanvasElement, tell: (isDark: boolean) => void): void {
  let timer = 0
  const wait = () => {
    // nobody looks at a page in the background, and many lose the chip there
    timer = window.setTimeout(() => (document.hidden ? wait() : tell(true)), PATIENCE)
  }
  canvas.addEventListener('webglcontextlost', wait)
  canvas.addEventListener('webglcontextrestored', () => {
    clearTimeout(timer)
    tell(false)
  })
  if (canvas.getContext('webgl2')?.isContextLost()) {
    wait()
  }
}
