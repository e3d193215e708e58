import { isScriptless, type FileFrameProps } from './storedFile'

/** A document of the application's own storage, as far as the browser can show it without running scripts of it. */
export const FileFrame = ({ address, type, title, fallback }: FileFrameProps) =>
  isScriptless(type) ? <iframe title={title} src={address} style={{ flex: 1, width: '100%', border: 0 }} /> : fallback
