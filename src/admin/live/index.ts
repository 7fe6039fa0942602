// Components that follow the cloud: a document, or a list.
export { useLiveDocument, useLiveList } from './useLive'
