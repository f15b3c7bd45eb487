import type { ServerResponse } from 'node:http';

/** The app runs from another origin on a phone. */
export const CORS = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Methods': 'GET, POST, PATCH, DELETE',
  'Access-Control-Allow-Headers': '*, Authorization',
};

/** @param breaks ends the connection in the middle. */
export function sendJson(response: ServerResponse, status: number, json: string, breaks = false): void {
  const bytes = Buffer.from(json);
  response.writeHead(status, {
    ...CORS,
    'Content-Type': 'application/json',
    'Content-Length': bytes.length,
  });
  if (breaks) response.write(bytes.subarray(0, bytes.length / 2), () => response.destroy());
  else response.end(bytes);
}
