export * from './item/BaseItem'
export * from './item/variants'
