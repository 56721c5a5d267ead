// Components by the names that prefabs save.
import type { Component } from './component'

// biome-ignore lint/suspicious/noExplicitAny: any component class, with any constructor
export type AnyComponentClass<T extends Component = Component> = abstract new (...args: any[]) => T
export type ComponentClass<T extends Component = Component> = new () => T

const classes = new Map<string, ComponentClass>()

/** A name belongs to one class: otherwise a cell would depend on which window opened first. */
export function register(name: string, cls: ComponentClass): void {
  if ((classes.get(name) ?? cls) !== cls) {
    throw new Error(`two component classes are registered as "${name}"`)
  }
  classes.set(name, cls)
}

export function componentClass(name: string): ComponentClass | undefined {
  return classes.get(name)
}
