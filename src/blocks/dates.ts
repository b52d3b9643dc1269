import dayjs from 'dayjs'

/** How records write their times. */
export const today = (): string => dayjs().format('YYYY-MM-DD')
export const now = (): string => dayjs().format('YYYY-MM-DD HH:mm:ss')
export const timeStamp = (): string => dayjs().format('YYYYMMDDHHmmss')
