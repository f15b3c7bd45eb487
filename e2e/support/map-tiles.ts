import type { Page } from '@playwright/test';

const SIZE = 256;

/** A few streets that go on from tile to tile. */
const TILE = `
  <svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}">
    <rect width="100%" height="100%" fill="#eee8df" />
    <rect x="20" y="96" width="92" height="64" rx="6" fill="#bcd9a8" />
    <path d="M0 60H256M0 196H256M140 0V256" stroke="#fff" stroke-width="10" />
    <path d="M0 128C60 128 90 226 128 226S196 128 256 128" stroke="#f7c65b" stroke-width="8" fill="none" />
  </svg>`;

/** Tests can't use the public map, so every tile is the same drawing. */
export async function serveMapTiles(page: Page): Promise<void> {
  await page.route('https://*.tile.openstreetmap.org/**', (route) =>
    route.fulfill({ contentType: 'image/svg+xml', body: TILE }),
  );
}
