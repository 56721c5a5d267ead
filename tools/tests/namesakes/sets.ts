export const sets = 'sets of the namesakes'
