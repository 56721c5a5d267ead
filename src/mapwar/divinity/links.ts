// The links between places. A link holds in both directions, no matter which row names it.

export type LinkGraph = ReadonlyMap<number, ReadonlySet<number>>

export function graphOf(rows: readonly { readonly id: number; readonly link: readonly number[] }[]): LinkGraph {
  const graph = new Map<number, Set<number>>()
  const nodeOf = (code: number): Set<number> => {
    const node = graph.get(code) ?? new Set()
    graph.set(code, node)
    return node
  }
  for (const { id, link } of rows) {
    const own = nodeOf(id)
    for (const code of link) {
      own.add(code)
      nodeOf(code).add(id)
    }
  }
  return graph
}

/** All held places that are connected with the start through held places, without the start. */
export function connectedTo(graph: LinkGraph, start: number, isHeld: (code: number) => boolean): Set<number> {
  const accepted = new Set<number>()
  const queue = graph.has(start) ? [start] : []
  for (const code of queue) {
    if (!accepted.has(code) && isHeld(code)) {
      accepted.add(code)
      queue.push(...[...(graph.get(code) ?? [])].filter((next) => !accepted.has(next)))
    }
  }
  accepted.delete(start)
  return accepted
}
