import { useEffect, useMemo, useState } from 'react'
import { useStore } from '@/design'
import { FamilyRhymes, isRhymeless } from './FamilyRhymes'
import type { Family } from './families'

/** Follows the families of the list that is edited. */
export function useFamilyRhymes(families: readonly Family[], isReady: boolean) {
  const [rhymes] = useState(() => new FamilyRhymes())
  useEffect(() => {
    if (isReady) rhymes.follow(families)
  }, [rhymes, families, isReady])
  useEffect(() => () => rhymes.dispose(), [rhymes])
  return rhymes
}

/** Undefined until the family has been looked up. */
export const useFound = (rhymes: FamilyRhymes, familyId: number) =>
  useStore(rhymes, state => state.get(familyId))

/** The families that nothing rhymes with. */
export function useRhymeless(rhymes: FamilyRhymes, families: readonly Family[]): ReadonlySet<number> {
  const ids = useStore(rhymes, () => {
    const found = rhymes.getState()
    return families
      .filter(family => isRhymeless(family, found.get(family.familyId)))
      .map(({ familyId }) => familyId)
      .join()
  })
  return useMemo(() => new Set(ids ? ids.split(',').map(Number) : []), [ids])
}
