/** tabs of the companions' pages */
export const words = {
  'systab/st': '神通',
  'systab/xl': '仙侣',
  'systab/fz': '法阵',
}
