import type { ReactNode } from 'react'

/** What can be found out about a file without reading it. A file that is there but can't be read has no size. */
export interface FileLook {
  exists: boolean
  size?: number
}

/** A file as a form sends it. */
export interface FileToSend {
  uri: string
  name: string
  type: string
}

/** The path of a local file address: "file:///a/b" is "/a/b". */
export const pathOf = (address: string) => address.replace('file://', '')

/** Local files are named by a path; every other address leads out of the device or to the page's own memory. */
export const isLocalFile = (address: string) => pathOf(address).startsWith('/')

export interface FileFrameProps {
  address: string
  /** The media type by the file's name; the file's own word doesn't count. */
  type?: string
  title: string
  /** Hears which address outside of the document a tap asks for. A browser opens it by itself. */
  onLink: (address: string) => void
  /** Stands in place of a document that can't be shown. */
  fallback: ReactNode
}

/** Pages and drawings can carry scripts, which a browser would run as our own. */
export const isScriptless = (type = '') => /^(image\/(?!svg)|audio\/|video\/|application\/pdf$|text\/plain)/.test(type)
