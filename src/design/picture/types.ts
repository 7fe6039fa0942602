export interface PictureProps {
  uri: string
  width: number
  height: number
  radius?: number
  onError?: () => void
}
