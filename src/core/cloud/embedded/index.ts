/*
 * Creates the one shared device backend; starter content loads on first need.
 */
import { EmbeddedCloud } from './EmbeddedCloud'
import { loadStarterContent } from './starterContent'

export const embeddedCloud = new EmbeddedCloud(loadStarterContent)
