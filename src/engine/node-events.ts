/**
 * Names the events that nodes emit about their own changes.
 */
export enum NodeEvent {
  Size = 'size',
  Anchor = 'anchor',
  Transform = 'transform',
  Parent = 'parent',
  ChildAdded = 'child-added',
  ChildRemoved = 'child-removed',
  Active = 'active-in-hierarchy',
}
