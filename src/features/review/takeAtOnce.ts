import { getStorage, setStorage } from '@/platform/storage'

const KEY = 'dr_confirm'

/** This phone takes a waiting review order without asking first. */
export const takesAtOnce = () => getStorage(KEY) === true
export const setTakesAtOnce = (isOn: boolean) => setStorage(KEY, isOn)
