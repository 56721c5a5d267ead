/** the path of one file with all that the given one imports from this project */
export function bundle(file: string): Promise<string>
/** runs it in this process, once what it needs is there, too */
export function run(file: string, needed?: Promise<void>): Promise<void>
/** with which the engine fights best */
export const ENGINE_FLAGS: readonly string[]
