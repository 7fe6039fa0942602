// Components that follow the cloud: a document, or a list.
export { type Live, useLiveDocument, useLiveList } from './useLive'
