import { unmarked } from '../engine'

/** Tags that the game itself has written: a text takes them as they are. */
export class Rich {
  constructor(private readonly tags: string) {}

  toString(): string {
    return this.tags
  }
}

export const rich = (tags: string): Rich => new Rich(tags)

/** A value as a text shows it. Markup in texts that players have typed has no effect. */
export const asWords = (value: unknown): string => (value instanceof Rich ? String(value) : unmarked(String(value)))
