/** compiles what "npm start" runs, where something has changed */
export function compileAllKept(): Promise<unknown>
/** whether something has changed since "world-main" or "art-studio" was compiled last */
export function isOutdated(name: string): boolean
/** the path of one file with all that the given one imports from this project */
export function bundle(file: string): Promise<string>
/** runs it in this process */
export function run(file: string): Promise<void>
/** with which the engine fights best */
export const ENGINE_FLAGS: readonly string[]
