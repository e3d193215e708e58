import type { PhotoProps } from './photoProps'

/** The browser's own picture: it stands there with the first drawing, which counts where dozens open at once. */
export const Photo = ({ address, fit, name = '', onLoad, onError }: PhotoProps) => (
  <img
    src={address}
    alt={name}
    draggable={false}
    decoding="async"
    onLoad={({ currentTarget: { naturalWidth, naturalHeight } }) =>
      onLoad?.({ width: naturalWidth, height: naturalHeight })
    }
    onError={onError}
    style={{ position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: fit }}
  />
)
