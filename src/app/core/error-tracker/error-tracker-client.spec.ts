import { HttpErrorResponse, HttpHeaders } from '@angular/common/http';
import { AxiosError, type InternalAxiosRequestConfig } from 'axios';
import { ErrorTrackerClient } from './error-tracker-client';

describe('ErrorTrackerClient', () => {
  const settings = { environment: 'staging', versionName: '3.1.0', address: 'https://tracker.test/items' };
  const written = vi.spyOn(console, 'error');
  const posted = vi.fn((_address: string, _request: RequestInit) => Promise.resolve(new Response()));
  let client: ErrorTrackerClient;
  const items = () =>
    posted.mock.calls.map(([, { body }]) => JSON.parse(body as string) as Record<string, unknown>);

  beforeEach(() => {
    vi.stubGlobal('fetch', posted);
    posted.mockClear();
    written.mockClear().mockImplementation(() => undefined);
    localStorage.clear();
    client = new ErrorTrackerClient({ ...settings, accessToken: 'tracker-key' });
  });
  afterAll(() => vi.unstubAllGlobals());

  it('posts what happened, where, and to whom', () => {
    const error = new Error('Broken');
    error.stack =
      'Error: Broken\n    at save (https://localhost/app/main-1A2B.js:10:20)\nopen@file:///x/y/chunk.js:3:4';
    client.setAccountInfo({ accountName: 'Acme', login: 'ivan' });
    client.send(error, { step: 'save' });
    expect(items()).toMatchObject([
      {
        message: 'Broken',
        trace: [
          { filename: 'http://main-1A2B.js', method: 'save', line: 10, column: 20 },
          { filename: 'http://chunk.js', method: 'open', line: 3, column: 4 },
        ],
        custom: { step: 'save' },
        environment: 'staging',
        app_version: '3.1.0',
        account_info: { accountName: 'Acme', login: 'ivan' },
      },
    ]);

    const restarted = new ErrorTrackerClient({ ...settings, accessToken: 'tracker-key' });
    restarted.send('later');
    expect(items()[1]).toMatchObject({ message: 'later', account_info: { login: 'ivan' } });
  });

  it('lets no secret out, wherever it came with', () => {
    const headers = { Authorization: 'Bearer s3cret' };
    const config = { headers, data: '{"password":"s3cret"}' } as unknown as InternalAxiosRequestConfig;
    const url = 'https://acme.test/login?token=s3cret&redirect=1';
    client.send(new AxiosError('Failed with Bearer s3cret', 'ERR', config));
    client.send(new HttpErrorResponse({ status: 500, url, headers: new HttpHeaders(headers) }), {
      response: { error: { id_token: 's3cret', nested: [{ password: 's3cret' }] } },
    });
    client.send('{"password": "s3cret"}', { error: new AxiosError('no', 'ERR', config), headers, url });
    client.send('Went to login%3Ftoken%3Ds3cret');

    expect(posted).toHaveBeenCalledTimes(4);
    for (const [address, { body }] of posted.mock.calls)
      expect(address + String(body as string)).not.toContain('s3cret');
    expect(JSON.stringify(written.mock.calls)).not.toMatch(/s3cret|tracker-key/);
  });

  it('tells nothing that a client wrote, though tickets travel in addresses', () => {
    const address = `/issues/12;issue=${encodeURIComponent('{"title":"O\'Neill, s3cret"}')};more=1`;
    const error = new Error(`Cannot match any routes. URL Segment: '${address}'`);
    error.stack = `Error: ${error.message}\n    at https://localhost${address}:1:2`;
    client.send(error, { address, response: { url: `https://acme.test/issues?search=s3cret` } });
    expect(posted.mock.calls[0][1].body).toContain('/issues/12;…');
    expect(posted.mock.calls[0][1].body).not.toContain('s3cret');
  });

  it('stays silent without a token, and never fails its caller', () => {
    new ErrorTrackerClient({ ...settings, accessToken: '' }).send('unsent');
    client.send('Script error.');
    expect(posted).not.toHaveBeenCalled();

    const endless: Record<string, unknown> = {};
    endless['self'] = endless;
    posted.mockRejectedValueOnce(new Error('offline'));
    client.send(endless, {
      when: {
        toJSON: () => {
          throw new Error('no');
        },
      },
    });
    client.send(undefined);
  });
});
