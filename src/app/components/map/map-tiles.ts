import { tileAddress } from '@device/map-tiles/tile-address';
import { type Coords, type DoneCallback, TileLayer } from 'leaflet';

/** The library's own tiles are loaded by the web view alone, which the map's server refuses on an iPhone. */
export class MapTiles extends TileLayer {
  protected override createTile(coords: Coords, done: DoneCallback): HTMLElement {
    const tile = new Image();
    tile.alt = '';
    show(tile, this.getTileUrl(coords)).then(
      () => done(undefined, tile),
      (error: Error) => done(error, tile),
    );
    return tile;
  }
}

async function show(tile: HTMLImageElement, url: string): Promise<void> {
  tile.src = await tileAddress(url);
  await tile.decode();
}
