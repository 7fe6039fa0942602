import { createNavigatorFactory, StackRouter, useNavigationBuilder } from '@react-navigation/native'
import type { ReactNode } from 'react'

function PlainStack({ children }: { children: ReactNode }) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(StackRouter, { children })
  return <NavigationContent>{state.routes.map(({ key }) => descriptors[key]?.render())}</NavigationContent>
}

/** For unit tests: a stack of screens without any looks. */
export const createPlainStack = createNavigatorFactory(PlainStack)
