export { getStorage } from 'firebase/storage'
