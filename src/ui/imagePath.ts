// The grammar of image names: "common1#btn_add1", "picture@head/60010001", "gui/common/img/common1_bg/tips3_g3".

export interface ImagePath {
  /** empty for a remote address */
  bundle: string
  path: string
}

export function imagePath(name: string): ImagePath {
  const at = name.indexOf('@')
  const bundle = at < 0 ? 'resources' : name.slice(0, at)
  // Without an "@", at is -1 and the slice starts at 0, so the whole name is kept.
  const rest = name.slice(at + 1)
  if (rest === '' || rest.includes('http')) {
    return { bundle: '', path: rest }
  }
  const [folder = '', frame = 'spriteFrame'] = rest.split('#')
  if (folder.includes('/')) {
    return { bundle, path: `${folder}/${frame}` }
  }
  // The first run of letters names the feature: "common1#red_01" has the folder common1 and the
  // feature common, which gives gui/common/img/common1/red_01.
  const feature = /[a-z]+/i.exec(folder)?.[0] ?? ''
  return { bundle, path: `gui/${feature}/img/${folder}/${frame}` }
}
