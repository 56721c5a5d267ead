export { Asset } from './Asset'
export { assets } from './assets'
export { BitmapFont, type Glyph, readBitmapFont } from './BitmapFont'
export { type AssetType, Bundle } from './Bundle'
export { AudioClip, BinaryAsset, FontAsset, JsonAsset, TextAsset } from './kinds'
export { build, completePrefabs, instantiate, Prefab } from './Prefab'
export { type Raw, type Reader, registerReader } from './readers'
export { Atlas, type FrameShape, type Insets, SpriteFrame, Texture } from './SpriteFrame'
export {
  type AssetEntry,
  type AssetKind,
  type AssetList,
  type AssetSource,
  type DecodedPicture,
  type Decoders,
  decoders,
  jsonOf,
  LostFile,
  MemorySource,
  makeOfFiles,
} from './source'
