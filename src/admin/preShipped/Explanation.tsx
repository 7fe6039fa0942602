import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { Card, ConsoleText } from '@/admin/kit'

export const Explanation = () => (
  <Card>
    <ConsoleText weight="bold">What this tab is</ConsoleText>
    <Line>
      Lists and patterns flagged here get baked into the app so they work offline on a brand-new install that
      has never connected to the internet. They are a <Bold>fallback floor only</Bold>: the moment the app
      loads cached or live data, these are replaced by the current versions (matched by ID), so users never
      see duplicates or outdated copies.
    </Line>
    <ConsoleText weight="bold">How to use</ConsoleText>
    <Line>1) Toggle on a small set: two or three lists. Patterns are tiny, so all of them may ship.</Line>
    <Line>
      2) Tap <Bold>Export pre-shipped files</Bold> to get the two JSON files.
    </Line>
    <Line>
      3) Drop them in <Bold>/data/</Bold> and ship a new app build.
    </Line>
    <Line>4) Update ~once a year: re-toggle, re-export, re-ship.</Line>
    <ConsoleText tone="faint" size="body" style={styles.line}>
      ⚠️ What you change here reaches users only with the next app store build: pre-shipped content lives
      inside the app, not in the content store. The Activity log records every toggle.
    </ConsoleText>
  </Card>
)

const Line = ({ children }: { children: ReactNode }) => (
  <ConsoleText tone="soft" size="body" style={styles.line}>
    {children}
  </ConsoleText>
)

const Bold = ({ children }: { children: string }) => (
  <ConsoleText size="body" weight="bold">
    {children}
  </ConsoleText>
)

const styles = StyleSheet.create({ line: { lineHeight: 20 } })
