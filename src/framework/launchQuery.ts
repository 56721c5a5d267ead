/** `cfgTag` becomes part of a path. */
const SAFE_PATH_PART = /^(?!.*\.\.)[\w.-]+$/

/** A text from outside that may stand in a path, or nothing. */
export function safePathPart(text: string | null | undefined): string {
  return text && SAFE_PATH_PART.test(text) ? text : ''
}

/** The parameters with which the client was started. */
export class LaunchQuery {
  private readonly values: URLSearchParams

  constructor(query: string) {
    this.values = new URLSearchParams(query)
  }

  get(name: string): string {
    return this.values.get(name) ?? ''
  }

  get cfgTag(): string {
    return safePathPart(this.get('cfgTag'))
  }

  get testMode(): string {
    return this.get('testMode')
  }

  /** switches logging on in release packages */
  get log(): string {
    return this.get('log')
  }

  /** replaces the package type of the version asset; 0 when not given */
  get pkgType(): number {
    return Number(this.get('pkgType')) || 0
  }

  get showGM(): string {
    return this.get('showGM')
  }
}
