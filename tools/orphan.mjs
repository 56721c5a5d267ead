// Runs in a thread beside a program and ends the program when its parent process has gone: in an endless loop the program
// wouldn't notice that, and would run for ever.
import { workerData as starter } from 'node:worker_threads'

/** milliseconds in which the program may still end by itself */
const PATIENCE = 5000

function isAlone() {
  try {
    process.kill(starter, 0)
    // a parent that has ended may still have its number, but no children any more
    return process.ppid !== starter
  } catch {
    return true
  }
}

setInterval(() => isAlone() && setTimeout(() => process.kill(process.pid, 'SIGKILL'), PATIENCE), 1000)
