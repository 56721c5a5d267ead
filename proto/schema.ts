/*
 * Message types as data, without generated code: the client, the local world and the compiler read the same tables.
 *
 *   export const items = schema(
 *     { Req_Item_Use: { code: [1, 'int32'], count: [2, 'string'], index: [3, 'int32?'] } },
 *     { useThing: [10501, 'Req_Item_Use'] },
 *     { thing: [30501, 'Res_Item_Info'] },
 *   )
 *   declare module './schema' {
 *     interface Parts {
 *       items: typeof items
 *     }
 *   }
 *
 * The client's requests come first, then the server's messages: `Ask.useThing` and `Tell.thing` stand for their numbers.
 * A field is [number in the encoded message, type]. "[]" makes a list. A field with "?" may be missing; every other field is
 * always there, with 0, "", false, an empty list or an empty message if the sender has left it out.
 */

interface Scalars {
  int32: number
  /** a whole number of up to 53 bits: role ids, times, large counters */
  int64: number
  double: number
  bool: boolean
  string: string
  /** the name of a player or a guild: a string that is shown in one line, and cut to the room that screens have */
  name: string
  bytes: Uint8Array
}

export type Field = readonly [number: number, type: string]
export type Fields = { readonly [name: string]: Field }
/** name of a message -> its id and its type */
export type Messages = { readonly [name: string]: readonly [id: number, type: string] }
export interface SchemaPart {
  /** the name of the file, for error messages */
  readonly file?: string
  readonly types: { readonly [name: string]: Fields }
  readonly asks: Messages
  readonly tells: Messages
}

/** Each file of this folder adds its own schema. */
// biome-ignore lint/suspicious/noEmptyInterface: the files of this folder fill it
export interface Parts {}

type Merged<One> = (One extends unknown ? (one: One) => void : never) extends (all: infer All) => void ? All : never
type All<Side extends 'types' | 'asks' | 'tells'> = Merged<Parts[keyof Parts][Side]>
type ById<Rows extends Messages> = { [Name in keyof Rows as Rows[Name][0]]: Rows[Name][1] }
type Ids<Rows> = { readonly [Name in keyof Rows]: Rows[Name] extends readonly [infer Id, string] ? Id : never }

/** type name -> its fields, and message id -> type name */
interface Schema extends All<'types'>, ById<All<'asks'>>, ById<All<'tells'>> {}

export type AskIds = Ids<All<'asks'>>
export type TellIds = Ids<All<'tells'>>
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

/** A message as its sender fills it: missing fields are sent as 0, "", false or empty. */
export type Draft<Body> = Body extends Uint8Array
  ? Body
  : Body extends (infer One)[]
    ? Draft<One>[]
    : Body extends object
      ? { [K in keyof Body]?: Draft<Body[K]> }
      : Body

export function schema<
  const Types extends { readonly [name: string]: Fields },
  const Asks extends Messages,
  const Tells extends Messages,
>(types: Types, asks: Asks, tells: Tells): { readonly types: Types; readonly asks: Asks; readonly tells: Tells } {
  return { types, asks, tells }
}
