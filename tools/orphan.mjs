// Whoever is in an endless loop doesn't hear that the process that has started him is gone, and would run for ever: this
// thread beside him does, and ends him.
import { workerData as starter } from 'node:worker_threads'

/** milliseconds in which he may still end by himself */
const PATIENCE = 5000

function isAlone() {
  try {
    process.kill(starter, 0)
    // a process that nobody has buried yet still has its number, but no children any more
    return process.ppid !== starter
  } catch {
    return true
  }
}

setInterval(() => isAlone() && setTimeout(() => process.kill(process.pid, 'SIGKILL'), PATIENCE), 1000)
