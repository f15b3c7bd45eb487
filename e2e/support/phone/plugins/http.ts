import type { Phone } from '../phone';
import { type Plugin, Refusal, type RunningApp } from '../plugin';

interface Request {
  url: string;
  method?: string;
  headers?: Record<string, string>;
  data?: object;
}

/** Requests that don't go through the web view, so that they also leave from the background. */
export const http = ({ phone }: RunningApp): Plugin => {
  const request = async ({ url, method = 'GET', headers, data }: Request) => {
    const response = await fetchNatively(phone, url, { method, headers, body: data && JSON.stringify(data) });
    if (!response) throw new Refusal('The Internet connection appears to be offline.', 'NSURLErrorDomain');
    const text = await response.text();
    const isJson = response.headers.get('Content-Type')?.includes('application/json');
    return {
      status: response.status,
      headers: Object.fromEntries(response.headers),
      url: response.url,
      data: isJson && text ? (JSON.parse(text) as object) : text,
    };
  };
  return { request, post: (options: Request) => request({ ...options, method: 'POST' }) };
};

/** Returns nothing when the server can't be reached. */
export async function fetchNatively(
  phone: Phone,
  url: string,
  request?: RequestInit,
): Promise<Response | undefined> {
  return phone.isOnline ? fetch(url, request).catch(() => undefined) : undefined;
}
