import type { ReactNode } from 'react'
import type { AuditResourceType } from '@/admin/content'
import { Unread } from '@/admin/kit'
import { useStore } from '@/design'
import { ConsoleData, NOT_LOADED } from './ConsoleData'
import { LIST_OF } from './consoleLists'

interface Props {
  resourceType: AuditResourceType
  /** For example "The beats". */
  what: string
  /** What is there to see once the list was read. */
  children: ReactNode
}

/** A list that could not be read is not taken for an empty one. */
export function UnlessUnread({ resourceType, what, children }: Props) {
  const list = LIST_OF[resourceType]
  const isUnread = useStore(ConsoleData, state => list !== undefined && state[list] === NOT_LOADED)
  const error = useStore(ConsoleData, state => (list && state.errors[list]) ?? null)
  if (!list || !isUnread) return children
  return <Unread what={what} error={error} onRetry={() => void ConsoleData.refresh(list)} />
}
