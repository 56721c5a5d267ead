// Joins the declarations of several files.

/**
 * Returns what all files export under this name, by its keys. Two files with the same key are an error, because one of the two
 * declarations would be lost.
 */
export function declared<T>(files: { readonly [file: string]: unknown }, name: string): { readonly [key: string]: T } {
  const all: { [key: string]: T } = {}
  const places = new Map<string, string>()
  for (const [file, exports] of Object.entries(files)) {
    const own = (exports as { readonly [name: string]: { readonly [key: string]: T } | undefined })[name] ?? {}
    for (const [key, one] of Object.entries(own)) {
      const other = places.get(key)
      if (other !== undefined) {
        throw new Error(`${name}: two files declare ${key}: ${other} and ${file}`)
      }
      places.set(key, file)
      all[key] = one
    }
  }
  return all
}
