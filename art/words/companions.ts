/** tabs of the companions' pages */
export const words = {
  'systab/xl': '仙侣',
  'systab/fz': '法阵',
}
