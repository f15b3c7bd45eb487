import busboy from 'busboy';
import type { IncomingMessage } from 'node:http';
import { buffer } from 'node:stream/consumers';
import { parseQuery } from './query';
import { fields, type Fields } from './values';

export interface SentFile {
  fileName: string;
  contentType: string;
  bytes: Buffer;
}

export interface Body {
  fields: Fields;
  /** Files of a multipart body by the name of their part. */
  files: Map<string, SentFile>;
}

export async function readBody(request: IncomingMessage): Promise<Body> {
  if (request.headers['content-type']?.startsWith('multipart/form-data')) return readMultipart(request);

  const text = (await buffer(request)).toString();
  return { fields: text ? fields(parseJson(text)) : {}, files: new Map() };
}

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

function readMultipart(request: IncomingMessage): Promise<Body> {
  return new Promise((resolve, reject) => {
    const values = new URLSearchParams();
    const files = new Map<string, SentFile>();
    const reading: Promise<void>[] = [];
    const parser = busboy({ headers: request.headers, defParamCharset: 'utf8', preservePath: true });

    parser.on('field', (name, value) => values.append(name, value));
    parser.on('file', (name, stream, { filename, mimeType }) => {
      const read = buffer(stream).then((bytes) => {
        files.set(name, { fileName: filename ?? name, contentType: mimeType, bytes });
      });
      reading.push(read);
    });
    parser.on('error', reject);
    parser.on('close', () => {
      Promise.all(reading).then(() => resolve({ fields: parseQuery(values), files }), reject);
    });
    request.on('error', reject);
    request.pipe(parser);
  });
}
