// Runs in the page of `npm start`: reloads the page when a source has changed, and shows faults in sources.
const ADDRESS = location.origin.replace('http', 'ws')
/** milliseconds between two tries to reach the server */
const PAUSE = 1000
const LOOK = `position: fixed; inset: 0; z-index: 9; margin: 0; padding: 2em; overflow: auto; white-space: pre-wrap;
  background: #181818f0; color: #ff9d9d; font: 14px monospace; user-select: text`

const shown = document.createElement('pre')
shown.style.cssText = LOOK
shown.title = 'click to continue with the page as it was before'
shown.onclick = () => shown.remove()

/** @param {boolean} wasLost */
function listen(wasLost) {
  const line = new WebSocket(ADDRESS, 'changes')
  line.onopen = () => wasLost && location.reload()
  line.onmessage = ({ data }) => {
    const { isOld, fault } = JSON.parse(data)
    isOld && location.reload()
    shown.textContent = fault
    fault ? document.body.append(shown) : shown.remove()
  }
  line.onclose = () => setTimeout(listen, PAUSE, true)
}

listen(false)
