/** Files of a native package, below its own writable folder. */
export interface NativeFiles {
  readonly writablePath: string
  /** in which folders the game's files are looked for, first come first served */
  searchPaths: string[]
  /** null without such a file; a relative path is a file of the package itself, without regard to `searchPaths` */
  read(path: string): Promise<Uint8Array | null>
  /** makes the folders on the way */
  write(path: string, bytes: Uint8Array): Promise<void>
  rename(from: string, to: string): Promise<void>
  /** with everything inside; no error if there is no such folder */
  remove(path: string): Promise<void>
}

/** The functions that a native package offers to the game inside it; browsers and mini-games have none. */
export interface NativeBridge {
  readonly os: 'Android' | 'iOS'
  readonly isOversea?: boolean
  /** the package brings its own background of the login page */
  readonly customLoginBg?: boolean
  readonly files?: NativeFiles
  send(event: string, text: string): void
  /** set by the game */
  onMessage?: (event: string, text: string) => void
}

export function nativeBridge(): NativeBridge | undefined {
  return (globalThis as { nativeBridge?: NativeBridge }).nativeBridge
}
