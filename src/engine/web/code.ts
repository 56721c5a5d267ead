import { SILENCE } from '../arrival'
// Scripts that come while the game runs.
import { ask } from './files'
import { LATE, within } from './patience'

/** milliseconds that a script which has been late takes at most once its file is there */
const COMES = 5000

let isSpoiled = false

/** Whether a script is missing for which only a new page can ask again: browsers don't, once it hangs or was damaged. */
export const isPageSpoiled = (): boolean => isSpoiled

/** Browsers look for a script where they keep files: as soon as these are right, it can be had. */
async function loadRenewed<Code>(load: () => Promise<Code>, files: readonly string[], patience: number): Promise<Code> {
  await Promise.all(files.map((file) => ask(file, true)))
  const coming = load()
  try {
    return await within(coming, patience)
  } catch (error) {
    isSpoiled = true
    const comeAfterAll = () => {
      isSpoiled = false
    }
    coming.then(comeAfterAll, () => {})
    throw error === LATE ? new Error(`no answer for ${files[0]}`) : error
  }
}

/** A release has all its imports go through this; `files` are those that it may lack. */
export async function fetchCode<Code>(load: () => Promise<Code>, files: readonly string[]): Promise<Code> {
  const coming = load()
  try {
    return await within(coming, SILENCE)
  } catch (error) {
    // a slow line may still bring it
    return error === LATE ? Promise.race([coming, loadRenewed(load, files, COMES)]) : loadRenewed(load, files, SILENCE)
  }
}
