// Opens a port of this machine before the server is ready: requests wait until then.
import { createServer } from 'node:http'

/** the port is in use, or in a range that the system reserves */
const TAKEN = ['EADDRINUSE', 'EACCES']

/**
 * Gives whether the port was free.
 * @param {import('node:http').Server} server
 * @param {number} port
 * @returns {Promise<boolean>}
 */
function listen(server, port) {
  return new Promise((resolve, reject) => {
    const begin = () => {
      server.off('error', fail)
      resolve(true)
    }
    const fail = (/** @type {NodeJS.ErrnoException} */ error) => {
      server.off('listening', begin)
      TAKEN.includes(String(error.code)) ? resolve(false) : reject(error)
    }
    server.once('error', fail).once('listening', begin).listen(port, '127.0.0.1')
  })
}

/**
 * @typedef {object} Door
 * @property {import('node:http').Server} server
 * @property {number} port
 * @property {(answer: import('node:http').RequestListener) => void} letIn from now on requests are answered, also those
 * that have waited
 */

/**
 * Opens the port, or the next free one; 0 stands for any free one.
 * @param {number} port
 * @returns {Promise<Door>}
 */
export async function openDoor(port) {
  /** @type {Door['letIn']} */
  let letIn = () => {}
  /** @type {Promise<import('node:http').RequestListener>} */
  const answering = new Promise((resolve) => {
    letIn = resolve
  })
  const server = createServer(async (request, response) => (await answering)(request, response))
  while (!(await listen(server, port))) {
    port++
  }
  const address = server.address()
  return { server, port: typeof address === 'object' && address ? address.port : port, letIn }
}
