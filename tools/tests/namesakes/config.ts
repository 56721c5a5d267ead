export const config = 'config of the namesakes'
