// Runs in the browser for browser.test.ts: a track that plays in a loop while something silences the page.
import type { Voice } from '../sound'
import { WebSpeaker } from './audio'

const speaker = new WebSpeaker()
let music: Voice | undefined

export async function playInSilence(): Promise<void> {
  await speaker.open().suspend()
  music ??= speaker.start(speaker.open().createBuffer(1, 80_000, 8000), { volume: 1, loop: true, position: 0 })
}

export const position = (): number | undefined => music?.position
