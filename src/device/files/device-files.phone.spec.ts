import { Capacitor } from '@capacitor/core';
import type { DeviceFilesPhone } from './device-files.phone';

interface Options {
  directory?: string;
  path: string;
  data: string;
  encoding?: string;
  from: string;
  to: string;
  url: string;
}

/** The phone's side of the bridge: file plugins over a disk in memory. */
class PhoneDisk {
  readonly files = new Map<string, string>();
  readonly web = new Map<string, string>();
  /** Android asks the agent for all photos before the transfer plugin does anything. */
  readonly downloaders: string[] = [];
  isFull = false;

  readonly calls: Record<string, (options: Options) => unknown> = {
    mkdir: () => undefined,
    writeFile: ({ path, data, encoding }) => this.put(path, encoding ? data : atob(data)),
    appendFile: ({ path, data }) => this.put(path, this.get(path) + atob(data)),
    readFile: ({ path }) => ({ data: this.get(path) }),
    stat: ({ path }) => ({ type: 'file', size: this.get(path).length, name: path.replace(/.*\//, '') }),
    deleteFile: ({ path }) => void this.files.delete(path),
    rename: ({ from, to }) => {
      this.put(to, this.get(from));
      this.files.delete(from);
    },
    getUri: () => ({ uri: 'file:///data/cache' }),
    downloadFile: ({ url, directory, path }) => {
      const target = directory ? `file:///data/cache/${path}` : path;
      this.put(target, 'a part');
      const file = this.web.get(url);
      if (!file && directory) throw new Error(`Error downloading file: ${url}`);
      if (!file) throw Object.assign(new Error(`No ${url}`), { data: { httpStatus: 404, source: url } });
      this.put(target, file);
    },
  };

  private get(path: string): string {
    const file = this.files.get(path);
    if (file === undefined) throw Object.assign(new Error('Missing'), { code: 'OS-PLUG-FILE-0008' });
    return file;
  }

  private put(path: string, data: string): void {
    if (this.isFull && data) throw new Error('write failed: ENOSPC');
    this.files.set(path, data);
  }
}

describe('Files on a phone', () => {
  const URI = 'file:///data/app/photo.jpg';
  let disk: PhoneDisk;
  let files: DeviceFilesPhone;

  beforeEach(async () => {
    disk = new PhoneDisk();
    const methods = Object.keys(disk.calls).map((name) => ({ name, rtype: 'promise' }));
    Object.assign(Capacitor, {
      PluginHeaders: ['Filesystem', 'FileTransfer'].map((name) => ({ name, methods })),
      nativePromise: async (plugin: string, method: string, options: Options) => {
        if (method === 'downloadFile') disk.downloaders.push(plugin);
        return disk.calls[method](options);
      },
    });
    // The plugins look for the phone when they are loaded.
    const { DeviceFilesPhone } = await import('./device-files.phone');
    files = new DeviceFilesPhone();
  });

  it('take large data in pieces that fit together', async () => {
    const text = 'photo '.repeat(600_000);
    await files.write(URI, new Blob([text]));
    expect([...disk.files.keys()]).toEqual([URI]);
    expect(disk.files.get(URI) === text).toBe(true);
    expect(await files.file(URI)).toMatchObject({ name: 'photo.jpg', type: 'image/jpeg', size: text.length });
  });

  it('of another app that tells no size are read for it, but a missing one is not taken for an empty one', async () => {
    const fetched = vi.spyOn(window, 'fetch').mockResolvedValueOnce(new Response('act'));
    expect(await files.file('content://cloud/1')).toMatchObject({ size: 3 });
    fetched.mockResolvedValueOnce(new Response('', { status: 404 }));
    await expect(files.file('content://cloud/1')).rejects.toMatchObject({ reason: 'not-found' });
  });

  it('stay as they were when the device is full', async () => {
    await files.write(URI, 'old');
    disk.isFull = true;
    await expect(files.write(URI, new Blob(['new']))).rejects.toMatchObject({ reason: 'no-space' });
    expect([...disk.files]).toEqual([[URI, 'old']]);
  });

  it.each(['ios', 'android'])('appear when they have been fetched whole, on %s', async (platform) => {
    vi.spyOn(Capacitor, 'getPlatform').mockReturnValue(platform);
    const address = 'https://files.example.test/акт?signature=secret';
    const failure: unknown = await files.download(address, URI).catch((error: unknown) => error);
    expect(failure).toMatchObject({ reason: 'download-failed', data: { httpStatus: 404 } });
    expect(JSON.stringify(failure)).not.toContain('secret');
    expect(disk.files.size).toBe(0);

    disk.web.set(encodeURI(address), 'the act');
    await files.download(address, URI);
    expect([...disk.files]).toEqual([[URI, 'the act']]);
    const downloader = platform === 'android' ? 'Filesystem' : 'FileTransfer';
    expect(disk.downloaders).toEqual([downloader, downloader]);
  });

  it('leave nothing of what is too long, and ask a stranger’s server for the size first', async () => {
    const [address, endless] = ['https://a.test/1.png', 'https://a.test/endless'];
    disk.web.set(address, 'picture');
    await expect(files.download(address, URI, { maxSize: 6 })).rejects.toMatchObject({
      reason: 'download-failed',
    });
    const fetched = vi.spyOn(disk.calls, 'downloadFile');
    const length = (url: unknown) => ({ 'content-length': String(disk.web.get(url as string)?.length) });
    vi.spyOn(window, 'fetch').mockImplementation((url) =>
      Promise.resolve(new Response(null, { headers: length(url) })),
    );
    const limits = { maxSize: 7, asksSizeFirst: true };
    await expect(files.download(endless, URI, limits)).rejects.toMatchObject({ reason: 'download-failed' });
    expect([disk.files.size, fetched.mock.calls]).toEqual([0, []]);
    await files.download(address, URI, limits);
    expect([...disk.files]).toEqual([[URI, 'picture']]);
  });

  it.each(['file:///data/app/..%2Fdatabases%2Fmain', 'file:///data/%2e%2e/main', '/data/main'])(
    'are not looked for at %s',
    async (uri) => {
      await expect(files.write(uri, 'text')).rejects.toMatchObject({ reason: 'other' });
      expect(disk.files.size).toBe(0);
    },
  );
});
