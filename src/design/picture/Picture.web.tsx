import { useRef } from 'react'
import type { PictureProps } from './types'

const FADE_IN = [{ opacity: 0 }, { opacity: 1 }]

/** Rejects when it cannot be had. */
export function fetchPicture(uri: string): Promise<unknown> {
  const image = new Image()
  image.src = uri
  return image.decode()
}

/** The browser's own element: in long lists it costs a fraction of React Native's. */
export function Picture({ uri, width, height, radius, onError }: PictureProps) {
  const wasThere = useRef(false)
  return (
    <img
      ref={image => {
        if (image) wasThere.current = image.complete
      }}
      src={uri}
      alt=""
      decoding="async"
      draggable={false}
      onLoad={event => wasThere.current || event.currentTarget.animate(FADE_IN, 120)}
      onError={onError}
      style={{ display: 'block', objectFit: 'cover', width, height, borderRadius: radius }}
    />
  )
}
