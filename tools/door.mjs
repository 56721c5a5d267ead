// A port of this machine that is open before there is anybody to answer: who asks waits for him.
import { createServer } from 'node:http'

/** in use, or, as systems do with whole ranges, reserved for others */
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
