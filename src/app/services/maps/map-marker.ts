import type { DivIcon, Icon, LatLng, LeafletMouseEvent, Marker } from 'leaflet';

/** In degrees. */
export type Position = [latitude: number, longitude: number];

export interface MapMarker {
  position: Position;
  /** Passed on to whoever handles the taps. */
  metadata?: { id: number; markerType: string };
  bindPopup?: boolean;
  isCurrentUser?: boolean;
  user_id?: number;
  user_name?: string;
  formatted_received_at?: string;
}

export interface MarkersCluster {
  getAllChildMarkers(): Marker[];
  /** The outline of the area that the markers cover. */
  getConvexHull(): LatLng[];
}

export type ClusterClickEvent = Omit<LeafletMouseEvent, 'layer'> & { layer: MarkersCluster };

/** Markers that are drawn, grouped and replaced together. */
export interface MapMarkersGroup {
  /** Must differ from the other groups of the map. */
  markerType: string;
  collection?: readonly MapMarker[];
  createSingleMarkerIcon: (marker: MapMarker) => Icon | DivIcon;
  clusters?: boolean;
  /** The map begins with a view of all markers of such groups. */
  forCenterMap?: boolean;
  centerOnMarkerClick?: boolean;
  createClusterCustomIcon?: (cluster: MarkersCluster) => DivIcon;
  /** The name of a cluster for screen readers. */
  clusterLabel?: (cluster: MarkersCluster) => string;
  handleMarkerClick?: (event: LeafletMouseEvent, metadata: MapMarker['metadata']) => void;
  handleClusterClick?: (event: ClusterClickEvent) => void;
}
