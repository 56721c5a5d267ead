import type { RequestListener, Server } from 'node:http'

export interface Door {
  readonly server: Server
  readonly port: number
  /** from now on he answers, also those who have waited */
  letIn(answer: RequestListener): void
}

/** opens the port, or the next free one */
export function openDoor(port: number): Promise<Door>
