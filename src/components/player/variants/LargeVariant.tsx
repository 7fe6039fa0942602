import { DesignGate } from '@/design'
import { LargeVariantV1 } from '../firstDesign/LargeVariantV1'
import { LargeVariantV2 } from './LargeV2'

export const LargeVariant = () => <DesignGate v1={LargeVariantV1} v2={LargeVariantV2} />
