/*
 * Message types as data, without generated code: the client, the local world
 * and the compiler read the same tables.
 *
 *   export const items = schema(
 *     { Req_Item_Use: { code: [1, 'int32'], count: [2, 'string'], index: [3, 'int32?'] } },
 *     { 10501: 'Req_Item_Use' },
 *   )
 *   declare module './schema' {
 *     interface Schema extends Of<typeof items> {}
 *   }
 *
 * A field is [number on the wire, type]. "[]" makes a list. "?" marks what may
 * be missing; every other field is always there, with 0, "", false, an empty
 * list or an empty message when the sender left it out.
 */

interface Scalars {
  int32: number
  /** a whole number of up to 53 bits: role ids, moments, big counters */
  int64: number
  double: number
  bool: boolean
  string: string
  bytes: Uint8Array
}

export type Field = readonly [number: number, type: string]
export type Fields = { readonly [name: string]: Field }
export interface SchemaPart {
  /** where it stands, for errors */
  readonly file?: string
  readonly types: { readonly [name: string]: Fields }
  /** message id -> name of its type */
  readonly ids: { readonly [id: number]: string }
}

/** type name -> its fields, and message id -> type name; every file of this folder adds its own */
// biome-ignore lint/suspicious/noEmptyInterface: the files of this folder fill it
export interface Schema {}

/** What one file adds to `Schema`. */
export type Of<Part extends SchemaPart> = Part['types'] & Part['ids']

export type TypeName = Extract<keyof Schema, string>
export type MessageId = Extract<keyof Schema, number>

type Value<Type> = Type extends keyof Scalars ? Scalars[Type] : Type extends TypeName ? Message<Type> : never
type FieldValue<Type> = Type extends `${infer One}[]`
  ? Value<One>[]
  : Type extends `${infer One}?`
    ? Value<One>
    : Value<Type>
type MayMiss<F> = { [K in keyof F]: F[K] extends readonly [number, `${string}?`] ? K : never }[keyof F]
type TypeOf<F> = F extends readonly [number, infer Type] ? FieldValue<Type> : never

/** A decoded message of this type. */
export type Message<Name extends TypeName> = {
  -readonly [K in Exclude<keyof Schema[Name], MayMiss<Schema[Name]>>]: TypeOf<Schema[Name][K]>
} & { -readonly [K in MayMiss<Schema[Name]>]?: TypeOf<Schema[Name][K]> }

/** message id -> body */
export type Bodies = { [Id in MessageId]: Schema[Id] extends TypeName ? Message<Schema[Id]> : never }

/** A message as a sender may write it: what it leaves out goes as 0, "", false or empty. */
export type Draft<Body> = Body extends Uint8Array
  ? Body
  : Body extends (infer One)[]
    ? Draft<One>[]
    : Body extends object
      ? { [K in keyof Body]?: Draft<Body[K]> }
      : Body

export function schema<
  const Types extends { readonly [name: string]: Fields },
  const Ids extends { readonly [id: number]: string },
>(types: Types, ids: Ids): { readonly types: Types; readonly ids: Ids } {
  return { types, ids }
}
