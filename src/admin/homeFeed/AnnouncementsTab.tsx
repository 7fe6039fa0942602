import { useState } from 'react'
import { AutomatedMessages } from '@/admin/messages'
import { mayLeaveEditor } from '@/components/editor'
import { Posts } from './Posts'
import { type SubTab, SubTabToggle } from './SubTabToggle'

export function AnnouncementsTab() {
  const [subTab, setSubTab] = useState<SubTab>('manual')
  const toggle = (
    <SubTabToggle
      value={subTab}
      onChange={async next => {
        if (await mayLeaveEditor()) setSubTab(next)
      }}
    />
  )
  return subTab === 'manual' ? <Posts toggle={toggle} /> : <AutomatedMessages toggle={toggle} />
}
