// The console's area "Content Filters": which words the app hides.
export { ContentFilterViewer } from './ContentFilterViewer'
