// Components by the names that prefabs save.
import type { Component } from './component'

// biome-ignore lint/suspicious/noExplicitAny: any component class, whatever its constructor
export type AnyComponentClass<T extends Component = Component> = abstract new (...args: any[]) => T
export type ComponentClass<T extends Component = Component> = new () => T

const classes = new Map<string, ComponentClass>()

export function register(name: string, cls: ComponentClass): void {
  classes.set(name, cls)
}

export function componentClass(name: string): ComponentClass | undefined {
  return classes.get(name)
}

export function registeredNames(): string[] {
  return [...classes.keys()]
}
