export const words = {
  'systab/19811': '盛会',
  'systab/19812': '争锋',
}
