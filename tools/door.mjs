// Opens a port of this machine before the server is ready: requests wait until then.
import { createServer } from 'node:http'

/** the port is in use, or in a range that the system reserves */
const TAKEN = ['EADDRINUSE', 'EACCES']

function listen(server, port) {
  return new Promise((resolve, reject) => {
    const begin = () => {
      server.off('error', fail)
      resolve(true)
    }
    const fail = (error) => {
      server.off('listening', begin)
      TAKEN.includes(String(error.code)) ? resolve(false) : reject(error)
    }
    server.once('error', fail).once('listening', begin).listen(port, '127.0.0.1')
  })
}

/** Opens the port, or the next free one. */
export async function openDoor(port) {
  let letIn
  const answering = new Promise((resolve) => {
    letIn = resolve
  })
  const server = createServer(async (request, response) => (await answering)(request, response))
  while (!(await listen(server, port))) {
    port++
  }
  return { server, port: server.address().port, letIn }
}
