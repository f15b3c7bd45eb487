import type { ClusterClickEvent, MapMarker, MapMarkersGroup } from '@app/services/maps/map-marker';
import { type FeatureGroup, LayerGroup, Marker } from 'leaflet';
import { MarkerClusterGroup } from 'leaflet.markercluster';
import { isDeepEqual } from './deep-equal';

/** More markers in one step would make the page stand still. */
const CHUNK_SIZE = 1000;

const QUIET_CLUSTERS = {
  animate: false,
  animateAddingMarkers: false,
  showCoverageOnHover: false,
  spiderfyOnMaxZoom: false,
  zoomToBoundsOnClick: false,
};

/** The map's layers, one for each group of markers. Later lists change the markers in the layers. */
export class MarkerLayers {
  private readonly layers: ReadonlyMap<string, LayerGroup>;
  private readonly clusterHandlers = new Map<string, MapMarkersGroup['handleClusterClick']>();

  constructor(
    groups: readonly MapMarkersGroup[],
    private readonly selfMarkerMessage: string,
  ) {
    this.layers = new Map([...this.initUnclusteredMarkersLayers(groups), ...this.initClustersLayers(groups)]);
  }

  get all(): LayerGroup[] {
    return [...this.layers.values()];
  }

  loadMarkers(groups: readonly MapMarkersGroup[], previous?: readonly MapMarkersGroup[]): void {
    for (const group of this.filterMarkersForLoad(groups, previous)) {
      const layer = this.layers.get(group.markerType);
      if (!layer || !group.collection) continue;
      this.clusterHandlers.set(group.markerType, group.handleClusterClick);
      layer.clearLayers();
      this.addMarkersToMap(layer, this.fillMarkerList(group, group.collection));
    }
  }

  private initUnclusteredMarkersLayers(groups: readonly MapMarkersGroup[]): [string, LayerGroup][] {
    return groups.filter(({ clusters }) => !clusters).map(({ markerType }) => [markerType, new LayerGroup()]);
  }

  private initClustersLayers(groups: readonly MapMarkersGroup[]): [string, LayerGroup][] {
    return groups
      .filter(({ clusters }) => clusters)
      .map((group) => [group.markerType, this.createClusterLayer(group)]);
  }

  private createClusterLayer(group: MapMarkersGroup): LayerGroup {
    const { markerType, createClusterCustomIcon, clusterLabel } = group;
    // The library serves this version of the map, but its types belong to the next one.
    const layer = new MarkerClusterGroup({
      ...QUIET_CLUSTERS,
      ...(createClusterCustomIcon && { iconCreateFunction: createClusterCustomIcon }),
      ...(clusterLabel && { clusterLabel }),
    } as object) as unknown as FeatureGroup;
    return layer.on('clusterclick', (event) =>
      this.clusterHandlers.get(markerType)?.(event as ClusterClickEvent),
    );
  }

  private filterMarkersForLoad(
    groups: readonly MapMarkersGroup[],
    previous?: readonly MapMarkersGroup[],
  ): readonly MapMarkersGroup[] {
    return previous ? groups.filter((group, index) => !isDeepEqual(group, previous[index])) : groups;
  }

  private addMarkersToMap(layer: LayerGroup, markers: Marker[]): void {
    for (let start = 0; start < markers.length; start += CHUNK_SIZE) {
      layer.addLayer(new LayerGroup(markers.slice(start, start + CHUNK_SIZE)));
    }
  }

  private fillMarkerList(group: MapMarkersGroup, collection: readonly MapMarker[]): Marker[] {
    return collection.map((marker) => {
      const drawn = new Marker(marker.position, {
        icon: group.createSingleMarkerIcon(marker),
        alt: this.popupText(marker),
        // Markers that are only in the neighbourhood must not cover those that the map is about.
        zIndexOffset: group.forCenterMap ? 0 : -1000,
      });
      Object.assign(drawn, { metadata: marker.metadata, id: marker.metadata?.id });
      const { handleMarkerClick } = group;
      if (handleMarkerClick) drawn.on('click', (event) => handleMarkerClick(event, marker.metadata));
      return marker.bindPopup
        ? drawn.bindPopup(() => this.popupContent(marker), { closeButton: false })
        : drawn;
    });
  }

  /** Built as an element, since the library would read a text as HTML, and people choose their own names. */
  private popupContent(marker: MapMarker): HTMLElement {
    const content = document.createElement('span');
    content.textContent = this.popupText(marker);
    return content;
  }

  private popupText({ isCurrentUser, user_name, formatted_received_at }: MapMarker): string {
    if (isCurrentUser) return this.selfMarkerMessage;
    return [user_name, formatted_received_at].filter(Boolean).join('\n');
  }
}
