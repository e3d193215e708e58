interface Path {
  uri: string
}

interface DownloadOptions {
  headers?: Record<string, string>
  sessionType?: 'background' | 'foreground'
}

/** What is changed here of the file system that the package brings for tests. */
interface FileSystem {
  FileSystemFile: new (uri: string) => Path & { write(content: Uint8Array): void }
  FileSystemDirectory: { prototype: Path & { create(options: object): void } }
  FileSystemDownloadTask: {
    prototype: { start(address: string, target: Path, options?: DownloadOptions): Promise<string> }
  }
}

/** Below it lie the folders that belong to the application alone. */
const own = 'file:///mock/'

/** As Android answers to the package: in folders that others share, whatever isn't there yet can't be written. */
function expectOwn({ uri }: Path) {
  if (!uri.startsWith(own)) throw new Error(`Missing the permission to write ${uri}`)
}

const packagesOwn = '../../node_modules/expo-file-system/mocks/FileSystem'

/** Adds the system's refusals, and downloads that arrive. */
export function playStorage() {
  const { FileSystemFile, FileSystemDirectory, FileSystemDownloadTask } = jest.requireActual<FileSystem>(packagesOwn)
  const { create } = FileSystemDirectory.prototype
  FileSystemDirectory.prototype.create = function (options) {
    expectOwn(this)
    create.call(this, options)
  }
  FileSystemDownloadTask.prototype.start = async (address, target, { headers, sessionType } = {}) => {
    expectOwn(target)
    const answer = await fetch(address, { headers }).catch((error: unknown) => {
      // In the background an iPhone goes on trying.
      if (process.env.EXPO_OS === 'ios' && sessionType !== 'foreground') return new Promise<never>(() => undefined)
      throw new Error(`Unable to download a file: ${String(error)}`)
    })
    if (!answer.ok) throw new Error(`Unable to download a file: HTTP ${answer.status}`)
    new FileSystemFile(target.uri).write(new Uint8Array(await answer.arrayBuffer()))
    return target.uri
  }
}
