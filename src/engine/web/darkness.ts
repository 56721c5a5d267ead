/** milliseconds in which a browser mostly gives the graphics chip back */
const PATIENCE = 5000

/** Calls `tell` after the screen has been dark for a while, and again when the game can draw. */
export function watchDarkness(canvas: HTMLCanvasElement, tell: (isDark: boolean) => void): void {
  let timer = 0
  const wait = () => {
    // a page in the background isn't seen, and many lose the chip there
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
